/*
 * Pairs each layout with the icon that stands for it and groups the pairs into the sets that can
 * be offered. The order within a set is the order in which `ViewSelector` draws its icons.
 */
import { type MiniCardsView, MiniCardsViewMode } from '@/core/constants/lists';
import type { GlyphName } from '@/ui/icons/GlyphIcon';

/** How a list of folders is laid out, and which layouts each screen offers. */

const { LIST, MICROCARDS, GRID, LARGE } = MiniCardsViewMode;

export type ViewMode = { mode: MiniCardsView; source: GlyphName };

const asRows: ViewMode = { mode: LIST, source: 'listViewIcon' };
const asMicroCards: ViewMode = { mode: MICROCARDS, source: 'microcardsViewIcon' };
const asGrid: ViewMode = { mode: GRID, source: 'gridViewIcon' };
const asLargeCards: ViewMode = { mode: LARGE, source: 'largeViewIcon' };

export const ALL_MODES: readonly ViewMode[] = [asRows, asMicroCards, asGrid, asLargeCards];
export const MOVE_PION_MODES: readonly ViewMode[] = [asRows, asMicroCards, asGrid];
export const SEARCH_VIEW_MODES: readonly ViewMode[] = [asMicroCards, asGrid];
/**
 * Micro cards get an icon of their own here, so the shared `asMicroCards` does not fit.
 */
export const INFORMATION_MODES: readonly ViewMode[] = [
  { mode: MICROCARDS, source: 'tableViewIcon' },
  asGrid,
  asLargeCards,
];
