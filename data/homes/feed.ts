import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { selectByContent, selectByIdentity } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { generalFeedJS } from '../general/selectors';
import type { FeedArticle } from '../records';

/** Articles. These selectors stand apart because they read the general slice, whose selectors read the homes. */

type Id = string | null | undefined;
const ofHome = (_: RootState, homeId: Id) => homeId;

const getAllHomeFeedsJS = (state: RootState): FeedArticle[] =>
  toPlain(state.getIn(['homes', 'data', 'homeFeeds'])) ?? EMPTY_ARRAY;

const getHomeFeedsJS = selectByIdentity([getAllHomeFeedsJS, ofHome], (articles, homeId) =>
  articles.filter(({ home }) => home === homeId),
);

/** The general articles with those of the home, newest first. Of several with one title the first counts. */
export const getCombinedFeed = selectByContent(
  [generalFeedJS, getHomeFeedsJS],
  (general: FeedArticle[], ofThisHome) => {
    const byTitle = new Map([...general, ...ofThisHome].reverse().map((article) => [article.title, article]));
    return [...byTitle.values()].sort(
      (a, b) => Date.parse(b.orderDate ?? '') - Date.parse(a.orderDate ?? '') || 0,
    );
  },
);

export const hasFeedArticles = (state: RootState, homeId: Id): boolean =>
  getCombinedFeed(state, homeId).length > 0;
