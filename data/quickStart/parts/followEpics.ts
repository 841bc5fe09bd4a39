import { combineEpics } from 'redux-observable';
import { INFO_PION_TYPES_ARRAY } from '@/core/constants/pions';
import { toPlain, untyped } from '@/core/immutable';
import { followEpic } from '@/core/request/epics';
import { currentHomeId } from '@/core/session/selectors';
import type { AppEpic, RootState } from '@/core/store/types';
import { CardsActionTypes as Cards } from '../../cards/actionTypes';
import { cardThatHolds, getInfoPionByCardId } from '../../cards/pionSelectors';
import { getCardById, getCardTitleById } from '../../cards/selectors';
import { CACHE } from '../../general/actions';
import { CARDLESS_PIONS_CACHE } from '../../information/actions';
import { PionsActionTypes as Pions } from '../../pions/actionTypes';
import { getPion } from '../../pions/selectors';
import type { Card, Pion, Task, TasksList } from '../../records';
import {
  CREATE_TASK,
  CREATE_TASKS_LISTS,
  DELETE_TASKS_LISTS,
  REMOVE_COMPLETED_TASKS,
  UPDATE_TASK,
  UPDATE_TASKS,
  UPDATE_TASKS_LISTS,
} from '../../tasks/actions';
import { TASKS_LIST_SORTING_TYPE } from '../../tasks/constants';
import { getMainTaskListById, getSelectedList, getTasksListPerspectiveJS } from '../../tasks/selectors';
import { type FavoriteName, favorites, homeFavorites, recent, removeWhatsNew, whatsNew } from '../actions';
import { RecentTypes } from '../constants';
import type { GivenItem } from '../records';
import { homeOfFavorite, isFavorite, whatsNewSelector } from '../selectors';

// Recent, Favourites and What's new follow what the person does anywhere in the app.

type Id = string | null | undefined;

/** What was worked on comes first in Recent, and its favourite shows it as it is now. */
const touched = (item: GivenItem, homeId: string | null) => [
  recent.add({ item, homeId }),
  favorites.update({ item, homeId }),
];

// Pions

const isRecentWorthy = ({ confirmed, read, type }: Pion) =>
  confirmed && read && INFO_PION_TYPES_ARRAY.includes(type);

const entryOf = (pion: Pion, state: RootState) => ({
  item: { ...pion, cardInfo: { id: pion.card as string, title: getCardTitleById(state, pion.card) } },
  homeId: pion.home ?? null,
});

const addPionToRecentEpic = followEpic(
  Cards.CACHE.ADD_CARD_PION,
  ({ createdPion: pion }: { createdPion?: Pion }, state) =>
    pion && !pion.autoCreated && isRecentWorthy(pion) && recent.add(entryOf(pion, state)),
);

const addUpdatedPionToRecentEpic = followEpic(
  [Pions.UPDATE_PION.SUCCESS, Cards.CACHE.UPDATE_CARD_PION],
  ({ updatedPion }, state) => {
    const pion: Pion | undefined = toPlain(updatedPion);
    return pion && isRecentWorthy(pion) && recent.add(entryOf(pion, state));
  },
);

const handleUploadsToRecentEpic = followEpic(
  [Cards.UPLOAD_PHOTO.SUCCESS, Cards.UPLOAD_VIDEO.SUCCESS],
  ({ cardId, pionId }, state) => {
    const item = getInfoPionByCardId(state, pionId, cardId);
    return item && recent.add({ item, homeId: item.get('home') ?? null });
  },
);

const removePionFromWhatsNewEpic = followEpic(Cards.CACHE.UPDATE_CARD_PION_VIEW_STATUS, ({ pionId }, state) =>
  whatsNew.remove({ id: pionId, homeId: currentHomeId(state) }),
);

/** The feed's bulk actions, which the server has carried out. */
const removePionsFromWhatsNewEpic = followEpic(
  [Cards.CACHE.UPDATE_CARD_PIONS_VIEW_STATUS, Cards.CACHE.UPDATE_CARD_ACTION_PIONS_STATUS],
  ({ ids }, state) => removeWhatsNew.success({ ids, homeId: currentHomeId(state) }),
);

// Tasks

const addTasksListToRecentEpic = followEpic(
  [CREATE_TASKS_LISTS.SUCCESS, UPDATE_TASKS_LISTS.SUCCESS],
  ({ tasksList, localId }: { tasksList?: TasksList; localId?: string }, state) => {
    if (!tasksList) return null;
    const item = { ...tasksList, type: RecentTypes.TASK_LIST };
    const homeId = tasksList.home?.id ?? null;
    if (!localId || !isFavorite(state, homeId, localId)) return touched(item, homeId);
    // It became a favourite before it was saved, and only now can the server be told.
    return [
      recent.add({ item, homeId }),
      favorites.remove({ id: localId, homeId }),
      favorites.add({ item, homeId }),
    ];
  },
);

