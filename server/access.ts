import type { Database } from './db/database.ts';
import { refuse } from './errors.ts';

/**
 * Things that an argument can name, and who may use them:
 * every member of the home that the thing is in; for a file that lies nowhere yet, who uploaded it.
 */
const HOME_OF = {
  home: 'SELECT id, id AS home_id FROM homes WHERE id IN (SELECT value FROM json_each(?))',
  card: 'SELECT id, home_id FROM cards WHERE id IN (SELECT value FROM json_each(?))',
  pion: 'SELECT id, home_id FROM pions WHERE id IN (SELECT value FROM json_each(?))',
  file: 'SELECT id, home_id, owner_id FROM files WHERE id IN (SELECT value FROM json_each(?))',
  task: 'SELECT id, home_id FROM tasks WHERE id IN (SELECT value FROM json_each(?))',
  taskList: 'SELECT id, home_id FROM task_lists WHERE id IN (SELECT value FROM json_each(?))',
  asset: 'SELECT id, home_id FROM assets WHERE id IN (SELECT value FROM json_each(?))',
  /** A task or an asset. */
  crow: `WITH ids AS (SELECT value FROM json_each(?))
    SELECT id, home_id FROM tasks WHERE id IN ids
    UNION ALL SELECT id, home_id FROM assets WHERE id IN ids`,
  /** A favourite: a card, a pion or a task list. */
  favourite: `WITH ids AS (SELECT value FROM json_each(?))
    SELECT id, home_id FROM cards WHERE id IN ids
    UNION ALL SELECT id, home_id FROM pions WHERE id IN ids
    UNION ALL SELECT id, home_id FROM task_lists WHERE id IN ids`,
} as const;

export type Thing = keyof typeof HOME_OF;

/**
 * The rule of an operation:
 * - 'open': anybody, signed in or not;
 * - 'session': whoever is signed in; only for operations without the id of somebody's thing;
 * - a table thing -> argument, for every id that comes in: `{ card: 'id', file: 'image' }`. An argument is a path
 *   that passes through lists (`payload.files`, `tags.id`); a missing or empty one is skipped.
 *   With a `?` behind it, things that are gone are taken out of the argument instead of refused.
 *
 * Special keys: `ownedHome` (the owner only), `self` (the caller's own user id, or none), `checked` (the operation
 * checks this id by itself, with a comment why).
 */
export type Access =
  'open' | 'session' | { [thing in Thing | 'ownedHome' | 'self' | 'checked']?: string | string[] };

const idOf = (value: unknown): unknown =>
  typeof value === 'object' && value !== null && 'id' in value ? (value as { id: unknown }).id : value;

/** What the app has just made, and has no id of yet. */
const MADE = 'LocalID-';
const OF_MAKER = 'WHERE owner_id = ?1 AND creation_key = ?2';
const MADE_ID = [
  ...['cards', 'pions', 'tasks', 'task_lists', 'homes'].map((table) => `SELECT id FROM ${table} ${OF_MAKER}`),
  // It was there already, and has only been changed.
  'SELECT record_id FROM done_changes WHERE user_id = ?1 AND key = ?2',
].join(' UNION ALL ');

/** Goes along a path and replaces what is there by `change` of it; lists are passed through. */
function visit(holder: unknown, [key, ...rest]: string[], change: (value: unknown) => unknown) {
  if (Array.isArray(holder)) {
    for (const item of holder) visit(item, [key as string, ...rest], change);
  } else if (typeof holder === 'object' && holder !== null && Object.hasOwn(holder, key as string)) {
    const record = holder as Record<string, unknown>;
    if (rest.length > 0) visit(record[key as string], rest, change);
    else record[key as string] = change(record[key as string]);
  }
}

export const pathsOf = (paths: string | string[] | undefined) => (paths === undefined ? [] : [paths].flat());

/** What the person of this request may use. */
export class Permissions {
  constructor(
    private readonly db: Database,
    private readonly userId: () => string,
  ) {}

  /** The person's homes, in their own order. */
  homes(): string[] {
    return this.db.list(
      'SELECT home_id FROM home_members WHERE user_id = ? ORDER BY position, joined_at',
      this.userId(),
    );
  }

