import type { DocumentNode } from 'graphql';
import {
  concat,
  defer,
  from,
  type MonoTypeOperatorFunction,
  mergeMap,
  type Observable,
  of,
  ReplaySubject,
  retry,
  tap,
  throwError,
} from 'rxjs';
import { isLocalId } from '@/core/localIds';
import { watchPresence } from '@/platform/lifecycle/presence';
import { isChange, operationText, type Variables } from './document';
import { failureOf, heldBack, isGone, isUnanswered, sessionOver } from './failure';
import { isUpload } from './keptUploads';
import { noteLostChange, noteLostQuestion } from './losses';
import {
  addToOutbox,
  callOf,
  earlierUnsent,
  hasUnsent,
  post,
  requestIdFor,
  sendOutbox,
  type Written,
} from './outbox';
import { isInFront$, type QueuedChange, RequestQueue, type Rules, type Turn } from './queue';

/**
 * The order of all that is asked of the server, whichever way it goes there: changes of one record arrive one after the
 * other, and no answer undoes what is newer. Only what says that it stands `apart` is left out.
 */
export const records = new RequestQueue();

/** In letters. Browsers let no more than 64 kB outlive their page, and what is on its way is part of that already. */
const MOST_AHEAD = 20_000;

/**
 * The app may end without a word. So what still waits for its turn goes ahead in one request, with what it waits for. The
 * server makes each once, and answers it when its own request comes.
 */
export function sendAhead() {
  let room = MOST_AHEAD;
  const before = records.waiting.filter((body) => {
    room -= JSON.stringify(body).length;
    return room >= 0;
  });
  if (before.length) void post({ query: '{ __typename }', before }).catch(() => {});
}

/** Not before the open forms have saved what is typed, which they do as the app leaves the front. */
const sendAheadOutOfSight = () => isInFront$.value || queueMicrotask(sendAhead);
watchPresence((isInFront) => {
  isInFront$.next(isInFront);
  sendAheadOutOfSight();
});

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
  /** Nobody has written anything in it yet, so the next start does not make it. */
  isBlank?: boolean;
  /** An ended run has left it. */
  isLate?: boolean;
} & Pick<Written, 'otherwise' | 'known'> &
  Rules;

/** What a change says of itself, beside its document and its variables: the server makes it once for each id. */
export type Delivery = { requestId?: string; before?: object[]; isLate?: boolean };

/** What is just being made is named by its `key` until it has an id, also the folder in which something goes. */
const turnOf = ({ id, ids, pionIds, cardId }: Variables, key?: string): Turn => {
  const folder = typeof cardId === 'string' && isLocalId(cardId) ? cardId : null;
  const names = [id, ids, pionIds, key, folder].flat().filter((name) => typeof name === 'string');
  return names.length ? names : 'now';
};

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

/** Without an answer, or with another way to make it. */
const isStillWanted = (error: unknown, otherwise: Written['otherwise']) =>
  isUnanswered(error) || (isGone(error) && Boolean(otherwise?.length));

/** Nothing arrives before what ended runs have left, and no answer takes that from view again. */
const afterOutbox = <Answer>(ask$: Observable<Answer>, left = sendOutbox) =>
  defer(() => (hasUnsent() ? from(left()).pipe(mergeMap(() => ask$)) : ask$));
/** A question goes also where that cannot be sent. */
const trySendingOutbox = () => sendOutbox().catch(() => {});

/**
 * Asks in that order, once for each subscriber. Whoever stops listening only drops the answer.
 */
export function inOrder<Answer>(
  document: DocumentNode,
  variables: Variables,
  ask: (delivery: Delivery) => Observable<Answer>,
  { turn, within, headers, retries = 0, isApart, isBlank, isLate, otherwise, known, ...rules }: Order = {},
): Observable<Answer> {
  if (isApart) return ask({});
  if (!isChange(document)) {
    const question = operationText(document, variables);
    return records.read(afterOutbox(ask({}), trySendingOutbox).pipe(noteLostQuestion(question)), question);
  }
  const idempotencyKey = headers?.['Idempotency-Key'];
  return toItsEnd(
    defer(() => {
      const delivery = { requestId: requestIdFor(variables, idempotencyKey), isLate };
      const send = (change: QueuedChange) => {
        const ask$ = defer(() => {
          // What a session has left would else be sent with the rights of the next person.
          if (!records.has(change)) return throwError(sessionOver);
          if (change.isHeldBack) return throwError(heldBack);
          return ask({ ...delivery, before: earlierUnsent(idempotencyKey) });
        });
        return afterOutbox(ask$).pipe(retryUnanswered(retries), noteLostChange(idempotencyKey));
      };
      const body = rules.isSlow ? undefined : { ...callOf(document, variables), idempotencyKey, ...delivery };
      const forget =
        body && idempotencyKey && !isBlank && !isUpload(idempotencyKey)
          ? addToOutbox({ ...body, idempotencyKey, otherwise, known })
          : () => {};
      if (within) within.body = body;
      const sent$ = within
        ? send(within)
        : records.take(turn ?? turnOf(variables, idempotencyKey), send, {
            ...rules,
            body,
            buildsOnPrevious: Boolean(variables.replaces),
          });
      sendAheadOutOfSight();
      return sent$.pipe(
        tap({ complete: forget, error: (error) => isStillWanted(error, otherwise) || forget() }),
      );
    }),
  );
}
