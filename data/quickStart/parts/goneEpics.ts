/*
 * Compares the start entries with the store after a successful fetch and finds those that the
 * answer should have covered but that the store does not hold. A pion gets a fetch of its own,
 * since it may lie elsewhere by now, while a task list is given up at once through `gone`. Both
 * epics take ids without duplicates.
 */
import { combineEpics } from 'redux-observable';
import { showPlainAlert } from '@/core/alerts/alerts';
import { INFO_PION_TYPES_ARRAY } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { followEpic } from '@/core/request/epics';
import type { AppEpic } from '@/core/store/types';
import { CardsActionTypes as Cards } from '../../cards/actionTypes';
import { cardThatHolds } from '../../cards/pionSelectors';
import { CARDLESS_PIONS } from '../../information/actions';
import { getHomeOfCardlessPion } from '../../information/selectors';
import { pion } from '../../pions/actions';
import type { Card, Pion } from '../../records';
import { TASKS_LISTS } from '../../tasks/actions';
import { getActiveTasksTab, getMainTaskListById, getSelectedList } from '../../tasks/selectors';
import { gone } from '../actions';
import { RecentTypes } from '../constants';
import type { ImmutableStartItem } from '../records';
import { getStartEntries } from '../selectors';
import { isOnServer } from './favorites';

// Entries of which others have deleted the item or the list. No notice says so: they are missing from what is fetched.

type Id = string | null | undefined;

/**
 * An entry may carry its kind as `type` or as `__typename`, and `type` wins. One with neither is
 * looked up as an empty string.
 */
const isOfType = (entry: ImmutableStartItem, types: readonly string[]) =>
  types.includes(entry.get('type') ?? entry.get('__typename') ?? '');

/**
 * The same item can stand in Recent, Favourites and What's new at once. The set makes that one
 * request or one `gone`, not three.
 */
const idsOf = (entries: ImmutableStartItem[]) => [
  ...new Set(entries.map((entry) => entry.get('id') as string)),
];

type Fetched = { card?: Card; cards?: Card[]; pions?: Pion[]; homeId?: string };

/** An item may have been moved instead. Its own answer tells. */
const askForMissingPionsEpic = followEpic(
  [Cards.CARD.SUCCESS, Cards.ALL_HOME_CARDS.SUCCESS, CARDLESS_PIONS.SUCCESS],
  ({ card, cards = card && [card], pions, homeId }: Fetched, state) => {
    // Holds the places that this answer covers: the home for unsorted pions, otherwise the ids of
    // the folders. After an answer with folder c, an entry with `card` c is checked and one in
    // folder d is left alone.
    const fetched = new Set<unknown>(pions ? [homeId] : cards?.map(({ id }) => id));
    // Being absent from the store proves nothing for a place that was not fetched, hence the test
    // of `fetched` first. An entry without a folder is matched by its home. A pion found in a
    // folder or among the unsorted ones is not asked for.
    const missing = getStartEntries(state).filter((entry) => {
      const [id, cardId] = [entry.get('id') as string, entry.get('card') as Id];
      return (
        fetched.has(cardId ?? entry.get('home')) &&
        isOfType(entry, INFO_PION_TYPES_ARRAY) &&
        !cardThatHolds(state, id, cardId) &&
        !getHomeOfCardlessPion(state, id)
      );
    });
    return idsOf(missing).map((id) => pion.fetch({ id }));
  },
);

/** An answer names all lists of the person. */
const forgetMissingListsEpic = followEpic(TASKS_LISTS.SUCCESS, (_, state) => {
  // A list that is saved on this device alone has a local id, which no answer can name, so
  // `isOnServer` spares it. A perspective has no id and is spared likewise.
  const missing = getStartEntries(state).filter((entry) => {
    const id = entry.get('id');
    return isOfType(entry, [RecentTypes.TASK_LIST]) && isOnServer(id) && !getMainTaskListById(state, id);
  });
  // With no list selected the lookup is for an empty string, which `isOnServer` has kept out of
  // these ids, so no alert shows.
  const ids = idsOf(missing);
  // The open list closes, and its tile is how one comes there.
  if (getActiveTasksTab(state) && ids.includes(getSelectedList(state)?.id ?? ''))
    showPlainAlert({ message: t('pion.gone') });
  return ids.map((id) => gone({ id }));
});

export const goneEpics: AppEpic = combineEpics(askForMissingPionsEpic, forgetMissingListsEpic);
