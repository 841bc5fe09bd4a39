import type { Context } from '../../context.ts';
import type { Database, Value } from '../../db/database.ts';
import { keyBeginning } from '../../db/ids.ts';
import type { CardRow, FileRow, PionRow } from '../../db/rows.ts';
import { keyBy } from '../../related.ts';
import { matchOf } from '../match.ts';

export interface SearchQuery {
  homeId?: string | null;
  searchText?: string | null;
  /** A kind of pion, or "stats"; anything else searches everything. */
  searchType?: string | null;
  limit?: number | null;
  limitCards?: number | null;
  limitPions?: number | null;
  limitTags?: number | null;
  offset?: number | null;
}

/** Kinds that are shown as their pictures, one tile a file, and kinds that are shown as rows. */
const PICTURED = ['photo', 'receipt', 'typePlate', 'pdf'];
const LISTED = ['note', 'brand', 'url', 'youtube', 'timeline'];

const USUAL_LIMIT = 20;

const OF_KIND = 'pions.home_id = ?1 AND pions.confirmed AND pions.type IN (SELECT value FROM json_each(?3))';

/** An upload that failed leaves such a pion without its file, and the results have no row for that. */
const WITH_CONTENT = `(type NOT IN (${PICTURED.map((kind) => `'${kind}'`)}) OR pions.id IN (SELECT pion_id FROM files))`;

/**
 * What is found, as SQL that answers the `row` of each match once. In all of them ?1 is the home, ?2 the match and,
 * where kinds matter, ?3 the list of kinds. Without a text everything matches.
 */
const MATCHING = {
  cards: `SELECT row, id, title_key, sort_key FROM card_search CROSS JOIN cards ON row = card_search.rowid
    WHERE card_search MATCH ?2 AND home_id = ?1`,
  // The words on a page count for its document.
  pions: `SELECT pions.row, type, card_id, pions.position FROM pion_search CROSS JOIN pions ON pions.row = pion_search.rowid
      WHERE pion_search MATCH ?2 AND ${OF_KIND} AND ${WITH_CONTENT}
    UNION SELECT pions.row, type, card_id, pions.position FROM file_search CROSS JOIN files page ON page.row = file_search.rowid
      CROSS JOIN pions ON pions.id = coalesce(page.pion_id, (SELECT pion_id FROM files WHERE id = page.parent_id))
      WHERE file_search MATCH ?2 AND ${OF_KIND}`,
  files: `SELECT files.row, type FROM pion_search CROSS JOIN pions ON pions.row = pion_search.rowid
      CROSS JOIN files ON pion_id = pions.id WHERE pion_search MATCH ?2 AND ${OF_KIND}
    UNION SELECT files.row, type FROM file_search CROSS JOIN files page ON page.row = file_search.rowid
      CROSS JOIN files ON files.id = coalesce(page.parent_id, page.id) CROSS JOIN pions ON pions.id = files.pion_id
      WHERE file_search MATCH ?2 AND ${OF_KIND}`,
};

const EVERYTHING: typeof MATCHING = {
  cards: `SELECT row, id, title_key, sort_key FROM cards WHERE home_id = ?1 AND ?2 IS NULL`,
  pions: `SELECT row, type FROM pions WHERE ${OF_KIND} AND ${WITH_CONTENT}`,
  files: `SELECT files.row, type FROM pions CROSS JOIN files ON pion_id = pions.id WHERE ${OF_KIND}`,
};

const taggedWith = (tags: string) =>
  `SELECT DISTINCT cards.row, cards.title_key, cards.sort_key FROM (${tags}) tag CROSS JOIN pions ON card_id = tag.id
   CROSS JOIN cards ON cards.id = reference_id WHERE reference_id IS NOT NULL`;

/**
 * Folders and items are listed as the app lists those it has found on the device, or they would change places when this
 * answer comes.
 */
const BY_FOLDER = `nullif((SELECT sort_key FROM cards WHERE id = card_id), '') NULLS LAST, position, row`;

interface Found<R> {
  rows: R[];
  all: number;
  more: number;
}

