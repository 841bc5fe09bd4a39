import type { RootState } from '@/core/store/types';
import type { Stored } from '../records';
import type { CardListQuery } from './actions';

/** The key that a list is stored under. Lists outlive a restart, so the text must not change. */
export const getCardsCacheKey = (query: Omit<CardListQuery, 'limit' | 'offset'>): string => {
  const { homeId, orderBy, orderDirection, tags, untagged, filter } = query;
  return `Cards:${homeId}:${orderBy}:${orderDirection}:${tags}:${Boolean(untagged)}:${filter}`;
};

export const isListOfHome = (criteria: string, homeId: string): boolean =>
  criteria.startsWith(`Cards:${homeId}:`);

export type TabOfHome = { homeId?: string | null; tagTitle?: string | null };

/** The key that the sorting of a tab is stored under, which outlives a restart too. */
export const getViewSelectorCacheKey = ({ homeId, tagTitle }: TabOfHome): string =>
  `Home:${homeId}:Tag:${tagTitle}`;

/** Every stored folder by its id, and beside them the stored lists under their keys. */
export const storedCards = (state: RootState): Stored => state.getIn(['cards', 'data', 'cards']) as Stored;
