import { print } from '@apollo/client/utilities';
import type { DocumentNode } from 'graphql';
import { notSaved, showPlainAlertWithAction, showPlainAlertWithActions } from '@/core/alerts/alerts';
import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { isEqual } from '@/core/immutable';
import { isLocalId, makeUID } from '@/core/localIds';
import { userId } from '@/core/session/selectors';
import { WRITTEN } from '@/core/store/persistedSlices';
import { dispatch, getState } from '@/core/store/storeRef';
import { type HttpAnswer, HttpError, requireSuccess, send } from '@/platform/connection/http';
import { readEntries, readEntry, writeEntry } from '@/platform/persistence/storage';
import { operationName, type Variables } from './document';
import { isFault, isGone, isUnanswered, sessionOver } from './failure';
import { getAuthorizedHeaders, type Headers } from './headers';
import { line } from './line';
import { DEFAULT_TIMEOUT } from './query';

type Call = { name: string; query: string; variables: Variables };

/** An operation as it is sent later. */
export const callOf = (document: DocumentNode, variables: Variables): Call => ({
  name: operationName(document),
  query: print(document),
  variables,
});

/**
 * What people write stands on the device from when it is saved until the server has answered: each change by itself, as it
 * was then. If the app is ended before, the next start shows it and has the server make it, before anything newer. What
 * only deletes or arranges is not kept: days later it would take along what others have written since.
 */
export type Written = Call & {
  /** Under which the server makes it once, however often it comes. */
  idempotencyKey: string;
  /** By which the server knows that it has made it already, and somebody has deleted it since. */
  requestId?: string;
  /** What is made in its place if the record is gone, each if the one before cannot be made either. */
  otherwise?: readonly Call[];
  /**
   * What its fields may say before it (`knownFields`). Only the next start tells the server, which then leaves what says
   * something else by now: somebody has changed it since. Sent at once, it counts as the newest.
   */
  known?: readonly object[];
};

type Kept = Written & { at: number };

const NO_TEXT = /^(id|home|card|cardTitle|type)$|(Id|Type|Date|Granularity)$/;

/** What a change says in words, the title first. */
export const textsOf = ({ variables }: Written) =>
  Object.entries({ ...variables, ...(variables.payload as object | undefined) }).flatMap(([name, value]) =>
    value && typeof value === 'string' && !NO_TEXT.test(name) ? value : [],
  );

const entryOf = (key: string, person = userId(getState())) => `${WRITTEN}${person}.${key}`;

const store = (entry: string, kept: Kept | null) =>
  void writeEntry(entry, kept && JSON.stringify(kept)).catch((error) => logError('[Written:notKept]', error));

let latest = 0;
/** By key, what this run has written and has had no answer to, the oldest first. */
const unanswered = new Map<string, Written>();
/** The keys of all that this session has written or taken up. */
const own = new Set<string>();
/** Who is signed in, and what ended runs have left of them, the oldest first. */
type Session = { person: string | null; left: Kept[]; homeless: Kept[]; handingOver?: Promise<void> };
let session: Session = { person: null, left: [], homeless: [] };

const recordOf = ({ variables, idempotencyKey }: Written) => variables.id ?? idempotencyKey;
/** Of the same record, or new in the folder that is made before. */
const goesOnFrom = (written: Written, before: Written) =>
  recordOf(written) === recordOf(before) || written.variables.cardId === before.idempotencyKey;

/** What the server may have in the fields of a record: what they show, or what each change without an answer knew or wrote. */
export function knownFields(id: unknown, shown: object): object[] {
  const changes = [...unanswered.values()].filter(({ variables }) => variables.id === id);
  return [...new Set([shown, ...changes.flatMap(({ known = [], variables }) => [...known, variables])])];
}

/** The keys of all that was written in a record and has had no answer. */
export const unansweredIn = (id: unknown) =>
  [...unanswered.values()]
    .filter((written) => recordOf(written) === id)
    .map((written) => written.idempotencyKey);

/** For what is sent again: what it knew at first. */
export const knownAtFirst = (key: string) => unanswered.get(key)?.known;

