import type { DocumentNode } from 'graphql';
import { defer, lastValueFrom, mergeAll, type Observable, toArray } from 'rxjs';
import { weakMemoize } from '@/core/memo';
import { watchPresence } from '@/platform/lifecycle/presence';
import { isChange, type Variables } from './document';
import { noteLostChange, noteLostQuestion } from './losses';
import { hurry, RequestQueue, type Turn } from './queue';

/**
 * The order of all that is asked of the server, whichever way it goes there: changes of one record arrive one after the
 * other, and no answer undoes what is newer. Only what says that it stands `apart` is left out.
 */
export const records = new RequestQueue();

// Out of sight, the app may end without a word, and what still waited for its turn would be lost.
watchPresence((inFront) => hurry(!inFront));

export type Order = {
  /** Whose turn a change waits for, unless its variables name the records by `id`, `ids` or `pionIds`. */
  turn?: Turn;
  headers?: Record<string, string>;
  /** It may take minutes, as an upload does, and holds up no answer. */
  isSlow?: boolean;
  /** It has nothing to do with what the store keeps: a count, a mark, the reading of a picture. */
  isApart?: boolean;
};

const turnOf = ({ id, ids, pionIds }: Variables): Turn => {
  const names = [id, ids, pionIds].flat().filter((name) => typeof name === 'string');
  return names.length ? names : 'now';
};

/** Two documents may ask for different things under one name. */
let documents = 0;
const numberOf = weakMemoize((_document: DocumentNode) => ++documents);

/** Sends a change in its turn. One that ends without an answer may have been made all the same. */
export const sendChange = <Answer>(change$: Observable<Answer>, { turn = 'now', isSlow, headers }: Order) =>
  lastValueFrom(records.change(turn, change$.pipe(noteLostChange(headers?.['Idempotency-Key'])), { isSlow }));

/**
 * Asks in that order, once for each subscriber. Whoever stops listening only drops the answer: a change still goes, since
 * it is already shown as made. A question may be answered again, when a change that it crossed has ended.
 */
export function inOrder<Answer>(
  document: DocumentNode,
  variables: Variables,
  ask$: Observable<Answer>,
  { turn = turnOf(variables), isSlow, isApart, headers }: Order = {},
): Observable<Answer> {
  if (isApart) return ask$;
  if (isChange(document))
    return defer(() => sendChange(ask$.pipe(toArray()), { turn, isSlow, headers })).pipe(mergeAll());
  const question = `${numberOf(document)} ${JSON.stringify(variables)}`;
  return records.read(ask$.pipe(noteLostQuestion(question)), question);
}
