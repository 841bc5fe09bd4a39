import { Map as ImmutableMap, List } from 'immutable';
import { deduplicateAllIds, deepMerge, replaceWith, toImmutable, untyped } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { dropEntries } from '../../entries';
import type { Suggestion } from '../actions';

/** What the entry of a question is kept under, and what the list of a home. */
export type Criteria = `Suggestions:${string}`;
export type HomeKey = `Home:${string}`;

/**
 * The "id" of a suggestion is its title: most have no other. A list that gathers the answers to several questions
 * holds an entry for each question too.
 */
export type SuggestionList = {
  byId: Record<string, Suggestion>;
  allIds: string[];
  /** Of tags, each home has a list of its own. */
  [home: HomeKey]: SuggestionList | undefined;
  [criteria: Criteria]: { allIds: string[] } | undefined;
};
export type StoredList = TypedMap<SuggestionList>;

export const EMPTY_LIST = toImmutable<SuggestionList>({ byId: {}, allIds: [] });

export type Normalize = (items: Suggestion[]) => StoredList;

const normalizeBy =
  (keyOf: (item: Suggestion) => unknown): Normalize =>
  (items) => {
    const known = items.filter((item) => item && keyOf(item) != null);
    const byId = known.reduce(
      (all, item) => all.mergeIn([keyOf(item)], toImmutable(item)),
      ImmutableMap<string, TypedMap<Suggestion>>(),
    );
    return EMPTY_LIST.merge({ byId, allIds: List(known.map(keyOf) as string[]) });
  };

export const getNormalizedTitles = normalizeBy(({ title }) => title);
export const getNormalizedPions = normalizeBy(({ payload }) => payload?._key);
export const getNormalizedSuggestionTags: Normalize = (items) =>
  getNormalizedTitles(items).update('allIds', (keys) => deduplicateAllIds(keys));

/** The suggestions of the answer join those that are known; the entry of its question names just these. */
export const gather = (
  list: StoredList,
  answer: StoredList,
  criteria: Criteria,
  question: object,
): StoredList =>
  list
    .update('byId', (byId) => deepMerge(byId, answer.get('byId')))
    .update('allIds', (keys) => deduplicateAllIds(keys, answer.get('allIds')))
    .update(criteria, replaceWith({ ...question, allIds: answer.get('allIds').toArray() }));

/** The list without these suggestions, in the entries of its questions too. */
export const without = (list: StoredList, keys: readonly string[]): StoredList => {
  const isGone = (key: string) => keys.includes(key);
  const rest = (all: List<string>) => dropEntries(all, isGone);
  return [...untyped(list).keys()]
    .filter((name): name is Criteria => name !== 'byId' && name !== 'allIds')
    .reduce((next, criteria) => next.update(criteria, (entry) => entry?.update('allIds', rest)), list)
    .update('byId', (byId) => byId.deleteAll(keys))
    .update('allIds', rest);
};
