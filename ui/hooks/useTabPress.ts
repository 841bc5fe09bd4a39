import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import type { ScreenNavigation } from '@/core/navigation/types';
import { isFirstAppInit } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';

/** Logs each press on the screen's own tab. Some tabs count those of the app's first run apart. */
export function useTabPress(action: string, { firstRunApart = false } = {}) {
  const navigation = useNavigation<ScreenNavigation>();
  useEffect(
    () =>
      navigation.addListener('tabPress', () => {
        const event = firstRunApart && isFirstAppInit(getState()) ? EVENTS.FS_TAB : EVENTS.TAB;
        void Analytics.logEvent(event, { action });
      }),
    [navigation, action, firstRunApart],
  );
}
