// The tables as the migrations leave them, for people to read: `npm run schema` writes them into schema.sql.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { Database, MIGRATIONS } from './database.ts';

export const SCHEMA = path.join(import.meta.dirname, 'schema.sql');

const HEAD = `-- The tables as they are now. \`npm run schema\` writes this file from the migrations, which tell more of what came later.
-- Times are ISO 8601 text in UTC, ids are random text, yes and no are 1 and 0.`;

/** Where no migration tells of a table, or what it tells no longer holds. */
const WORDS: Record<string, string> = {
  codes: `
-- Secrets that went out by mail: reset links, links that confirm an address, six-digit codes.`,
  discarded: `
-- Folders of files/ that must go: of deleted files, of writes that never got their row, and of pictures that were stored
-- anew. The last name the migration of then in \`replaced_in\`, and wait for the next update: a return would need them.`,
  done_changes: `
-- What has been done already, so that nothing is done twice. What each key stands for is said in doneBefore.ts.`,
  events: `
-- What the app tells of its use. It is passed on to nobody.`,
  card_clock: `
-- Counts the changes of folders, and of what a list of all folders shows of them. \`cards.changed_at\` is the count of then,
-- so that a device that was away can ask for what is later. It is no clock's time, since those are set back.`,
};

/** A table, then its indexes, then its triggers. What a search index is made of says nothing. */
const PARTS = `
  SELECT part.type, part.name, part.sql FROM sqlite_schema AS part
    JOIN sqlite_schema AS owner ON owner.name = part.tbl_name
    JOIN pragma_table_list AS list ON list.name = part.tbl_name
  WHERE part.sql IS NOT NULL AND list.type <> 'shadow'
  ORDER BY list.type = 'view', owner.rowid, part.type = 'trigger', part.rowid`;

/** What stands right above each part where it was made last. The database itself keeps only the comments within. */
function commentsAbove() {
  const files = readdirSync(MIGRATIONS).sort();
  const migrations = files.map((file) => readFileSync(path.join(MIGRATIONS, file), 'utf8')).join('\n');
  const made = migrations.matchAll(/((?:^--.*\n)*)^CREATE (?:UNIQUE |VIRTUAL )?[A-Z]+ (\w+)/gm);
  return new Map([...made].map(([, comment, name]) => [name, `\n${comment}`.trimEnd()]));
}

/** The database puts columns that came later behind the last one, on its line. */
const inLines = (sql: string) =>
  sql
    .replace(/(?<=\n.*)\s*, (?=\w+ (?:TEXT|INTEGER|REAL)\b)/g, ',\n  ')
    .replace(/(?<=\n.+)\) (?=STRICT)/, '\n) ');

/** What schema.sql should hold. */
export function describeTables() {
  const db = new Database(':memory:');
  const comments = commentsAbove();
  const parts = db.all<{ type: string; name: string; sql: string }>(PARTS).map(({ type, name, sql }) => {
    const comment = WORDS[name] ?? comments.get(name) ?? '';
    const space = type === 'table' || type === 'view' ? '\n' : '';
    return `${space}${comment}\n${inLines(sql)};`;
  });
  db.close();
  return `${HEAD}${parts.join('')}\n`;
}

if (process.argv[1] === import.meta.filename) writeFileSync(SCHEMA, describeTables());