/** What is sent again keeps its id: another window may have sent it meanwhile, and somebody deleted it since. */
export function requestIdFor({ known: _, ...variables }: Variables, key = '') {
  const written = unanswered.get(key);
  return (isEqual(written?.variables, variables) && written?.requestId) || makeUID();
}

const lateBody = ({ otherwise, known, variables, ...call }: Written) => ({
  ...call,
  variables: { known, ...variables },
});

/**
 * What goes along with a change: the older ones of its record that have had no answer. The server makes them first, each
 * once. So a newer change takes the place of an older one only as it arrives, and only in the fields that it names.
 */
export function earlierUnsent(key = ''): object[] | undefined {
  const written = unanswered.get(key);
  if (!written) return undefined;
  const changes = [...unanswered.values()].filter((other) => recordOf(other) === recordOf(written));
  return changes.slice(0, changes.indexOf(written)).map(lateBody);
}

/** For what the person discards, or what has gone in another way. */
export function removeFromOutbox(key: string) {
  session.left = session.left.filter(({ idempotencyKey }) => idempotencyKey !== key);
  unanswered.delete(key);
  store(entryOf(key), null);
}

/** What is not sent yet needs no key. Gives what takes it away again. */
export function addToOutbox(given: Omit<Written, 'idempotencyKey'> & { idempotencyKey?: string }) {
  const { idempotencyKey: key = makeUID() } = given;
  if (!unanswered.has(key)) {
    const { known = given.known, ...variables } = given.variables;
    const written = { ...given, idempotencyKey: key, variables, known: known as Written['known'] };
    latest = Math.max(latest + 1, Date.now());
    store(entryOf(key), { ...written, at: latest });
    unanswered.set(key, written);
    own.add(key);
  }
  return () => {
    if (unanswered.has(key)) removeFromOutbox(key);
  };
}

/** Sends what is not in the form of `request`, which needs the answer: with the rights of whoever is signed in. */
export const post = (body: object, headers: Headers = {}): Promise<HttpAnswer> =>
  send(API_URL || DEFAULT_API_URL, {
    headers: getAuthorizedHeaders().then((own) => ({ ...own, ...headers })),
    body: JSON.stringify(body),
    ...DEFAULT_TIMEOUT,
    keepalive: true,
  }).answer.then(requireSuccess);

/** Says that something written by an ended run has been found. */
export const LEFT = 'vorla/Written/LEFT';

const found = new Set<string>();

/** Takes up what ended runs and closed windows have left among the `entries` of the device, each once. */
export function resumeOutbox(entries: [string, string][]) {
  const left = entries
    .filter(([entry]) => entry.startsWith(entryOf('')))
    .map(([, text]): Kept => JSON.parse(text))
    .filter(({ idempotencyKey }) => !own.has(idempotencyKey))
    .sort((one, other) => one.at - other.at);
  session.person = userId(getState());
  session.left = [...session.left, ...left];
  for (const payload of left) {
    own.add(payload.idempotencyKey);
    found.add(payload.idempotencyKey);
    dispatch({ type: LEFT, payload });
  }
}

/** Whether an ended run has left the making of this record, which shows under the key of that until it is fetched. */
export const isLeftToMake = (id: string) => found.has(id);

/** By the id of a record that is gone, the key by which what an ended run had written in it was made anew. */
const madeAnew = new Map<string, string>();
export const keyMadeAnew = (id: string) => madeAnew.get(id);