/** This runs at every tick, so tasks are copied only where a tile shows them. */
function touchedList(state: RootState, listId: Id, homeOfTasks: Id) {
  const type = RecentTypes.TASK_LIST;
  const homeId = currentHomeId(state);
  if (listId) {
    const list = getMainTaskListById(state, listId);
    return list && touched(list.set('type', type), homeId);
  }
  // Tasks that stand in no list are seen through the perspective that is open. Recent never shows one.
  const sortingType = getSelectedList(state)?.sortingType ?? TASKS_LIST_SORTING_TYPE.UNSORTED;
  const item = { ...getTasksListPerspectiveJS(state, homeOfTasks, sortingType), type, tasks: [] };
  return recent.add({ item, homeId });
}

const addTaskToRecentEpic = followEpic(
  [CREATE_TASK.SUCCESS, UPDATE_TASK.SUCCESS],
  ({ task }: { task?: Task }, state) => task && touchedList(state, task.tasksList, task.home?.id),
);

const addTasksToRecentEpic = followEpic(
  [UPDATE_TASKS.SUCCESS, REMOVE_COMPLETED_TASKS.SUCCESS],
  ({ tasksListId, homeId }, state) => touchedList(state, tasksListId, homeId),
);

// Folders

const addCreatedCardRecentEpic = followEpic(
  [Cards.CREATE_CARD.SUCCESS, Cards.CARD.SUCCESS],
  ({ createdCard, card, addToRecent }: { createdCard?: Card; card?: Card; addToRecent?: boolean }) => {
    const added = addToRecent ? card : createdCard;
    return added && recent.add({ item: { ...added, type: RecentTypes.CARD }, homeId: added.home ?? null });
  },
);

/** A new title shows before the server has it, and goes when that refuses it. */
const updateCardInFavoritesEpic = followEpic(
  [Cards.CACHE.UPDATE_CURRENT_CARD, Cards.UPDATE_CARD_TITLE.FETCH, Cards.UPDATE_CARD_TITLE.ERROR],
  ({ updatedCard, cardId = updatedCard?.id }, state) => {
    const card = getCardById(state, cardId);
    return card && touched(untyped(card).set('type', RecentTypes.CARD), currentHomeId(state));
  },
);

/** A favourite goes with its folder to another home, whoever has moved that. */
const followMovedFavoriteEpic = followEpic(Cards.CARD.SUCCESS, ({ card }: { card: Card }, state) => {
  const shownIn = homeOfFavorite(state, card.id);
  if (!shownIn || !card.home || shownIn === card.home) return null;
  return [shownIn, card.home].map((homeId) => homeFavorites.fetch({ homeId }));
});

// What is gone

const leaveFavorites = (state: RootState, entry: FavoriteName) =>
  isFavorite(state, entry.homeId, entry.id) && favorites.remove(entry);

/** Known from its folder, or from the fetch that has just found out where it went. */
function liesInFolder(state: RootState, id: string) {
  const fetched = getPion(state);
  return Boolean((fetched?.get('id') === id && fetched.get('card')) || cardThatHolds(state, id, null));
}

/** One that has only left the unsorted ones stays a favourite. */
const removeFromQuickStartEpic = followEpic(
  [CARDLESS_PIONS_CACHE.DELETE_PION, DELETE_TASKS_LISTS.SUCCESS],
  ({ id, homeId }, state, type) => {
    // An unsorted one may be of another home.
    const entry = { id, homeId: homeId ?? currentHomeId(state) };
    const leaving = leaveFavorites(state, entry);
    const wasFiled = leaving && type === CARDLESS_PIONS_CACHE.DELETE_PION && liesInFolder(state, id);
    return [recent.remove(entry), whatsNew.remove(entry), !wasFiled && leaving];
  },
);

const removeCardAndPionsFromRecentEpic = followEpic(Cards.CACHE.DELETE_CARD, ({ id }, state) => {
  const entry = { id, homeId: currentHomeId(state) };
  const leaving = leaveFavorites(state, { ...entry, onlyHere: true });
  return [leaving, recent.remove(entry), recent.removeItemsByCardId(entry)];
});

/** Waits until the server has deleted the folder: before that, another answer could bring its items back. */
const removeCardAndPionsFromWhatsNewEpic = followEpic(CACHE.DELETE_ACTIVITY_CARD, ({ id }, state) => {
  const homeId = currentHomeId(state);
  const items = toPlain(whatsNewSelector(state, homeId)) ?? [];
  const gone = items.filter((item) => item.id === id || item.card === id);
  return removeWhatsNew.success({ ids: gone.map((item) => item.id as string), homeId });
});

export const followEpics: AppEpic = combineEpics(
  addPionToRecentEpic,
  addUpdatedPionToRecentEpic,
  handleUploadsToRecentEpic,
  addTasksListToRecentEpic,
  addTaskToRecentEpic,
  addTasksToRecentEpic,
  addCreatedCardRecentEpic,
  updateCardInFavoritesEpic,
  followMovedFavoriteEpic,
  removePionFromWhatsNewEpic,
  removePionsFromWhatsNewEpic,
  removeFromQuickStartEpic,
  removeCardAndPionsFromRecentEpic,
  removeCardAndPionsFromWhatsNewEpic,
);
