/*
 * Declares the action types and creators for what the Start tab keeps: recent items, favourites,
 * news, suggested actions, messages and the layout of its sections. Each group pairs a set of
 * types made by steps with creators that list the fields their action carries. A request runs from
 * a fetch to a success or an error, and the successes repeat the home or item they belong to, so a
 * reducer can place the answer without remembering the request. Nothing here changes state or
 * calls the server.
 */
import { creatorOf } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';
import type { InAppMessage, QuickAction } from '@/core/constants/guidance';
import type { TasksSortingType } from '../records';
import type { GivenItem, StartItem, SuggestedAction } from './records';

/**
 * Prefix of the types below, which keeps them apart from equally named steps in other slices.
 */
const SLICE = 'vorla/quickStart';

/**
 * One shared type per field name, so homeId or items means the same in each creator built on it.
 * An action that needs another type for a name, or an optional field, gets its own creatorOf call,
 * as the removal of a favourite does.
 */
type Fields = {
  actions: SuggestedAction[];
  error: unknown;
  homeId: string | null;
  id: string;
  ids: readonly string[];
  item: GivenItem;
  items: readonly StartItem[];
  message: InAppMessage;
  objectId: string;
  pionType: string;
  screen: string;
  screens: Record<string, InAppMessage[]>;
  sectionId: string;
  show: boolean;
  /** A step of the tiles' size. */
  size: number;
  suggestedAction: SuggestedAction;
};
/**
 * The empty second pair of brackets is needed because TypeScript can't infer the field names while
 * the field types are given by hand.
 */
const creator = creatorOf<Fields>();

export const RECENT = steps(
  `${SLICE}/RECENT`,
  'ADD',
  'REMOVE',
  'REMOVE_ALL',
  'REMOVE_BY_CARD',
  'REMOVE_PION_TYPE',
);
/**
 * Removal comes in four widths: one item, the whole home, all of one folder, or all of one pion
 * type.
 */
export const recent = {
  add: creator(RECENT.ADD, 'item', 'homeId'),
  remove: creator(RECENT.REMOVE, 'id', 'homeId'),
  removeAll: creator(RECENT.REMOVE_ALL, 'homeId'),
  /** `id` is the folder's. */
  removeItemsByCardId: creator(RECENT.REMOVE_BY_CARD, 'homeId', 'id'),
  removePionType: creator(RECENT.REMOVE_PION_TYPE, 'homeId', 'pionType'),
};

/**
 * Carries no homeId, so whoever handles it has to look for the id in every home.
 */
export const GONE = `${SLICE}/GONE`;
/** The server turns out not to have this item, folder or task list any more, whoever has deleted it. */
export const gone = creator(GONE, 'id');

/** The tasks that stand in no list can be a favourite too. That one has no id, and is named by its `sortingType`. */
export type FavoriteName = {
  id?: string | null;
  /**
   * Has to be given even when it is null, unlike the other fields, which may be left out.
   */
  homeId: string | null;
  sortingType?: TasksSortingType;
  /** The server is not told: a folder that was moved to another home is still a favourite there. */
  onlyHere?: boolean;
};

export const FAVORITES = steps(`${SLICE}/FAVORITES`, 'ADD', 'UPDATE', 'REMOVE', 'REORDER');
/**
 * Adding and updating need a full item, whereas removing takes a FavoriteName, because a favourite
 * without an id has to be removable too.
 */
export const favorites = {
  add: creator(FAVORITES.ADD, 'item', 'homeId'),
  update: creator(FAVORITES.UPDATE, 'item', 'homeId'),
  remove: creatorOf<FavoriteName>()(FAVORITES.REMOVE, 'id', 'homeId', 'sortingType', 'onlyHere'),
  reorderAll: creator(FAVORITES.REORDER, 'items', 'homeId'),
};

export const WHATS_NEW = steps(`${SLICE}/WHATS_NEW`, 'ADD_NEW_ITEM', 'FETCH', 'SUCCESS', 'REMOVE', 'ERROR');
/**
 * A success brings a home's whole list, addNewItem a single entry.
 */
export const whatsNew = {
  addNewItem: creator(WHATS_NEW.ADD_NEW_ITEM, 'homeId', 'item'),
  fetch: creator(WHATS_NEW.FETCH, 'homeId'),
  success: creator(WHATS_NEW.SUCCESS, 'items', 'homeId'),
  remove: creator(WHATS_NEW.REMOVE, 'id', 'homeId'),
  error: creator(WHATS_NEW.ERROR, 'error'),
};

