import { print } from '@apollo/client/utilities';
import type { DocumentNode } from 'graphql';
import {
  concat,
  defer,
  EMPTY,
  lastValueFrom,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  ReplaySubject,
  retry,
  throwError,
} from 'rxjs';
import { makeUID } from '@/core/localIds';
import { weakMemoize } from '@/core/memo';
import { watchPresence } from '@/platform/lifecycle/presence';
import { isChange, type Variables } from './document';
import { failureOf } from './failure';
import { keepOutOfSight, leftBehind } from './leftBehind';
import { noteLostChange, noteLostQuestion } from './losses';
import { hurry, type QueuedChange, RequestQueue, type Rules, type Turn } from './queue';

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
  /** The change whose turn has come already, and that sends this. */
  within?: QueuedChange;
  headers?: Record<string, string>;
  /** How often a change that got no answer is sent again, at once. What the server has refused it would refuse again. */
  retries?: number;
  /** It has nothing to do with what the store keeps: a count, a mark, the reading of a picture. */
  isApart?: boolean;
} & Rules;

/** What a change of named records says of itself, beside its document and its variables. */
export type Delivery = {
  /** The same for each attempt, and when a later change takes it along: the server makes it once. */
  requestId?: string;
  /** The earlier changes that this one has overtaken, also of an ended run. The server makes them first. */
  before?: object[];
};

/** In letters. Browsers let no more than 64 kB outlive their page, and what is overtaken is part of that already. */
const MOST_TAKEN_ALONG = 20_000;

const turnOf = ({ id, ids, pionIds }: Variables): Turn => {
  const names = [id, ids, pionIds].flat().filter((name) => typeof name === 'string');
  return names.length ? names : 'now';
};

/** Two documents may ask for different things under one name. */
let documents = 0;
const numberOf = weakMemoize((_document: DocumentNode) => ++documents);

const retryUnanswered = <Answer>(count: number): MonoTypeOperatorFunction<Answer> =>
  retry({
    count,
    delay: (error) => (failureOf(error) === 'offline' ? of(null) : throwError(() => error)),
  });

/**
 * A change goes on when nobody listens any more, since it is already shown as made. How it ended is told once its turn is
 * over, or what that answer makes others ask for would count as asked too early.
 */
const toItsEnd = <Answer>(change$: Observable<Answer>) =>
  defer(() => {
    const outcome$ = new ReplaySubject<Answer>();
    const turn$ = new ReplaySubject<never>();
    change$.subscribe(outcome$).add(() => turn$.complete());
    return concat(turn$, outcome$);
  });

/** Sends a change in its turn. One that ends without an answer may have been made all the same. */
export const sendChange = <Answer>(change$: Observable<Answer>, { turn = 'now', ...rules }: Order) =>
  lastValueFrom(records.change(turn, change$.pipe(noteLostChange()), rules));

function deliveryOf(change: QueuedChange, body: object): Delivery {
  if (typeof change.turn === 'string') return {};
  const requestId = makeUID();
  const before = [...leftBehind(), ...change.overtaken().flatMap(({ sent = [] }) => sent)];
  change.sent = { ...body, requestId };
  const fits = before.length > 0 && JSON.stringify(before).length <= MOST_TAKEN_ALONG;
  return { requestId, before: fits ? before : undefined };
}

/**
 * Asks in that order, once for each subscriber. Whoever stops listening only drops the answer.
 */
export function inOrder<Answer>(
  document: DocumentNode,
  variables: Variables,
  ask: (delivery: Delivery) => Observable<Answer>,
  { turn = turnOf(variables), within, headers, retries = 0, isApart, ...rules }: Order = {},
): Observable<Answer> {
  if (isApart) return ask({});
  if (isChange(document)) {
    const send = (change: QueuedChange) => {
      const idempotencyKey = headers?.['Idempotency-Key'];
      const body = { query: print(document), variables, idempotencyKey };
      const delivery = deliveryOf(change, body);
      // Without an id of its own, or a key, the server might make it twice. A file is no part of it.
      const kept = rules.isSlow ? undefined : (change.sent ?? (idempotencyKey ? body : undefined));
      // What a session has left would else be sent with the rights of the next person.
      const ask$ = defer(() => (records.has(change) ? ask(delivery) : EMPTY));
      return ask$.pipe(retryUnanswered(retries), noteLostChange(idempotencyKey), keepOutOfSight(kept));
    };
    const inTurn = (change: QueuedChange) => send(change).pipe(records.afterOvertaken(change));
    return toItsEnd(defer(() => (within ? send(within) : records.take(turn, inTurn, rules))));
  }
  const question = `${numberOf(document)} ${JSON.stringify(variables)}`;
  return records.read(defer(() => ask({})).pipe(noteLostQuestion(question)), question);
}
