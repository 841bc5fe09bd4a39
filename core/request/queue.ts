import {
  BehaviorSubject,
  debounceTime,
  defer,
  delayWhen,
  dematerialize,
  EMPTY,
  finalize,
  first,
  interval,
  type MonoTypeOperatorFunction,
  materialize,
  merge,
  mergeMap,
  type Observable,
  of,
  Subject,
  switchMap,
} from 'rxjs';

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
};

/** A change from when it is asked for until it has ended. */
export type QueuedChange = {
  readonly turn: Turn;
  readonly group?: string;
  /** From this time on it holds up no answer. */
  readonly slowFrom: number;
  /** The earlier changes that still run although this one has gone: only in a hurry are there any. */
  readonly overtaken: () => QueuedChange[];
  /** Its latest request, for a later change to take along. */
  sent?: object;
};

/** After this a change counts as slow, or a line that has died would hold up every screen. */
const SLOW_AFTER_MS = 10_000;
const CHECK_MS = 1000;

/** The askers of one question, and which of them was answered last. */
type Question = { asked: number; answered: number; waiting: number };

/** So often in a row an answer is dropped. Then it is shown all the same, or somebody might wait for ever. */
const MOST_DROPPED = 3;

/**
 * Whether the app may be about to end. Changes of single records then go without waiting for their turn, and take along
 * the earlier ones that have no answer yet: whichever arrives first, the server does them in their order.
 */
const hurry$ = new BehaviorSubject(false);
export const hurry = (isHurried: boolean) => hurry$.next(isHurried);

const namesOf = ({ turn }: QueuedChange) => (typeof turn === 'string' ? [] : turn);
const isOfSameRecord = (change: QueuedChange, other: QueuedChange) =>
  namesOf(change).some((name) => namesOf(other).includes(name));

/** Those of the earlier changes that it would have waited for, and those that they would have waited for. */
function overtakenBy(change: QueuedChange, earlier: QueuedChange[]) {
  const found = [change];
  for (const other of [...earlier].reverse())
    if (found.some((later) => isOfSameRecord(later, other))) found.unshift(other);
  return found.slice(0, -1);
}

function waitsFor(change: QueuedChange, other: QueuedChange, otherIsEarlier: boolean) {
  const { turn, group } = change;
  if (turn === 'now') return false;
  if (group === other.group) {
    if (other.turn === 'last') return false;
    if (turn === 'last') return true;
    if (otherIsEarlier && (turn === 'alone' || other.turn === 'alone')) return true;
  }
  return otherIsEarlier && !hurry$.value && isOfSameRecord(change, other);
}

/** Keeps changes from overtaking one another, and answers from undoing what is newer. */
export class RequestQueue {
  /** Those that run or wait, oldest first. */
  private changes: QueuedChange[] = [];
  /** How many changes have ended, of this device or of others. */
  private ended = 0;
  private readonly changed$ = new Subject<void>();
  private readonly questions = new Map<string, Question>();
  /** How long the answer took. */
  private readonly shownOld$ = new Subject<number>();
  /**
   * What is shown may be old. Told once nothing has changed for as long as an answer takes, or the next would be old as
   * well, and once somebody is looking.
   */
  readonly outdated$ = this.shownOld$.pipe(
    switchMap((duration) =>
      merge(this.changed$, hurry$).pipe(
        debounceTime(Math.min(duration, SLOW_AFTER_MS)),
        first(() => !this.changes.length && !hurry$.value),
      ),
    ),
  );

  /** Subscribes to `send$` in its turn, which lasts until it ends. */
  change<Value>(turn: Turn, send$: Observable<Value>, rules?: Rules): Observable<Value> {
    return this.take(turn, () => send$, rules);
  }

  /** The same for work that asks by itself. What it sends `within` the change waits for nobody. */
  take<Value>(
    turn: Turn,
    work: (change: QueuedChange) => Observable<Value>,
    { group, isSlow }: Rules = {},
  ): Observable<Value> {
    return defer(() => {
      const { changes } = this;
      const change: QueuedChange = {
        turn,
        group,
        slowFrom: isSlow ? 0 : Date.now() + SLOW_AFTER_MS,
        overtaken: () => overtakenBy(change, changes.slice(0, changes.indexOf(change))),
      };
      changes.push(change);
      const isItsTurn = () => {
        const place = changes.indexOf(change);
        return !changes.some((other, index) => index !== place && waitsFor(change, other, index < place));
      };
      return this.when(isItsTurn).pipe(
        mergeMap(() => work(change)),
        finalize(() => {
          changes.splice(changes.indexOf(change), 1);
          this.note();
        }),
      );
    });
  }

  /** Holds back how a request ended until those that its change has overtaken have ended too: they would undo it here. */
  afterOvertaken<Answer>(change: QueuedChange): MonoTypeOperatorFunction<Answer> {
    return (request$) =>
      request$.pipe(
        materialize(),
        delayWhen(() => this.when(() => !change.overtaken().length)),
        dematerialize(),
      );
  }

  /**
   * The session is about to end. Nobody may send afterwards what still waits for its turn, and whoever comes next waits for
   * none of it.
   */
  sendWaiting() {
    const before = hurry$.value;
    hurry(true);
    hurry(before);
    this.startAnew();
  }

  startAnew() {
    this.changes = [];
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
   * Asks at once. An answer that may be older than what this device shows is dropped, and asked for again after the
   * changes that it crossed. While only slow changes are under way it is shown, and `outdated$` follows. What is asked
   * several times at once is known by its `question`: an older answer does not follow a newer one.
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

      return ask$.pipe(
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
    return merge(this.changed$, hurry$, also$).pipe(first(holds));
  }
}
