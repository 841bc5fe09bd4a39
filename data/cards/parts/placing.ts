import type { List } from 'immutable';
import { SortByDirections, SortByTypes } from '@/core/constants/lists';
import { compareTexts } from '@/core/text';
import type { Stored } from '../../records';
import { readCacheKey } from '../selectors';
import { changeLists, withoutId } from './lists';

/** A folder that somebody else has made or changed arrives by itself, and must find its place in the stored lists. */

/** The sortings that a folder's own fields decide, ascending. The server has å, ä and ö last for everybody. */
const COMPARE: Record<string, (a: Stored, b: Stored) => number> = {
  [SortByTypes.ALPHABETICAL]: (a, b) => compareTexts(a.get('title'), b.get('title'), 'sv'),
  [SortByTypes.CREATED]: (a, b) => Date.parse(a.get('createdAt')) - Date.parse(b.get('createdAt')),
};

function place(cards: Stored, card: Stored, wasRenamed: boolean, list: Stored, criteria: string): Stored {
  const { homeId, orderBy = '', orderDirection, untagged, isFiltered } = readCacheKey(criteria);
  const id = card.get('id');
  const ids: List<string> = list.get('allIds');
  const tags: List<Stored | null> | undefined = card.get('tags');
  const carries = (title: string) => tags?.some((tag) => tag?.get('title') === title);
  const belongs =
    homeId === card.get('home') && !(untagged && tags?.size) && (list.get('tags') ?? []).every(carries);
  if (!belongs) return list.set('allIds', withoutId(ids, id));

  const staysPut = ids.includes(id) && !(wasRenamed && orderBy === SortByTypes.ALPHABETICAL);
  if (staysPut || isFiltered) return list;

  const others = withoutId(ids, id);
  const compare = COMPARE[orderBy];
  const sign = orderDirection === SortByDirections.DESC ? -1 : 1;
  const next = compare
    ? others.findIndex((other) => sign * compare(cards.getIn(['byId', other], card) as Stored, card) > 0)
    : -1;
  if (next >= 0) return list.set('allIds', others.insert(next, id));
  // Behind the pages that are here, it comes with its own page.
  return list.set('allIds', list.get('hasMoreCards') ? others : others.push(id));
}

export const placeInLists = (cards: Stored, card: Stored, wasRenamed: boolean): Stored =>
  changeLists(cards, (list, criteria) => place(cards, card, wasRenamed, list, criteria)).update(
    'allIds',
    (ids: List<string>) => (ids.includes(card.get('id')) ? ids : ids.push(card.get('id'))),
  );
