import { fromJS, Map as ImmutableMap, List } from 'immutable';
import { deduplicateAllIds, deepMerge, reuse } from '@/core/immutable';
import type { Stored } from '../../records';
import type { Suggestion } from '../actions';

/**
 * A list of suggestions is `byId` and `allIds`, where the "id" is the title: most suggestions have no other.
 * A list that gathers the answers to several questions holds beside these an entry for each question.
 */
export const EMPTY_LIST: Stored = ImmutableMap({ byId: ImmutableMap(), allIds: List() });

export type Normalize = (items: Suggestion[]) => Stored;

const normalizeBy =
  (keyOf: (item: Suggestion) => unknown): Normalize =>
  (items) => {
    const known = items.filter((item) => item && keyOf(item) != null);
    const byId = known.reduce(
      (all, item) => all.mergeIn([keyOf(item)], fromJS(item)),
      ImmutableMap<unknown, Stored>(),
    );
    return ImmutableMap({ byId, allIds: List(known.map(keyOf)) });
  };

export const getNormalizedTitles = normalizeBy(({ title }) => title);
export const getNormalizedPions = normalizeBy(({ payload }) => payload?._key);
export const getNormalizedSuggestionTags: Normalize = (items) =>
  getNormalizedTitles(items).update('allIds', (keys) => deduplicateAllIds(keys));

/** The suggestions of the answer join those that are known; the entry of its question names just these. */
export const gather = (list: Stored, answer: Stored, criteria: string, question: object): Stored =>
  list
    .update('byId', (byId) => deepMerge(byId, answer.get('byId')))
    .update('allIds', (keys) => deduplicateAllIds(keys, answer.get('allIds')))
    .update(criteria, (entry) => reuse(entry, ImmutableMap({ ...question, allIds: answer.get('allIds') })));

/** The list without these suggestions, in the entries of its questions too. */
export const without = (list: Stored, keys: readonly string[]): Stored => {
  const isGone = (key: string) => keys.includes(key);
  const rest = (all: List<string>) => (all.some(isGone) ? all.filterNot(isGone) : all);
  return list.map((value, name) => {
    if (name === 'byId') return value.deleteAll(keys);
    return name === 'allIds' ? rest(value) : value.update('allIds', rest);
  });
};
