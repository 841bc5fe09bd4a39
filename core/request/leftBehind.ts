import { defer, type MonoTypeOperatorFunction, tap } from 'rxjs';
import { API_URL } from '@/core/config';
import { DEFAULT_API_URL } from '@/core/constants/app';
import { logError } from '@/core/errors/report';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { HttpError, requireSuccess, send } from '@/platform/connection/http';
import { watchPresence } from '@/platform/lifecycle/presence';
import { readEntry, writeEntry } from '@/platform/persistence/storage';
import { failureOf } from './failure';
import { getAuthorizedHeaders } from './headers';
import { line } from './line';
import { DEFAULT_TIMEOUT } from './query';

/**
 * Out of sight, the app may be ended without a word, and with it what it was sending or could not send. So the changes that
 * have no answer then stand on the device too, and the next start has the server make them: in their order, and each once.
 * An app that comes back instead knows itself what it has not saved.
 */

let isInFront = true;
/** Changes without an answer, the oldest first: under way, or `lost` since the app went out of sight. */
const unanswered = new Set<object>();
const lost = new Set<object>();
/** Those that the last run has left, until the server has them. */
let left: object[] = [];

const entryOf = (person: string | null) => `vorla.leftBehind.${person}`;

const keep = () => {
  const changes = isInFront ? left : [...left, ...unanswered];
  return writeEntry(entryOf(userId(getState())), JSON.stringify(changes)).catch((error) =>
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
    if (isInFront || failureOf(error) !== 'offline') end();
    else lost.add(change);
  };
  return (ask$) =>
    defer(() => {
      unanswered.add(change);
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

async function sendLeft() {
  const body = JSON.stringify({ query: '{ __typename }', before: left });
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
  left = [];
  await keep();
  dispatch(line.outdated());
}

/** Has the server make what the last run has left: when a session begins, and again when the line is back. */
export async function finishLeftBehind(isNewSession = false) {
  if (isNewSession) {
    const text = await readEntry(entryOf(userId(getState()))).catch(() => null);
    left = text ? JSON.parse(text) : [];
  }
  if (left.length) await sendLeft();
}
