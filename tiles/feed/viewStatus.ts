import { client } from '@/core/request/client';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { withProps } from '@/core/withProps';
import { generalFeed } from '@/data/general/actions';
import { recent } from '@/data/quickStart/actions';
import { SquarePlateTypes } from '@/data/tiles';
import { ReadHomeFeedArticles } from './documents';

type Reading = { feedArticleIds: string[]; homeId: string | null };

/** An article that the server still takes for unread is not worth a message: it only shows as new once more. */
const readFeedArticles = (variables: Reading) =>
  client.mutate({ mutation: ReadHomeFeedArticles, variables }).catch(() => undefined);

type Seen = {
  feedArticles: readonly { id: string }[];
  /** They were put away unopened. */
  badge?: boolean;
};

/** Marks articles as read in the current home. One that was opened comes first in Recent. */
export function updateFeedArticleViewStatus({ feedArticles, badge = false }: Seen): void {
  const homeId = currentHomeId(getState());
  const feedArticleIds = feedArticles.map(({ id }) => id);
  if (!feedArticleIds.length) return;

  dispatch(generalFeed.updateViewStatus({ feedArticleIds, homeId }));
  void readFeedArticles({ feedArticleIds, homeId });
  if (badge || feedArticles.length > 1) return;
  const item = { ...feedArticles[0], type: SquarePlateTypes.FEED, home: homeId };
  dispatch(recent.add({ item, homeId }));
}

export const withUpdateFeedArticleViewStatus = withProps({ updateFeedArticleViewStatus });