export const REMOVE_WHATS_NEW = steps(`${SLICE}/REMOVE_WHATS_NEW`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * Works on several ids at once. The error names none of them, so a handler can't tell from it
 * which entries failed.
 */
export const removeWhatsNew = {
  fetch: creator(REMOVE_WHATS_NEW.FETCH, 'ids', 'homeId'),
  success: creator(REMOVE_WHATS_NEW.SUCCESS, 'ids', 'homeId'),
  error: creator(REMOVE_WHATS_NEW.ERROR, 'error'),
};

export const HOME_FAVORITES = steps(`${SLICE}/HOME_FAVORITES`, 'FETCH', 'SUCCESS', 'ERROR');
export const homeFavorites = {
  fetch: creator(HOME_FAVORITES.FETCH, 'homeId'),
  success: creator(HOME_FAVORITES.SUCCESS, 'items', 'homeId'),
  error: creator(HOME_FAVORITES.ERROR, 'error'),
};

// The outcomes of the requests that `favorites` starts.

const ADD_FAVORITE = steps(`${SLICE}/ADD_FAVORITE`, 'SUCCESS', 'ERROR');
/**
 * Answers with the id of the object alone, not with the item that favorites.add carried.
 */
export const addHomeFavorite = {
  success: creator(ADD_FAVORITE.SUCCESS, 'objectId', 'homeId'),
  error: creator(ADD_FAVORITE.ERROR, 'error'),
};

const REMOVE_FAVORITE = steps(`${SLICE}/REMOVE_FAVORITE`, 'SUCCESS', 'ERROR');
export const removeHomeFavorite = {
  success: creator(REMOVE_FAVORITE.SUCCESS, 'objectId', 'homeId'),
  error: creator(REMOVE_FAVORITE.ERROR, 'error'),
};

const REORDER_FAVORITES = steps(`${SLICE}/REORDER_FAVORITES`, 'SUCCESS', 'ERROR');
/**
 * The success carries the full list again, so the order can be taken from the answer.
 */
export const reorderFavorites = {
  success: creator(REORDER_FAVORITES.SUCCESS, 'items', 'homeId'),
  error: creator(REORDER_FAVORITES.ERROR, 'error'),
};

export const SUGGESTED_ACTIONS = steps(`${SLICE}/SUGGESTED_ACTIONS`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * Here homeId may be missing altogether when fetching, but the success has to state it, if only as
 * null.
 */
export const suggestedActions = {
  fetch: creatorOf<{ homeId?: string | null }>()(SUGGESTED_ACTIONS.FETCH, 'homeId'),
  success: creator(SUGGESTED_ACTIONS.SUCCESS, 'actions', 'homeId'),
  error: creator(SUGGESTED_ACTIONS.ERROR, 'error'),
};

export const TAP_SUGGESTED_ACTION = steps(`${SLICE}/TAP_SUGGESTED_ACTION`, 'FETCH', 'SUCCESS', 'ERROR');
/**
 * The tapped action travels whole in both fetch and success; the error doesn't say which one it
 * was.
 */
export const tapSuggestedAction = {
  fetch: creator(TAP_SUGGESTED_ACTION.FETCH, 'suggestedAction'),
  success: creator(TAP_SUGGESTED_ACTION.SUCCESS, 'suggestedAction'),
  error: creator(TAP_SUGGESTED_ACTION.ERROR, 'error'),
};

export const MESSAGES = steps(`${SLICE}/MESSAGES`, 'SET', 'UPDATE', 'REMOVE');
/**
 * set carries lists of messages for many screens, update a single message for one screen, and
 * remove names just the screen, not a message.
 */
export const messages = {
  set: creator(MESSAGES.SET, 'screens'),
  update: creator(MESSAGES.UPDATE, 'screen', 'message'),
  remove: creator(MESSAGES.REMOVE, 'screen'),
};

/**
 * Needed because items in Fields are start items, while the two orders below hold quick actions
 * and numbers by section.
 */
type Ordered<Items> = { items: Items; homeId: string | null };

/**
 * The type itself says QUICK_ACTIONS, without the ORDER of the constant's name, which matters when
 * searching a log.
 */
export const QUICK_ACTIONS_ORDER = steps(`${SLICE}/QUICK_ACTIONS`, 'REORDER');
export const quickActionsOrder = {
  reorderAll: creatorOf<Ordered<readonly QuickAction[]>>()(QUICK_ACTIONS_ORDER.REORDER, 'items', 'homeId'),
};

export const SET_SECTIONS_ORDER = `${SLICE}/SET_SECTIONS_ORDER`;
/** `items` is the whole order: each section's number by its id. */
export const setSectionsOrder = creatorOf<Ordered<Record<string, number>>>()(
  SET_SECTIONS_ORDER,
  'items',
  'homeId',
);

export const SET_SECTION_SIZE = `${SLICE}/SET_SECTION_SIZE`;
/**
 * The size belongs to one section within one home, so both ids are needed to store it.
 */
export const setSectionPlatesSize = creator(SET_SECTION_SIZE, 'homeId', 'sectionId', 'size');

export const TOGGLE_HOME_IMAGE = `${SLICE}/TOGGLE_HOME_IMAGE`;
/**
 * Carries the wanted value instead of asking for a flip, so sending it twice with the same show
 * has the same meaning as sending it once.
 */
export const toggleHomeImage = creator(TOGGLE_HOME_IMAGE, 'homeId', 'show');
