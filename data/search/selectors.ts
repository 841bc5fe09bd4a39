import { type Map as ImmutableMap, List } from 'immutable';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { selectByIdentity } from '@/core/memo';
import { currentHomeId, userId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import type { TypedMap } from '@/core/typedMap';
import { getCardsSelector } from '../cards/selectors';
import type { ImmutableCard } from '../records';
import { getRecentSearchesCacheKey, RECENT_SEARCHES_TYPE } from './actionTypes';
import type { RecentSearch } from './reducer';

const data = (state: RootState) => state.getIn(['search', 'data']);

const getRecentSearches = (state: RootState) => data(state).get('recentSearches');

/** What this person has opened from the results in the home in view, by kind. */
const getRecentSearchesIds = selectByIdentity(
  [getRecentSearches, currentHomeId, userId],
  (all, homeId, user): ImmutableMap<string, List<TypedMap<RecentSearch>>> =>
    all.get(getRecentSearchesCacheKey({ homeId, userId: user })) ?? IMMUTABLE_EMPTY_OBJECT,
);

/** The folders among them that are still there, the last opened first. */
export const getRecentSearchCards = selectByIdentity(
  [getRecentSearchesIds, getCardsSelector],
  (opened, cards): List<ImmutableCard> =>
    List(
      opened
        .get(RECENT_SEARCHES_TYPE.CARDS)
        ?.toArray()
        .map((entry) => cards.get(entry.get('id')))
        .filter((card) => card !== undefined),
    ),
);
