/*
 * Shows the activity feed in tabs and keeps the badge number in step with it. Two requests, one
 * for the feed and one for what is new in the current home, are combined into a single load that
 * drives both the overlay and `HomeActivity`. The chosen tab lives in two places: the tab view
 * moves itself, and `currentTabId` follows through `changeTab` so that the header fits. A link
 * goes the other way, from the route parameter through the `tabs` ref to the tab view.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, STATE } from '@/core/analytics/events';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId, language } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { TABS } from '@/data/cards/actionTypes';
import { ACTIVITY, activity } from '@/data/general/actions';
import { getActivityBadge } from '@/data/general/activitySelectors';
import { setBadge } from '@/data/notification/actions';
import { WHATS_NEW, whatsNew } from '@/data/quickStart/actions';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { combineLoads, useRequest } from '@/ui/hooks/useRequest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import type { TabViewHandle } from '@/ui/tabs/types';
import { Color } from '@/ui/tokens';
import { ActivityHeader, HEADER_MAX_HEIGHT } from './parts/ActivityHeader';
import { HomeActivity } from './parts/HomeActivity';
import { TopBarButtons } from './parts/TopBarButtons';

const logVisit = () => void Analytics.logEvent(EVENTS.ACTIVITY_SCREEN, { state: STATE.LOADED });

/** Shows over the app that something is on its way, until it has come or failed. */
function useLoadingOverlay(isLoading: boolean) {
  // The cleanup hides the overlay both when loading ends and when the screen unmounts in the
  // middle of it. It cannot tell these apart, so it reports no success in either case.
  useEffect(() => {
    if (!isLoading) return;
    const overlay = showLoadingOverlay({ infiniteLoading: true });
    return () => overlay.hide({ success: false });
  }, [isLoading]);
}

/** What is new and what waits, in all homes. Links and push messages lead here, also to one of its tabs. */
export function ActivityScreen({ navigation, route }: ScreenProps<'Activity'>) {
  const homeId = useSelector(currentHomeId);
  const currentLanguage = useSelector(language);
  const count = useSelector(getActivityBadge);
  // Follows the tab view and does not steer it: setting this state alone changes the header but
  // moves no tab.
  const [currentTabId, setCurrentTabId] = useState<string>(TABS.ALL);
  const tabs = useRef<TabViewHandle>(null);

  // The first tab shows the feed, the others what is new in the home.
  const load = combineLoads(
    useRequest(ACTIVITY, activity.fetch()),
    useRequest(WHATS_NEW, homeId && whatsNew.fetch({ homeId })),
  );
  useLoadingOverlay(load.status === 'loading');
  useStatusBarStyle('dark-content');
  useFocusEffect(logVisit);
  // Runs on a change of the count, so the badge also drops to 0 when the last item goes.
  useOnChange(count, () => dispatch(setBadge({ badge: count })));

  const subTab = route.params?.subTab;
  // Out of focus it returns before touching the parameter, so the link is kept until `useOnReturn`
  // calls this again. In focus the parameter is cleared first: the effect then runs once more with
  // undefined and stops at the first check, and a later link to the same tab counts as a change
  // again.
  const openLinkedTab = useLatest(() => {
    if (!subTab || !navigation.isFocused()) return;
    navigation.setParams({ subTab: undefined });
    tabs.current?.moveToTabId(subTab);
  });
  useOnReturn(openLinkedTab);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a link may come while the screen is in view
  useEffect(openLinkedTab, [subTab]);

  // A report of the tab that is already current is ignored, so it is not logged twice. A missing
  // name stands for the first tab.
  const changeTab = (name: string = TABS.ALL) => {
    if (name === currentTabId) return;
    void Analytics.logEvent(EVENTS.BTN_SHORTCUT_TAG, { source: RouteNames.ACTIVITY, name });
    setCurrentTabId(name);
  };

  return (
    <View testID="ActivityScreen" style={styles.screen}>
      <HomeActivity
        ref={tabs}
        id={homeId}
        language={currentLanguage}
        load={load}
        renderHeader={() => (
          <>
            <ActivityHeader currentTabId={currentTabId} />
            <TopBarButtons navigation={navigation} />
          </>
        )}
        headerMaxHeight={HEADER_MAX_HEIGHT}
        onTabChange={changeTab}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Color.WHITE } });
