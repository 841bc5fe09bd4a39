import { asKept } from '../db/database.ts';
import { recordOf, refuse } from '../errors.ts';
import { stillDue } from '../lateChanges.ts';
import { merged } from '../order.ts';
import { Effort } from './lists.ts';
import { joinNote } from './notes.ts';
import { joinText, joinTitle } from './texts.ts';

type Fields = Record<string, unknown>;
type Join = (before: unknown, theirs: unknown, mine: unknown, effort: Effort) => unknown;

const textOf = (value: unknown) => {
  if (value === undefined || value === null) return '';
  if (typeof value !== 'string') throw refuse(400, 'badRequest');
  return asKept(value);
};
/** A list of texts or ids, which may be missing. */
export const textsOf = (value: unknown) => {
  if (value === undefined || value === null) return [];
  if (!Array.isArray(value) || !value.every((item) => typeof item === 'string'))
    throw refuse(400, 'badRequest');
  return value as string[];
};

/** One that comes out as this person wrote it stays as it was sent: null clears a field. */
const joinedBy =
  (join: typeof joinText): Join =>
  (before, theirs, mine, effort) => {
    const joined = join(textOf(before), textOf(theirs), textOf(mine), effort);
    return joined === textOf(mine) ? mine : joined;
  };
const title = joinedBy(joinTitle);
const text = joinedBy(joinText);

const list: Join = (before, theirs, mine) => {
  const joined = merged(textsOf(theirs), textsOf(mine), textsOf(before));
  return joined.length > 0 ? joined : mine;
};

const byPage = (value: unknown) => {
  const pages = value ?? [];
  if (!Array.isArray(pages) || !pages.every((page) => page instanceof Object))
    throw refuse(400, 'badRequest');
  return new Map<unknown, Fields>(pages.map((page) => [page.page, page]));
};

/** What is noted about the pages of a document. What a change does not name stays, and an empty note goes. */
const annotations: Join = (before, theirs, mine, effort) => {
  const [replaced, joined] = [byPage(before), byPage(theirs)];
  for (const [page, edited] of byPage(mine)) {
    const stored = joined.get(page) ?? {};
    const replaces = { caption: null, description: null, ...replaced.get(page) };
    joined.set(page, { ...stored, ...joinFields(stored, edited, replaces, { effort }) });
  }
  return [...joined.values()].filter(
    ({ caption, description, bookmarked }) => caption || description || bookmarked,
  );
};

/**
 * The fields in which two people's words are joined, of items, tasks, task lists and files alike. So are the rows of a
 * note, and its `content` follows from them. Of all others, such as dates, amounts and shops, the newest counts: not one
 * that comes late, where somebody has written another since.
 */
const JOINED = new Map<string, Join>([
  ['title', title],
  ['eventTitle', title],
  ['documentName', title],
  ['urlTitle', title],
  ['productInfo', title],
  ['caption', text],
  ['description', text],
  ['expenseTypes', list],
  ['eventTypes', list],
  ['annotations', annotations],
]);

/** Dates with their precision, and an amount with its currency. No kind of item has both. */
const TOGETHER = ['startDate', 'endDate', 'timeGranularity', 'amount', 'currency'];

/**
 * The fields that a late change still writes. An empty one loses nothing by it, and a yes or no that has changed since is
 * as wanted already.
 */
function dueFields(stored: Fields, given: Fields, before: Fields) {
  const single = Object.entries(given).filter(
    ([name, mine]) => Object.hasOwn(before, name) && !JOINED.has(name) && typeof mine !== 'boolean',
  );
  const empty = Object.fromEntries(single.map(([name]) => [name, null]));
  const due = stillDue(stored, Object.fromEntries(single), [before, empty], TOGETHER);
  return Object.entries(given).filter(([name]) => !(name in empty) || name in due);
}

/**
 * What a change is to write: joined with what is `stored`, where it says what it `replaces`. Absent, null and empty say
 * the same there.
 */
export function joinFields<Given extends Fields>(
  stored: object,
  given: Given,
  replaces: unknown,
  { isLate = false, effort = new Effort() }: { isLate?: boolean; effort?: Effort } = {},
): Given {
  if (replaces === undefined || replaces === null) return given;
  const [theirs, before] = [stored as Fields, recordOf(replaces)];
  const fields = (isLate ? dueFields(theirs, given, before) : Object.entries(given)).map(([name, mine]) => {
    const join = Object.hasOwn(before, name) && mine !== undefined ? JOINED.get(name) : undefined;
    return [name, join ? join(before[name], theirs[name], mine, effort) : mine];
  });
  const hasRows = Object.hasOwn(before, 'richContent') && given.richContent !== undefined;
  return { ...Object.fromEntries(fields), ...(hasRows && joinNote(before, theirs, given, effort)) };
}
