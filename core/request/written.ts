import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { logError } from '@/core/errors/report';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { type HttpAnswer, HttpError, requireSuccess, send } from '@/platform/connection/http';
import { readEntries, readEntry, writeEntry } from '@/platform/persistence/storage';
import type { Variables } from './document';
import { isGone, isUnanswered, sessionOver } from './failure';
import { getAuthorizedHeaders } from './headers';
import { line } from './line';
import { DEFAULT_TIMEOUT } from './query';

/**
 * What people write stands on the device from when it is saved until the server has answered: each change by itself, as it
 * was then. If the app is ended before, the next start shows it and has the server make it, before anything newer. What
 * only deletes or arranges is not kept: days later it would take along what others have written since.
 */
export type Written = {
  /** The name of its operation. */
  name: string;
  query: string;
  variables: Variables;
  /** Under which the server makes it once, however often it comes. */
  idempotencyKey: string;
  /** By which the server knows that it has made it already, and somebody has deleted it since. */
  requestId?: string;
  /** What is made in its place if the record is gone, each if the one before cannot be made either. */
  otherwise?: readonly Pick<Written, 'query' | 'variables'>[];
  /**
   * What its fields may say before it (`knownFields`). Only the next start tells the server, which then leaves what says
   * something else by now: somebody has changed it since. Sent at once, it counts as the newest.
   */
  known?: readonly object[];
};

type Kept = Written & { at: number };

export const WRITTEN = 'vorla.written.';
const entryOf = (key: string, person = userId(getState())) => `${WRITTEN}${person}.${key}`;

const store = (entry: string, kept: Kept | null) =>
  writeEntry(entry, kept && JSON.stringify(kept)).catch((error) => logError('[Written:notKept]', error));

let latest = 0;
/** By entry, what this run has written there and has had no answer to. A change that is sent again stands there already. */
const unanswered = new Map<string, Variables>();
/** What ended runs have left of this person, the oldest first. */
let left: [entry: string, kept: Kept][] = [];
let owner: string | null = null;

/** What the server may have in the fields of a record: what they show, or what came without an answer. */
export const knownFields = (id: unknown, shown: object): object[] => [
  shown,
  ...[...unanswered.values()].filter((change) => change.id === id),
];

function forget(entry: string) {
  left = left.filter(([other]) => other !== entry);
  void store(entry, null);
}

/** Gives what takes it away again. */
export function keepWritten(written: Written) {
  const entry = entryOf(written.idempotencyKey);
  if (!unanswered.has(entry)) {
    latest = Math.max(latest + 1, Date.now());
    void store(entry, { ...written, at: latest });
    const { known, ...fields } = written.variables;
    unanswered.set(entry, fields);
  }
  return () => {
    if (unanswered.delete(entry)) forget(entry);
  };
}

/** For what the person discards, or what is sent in another way. */
export const forgetWritten = (key: string) => forget(entryOf(key));

/** Sends what is not in the form of `request`, which needs the answer: with the rights of whoever is signed in. */
export const post = (
  body: object,
  headers = getAuthorizedHeaders(),
  keepalive = false,
): Promise<HttpAnswer> =>
  send(API_URL || DEFAULT_API_URL, {
    headers,
    body: JSON.stringify(body),
    ...DEFAULT_TIMEOUT,
    keepalive,
  }).answer.then(requireSuccess);

/** Says that something written by an ended run has been found. */
export const LEFT = 'vorla/Written/LEFT';

let sending: Promise<void> | undefined;

/** Call it as a session begins, with the `entries` of the device. */
export function takeUp(entries: [string, string][]) {
  owner = userId(getState());
  sending = undefined;
  left = entries
    .filter(([entry]) => entry.startsWith(entryOf('')))
    .map(([entry, text]): [string, Kept] => [entry, JSON.parse(text)])
    .sort(([, one], [, other]) => one.at - other.at);
  for (const [, payload] of left) {
    found.add(payload.idempotencyKey);
    dispatch({ type: LEFT, payload });
  }
}

const found = new Set<string>();
/** Whether an ended run has left the making of this record, which shows under the key of that until it is fetched. */
export const isLeftToMake = (id: string) => found.has(id);

async function make({ idempotencyKey, requestId, otherwise = [], known, ...written }: Written) {
  const headers = getAuthorizedHeaders().then((all) => ({ ...all, 'Idempotency-Key': idempotencyKey }));
  for (const { query, variables } of [written, ...otherwise])
    try {
      return await post({ query, variables: { known, ...variables }, requestId }, headers);
    } catch (error) {
      if (!isGone(error)) throw error;
    }
}

async function sendLeft() {
  const person = owner;
  for (let [next] = left; next; [next] = left) {
    const [entry, written] = next;
    // The next person's rights are for their own.
    if (person !== userId(getState())) throw sessionOver();
    try {
      await make(written);
    } catch (error) {
      if (!(error instanceof HttpError) || isUnanswered(error)) throw error;
      logError('[Written:refused]', error, { report: true });
    }
    forget(entry);
  }
  dispatch(line.outdated());
}

export const hasLeft = () => left.length > 0 && owner === userId(getState());

/** Has the server make what ended runs have left. Fails as long as it cannot. */
export function handOver(): Promise<void> {
  if (!sending) {
    const own = sendLeft().finally(() => {
      if (sending === own) sending = undefined;
    });
    sending = own;
  }
  return sending;
}

/** As earlier versions kept what had no answer, all in one entry, and also what is not made later any more. */
async function takeUpOlder() {
  const entry = `vorla.leftBehind.${owner}`;
  const older: Written[] = JSON.parse((await readEntry(entry)) ?? '[]');
  for (const written of older.filter(({ idempotencyKey }) => idempotencyKey)) {
    keepWritten(written);
    left.push([entryOf(written.idempotencyKey), { ...written, at: 0 }]);
  }
  if (older.length) await writeEntry(entry, null);
}

/** What is left from now on waits for the same person. */
export const endSession = () => {
  owner = null;
  left = [];
};

export async function beginSession() {
  if (owner !== userId(getState())) takeUp(await readEntries(WRITTEN));
  await takeUpOlder();
  if (hasLeft()) await handOver();
}
