import type { Context } from '../../context.ts';
import type { Database, Value } from '../../db/database.ts';
import { newId } from '../../db/ids.ts';
import type { CardRow } from '../../db/rows.ts';
import { cardByTitle } from '../cards.ts';

type Sort = 'alphabetical' | 'recent' | 'created' | 'viewed' | 'pions' | 'unread' | 'all';

export interface PageQuery {
  /** Without it, all the person's homes. */
  homeId?: string | null;
  /** Titles; a folder must carry all of them. */
  tags?: (string | null)[] | null;
  untagged?: boolean | null;
  filter?: 'movedPions' | null;
  changedSince?: string | null;
  orderBy?: Sort | null;
  orderDirection?: string | null;
  /** Without it, every folder. */
  limit?: number | null;
  offset?: number | null;
}

/** A piece of SQL with the values of its question marks. */
type Clause = readonly [sql: string, ...values: Value[]];

/**
 * A stretch of a sorted list that one index gives in order, so that a page costs the same in a home of any size.
 * `falling` stretches begin with the most or the latest, which is what the app means by "ASC" there.
 */
interface Stretch {
  join?: Clause;
  where?: Clause;
  order: string[];
  falling?: boolean;
}

const BY_TITLE = ['cards.sort_key', 'cards.row'];
const BY_AGE = ['cards.created_at', 'cards.row'];

function stretchesOf({ orderBy, filter }: PageQuery, userId: string): Stretch[] {
  const visitedFirst = (column: string): Stretch[] => [
    {
      join: [
        'JOIN card_visits visit ON visit.card_id = cards.id AND visit.home_id = cards.home_id AND visit.user_id = ?',
        userId,
      ],
      order: [column, 'visit.card_id'],
      falling: true,
    },
    {
      where: ['NOT EXISTS (SELECT 1 FROM card_visits WHERE user_id = ? AND card_id = cards.id)', userId],
      order: BY_AGE,
      falling: true,
    },
  ];
  const unread = `(SELECT card_id FROM unseen_pions JOIN pions ON pions.id = pion_id
    WHERE user_id = ? AND card_id IS NOT NULL AND type NOT IN ('action', 'tip'))`;
  switch (orderBy) {
    case 'created':
      return [{ order: BY_AGE }];
    case 'pions':
      return [{ order: ['cards.pion_count', 'cards.row'], falling: true }];
    case 'viewed':
      return visitedFirst('visit.visits');
    case 'recent':
      return filter
        ? [{ order: ['cards.received_at', 'cards.row'], falling: true }]
        : visitedFirst('visit.visited_at');
    case 'unread':
      return ['IN', 'NOT IN'].map((is) => ({
        where: [`cards.id ${is} ${unread}`, userId],
        order: BY_AGE,
        falling: true,
      }));
    default:
      return [{ order: BY_TITLE }];
  }
}

/** Up to this many folders under a tag are gathered and sorted; of more, a page is found sooner by walking the list. */
const FEW = 400;
const MOST_TAGS = 10;

function tagged(context: Context, homes: string[], title: string | null): Clause {
  const tags = homes.flatMap((home) => cardByTitle(context, home, title) ?? []);
  const [tag] = tags;
  return tags.length === 1 && tag && tag.pion_count > FEW
    ? ['EXISTS (SELECT 1 FROM pions WHERE card_id = ? AND reference_id = cards.id)', tag.id]
    : [
        `cards.row IN (SELECT cards.row FROM json_each(?) tag CROSS JOIN pions ON card_id = tag.value
          CROSS JOIN cards ON cards.id = reference_id WHERE reference_id IS NOT NULL)`,
        tags.map(({ id }) => id),
      ];
}

/**
 * Another one after each start. An older copy of the data is put back while the server is stopped, so a time that was told
 * before may lie ahead of the data, and says nothing of what has changed.
 */
const MARK = newId();

/** Whatever changes from now on is marked with this time, or a later one. */
const timeOf = (db: Database) => `${MARK}-${db.value<number>('SELECT time FROM card_clock')}`;

function conditionsOf(query: PageQuery, context: Context): Clause[] {
  const homes = context.access.chosenHomes(query.homeId);
  const conditions: Clause[] = [
    query.homeId
      ? ['cards.home_id = ?', query.homeId]
      : ['cards.home_id IN (SELECT value FROM json_each(?))', homes],
    ...(query.tags ?? []).slice(0, MOST_TAGS).map((title) => tagged(context, homes, title)),
  ];
  if (query.untagged) conditions.push(['cards.tag_count = 0']);
  const [mark, since] = query.changedSince?.split('-') ?? [];
  if (mark === MARK) conditions.push(['cards.changed_at >= ?', Number(since)]);
  if (query.filter) conditions.push(['cards.received_at IS NOT NULL']);
  return conditions;
}

function sourceOf(conditions: Clause[], { join = [''], where }: Partial<Stretch> = {}): Clause {
  const all = where ? [...conditions, where] : conditions;
  return [
    `FROM cards ${join[0]} WHERE ${all.map(([sql]) => sql).join(' AND ')}`,
    ...[join, ...all].flatMap(([, ...values]) => values),
  ];
}

const countOf = (db: Database, [source, ...values]: Clause) =>
  db.value<number>(`SELECT count(*) ${source}`, ...values) ?? 0;

/** One page of folders, with the question that it answers. */
export function pageOfCards(query: PageQuery, context: Context) {
  const { db } = context;
  const conditions = conditionsOf(query, context);
  const turned = query.orderDirection?.toUpperCase() === 'DESC';
  const stretches = stretchesOf(query, context.userId);
  const limit = Math.max(query.limit ?? Number.MAX_SAFE_INTEGER - 1, 0);
  let offset = Math.max(query.offset ?? 0, 0);
  let cards: CardRow[] = [];

  // One folder beyond the page tells whether another page follows.
  for (const stretch of turned ? stretches.reverse() : stretches) {
    if (cards.length > limit) break;
    const source = sourceOf(conditions, stretch);
    const [from, ...values] = source;
    const direction = turned === Boolean(stretch.falling) ? 'ASC' : 'DESC';
    const order = stretch.order.map((column) => `${column} ${direction}`).join(', ');
    const found = db.all<CardRow>(
      `SELECT cards.* ${from} ORDER BY ${order} LIMIT ? OFFSET ?`,
      ...values,
      limit + 1 - cards.length,
      offset,
    );
    offset = found.length > 0 || offset === 0 ? 0 : offset - countOf(db, source);
    cards = cards.concat(found);
  }

  return {
    ...query,
    items: cards.slice(0, limit),
    hasNextPage: cards.length > limit,
    get count() {
      return countOf(db, sourceOf(conditions));
    },
    get ids() {
      return query.homeId ? db.list('SELECT id FROM cards WHERE home_id = ?', query.homeId) : null;
    },
    time: typeof query.limit === 'number' ? null : timeOf(db),
  };
}
