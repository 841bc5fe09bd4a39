import { MiniCardsViewMode } from '@/core/constants/lists';
import { type SearchFilterType, SearchFilterTypes } from '@/core/constants/pions';
import type { SearchResultSet } from '@/data/search/documents';
import { isShownAsImages } from '@/data/search/imageItems';

/** How results are divided, and how many of them are asked for. */

/** The sections of a search through everything, in the order in which they are shown. */
export const SEARCH_ALL_FILTER_TYPES = { TITLE: 'title', CONTENT: 'content', TAGS: 'tags' } as const;
export type SectionType = (typeof SEARCH_ALL_FILTER_TYPES)[keyof typeof SEARCH_ALL_FILTER_TYPES];
export const SECTION_TYPES = Object.values(SEARCH_ALL_FILTER_TYPES);

/** The names under which results and requests know each section. */
export const SECTIONS = {
  title: {
    list: 'cards',
    total: 'allCardsCount',
    more: 'moreCardsCount',
    complete: 'allCards',
    limit: 'limitCards',
  },
  content: {
    list: 'pions',
    total: 'allPionsCount',
    more: 'morePionsCount',
    complete: 'allPions',
    limit: 'limitPions',
  },
  tags: {
    list: 'tags',
    total: 'allTagsCount',
    more: 'moreTagsCount',
    complete: 'allTags',
    limit: 'limitTags',
  },
} as const;

/** While a section is being completed, its counts and those of the others are not known. */
export type HeldResults = Pick<SearchResultSet, 'cards' | 'pions' | 'tags'> & Partial<SearchResultSet>;

/** The lists with counts that were known before: the server has so many, whatever part of them is shown. */
export function withCounts(lists: HeldResults, known: HeldResults): HeldResults {
  const results = { ...lists };
  for (const { list, total, more } of Object.values(SECTIONS)) {
    const all = known[total] ?? 0;
    results[total] = all;
    results[more] = Math.max(all - lists[list].length, 0);
  }
  return results;
}

export type FilterGroup = 'recent' | 'all' | 'images' | 'pions';

export function getFilterGroup(filter: SearchFilterType): FilterGroup {
  if (filter === SearchFilterTypes.RECENT || filter === SearchFilterTypes.ALL) return filter;
  return isShownAsImages(filter) ? 'images' : 'pions';
}

const PAGE_SIZES: Record<FilterGroup, number> = { recent: 20, all: 5, images: 20, pions: 20 };
const SMALL_IMAGES_PER_PAGE = 40;

export function getLimit(filter: SearchFilterType, viewMode: string): number {
  const group = getFilterGroup(filter);
  return group === 'images' && viewMode === MiniCardsViewMode.MICROCARDS
    ? SMALL_IMAGES_PER_PAGE
    : PAGE_SIZES[group];
}

/** How many results of one kind the server has beyond those held. */
export const countMore = (results: HeldResults | null): number =>
  results?.moreFilesCount || results?.morePionsCount || 0;
