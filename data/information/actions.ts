/*
 * Defines the actions for the pages of the Files tab, for how each page is viewed, and for a
 * home's items that lie in no folder. Most creators are made from an action type and the names of
 * its payload fields, and `Fields` gives those names their types. The action types share one
 * prefix, which keeps them apart from those of other slices.
 */
import { creatorOf } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { ImmutablePion, Pion } from '../records';

const SLICE = 'vorla/information';

/** A page of the Files tab. `title` is its kind of pion; without `active`, its counts decide whether it shows. */
export type Shortcut = { title: string; active?: boolean; count?: number; cardlessCount?: number };

type Fields = {
  error: unknown;
  homeId: string | null;
  id: string;
  items: readonly Shortcut[];
  orderBy: string;
  orderDirection: string;
  /**
   * Both forms are allowed, so whatever handles the payload must cope with a plain and an
   * immutable pion.
   */
  pion: Pion | ImmutablePion;
  pionType: string;
  pions: readonly Pion[];
  sectionId: string;
  shortcutTags: readonly Shortcut[];
  /** A step of the tiles' size. */
  size: number;
  view: string;
};
const creator = creatorOf<Fields>();

type Counted = Pick<Fields, 'shortcutTags' | 'homeId'> & { cardless?: boolean };
type Added = Pick<Fields, 'pionType' | 'homeId'> & { cardless?: boolean; active?: boolean | null };

export const SHORTCUTS = steps(`${SLICE}/SHORTCUTS`, 'SET', 'UPDATE', 'ADD', 'REORDER');
export const shortcuts = {
  set: creator(SHORTCUTS.SET, 'shortcutTags', 'homeId'),
  // Written out because `cardless` has a default: a caller that omits it sends false, not
  // undefined.
  update: ({ shortcutTags, homeId, cardless = false }: Counted) => ({
    type: SHORTCUTS.UPDATE,
    payload: { shortcutTags, homeId, cardless },
  }),
  // `active` becomes null when it is omitted, which stays distinct from an explicit false.
  add: ({ pionType, homeId, cardless = false, active = null }: Added) => ({
    type: SHORTCUTS.ADD,
    payload: { pionType, homeId, cardless, active },
  }),
  reorderAll: creator(SHORTCUTS.REORDER, 'items', 'homeId'),
};

export const VIEW_SHORTCUT = steps(
  `${SLICE}/VIEW_SHORTCUT`,
  'UPDATE_VIEW_MODE',
  'UPDATE_ORDER_DIRECTION',
  'UPDATE_ORDER_BY',
);
/**
 * Each choice travels with its home and kind of pion, so it can be kept for that page alone.
 */
export const viewShortcut = {
  updateViewMode: creator(VIEW_SHORTCUT.UPDATE_VIEW_MODE, 'homeId', 'pionType', 'view'),
  updateOrderDirection: creator(VIEW_SHORTCUT.UPDATE_ORDER_DIRECTION, 'homeId', 'pionType', 'orderDirection'),
  updateOrderBy: creator(VIEW_SHORTCUT.UPDATE_ORDER_BY, 'homeId', 'pionType', 'orderBy'),
};

export const SET_SHORTCUT_SECTION_SIZE = `${SLICE}/SET_SHORTCUT_SECTION_SIZE`;
export const setShortcutSectionSize = creator(
  SET_SHORTCUT_SECTION_SIZE,
  'homeId',
  'pionType',
  'sectionId',
  'size',
);

/**
 * The answer carries `homeId`, so it can be stored under the right home even if another has come
 * into view. The error names no home.
 */
export const CARDLESS_PIONS = steps(`${SLICE}/CARDLESS_PIONS`, 'FETCH', 'SUCCESS', 'ERROR');
export const cardlessPions = {
  fetch: creator(CARDLESS_PIONS.FETCH, 'homeId'),
  success: creator(CARDLESS_PIONS.SUCCESS, 'pions', 'homeId'),
  error: creator(CARDLESS_PIONS.ERROR, 'error'),
};

export const CARDLESS_PIONS_CACHE = steps(
  `${SLICE}/CACHE/CARDLESS_PIONS`,
  'ADD_PION',
  'UPDATE_PION',
  'DELETE_PION',
);
/** Edits of a home's stored items that lie in no folder. */
export const cardlessPionsCache = {
  addPion: creator(CARDLESS_PIONS_CACHE.ADD_PION, 'pion', 'homeId'),
  updatePion: creator(CARDLESS_PIONS_CACHE.UPDATE_PION, 'pion', 'homeId'),
  deletePion: creator(CARDLESS_PIONS_CACHE.DELETE_PION, 'id', 'homeId'),
};
