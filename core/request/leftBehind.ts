import { defer, type MonoTypeOperatorFunction, tap } from 'rxjs';
import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { logError } from '@/core/errors/report';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { HttpError, requireSuccess, send } from '@/platform/connection/http';
import { watchPresence } from '@/platform/lifecycle/presence';
import { readEntry, writeEntry } from '@/platform/persistence/storage';
import { mayWorkLater } from './failure';
import { getAuthorizedHeaders } from './headers';
import { line } from './line';
import { DEFAULT_TIMEOUT } from './query';

/**
 * Out of sight, the app may be ended without a word, and with it what it was sending or could not send. So the changes that
 * have no answer then stand on the device too, and the next start has the server make them: in their order, and each once.
 * An app that comes back instead knows itself what it has not saved.
 */

let isInFront = true;
/** Changes without an answer, the oldest first, and whose they are: under way, or `lost` since the app went out of sight. */
const unanswered = new Map<object, string | null>();
const lost = new Set<object>();
/** Those that the last run has left, until the server has them, and whose they are. */
let left: object[] = [];
let owner: string | null = null;

const entryOf = (person: string | null) => `vorla.leftBehind.${person}`;

/** What the server is to make before any newer change. */
export const leftBehind = () => (owner === userId(getState()) ? left : []);

const keep = () => {
  const person = userId(getState());
  const own = isInFront ? [] : [...unanswered.keys()].filter((change) => unanswered.get(change) === person);
  return writeEntry(entryOf(person), JSON.stringify([...leftBehind(), ...own])).catch((error) =>
    logError('[LeftBehind:notKept]', error),
  );
};

/** Keeps this change while the app is out of sight. It is what the server can be handed later. */
export const keepOutOfSight = <Answer>(change?: object): MonoTypeOperatorFunction<Answer> => {
  if (!change) return (ask$) => ask$;
  const end = () => {
    unanswered.delete(change);
    if (!isInFront) void keep();
  };
  const fail = (error: unknown) => {
    if (isInFront || !mayWorkLater(error)) end();
    else lost.add(change);
  };
  return (ask$) =>
    defer(() => {
      unanswered.set(change, userId(getState()));
      if (!isInFront) void keep();
      return ask$.pipe(tap({ complete: end, error: fail }));
    });
};

watchPresence((inFront) => {
  if (inFront === isInFront) return;
  isInFront = inFront;
  if (unanswered.size) void keep();
  for (const change of lost) unanswered.delete(change);
  lost.clear();
});

/** The server takes no more at once. */
const MOST_AT_ONCE = 100;

async function sendLeft(): Promise<void> {
  const sent = left.slice(0, MOST_AT_ONCE);
  const body = JSON.stringify({ query: '{ __typename }', before: sent });
  try {
    const { answer } = send(API_URL || DEFAULT_API_URL, {
      headers: getAuthorizedHeaders(),
      body,
      ...DEFAULT_TIMEOUT,
    });
    requireSuccess(await answer);
  } catch (error) {
    // Otherwise they wait for the line, or for the next session.
    if (!(error instanceof HttpError) || error.status !== 400) return;
    logError('[LeftBehind:refused]', error, { report: true });
  }
  if (!leftBehind().length) return;
  left = left.slice(sent.length);
  await keep();
  if (left.length) return sendLeft();
  dispatch(line.outdated());
}

/** Has the server make what the last run has left: when a session begins, and again when the line is back. */
export async function finishLeftBehind(isNewSession = false) {
  if (isNewSession) {
    const person = userId(getState());
    const text = await readEntry(entryOf(person)).catch(() => null);
    left = text ? JSON.parse(text) : [];
    owner = person;
  }
  if (leftBehind().length) await sendLeft();
}
