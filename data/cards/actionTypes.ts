/*
 * Holds the action names of the folders slice, along with the modes, tabs and sorting defaults
 * that go with them. The names are built from three nested prefixes, so that requests and changes
 * of the stored data stay apart even where their last parts are equal. Reducers and epics match on
 * these strings, so code should refer to the constants and not spell the strings out.
 */
import { steps, stepsFromBase } from '@/core/actions/slices';
import { MiniCardsViewMode, SortByDirections, SortByTypes } from '@/core/constants/lists';

/**
 * Everything built on this starts with 'vorla/cards'. FOLDER adds '/CARDS', which is also the base
 * of the CARDS steps, so a new step there must not take the name of a folder request.
 */
const SLICE = 'vorla/cards';
/** Requests that concern one folder. */
const FOLDER = `${SLICE}/CARDS`;
/** Changes of what is stored, without a request. */
const CACHE = `${SLICE}/CACHE`;

/**
 * DELETE_CARD and UPDATE_CARD_TAGS occur twice, as a request and under CACHE; the prefixes keep
 * the two apart. CARD_CROWS has a FETCH alone, whose string ends in CARD_CROWS without a step, and
 * the asset epic listens to it as well. DELETE_CARD_HEADER_IMAGE is grouped with CACHE, but its
 * string stands directly under the slice, as 'vorla/cards/DELETE_CARD_HEADER_IMAGE'.
 */
export const CardsActionTypes = {
  // The first five are names of families: what reaches the reducer is "CARDS/SET_MODE/REQUEST" and so on.
  SET_CURRENT_VIEW_PHOTO: 'SET_CURRENT_VIEW_PHOTO',
  SET_TAB_VISITED: 'SET_TAB_VISITED',
  SET_MODE: 'SET_MODE',
  SET_CURRENT_TAB: 'SET_CURRENT_TAB',
  SET_CARD_VISITED: 'SET_CARD_VISITED',
  SORT_CARDS: 'SORT_CARDS',
  RE_SORT_CARDS: 'RE_SORT_CARDS',
  SET_VIEW_SELECTORS: 'SET_VIEW_SELECTORS',
  UPDATE_VIEW_MODE: 'UPDATE_VIEW_MODE',
  UPDATE_ORDER_DIRECTION: 'UPDATE_ORDER_DIRECTION',
  UPDATE_ORDER_BY: 'UPDATE_ORDER_BY',

  ALL_HOME_CARDS: steps(`${SLICE}/ALL_HOME_CARDS`, 'FETCH', 'SUCCESS', 'ERROR'),
  CARDS: steps(`${SLICE}/CARDS`, 'FETCH', 'SUCCESS', 'ERROR'),
  MORE_CARDS: steps(`${SLICE}/MORE_CARDS`, 'FETCH', 'SUCCESS', 'ERROR'),
  CARD: steps(`${SLICE}/CARD`, 'FETCH', 'SUCCESS', 'ERROR'),

  CREATE_CARD: stepsFromBase(`${FOLDER}/CREATE_CARD`, 'SUCCESS', 'ERROR', 'RESET'),
  RECENT_CARDS: steps(`${FOLDER}/RECENT_CARDS`, 'ADD', 'REMOVE', 'REMOVE_ALL'),
  CREATE_TEMPORARY_CARD_ACCESS: stepsFromBase(
    `${FOLDER}/CREATE_TEMPORARY_CARD_ACCESS`,
    'SUCCESS',
    'ERROR',
    'RESET',
  ),
  UPDATE_CARD_TITLE: steps(`${FOLDER}/UPDATE_CARD_TITLE`, 'FETCH', 'SUCCESS', 'ERROR', 'RESET'),
  UPDATE_CARD_TAGS: stepsFromBase(`${FOLDER}/UPDATE_CARD_TAGS`, 'SUCCESS', 'ERROR', 'RESET'),
  UPDATE_CARD_TAGS_WITH_CARD: stepsFromBase(
    `${FOLDER}/UPDATE_CARD_TAGS_WITH_CARD`,
    'SUCCESS',
    'ERROR',
    'RESET',
  ),
  UPDATE_CARD_COVER_PHOTO: stepsFromBase(`${FOLDER}/UPDATE_CARD_COVER_PHOTO`, 'SUCCESS', 'ERROR', 'RESET'),
  VIEW_CARD: steps(`${FOLDER}/VIEW_CARD`, 'FETCH', 'SUCCESS', 'ERROR'),
  UPDATE_UNREAD_TIP_PIONS_COUNT: `${FOLDER}/UPDATE_UNREAD_TIP_PIONS_COUNT`,
  MOVE_PION: stepsFromBase(`${FOLDER}/MOVE_PION`, 'SUCCESS', 'ERROR'),
  DELETE_CARD: stepsFromBase(`${FOLDER}/DELETE_CARD`, 'SUCCESS', 'ERROR', 'RESET'),
  MOVE_CARD: stepsFromBase(`${FOLDER}/MOVE_CARD`, 'SUCCESS', 'ERROR'),
  UPLOAD_PHOTO: steps(`${FOLDER}/UPLOAD_PHOTO`, 'PREPARE', 'START', 'SUCCESS', 'PROGRESS', 'ERROR', 'CANCEL'),
  UPLOAD_VIDEO: steps(`${FOLDER}/UPLOAD_VIDEO`, 'PREPARE', 'START', 'SUCCESS', 'PROGRESS', 'ERROR', 'CANCEL'),
  CARD_CROWS: { FETCH: `${FOLDER}/CARD_CROWS` },
  TOGGLE_ALL_FOLDERS_TAB: `${FOLDER}/TOGGLE_ALL_FOLDERS_TAB`,

  CACHE: {
    ...steps(
      CACHE,
      'ADD_CARD',
      'ADD_CARD_BY_CRITERIA',
      'ADD_CARD_TO_RECENTLY_MOVED',
      'DELETE_CARD',
      'UPDATE_CURRENT_CARD',
      'UPDATE_CARD',
      'UPDATE_CARD_TAGS',
      'UPDATE_CARD_ACTION_TILES_COUNT',
      'ADD_CARD_PION',
      'DELETE_CARD_PION',
      'UPDATE_CARD_PION',
      'UPDATE_CARD_PION_VIEW_STATUS',
      'UPDATE_CARD_PIONS_VIEW_STATUS',
      'UPDATE_CARD_ACTION_PIONS_STATUS',
      'UPDATE_CARD_PION_IMAGE_CAPTION',
      'SET_ALL_CARD_PIONS_AS_READ',
    ),
    DELETE_CARD_HEADER_IMAGE: `${SLICE}/DELETE_CARD_HEADER_IMAGE`,
  },
};