  /** The home that an argument names, once it has passed its rule; without one, all of the person's. */
  chosenHomes(homeId: string | null | undefined): string[] {
    return homeId ? [homeId] : this.homes();
  }

  /** Where a new thing goes: into the home that is named, else into the person's only one. */
  homeFor(homeId: string | null | undefined): string {
    const [home, another] = this.chosenHomes(homeId);
    if (!home || another) throw refuse(400, 'missing', undefined, { what: 'home' });
    return home;
  }

  isMember(homeId: string) {
    return (
      this.db.get('SELECT 1 FROM home_members WHERE home_id = ? AND user_id = ?', homeId, this.userId()) !==
      undefined
    );
  }

  isOwner(homeId: string) {
    return (
      this.db.get('SELECT 1 FROM homes WHERE id = ? AND owner_id = ?', homeId, this.userId()) !== undefined
    );
  }

  /** Refuses unless every one of these exists (404) and is the person's to use (403). */
  require(thing: Thing, ids: string | readonly string[]) {
    const wanted = [...new Set([ids].flat())];
    if (this.existing(thing, wanted).length < wanted.length) throw refuse(404, 'gone');
  }

  /** Those that still exist; refuses (403) when one is somebody else's. */
  existing(thing: Thing, ids: readonly string[]): string[] {
    if (ids.length === 0) return [];
    const rows = this.db.all<{ id: string; home_id: string | null; owner_id?: string | null }>(
      HOME_OF[thing],
      ids,
    );
    const homes = new Set(rows.map((row) => row.home_id));
    for (const home of homes) {
      if (home !== null && !this.isMember(home)) throw refuse(403, 'notYours');
    }
    if (homes.has(null) && rows.some((row) => row.home_id === null && row.owner_id !== this.userId())) {
      throw refuse(403, 'notYours');
    }
    return rows.map((row) => row.id);
  }

  /** Checks the arguments of an operation against its rule. */
  check(access: Access, args: Record<string, unknown>) {
    if (access === 'open') return;
    const userId = this.userId(); // refuses when there is no session
    if (typeof access === 'string') return;
    for (const [key, paths] of Object.entries(access)) {
      if (key === 'checked') continue;
      for (const path of pathsOf(paths))
        this.checkPath(key as Thing | 'ownedHome' | 'self', path, args, userId);
    }
  }

  /** The id in the place of the key with which this person has made the thing. */
  private withId(value: unknown): unknown {
    if (Array.isArray(value)) return value.map((item) => this.withId(item));
    if (typeof value === 'string' && value.startsWith(MADE))
      return this.db.value<string>(MADE_ID, this.userId(), value) ?? value;
    return typeof value === 'object' && value !== null && 'id' in value
      ? { ...value, id: this.withId(value.id) }
      : value;
  }

  private checkPath(
    key: Thing | 'ownedHome' | 'self',
    path: string,
    args: Record<string, unknown>,
    userId: string,
  ) {
    const forgiving = path.endsWith('?');
    const steps = path.replace('?', '').split('.');
    visit(args, steps, (value) => this.withId(value));
    const ids: string[] = [];
    visit(args, steps, (value) => {
      for (const id of [value].flat(3).map(idOf)) {
        if (id === null || id === undefined || id === '') continue;
        if (typeof id !== 'string') throw refuse(400, 'badRequest');
        ids.push(id);
      }
      return value;
    });
    if (ids.length === 0) return;
    if (key === 'self') {
      if (ids.some((id) => id !== userId)) throw refuse(403, 'notYours');
    } else if (key === 'ownedHome') {
      this.require('home', ids);
      if (!ids.every((id) => this.isOwner(id))) throw refuse(403, 'notYours');
    } else if (forgiving) {
      const left = new Set<unknown>(this.existing(key, ids));
      visit(args, steps, (value) =>
        Array.isArray(value)
          ? value.filter((item) => left.has(idOf(item)))
          : left.has(idOf(value))
            ? value
            : null,
      );
    } else {
      this.require(key, ids);
    }
  }
}
