import { type ReactNode, useEffect } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import type { PionType } from '@/core/constants/pions';
import type { ScreenProps } from '@/core/navigation/types';
import type { ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { MissingPion } from './MissingPion';
import { useStoredPion } from './useStoredPion';

type Props = Pick<ScreenProps<'Photo' | 'ARCarousel' | 'PDF'>, 'navigation' | 'route'> & {
  type: PionType;
  /** What the statistics call its opening. */
  action: string;
  /** On the ground that photos have. */
  isDark?: boolean;
  /** Draws the item as it is stored now. */
  children: (pion: ImmutablePion) => ReactNode;
};

/** A screen over the whole phone for one item, which is marked as seen, and fetched if it must be. */
export function StoredPionScreen({ navigation, route, type, action, isDark, children }: Props) {
  const { id, cardId, pion: given, pionType } = route.params ?? {};
  const { pion, load } = useStoredPion(type, route.params ?? {});
  useStatusBarStyle(isDark ? 'light-content' : 'dark-content');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action, type: pionType });
    if (id) updatePionViewStatus({ pion: given, cardId });
  }, []);

  if (pion) return children(pion);
  return <MissingPion isDark={isDark} load={load} goBack={navigation.goBack} />;
}
