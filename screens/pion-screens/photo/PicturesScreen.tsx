import { type ReactNode, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import type { PionType } from '@/core/constants/pions';
import type { ScreenProps } from '@/core/navigation/types';
import { showSplashScreen } from '@/data/general/selectors';
import type { ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { SplashScreen } from '@/ui/headers/SplashScreen';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { MissingPion } from '../MissingPion';
import { useStoredPion } from '../useStoredPion';

type Props = Pick<ScreenProps<'Photo' | 'ARCarousel'>, 'navigation' | 'route'> & {
  type: PionType;
  /** Draws the item as it is stored now. */
  children: (pion: ImmutablePion) => ReactNode;
};

/** A screen for the pictures of one item, which is marked as seen, and fetched if it must be. */
export function PicturesScreen({ navigation, route, type, children }: Props) {
  const { id, cardId, pion: given, pionType } = route.params ?? {};
  const isSplash = useSelector(showSplashScreen);
  const { pion, load } = useStoredPion(type, route.params ?? {});
  useStatusBarStyle('light-content');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.PRESSED_ON_PION, type: pionType });
    if (id) updatePionViewStatus({ pion: given, cardId });
  }, []);

  if (isSplash) return <SplashScreen />;
  if (pion) return children(pion);
  return <MissingPion isDark load={load} goBack={navigation.goBack} />;
}
