/*
 * Puts one folder into each stored list it belongs to and takes it out of the others. For each
 * list, `place` reads home, sorting and filters from the list's key, checks home and tags, and
 * then looks for the position. `placeInLists` finally adds the id to the collection.
 */
import { SortByDirections, SortByTypes } from '@/core/constants/lists';
import { compareTexts, TITLE_ORDER } from '@/core/text';
import type { ImmutableCard } from '../../records';
import { readCacheKey } from '../selectors';
import { changeLists, type StoredList, withoutId } from './lists';
import type { Cards } from './state';

/** A folder that somebody else has made or changed arrives by itself, and must find its place in the stored lists. */

/** The sortings that a folder's own fields decide, ascending. */
const COMPARE: Record<string, (a: ImmutableCard, b: ImmutableCard) => number> = {
  [SortByTypes.ALPHABETICAL]: (a, b) => compareTexts(a.get('title'), b.get('title'), TITLE_ORDER),
  // A missing date gives NaN, which never compares as greater, so no folder is placed in front of
  // another by it.
  [SortByTypes.CREATED]: (a, b) =>
    Date.parse(a.get('createdAt') ?? '') - Date.parse(b.get('createdAt') ?? ''),
};

function place(
  cards: Cards,
  card: ImmutableCard,
  wasRenamed: boolean,
  list: StoredList,
  criteria: string,
): StoredList {
  const { homeId, orderBy = '', orderDirection, untagged, isFiltered } = readCacheKey(criteria);
  const id = card.get('id');
  const ids = list.get('allIds');
  const tags = card.get('tags');
  const carries = (title: string) => Boolean(tags?.some((tag) => tag?.get('title') === title));
  // A list asked for with several tags takes only a folder that carries all of them.
  const belongs =
    homeId === card.get('home') && !(untagged && tags?.size) && (list.get('tags')?.every(carries) ?? true);
  if (!belongs) return list.set('allIds', withoutId(ids, id));

  const staysPut = ids.includes(id) && !(wasRenamed && orderBy === SortByTypes.ALPHABETICAL);
  if (staysPut || isFiltered) return list;

  const others = withoutId(ids, id);
  const compare = COMPARE[orderBy];
  const sign = orderDirection === SortByDirections.DESC ? -1 : 1;
  // Finds the first folder that sorts after this one: B goes between A and C, and behind an equal
  // title. A folder that is not stored compares as equal and is passed over.
  const next = compare
    ? others.findIndex((other) => sign * compare(cards.getIn(['byId', other]) ?? card, card) > 0)
    : -1;
  if (next >= 0) return list.set('allIds', others.insert(next, id));
  // Behind the pages that are here, it comes with its own page.
  return list.set('allIds', list.get('hasMoreCards') ? others : others.push(id));
}

export const placeInLists = (cards: Cards, card: ImmutableCard, wasRenamed: boolean): Cards =>
  changeLists(cards, (list, criteria) => place(cards, card, wasRenamed, list, criteria)).update(
    'allIds',
    (ids) => (ids.includes(card.get('id')) ? ids : ids.push(card.get('id'))),
  );