/** Keys of what is kept of a folder's view. */
export const CURRENT_VIEW_PHOTO_KEY = 'currentViewPhoto';
export const MODE = 'mode';

/**
 * Each key equals its value, and as const keeps the values as literals, from which the type below
 * is derived.
 */
export const Modes = { DEFAULT: 'DEFAULT', TAGGING: 'TAGGING', EDIT: 'EDIT', NEW: 'NEW' } as const;
/**
 * A union of the four values, so a mode added above is accepted here without further change.
 */
export type CardMode = (typeof Modes)[keyof typeof Modes];

/**
 * The values are identifiers and not titles. Note that 'homeAll' and 'all' are two different tabs.
 */
export const TABS = {
  HOME_ALL: 'homeAll',
  RECENT: 'recent',
  FAVORITE: 'favorite',
  ROOM: 'room',
  ITEM: 'item',
  DOCUMENT: 'document',
  OTHER: 'other',
  GUIDES: 'guides',
  NEW: 'new',
  TODO: 'todo',
  TIPS: 'tips',
  ALL: 'all',
  EDIT: 'edit',
  INBOX: 'inbox',
  ARTICLES: 'articles',
} as const;

/** The title of the room tag in English and in Swedish. */
export const DEFAULT_TAB_NAMES: readonly string[] = ['Room', 'Rum'];

/**
 * The literal types let a parameter be limited to these two directions.
 */
export const MOVE_PION_DIRECTIONS = { UP: 'UP', DOWN: 'DOWN' } as const;

/** What a list of folders is stored under. */
export type CardsCacheKey = `Cards:${string}`;

/**
 * All three fields are plain strings, so the compiler does not catch a value that is missing from
 * the list constants.
 */
export type ViewSelector = { orderBy: string; orderDirection: string; view: string };

/** How a list of folders starts out, and how it shows while nothing was chosen for it. */
export const defaultSorting: ViewSelector = {
  orderBy: SortByTypes.CREATED,
  orderDirection: SortByDirections.DESC,
  view: MiniCardsViewMode.GRID,
};
/**
 * This differs from the default above in all three fields: by title letters and not by creation,
 * ascending and not descending, a list and not a grid.
 */
export const defaultAllSorting: ViewSelector = {
  orderBy: SortByTypes.ALPHABETICAL,
  orderDirection: SortByDirections.ASC,
  view: MiniCardsViewMode.LIST,
};
