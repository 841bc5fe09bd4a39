import { defer, finalize, first, mergeMap, type Observable, of, Subject, startWith } from 'rxjs';
import { weakMemoize } from '@/core/memo';

/**
 * When a change may go:
 * - names, such as the id of a record: after the earlier changes that share one of them;
 * - 'alone': after all earlier changes, and before all later ones. For a change of many records;
 * - 'last': when no other change is left, also none that came later. For one that takes other records along;
 * - 'now': at once.
 */
export type Turn = readonly string[] | 'alone' | 'last' | 'now';

type Change = { turn: Turn };

function waitsFor({ turn }: Change, other: Change, otherIsEarlier: boolean) {
  if (turn === 'now' || other.turn === 'last') return false;
  if (turn === 'last') return true;
  if (!otherIsEarlier) return false;
  if (turn === 'alone' || other.turn === 'alone') return true;
  return other.turn !== 'now' && turn.some((name) => other.turn.includes(name));
}

/** Keeps changes that the screen shows already from overtaking one another, and fetches from undoing them. */
export class RequestQueue {
  /** Those that run or wait, oldest first. */
  private readonly changes: Change[] = [];
  private begun = 0;
  private readonly ended$ = new Subject<void>();

  /** Subscribes to `send$` in its turn, which lasts until it ends. */
  change<Value>(turn: Turn, send$: Observable<Value>): Observable<Value> {
    return defer(() => {
      const { changes } = this;
      const change = { turn };
      changes.push(change);
      this.begun += 1;
      const isItsTurn = () => {
        const place = changes.indexOf(change);
        return !changes.some((other, index) => index !== place && waitsFor(change, other, index < place));
      };
      return this.when(isItsTurn).pipe(
        mergeMap(() => send$),
        finalize(() => {
          changes.splice(changes.indexOf(change), 1);
          this.ended$.next();
        }),
      );
    });
  }

  /** Asks at once. An answer that may be older than a change is dropped, and asked for again after the changes. */
  read<Answer>(ask$: Observable<Answer>): Observable<Answer> {
    const isIdle = () => this.changes.length === 0;
    return defer(() => {
      const [wasIdle, begun] = [isIdle(), this.begun];
      const askAgain$ = this.when(isIdle).pipe(mergeMap(() => this.read(ask$)));
      return ask$.pipe(mergeMap((answer) => (wasIdle && begun === this.begun ? of(answer) : askAgain$)));
    });
  }

  private when(holds: () => boolean) {
    return this.ended$.pipe(startWith(undefined), first(holds));
  }
}

/** For epics that share a queue. Each store has its own, found by its stream of actions. */
export const sharedQueue = () => weakMemoize((_action$: object) => new RequestQueue());
export type SharedQueue = ReturnType<typeof sharedQueue>;
