import type { ViewStyle } from 'react-native';
import type { Card, ImmutableCard, ImmutablePion, Pion } from '@/data/records';

export const BADGE_VIEW_MODE = { DEFAULT: 'default', MINI: 'mini' } as const;

export type BadgesProps = {
  /** A folder's badges. They count before those of `pion`, and those before the one of `suggestion`. */
  card?: Card | ImmutableCard | null;
  pion?: Pion | ImmutablePion | null;
  /** The folder in which `pion` lies. */
  cardId?: string | null;
  suggestion?: { title: string } | null;
  /** The suggestion's badge was pressed. */
  onClose?: () => void;
  /** Asks for the new badge on `pion`. */
  shouldShowNewBadge?: boolean;
  /** Where a folder's or a suggestion's badges sit: just outside the top left corner, unless given. */
  offsetStyle?: ViewStyle;
  mode?: (typeof BADGE_VIEW_MODE)[keyof typeof BADGE_VIEW_MODE];
};

/** The small marks on a corner that say that something is new or waits. */
export const Badges = (_: BadgesProps) => null;
