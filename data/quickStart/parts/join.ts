/*
 * Turns the stored entries of one start list into the plain items that a screen shows, taking each
 * from the live store where that holds it. `joined` keeps the order and the number of entries, and
 * `latestOf` picks the source by the kind of entry. Whatever the store does not hold is shown from
 * its stored copy.
 */
import type { List } from 'immutable';
import { INFO_PION_TYPES_ARRAY } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { toPlain } from '@/core/immutable';
import { selectWithReuse, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { getPionByIdFromCard, withCardInfo } from '../../cards/pionSelectors';
import { asCardItem, getCardById } from '../../cards/selectors';
import { getHomeCardlessPionById } from '../../information/selectors';
import type { ImmutablePion, ImmutableTasksList } from '../../records';
import { withTitleAndIcon } from '../../tasks/perspectives';
import { getMainTaskListById, getTasksListPerspectiveJS } from '../../tasks/selectors';
import { RecentTypes } from '../constants';
import type { ImmutableStartItem, StartItem } from '../records';

type HomeId = string | null | undefined;

/**
 * Takes the stored entry alone. The tasks depend on the state and the home, so `latestOf` adds
 * them outside this memo.
 */
const asPerspective = weakMemoize(withTitleAndIcon<StartItem>);

/**
 * `type` is written last, so that it holds whatever the list itself carries.
 */
const asListItem = weakMemoize(
  (list: ImmutableTasksList) => ({ ...toPlain(list), type: RecentTypes.TASK_LIST }) as StartItem,
);

/** An entry is a copy from the moment it was added. What the store knows better by now takes its place. */
function latestOf(state: RootState, homeId: HomeId, entry: ImmutableStartItem): StartItem {
  const stored = toPlain(entry);
  const { id, type, card: cardId, sortingType } = stored;
  // Must come before the test for task lists: a perspective can have that type too, but has no id
  // to find a list by, and would stay the stored copy without its tasks.
  if (sortingType) {
    const { tasks } = getTasksListPerspectiveJS(state, homeId, sortingType);
    return { ...asPerspective(stored), tasks };
  }
  if (type === RecentTypes.CARD && id) {
    const card = getCardById(state, id);
    return card ? asCardItem(card) : stored;
  }
  if (type === RecentTypes.TASK_LIST) {
    const list = getMainTaskListById(state, id);
    return list ? asListItem(list) : stored;
  }
  // An item in a folder shows the folder's present title. Without a title in the store there is
  // nothing newer to add. If the folder is known but does not hold the pion, the entry stands in
  // for it and still gets that title.
  if (cardId) {
    const card = getCardById(state, cardId as string);
    if (!card?.get('title')) return stored;
    const pion = getPionByIdFromCard(state, card.get('id'), id) ?? (entry as unknown as ImmutablePion);
    return toPlain(withCardInfo(pion)(card));
  }
  // Unsorted pions are looked up by home and id. Other kinds, such as articles, and pions not
  // found there keep their stored copy.
  const isInformation = INFO_PION_TYPES_ARRAY.includes(type ?? '');
  return (isInformation && getHomeCardlessPionById(state, homeId, id)) || stored;
}

/** The selector of one stored list, so that each remembers for itself. A broken entry does not hide the others. */
export const joined = weakMemoize((entries: List<ImmutableStartItem>) =>
  selectWithReuse((state: RootState, homeId: HomeId): StartItem[] =>
    entries.toArray().map((entry) => {
      // The catch is inside the map, so a failing entry falls back to its own copy and keeps its
      // place.
      try {
        return latestOf(state, homeId, entry);
      } catch (error) {
        logError(ERRORS.QUICK_START.SELECTOR, error, { report: true });
        return toPlain(entry);
      }
    }),
  ),
);
