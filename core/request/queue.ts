import {
  BehaviorSubject,
  catchError,
  concat,
  debounceTime,
  defer,
  EMPTY,
  finalize,
  first,
  interval,
  merge,
  mergeMap,
  type Observable,
  of,
  Subject,
  startWith,
  throwError,
} from 'rxjs';
import { weakMemoize } from '@/core/memo';
import { failureOf } from './failure';

/**
 * When a change may go:
 * - names, such as the id of a record: after the earlier changes that share one of them;
 * - 'alone': after all earlier changes, and before all later ones. For a change of many records;
 * - 'last': when no other change is left, also none that came later. For one that takes other records along;
 * - 'now': at once.
 */
export type Turn = readonly string[] | 'alone' | 'last' | 'now';

type Change = {
  turn: Turn;
  /** From this time on it holds up no answer. An upload never does. */
  slowFrom: number;
};

/** After this a change counts as slow, or a line that has died would hold up every screen. */
const SLOW_AFTER_MS = 10_000;
const CHECK_MS = 1000;

/** The askers of one question, and which of them was answered last. */
type Question = { asked: number; answered: number; waiting: number };

/** So often in a row an answer is dropped. Then it is shown all the same, or somebody might wait for ever. */
const MOST_DROPPED = 3;

/** Whether the app may be about to end. Changes of single records then go without waiting for their turn. */
const hurry$ = new BehaviorSubject(false);
export const hurry = (isHurried: boolean) => hurry$.next(isHurried);

/** The session is about to end, and afterwards nobody may send what still waits for its turn. */
export function sendWaiting() {
  const before = hurry$.value;
  hurry(true);
  hurry(before);
}

function waitsFor({ turn }: Change, other: Change, otherIsEarlier: boolean) {
  if (turn === 'now' || other.turn === 'last') return false;
  if (turn === 'last') return true;
  if (!otherIsEarlier) return false;
  if (turn === 'alone' || other.turn === 'alone') return true;
  return !hurry$.value && other.turn !== 'now' && turn.some((name) => other.turn.includes(name));
}

/** Keeps changes from overtaking one another, and answers from undoing what is newer. */
export class RequestQueue {
  /** Those that run or wait, oldest first. */
  private readonly changes: Change[] = [];
  /** How many changes have ended, of this device or of others. */
  private ended = 0;
  private readonly changed$ = new Subject<void>();
  private readonly questions = new Map<string, Question>();

  /** Subscribes to `send$` in its turn, which lasts until it ends. */
  change<Value>(turn: Turn, send$: Observable<Value>, { isSlow = false } = {}): Observable<Value> {
    return defer(() => {
      const { changes } = this;
      const change = { turn, slowFrom: isSlow ? 0 : Date.now() + SLOW_AFTER_MS };
      changes.push(change);
      const isItsTurn = () => {
        const place = changes.indexOf(change);
        return !changes.some((other, index) => index !== place && waitsFor(change, other, index < place));
      };
      return this.when(isItsTurn).pipe(
        mergeMap(() => send$),
        finalize(() => {
          changes.splice(changes.indexOf(change), 1);
          this.note();
        }),
      );
    });
  }

  /** Something has changed, here or elsewhere: whoever is asking now may get an answer from before. */
  note() {
    this.ended += 1;
    this.changed$.next();
  }

  /**
   * Asks at once. An answer that may be older than what this device shows is dropped, and asked for again after the
   * changes that it crossed. While only slow changes are under way it is shown, and asked for again after them. What is
   * asked several times at once is known by its `question`: an older answer does not follow a newer one.
   */
  read<Answer>(ask$: Observable<Answer>, question = ''): Observable<Answer> {
    return defer(() => {
      const asked = this.questions.get(question) ?? { asked: 0, answered: 0, waiting: 0 };
      asked.waiting += 1;
      if (question) this.questions.set(question, asked);
      return this.ask(ask$, asked, 0).pipe(
        finalize(() => {
          asked.waiting -= 1;
          if (!asked.waiting) this.questions.delete(question);
        }),
      );
    });
  }

  private ask<Answer>(ask$: Observable<Answer>, question: Question, dropped: number): Observable<Answer> {
    return defer(() => {
      const { ended } = this;
      const begun = Date.now();
      question.asked += 1;
      const own = question.asked;
      const isFree = () => this.changes.every(({ slowFrom }) => slowFrom <= Date.now());
      const askAgain = (times: number) => this.ask(ask$, question, times);

      /**
       * The answer is shown already. It is asked for again when nothing has changed for as long as an answer takes, or the
       * next would be old as well. Somebody else may have asked the same since, and will do.
       */
      const followUp = () =>
        this.changed$.pipe(
          startWith(undefined),
          debounceTime(Math.min(Date.now() - begun, SLOW_AFTER_MS)),
          first(() => this.changes.length === 0),
          mergeMap(() => (question.asked === own ? askAgain(0) : EMPTY)),
          catchError((error) => (failureOf(error) === 'offline' ? EMPTY : throwError(() => error))),
        );

      return ask$.pipe(
        mergeMap((answer) => {
          const isOld = ended !== this.ended || question.answered > own || !isFree();
          if (isOld && dropped < MOST_DROPPED)
            return this.when(isFree, interval(CHECK_MS)).pipe(mergeMap(() => askAgain(dropped + 1)));
          question.answered = Math.max(own, question.answered);
          return isOld || this.changes.length ? concat(of(answer), followUp()) : of(answer);
        }),
      );
    });
  }

  private when(holds: () => boolean, also$: Observable<unknown> = EMPTY) {
    return merge(this.changed$, hurry$, also$).pipe(first(holds));
  }
}

/** For epics that share a queue. Each store has its own, found by its stream of actions. */
export const sharedQueue = () => weakMemoize((_action$: object) => new RequestQueue());
export type SharedQueue = ReturnType<typeof sharedQueue>;
