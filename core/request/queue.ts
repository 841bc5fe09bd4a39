import { AppState } from 'react-native';
import {
  BehaviorSubject,
  catchError,
  debounceTime,
  defer,
  EMPTY,
  finalize,
  first,
  interval,
  merge,
  mergeMap,
  type Observable,
  type ObservableInput,
  of,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { heldBack, sessionOver } from './failure';
import { QuestionTurns } from './parts/questionTurns';

/**
 * When a change may go:
 * - names, such as the id of a record: after the earlier changes that share one of them;
 * - 'alone': after all earlier changes, and before all later ones. For a change of many records;
 * - 'last': when no other change is left, also none that came later. For one that takes other records along;
 * - 'now': at once.
 */
export type Turn = readonly string[] | 'alone' | 'last' | 'now';

export type Rules = {
  /** 'alone' and 'last' look only at the changes of the same group. */
  group?: string;
  /** It may take minutes, as an upload does, and holds up no answer. */
  isSlow?: boolean;
  /** It goes on from what the change before it of the same record has left there, and fails with that one. */
  buildsOnPrevious?: boolean;
  /** What it sends, where that is known before its turn. */
  body?: object;
};

/** A change from when it is asked for until it has ended. */
export type QueuedChange = Omit<Rules, 'isSlow'> & {
  readonly turn: Turn;
  /** From this time on it holds up no answer. */
  readonly slowFrom: number;
  hasBegun: boolean;
  /** One that it goes on from has failed. */
  isHeldBack?: boolean;
};

/** After this a change counts as slow, or a line that has died would hold up every screen. */
const SLOW_AFTER_MS = 10_000;
const CHECK_MS = 1000;

/** The askers of one question, and which of them was answered last. */
type Question = { asked: number; answered: number; waiting: number };

/** So often in a row an answer is dropped. Then it is shown all the same, or somebody might wait for ever. */
const MOST_DROPPED = 3;

/** Whether somebody is looking. Out of sight the app may end without a word. */
export const isInFront$ = new BehaviorSubject(AppState.currentState !== 'background');

const namesOf = ({ turn }: QueuedChange) => (typeof turn === 'string' ? [] : turn);
const isOfSameRecord = (change: QueuedChange, other: QueuedChange) =>
  namesOf(change).some((name) => namesOf(other).includes(name));

function waitsFor(change: QueuedChange, other: QueuedChange, otherIsEarlier: boolean) {
  const { turn, group } = change;
  if (turn === 'now') return false;
  if (group === other.group) {
    if (other.turn === 'last') return false;
    if (turn === 'last') return true;
    if (otherIsEarlier && (turn === 'alone' || other.turn === 'alone')) return true;
  }
  return otherIsEarlier && isOfSameRecord(change, other);
}

/** Keeps changes from overtaking one another, and answers from undoing what is newer. */
export class RequestQueue {
  /** Those that run or wait, oldest first. */
  private changes: QueuedChange[] = [];
  /** How many changes have ended, of this device or of others. */
  private ended = 0;
  private readonly changed$ = new Subject<void>();
  private readonly questions = new Map<string, Question>();
  private readonly questionTurns = new QuestionTurns();
  /** How long the answer took. */
  private readonly shownOld$ = new Subject<number>();
  /**
   * What is shown may be old. Told once nothing has changed for as long as an answer takes, or the next would be old as
   * well, and once somebody is looking.
   */
  readonly outdated$ = this.shownOld$.pipe(
    switchMap((duration) =>
      merge(this.changed$, isInFront$).pipe(
        debounceTime(Math.min(duration, SLOW_AFTER_MS)),
        first(() => !this.changes.length && isInFront$.value),
      ),
    ),
  );

  /** Subscribes to the `work` in its turn, which lasts until that ends. What it sends `within` the change waits for nobody. */
  take<Value>(
    turn: Turn,
    work: (change: QueuedChange) => ObservableInput<Value>,
    { isSlow, ...rules }: Rules = {},
  ): Observable<Value> {
    return defer(() => {
      const { changes } = this;
      const change: QueuedChange = {
        turn,
        ...rules,
        slowFrom: isSlow ? 0 : Date.now() + SLOW_AFTER_MS,
        hasBegun: false,
      };
      changes.push(change);
      const isItsTurn = () => {
        const place = changes.indexOf(change);
        return !changes.some((other, index) => index !== place && waitsFor(change, other, index < place));
      };
      return this.when(isItsTurn).pipe(
        mergeMap(() => {
          change.hasBegun = true;
          if (change.isHeldBack) throw heldBack();
          return work(change);
        }),
        catchError((error) => {
          for (const later of changes.slice(changes.indexOf(change) + 1))
            if (later.buildsOnPrevious && isOfSameRecord(change, later)) later.isHeldBack = true;
          // A failure is told to whoever asked, never to the next person.
          throw this.has(change) ? error : sessionOver();
        }),
        finalize(() => {
          changes.splice(changes.indexOf(change), 1);
          this.note();
        }),
      );
    });
  }

  /** What still waits for its turn, with all that may be on its way before it. */
  get waiting(): object[] {
    const last = this.changes.findLastIndex(({ body, hasBegun }) => body && !hasBegun);
    return this.changes.slice(0, last + 1).flatMap(({ body = [] }) => body);
  }

  /** The session has ended. Nobody may send what still waits for its turn, and whoever comes next waits for none of it. */
  startAnew() {
    this.changes = [];
    this.questionTurns.startAnew();
  }

  /** Whether the session lasts in which it was asked for. */
  has(change: QueuedChange) {
    return this.changes.includes(change);
  }

  /** Something has changed, here or elsewhere: whoever is asking now may get an answer from before. */
  note() {
    this.ended += 1;
    this.changed$.next();
  }

  /**
   * Asks once a connection is free. An answer that may be older than what this device shows is dropped, and asked for
   * again after the changes that it crossed. While only slow changes are under way it is shown, and `outdated$` follows.
   * What is asked several times at once is known by its `question`: an older answer does not follow a newer one.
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
      let [ended, begun, own] = [0, 0, 0];
      const begin = () => {
        question.asked += 1;
        [ended, begun, own] = [this.ended, Date.now(), question.asked];
      };
      const isFree = () => this.changes.every(({ slowFrom }) => slowFrom <= Date.now());

      return this.questionTurns.take(ask$.pipe(tap({ subscribe: begin }))).pipe(
        mergeMap((answer) => {
          const isOld = ended !== this.ended || question.answered > own || !isFree();
          if (isOld && dropped < MOST_DROPPED)
            return this.when(isFree, interval(CHECK_MS)).pipe(
              mergeMap(() => this.ask(ask$, question, dropped + 1)),
            );
          question.answered = Math.max(own, question.answered);
          if (isOld || this.changes.length) this.shownOld$.next(Date.now() - begun);
          return of(answer);
        }),
      );
    });
  }

  private when(holds: () => boolean, also$: Observable<unknown> = EMPTY) {
    return merge(of(null), this.changed$, also$).pipe(first(holds));
  }
}
