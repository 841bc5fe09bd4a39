import { creatorOf, withoutPayload } from '@/core/actions/creators';
import type { TypedMap } from '@/core/typedMap';
import type { ImageFile, Tag } from '../records';
import * as types from './actionTypes';

type Id = string | null | undefined;

export type Suggestion = {
  /** Absent for what is no folder yet. */
  id?: string | null;
  title: string;
  image?: Partial<ImageFile> | null;
  placeholderImage?: string | null;
  placeholderImageSvg?: string | null;
  backgroundColor?: string | null;
  /** A folder made from the suggestion takes them over. */
  tags?: Tag[] | null;
  pions?: { type: string }[] | null;
  cardCount?: number | null;
  /** Of a suggested item, which is known by the `_key` in it. */
  payload?: { _key?: string; text?: string; pionTitle?: string } | null;
};
export type ImmutableSuggestion = TypedMap<Suggestion>;

export type TitlesQuery = { home: Id; title?: string | null };
export type PionsQuery = { home: Id; pionType: string };

type Fields = {
  criteria: string;
  error: unknown;
  first?: number | null;
  home: Id;
  homeId: Id;
  mode: types.OnBoardingMode;
  pionType: string;
  query?: string | null;
  suggestions: Suggestion[] | null;
  /** Related titles are wanted for it; with tags, it is the title of the folder being tagged. */
  title?: string | null;
  /** Of `TAG_TYPES`, or of `TAG_SEARCH_TYPES` in a search. */
  type: string;
};
const creator = creatorOf<Fields>();

type Family = Record<'FETCH' | 'SUCCESS' | 'ERROR', string>;

const outcomes = ({ SUCCESS, ERROR }: Family) => ({
  success: creator(SUCCESS, 'suggestions'),
  error: creator(ERROR, 'error'),
});

/** For lists that are kept by what was asked: the success names the key and the question. */
const outcomesByQuery = <Query>({ SUCCESS, ERROR }: Family) => ({
  success: creatorOf<Omit<Fields, 'query'> & { query: Query }>()(SUCCESS, 'suggestions', 'criteria', 'query'),
  error: creator(ERROR, 'error'),
});

const tagsSuccess = (type: string) => creator(type, 'suggestions', 'type', 'criteria');

/** How many suggestions are asked for, unless somebody says. */
export const DEFAULT_COUNT = 20;

const tagSearch = (family: Family) => ({
  fetch: ({ home, query, first = DEFAULT_COUNT }: Pick<Fields, 'home' | 'query' | 'first'>) => ({
    type: family.FETCH,
    payload: { home, query, first },
  }),
  ...outcomes(family),
});
export const searchTagsBeginWith = tagSearch(types.SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH);
export const searchTagsContain = tagSearch(types.SUGGESTIONS_SEARCH_TAGS_CONTAIN);

export const priorityTitles = {
  fetch: creator(types.SUGGESTIONS_PRIORITY_TITLES.FETCH, 'home', 'query', 'first'),
  ...outcomes(types.SUGGESTIONS_PRIORITY_TITLES),
};

const titleSearch = (family: Family) => ({
  fetch: creator(family.FETCH, 'home', 'query'),
  ...outcomes(family),
});
export const searchTitlesBeginWith = titleSearch(types.SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH);
export const searchTitlesContain = titleSearch(types.SUGGESTIONS_SEARCH_TITLES_CONTAIN);

/** Titles that go with the title of a folder or a tab. */
export const titles = {
  fetch: creator(types.SUGGESTIONS_TITLES.FETCH, 'home', 'title'),
  ...outcomesByQuery<TitlesQuery>(types.SUGGESTIONS_TITLES),
};

export const specialCases = {
  fetch: ({ home, multilang = true }: { home: Id; multilang?: boolean | null }) => ({
    type: types.SUGGESTIONS_SPECIAL_CASES.FETCH,
    payload: { home, multilang },
  }),
  ...outcomes(types.SUGGESTIONS_SPECIAL_CASES),
};

export const brands = {
  fetch: creator(types.SUGGESTIONS_BRANDS.FETCH, 'query'),
  ...outcomes(types.SUGGESTIONS_BRANDS),
  reset: withoutPayload(types.SUGGESTIONS_BRANDS.RESET),
};

export const onBoarding = {
  fetch: creator(types.SUGGESTIONS_ON_BOARDING.FETCH, 'mode'),
  success: creator(types.SUGGESTIONS_ON_BOARDING.SUCCESS, 'suggestions', 'mode'),
  error: creator(types.SUGGESTIONS_ON_BOARDING.ERROR, 'error'),
};

/** `suggestions` are titles, or the keys of suggested items of one type. */
export type Dismissal = { suggestions: readonly string[]; pionType?: string | null };

export const dismissSuggestions = {
  dismiss: ({ homeId, suggestions, pionType = null }: Dismissal & { homeId: Id }) => ({
    type: types.DISMISS_SUGGESTIONS.DISMISS,
    payload: { homeId, suggestions, pionType },
  }),
  success: ({ suggestions, pionType = null }: Dismissal) => ({
    type: types.DISMISS_SUGGESTIONS.SUCCESS,
    payload: { suggestions, pionType },
  }),
  error: creator(types.DISMISS_SUGGESTIONS.ERROR, 'error'),
};

export const suggestionTags = {
  fetch: creator(types.SUGGESTION_TAGS.FETCH, 'homeId', 'title', 'type', 'first', 'query'),
  success: tagsSuccess(types.SUGGESTION_TAGS.SUCCESS),
  error: creator(types.SUGGESTION_TAGS.ERROR, 'error'),
};
export const suggestionTagsForCards = { success: tagsSuccess(types.SUGGESTION_TAGS_FOR_CARDS.SUCCESS) };

export const searchSuggestionTags = {
  fetch: creator(types.SEARCH_SUGGESTION_TAGS.FETCH, 'homeId', 'type', 'query', 'title'),
  success: tagsSuccess(types.SEARCH_SUGGESTION_TAGS.SUCCESS),
  error: creator(types.SEARCH_SUGGESTION_TAGS.ERROR, 'error'),
  /** Drops the answers of all searches that are running. */
  cancel: () => ({ type: types.SEARCH_SUGGESTION_TAGS.CANCEL }),
};
export const searchSuggestionTagsForCards = {
  success: tagsSuccess(types.SEARCH_SUGGESTION_TAGS_FOR_CARDS.SUCCESS),
};

export const pionSuggestions = {
  fetch: creator(types.SUGGESTIONS_PIONS.FETCH, 'home', 'pionType'),
  ...outcomesByQuery<PionsQuery>(types.SUGGESTIONS_PIONS),
};
