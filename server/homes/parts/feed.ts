import { articles } from '../../content/catalogue.ts';
import type { Operations } from '../../operations.ts';
import { ids } from '../../related.ts';

export const feed: Operations = {
  'Query.generalFeed': { access: 'session', resolve: (_, context) => articles(context) },

  /** Every article is written for everybody, so a home has none of its own. */
  'Query.homeFeed': { access: { home: 'homeId' }, resolve: () => [] },

  'Mutation.readHomeFeedArticles': {
    // Articles are nobody's; ids that name none are passed over.
    access: { home: 'homeId?', checked: 'feedArticleIds' },
    resolve({ feedArticleIds }: { feedArticleIds?: string[] | null }, context) {
      context.db.run(
        'INSERT OR IGNORE INTO read_articles (user_id, article_id, read_at) SELECT ?, value, ? FROM json_each(?)',
        context.userId,
        context.now().toISOString(),
        ids(articles(context)).filter((id) => feedArticleIds?.includes(id)),
      );
      return true;
    },
  },
};