const NOTHING: Found<never> = { rows: [], all: 0, more: 0 };

/** The search screen reads this one time as a number. */
function inMilliseconds<R extends { created_at: string }>(rows: R[]) {
  for (const row of rows) Object.assign(row, { createdAt: Date.parse(row.created_at) });
  return rows;
}

interface List {
  table: 'cards' | 'pions' | 'files';
  matches: string;
  /** For ?3. */
  third: Value;
  order: string;
  limit: number | null | undefined;
}

/** A file is shown with the pion that it lies in. */
function withPions(db: Database, files: FileRow[]) {
  const pions = db.rows(
    'pions',
    files.map((file) => file.pion_id),
  );
  const byId = keyBy(inMilliseconds(pions), 'id');
  return files.map((file) => Object.assign(file, { pion: byId.get(file.pion_id as string) }));
}

export function search(query: SearchQuery & { homeId: string }, { db }: Context) {
  const { homeId, searchText } = query;
  const kind = query.searchType ?? '';
  const match = matchOf(homeId, searchText);
  const sql = match ? MATCHING : EVERYTHING;
  const offset = Math.max(query.offset ?? 0, 0);

  if (kind === 'stats') {
    const count = (matches: string, kinds: string[]) =>
      db.all(`SELECT type, count(*) AS count FROM (${matches}) GROUP BY type`, homeId, match, kinds);
    return { stats: [...count(sql.files, PICTURED), ...count(sql.pions, LISTED)] };
  }

  /** Matches are counted and sorted as bare numbers; only those of the page are read. */
  function find<R extends { created_at: string }>({ table, matches, third, order, limit }: List): Found<R> {
    const { total = 0, page } =
      db.get<{ total: number; page: string }>(
        `WITH found AS MATERIALIZED (${matches}) SELECT (SELECT count(*) FROM found) AS total,
         (SELECT json_group_array(row) FROM (SELECT row FROM found ORDER BY ${order} LIMIT ?4 OFFSET ?5)) AS page`,
        homeId,
        match,
        third,
        Math.max(limit ?? query.limit ?? USUAL_LIMIT, 0),
        offset,
      ) ?? {};
    if (total === 0) return NOTHING;
    const rows = db.all<R>(
      `SELECT ${table}.* FROM json_each(?) page CROSS JOIN ${table} ON row = page.value ORDER BY page.key`,
      page,
    );
    return { rows: inMilliseconds(rows), all: total, more: Math.max(total - offset - rows.length, 0) };
  }

  const findCards = (matches: string, limit: List['limit'], beginning: string) =>
    find<CardRow>({
      table: 'cards',
      matches,
      third: beginning,
      order: `title_key = '', instr(title_key, ?3) <> 1, sort_key, row`,
      limit,
    });
  const findItems = <R extends PionRow | FileRow>(
    table: 'pions' | 'files',
    kinds: string[],
    limit?: number | null,
  ) => {
    const order = match && table === 'pions' ? BY_FOLDER : 'row DESC';
    return find<R>({ table, matches: sql[table], third: kinds, order, limit });
  };

  const pictured = PICTURED.includes(kind);
  const everything = !pictured && !LISTED.includes(kind);
  const cards = everything ? findCards(sql.cards, query.limitCards, keyBeginning(searchText)) : NOTHING;
  const tags = cards.all > 0 ? findCards(taggedWith(sql.cards), query.limitTags, '') : NOTHING;
  const pions = pictured
    ? NOTHING
    : findItems<PionRow>('pions', everything ? [...PICTURED, ...LISTED] : [kind], query.limitPions);
  const files = pictured ? findItems<FileRow>('files', [kind]) : NOTHING;

  return {
    cards: cards.rows,
    allCardsCount: cards.all,
    moreCardsCount: cards.more,
    tags: tags.rows,
    allTagsCount: tags.all,
    moreTagsCount: tags.more,
    pions: pions.rows,
    allPionsCount: pions.all,
    morePionsCount: pions.more,
    files: files.all > 0 ? withPions(db, files.rows) : [],
    allFilesCount: files.all,
    moreFilesCount: files.more,
  };
}
