import { finalize, type Observable, ReplaySubject, type Subject } from 'rxjs';
import { sessionOver } from '../failure';

/**
 * A browser keeps six connections to one server, a phone five. Questions take no more than these, or on a slow line a change
 * would wait behind those of the first screens until it counts as lost.
 */
const MOST_AT_ONCE = 3;

/** Within this time a screen asks for all that it shows. */
const SCREEN_MS = 1000;

type Waiting = { since: number; ask$: Observable<unknown>; answer$: Subject<unknown> };

export class QuestionTurns {
  private running = 0;
  private readonly waiting: Waiting[] = [];

  /** Asks once a connection is free, and keeps that until the answer, also when nobody listens any more. */
  take<Answer>(ask$: Observable<Answer>): Observable<Answer> {
    const answer$ = new ReplaySubject<Answer>();
    const since = Date.now();
    // The newest screen goes first: somebody has just opened it.
    const older = this.waiting.findIndex((other) => since - other.since > SCREEN_MS);
    const place = older < 0 ? this.waiting.length : older;
    this.waiting.splice(place, 0, { since, ask$, answer$: answer$ as Subject<unknown> });
    this.next();
    return answer$;
  }

  /** The session has ended, and the next person asks for their own. */
  startAnew() {
    for (const { answer$ } of this.waiting.splice(0)) answer$.error(sessionOver());
  }

  private next() {
    const first = this.running < MOST_AT_ONCE && this.waiting.shift();
    if (!first) return;
    this.running += 1;
    const end = () => {
      this.running -= 1;
      this.next();
    };
    first.ask$.pipe(finalize(end)).subscribe(first.answer$);
  }
}
