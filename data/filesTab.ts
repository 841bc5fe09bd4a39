import { MiniCardsViewMode, SortByDirections, SortByTypes } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';

/** The parts of a page of the Files tab. */
export const INFORMATION_TAB_SECTIONS = {
  WHATS_NEW: 'whatsNew',
  RECENT: 'recent',
  UNSORTED: 'unsorted',
  ALL: 'all',
  SUGGESTED: 'suggested',
} as const;
export type InformationTabSection = (typeof INFORMATION_TAB_SECTIONS)[keyof typeof INFORMATION_TAB_SECTIONS];

/** The pages that a home starts with; they stay in use while they are empty. */
export const DEFAULT_SHORTCUTS: readonly string[] = [PionTypes.PDF, PionTypes.RECEIPT];

/** The kinds that can have a page of their own, in the order in which they are offered. */
export const SHORTCUTS_PION_TYPES_ARRAY: readonly string[] = [
  PionTypes.PDF,
  PionTypes.RECEIPT,
  PionTypes.PHOTO,
  PionTypes.YOUTUBE,
  PionTypes.NOTE,
  PionTypes.URL,
  PionTypes.TYPE_PLATE,
  PionTypes.BRAND,
  PionTypes.AR_NOTE,
];

/** How the list of a page shows until something else is chosen for it. */
export const defaultShortcutSorting = {
  orderBy: SortByTypes.CREATED,
  orderDirection: SortByDirections.ASC,
  view: MiniCardsViewMode.GRID,
} as const;