/** Gives what is new and finds its home gone. */
async function make(written: Kept, left: Kept[]): Promise<Kept | undefined> {
  const { idempotencyKey, requestId, otherwise = [] } = written;
  // Of several changes of one record only the last makes it anew: that one holds all that was written.
  const isLast = !left.some(
    (later) => later !== written && later.otherwise?.length && recordOf(later) === recordOf(written),
  );
  const ways = [written, ...otherwise.filter(({ variables }) => isLast || variables.id)];
  const name = String(written.variables.id);
  for (const way of ways)
    try {
      const body = { ...lateBody({ ...written, ...way }), isLate: true };
      // What is still named by the key of its making is made under that: others name it so too.
      const key = !way.variables.id && isLocalId(name) ? name : idempotencyKey;
      // Without a key of its own the server refuses what it has done before.
      await post(body, key === requestId ? {} : { 'Idempotency-Key': key });
      if (written.variables.id && !way.variables.id) madeAnew.set(name, key);
      return undefined;
    } catch (error) {
      if (!isGone(error)) throw error;
    }
  const last = { ...written, ...ways.at(-1) };
  const { id, home, homeId } = last.variables;
  return isLast && !id && (home || homeId) ? last : undefined;
}

/** Says that something is homeless: new, and its home is gone. It stays on the device until the person has answered. */
export const HOMELESS = 'vorla/Written/HOMELESS';
export const getHomeless = () => session.homeless;

/** Has these made in this home, or never. */
export function placeHomeless(homeless: Kept[], home: string | false) {
  for (const written of homeless)
    if (home) session.left.push({ ...written, variables: { ...written.variables, home, homeId: home } });
    else removeFromOutbox(written.idempotencyKey);
  sendOutbox().catch(() => {});
}

async function sendLeft(own: Session) {
  for (let [next] = own.left; next; [next] = own.left) {
    // The next person's rights are for their own.
    if (own !== session) throw sessionOver();
    const forget = () => store(entryOf(next.idempotencyKey, own.person), null);
    try {
      const lost = await make(next, own.left);
      if (lost) own.homeless.push(lost);
      else forget();
    } catch (error) {
      const hasFailed = isFault(error);
      if (!(error instanceof HttpError) || (isUnanswered(error) && !hasFailed)) throw error;
      logError('[Written:refused]', error, { report: true });
      const { title, message } = notSaved(error);
      const reason = hasFailed ? t('request.waits') : message;
      const alert = { title, message: [reason, ...textsOf(next)].join('\n\n') };
      // Its words stand nowhere else by then, so they go only once they are read.
      if (!hasFailed) showPlainAlertWithAction({ ...alert, onAccept: forget });
      else showPlainAlertWithActions({ ...alert, dismissText: t('request.discard'), onDismiss: forget });
      // The next start tries again, and then goes on with what goes on from it.
      if (hasFailed) own.left = own.left.filter((other) => !goesOnFrom(other, next));
    }
    own.left = own.left.filter((other) => other !== next);
  }
  if (own.homeless.length) dispatch({ type: HOMELESS });
  dispatch(line.outdated());
}

export const hasUnsent = () => session.left.length > 0;

/** Has the server make what ended runs have left. Fails as long as it cannot. */
export function sendOutbox(): Promise<void> {
  const own = session;
  own.handingOver ??= sendLeft(own).finally(() => {
    own.handingOver = undefined;
  });
  return own.handingOver;
}

/** Earlier versions kept all that had no answer in one entry, most of it without a key. What deletes or arranges may go. */
async function divideOlder() {
  const person = userId(getState()); // who may be signed out before it is read
  const entry = `vorla.leftBehind.${person}`;
  const older: Written[] = JSON.parse((await readEntry(entry)) ?? '[]');
  for (const [at, written] of older.entries()) {
    const payload = written.variables.payload as Variables | undefined;
    const isText = payload
      ? !payload.files
      : /^mutation (Update(Card|Home|User)|CardSetCoverPhoto)\b/.test(written.query);
    const idempotencyKey = written.idempotencyKey ?? (isText && written.requestId);
    if (idempotencyKey) store(entryOf(idempotencyKey, person), { ...written, idempotencyKey, at });
  }
  // By then the others are written too.
  if (older.length) await writeEntry(entry, null);
}

/** What is left from now on waits for the same person. */
export const endSession = () => {
  unanswered.clear();
  own.clear();
  session = { person: null, left: [], homeless: [] };
};

export async function beginSession() {
  await divideOlder();
  resumeOutbox(await readEntries(WRITTEN));
  if (hasUnsent()) await sendOutbox();
}
