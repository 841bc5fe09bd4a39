import { articles } from '../content/catalogue.ts';
import type { Context } from '../context.ts';
import type { PionRow } from '../db/rows.ts';
import type { Operations, Types } from '../operations.ts';
import { listsWithUnseenTasks } from '../tasks/lists.ts';

// Each source is the end of a statement about `pions`, with the person as ?1 and the homes as ?2.
const OF_HOMES = 'pions.home_id IN (SELECT value FROM json_each(?2))';
// Begins at the few marks, however many pions the homes have.
const UNSEEN = `unseen_pions CROSS JOIN pions ON pions.id = pion_id WHERE user_id = ?1 AND ${OF_HOMES}`;
const IS_CONTENT = `type NOT IN ('action', 'tip')`;
// It was mailed or shared, and nobody has put it into a folder yet.
const CAME_IN = `(card_id IS NULL AND ifnull(payload ->> 'source', '') IN ('email', 'shareExtension'))`;

const SOURCES = {
  todo: `pions WHERE ${OF_HOMES} AND type = 'action'`,
  new: `${UNSEEN} AND ${IS_CONTENT} AND NOT ${CAME_IN}`,
  inbox: `pions WHERE ${OF_HOMES} AND ${IS_CONTENT} AND card_id IS NULL`,
  unseenInbox: `${UNSEEN} AND ${IS_CONTENT} AND ${CAME_IN}`,
  tips: `${UNSEEN} AND type = 'tip'`,
  readTips: `pions WHERE ${OF_HOMES} AND type = 'tip' AND id NOT IN (SELECT pion_id FROM unseen_pions WHERE user_id = ?1)`,
  // What came in stays until somebody has sorted it, seen or not.
  news: `pions WHERE id IN (
    SELECT pions.id FROM ${UNSEEN} UNION SELECT id FROM pions WHERE ${OF_HOMES} AND ${IS_CONTENT} AND ${CAME_IN})`,
};
type Source = keyof typeof SOURCES;

const newestFirst = ({ db, userId }: Context, source: Source, homes: string[]) =>
  db.all<PionRow>(`SELECT pions.* FROM ${SOURCES[source]} ORDER BY created_at DESC, row DESC`, userId, homes);

const countOf = ({ db, userId }: Context, source: Source, homes: string[]) =>
  db.value<number>(`SELECT count(*) FROM ${SOURCES[source]}`, userId, homes) ?? 0;

/** A list of the activity. Its rows are read only when they are asked for: the badge needs the counts alone. */
interface Tab {
  homes: string[];
  count: number;
  source: Source;
  readSource?: Source;
}

export const activityTypes: Types = {
  ActivityTab: {
    items: ({ source, homes }: Tab, _, context) => newestFirst(context, source, homes),
    readItems: ({ readSource, homes }: Tab, _, context) =>
      readSource ? newestFirst(context, readSource, homes) : [],
  },
};

function unreadArticles(context: Context) {
  const read = new Set(
    context.db.list('SELECT article_id FROM read_articles WHERE user_id = ?', context.userId),
  );
  return articles(context)
    .filter(({ id }) => !read.has(id))
    .map((article) => ({
      ...article,
      __typename: 'FeedArticle',
    }));
}

export const activityOperations: Operations = {
  'Query.activity': {
    access: 'session',
    resolve(_, context) {
      const homes = context.access.homes();
      const tab = (source: Source, counted = source): Tab => ({
        homes,
        source,
        count: countOf(context, counted, homes),
      });
      const items = {
        todo: tab('todo'),
        new: tab('new'),
        // It holds all that can be put into a folder. Some never is, and the badge must be able to reach zero.
        inbox: tab('inbox', 'unseenInbox'),
        tips: { ...tab('tips'), readSource: 'readTips' },
      };
      return { items, count: Object.values(items).reduce((sum, { count }) => sum + count, 0) };
    },
  },

  'Query.newContentByHome': {
    access: { home: 'homeId' },
    resolve({ homeId }: { homeId?: string | null }, context) {
      const homes = context.access.chosenHomes(homeId);
      const items = [
        ...newestFirst(context, 'news', homes),
        ...listsWithUnseenTasks(context, homes),
        ...unreadArticles(context),
      ];
      return { items, count: items.length };
    },
  },

  'Query.timelines': {
    access: { home: 'homeId' },
    resolve: ({ homeId }: { homeId?: string | null }, { db, access }) =>
      db.all<PionRow>(
        `SELECT * FROM pions WHERE home_id IN (SELECT value FROM json_each(?)) AND type = 'timeline'
           AND payload ->> 'showOnTimeline' IS NOT 0 ORDER BY payload ->> 'startDate' DESC, row DESC`,
        access.chosenHomes(homeId),
      ),
  },
};
