import { type MonoTypeOperatorFunction, tap } from 'rxjs';
import { dispatch } from '@/core/store/storeRef';
import { TimeoutError } from '@/platform/connection/http';
import { failureOf, isSessionOver, isUnanswered, serverMessage } from './failure';
import { line } from './line';

/**
 * Tells of each answer that did not come, so that what is in view is asked for again, and what is unsaved is sent again.
 * What the line cannot carry would keep that going without end: a question is given up, and a change, which nobody may
 * lose, waits longer each time.
 */

/** How often in a row a question has got no answer. */
const lostQuestions = new Map<string, number>();
const MOST_LOSSES = 5;

export const noteLostQuestion = <Answer>(question: string): MonoTypeOperatorFunction<Answer> =>
  tap({
    next: () => lostQuestions.delete(question),
    error(error) {
      // An answer that comes too late is no gap.
      if (failureOf(error) !== 'offline' || error instanceof TimeoutError) return;
      const times = (lostQuestions.get(question) ?? 0) + 1;
      lostQuestions.set(question, times);
      if (times <= MOST_LOSSES) dispatch(line.answerLost());
    },
  });

/** When each change first got no answer since the line came up, by the key that it has at every attempt. */
const lostChanges = new Map<string, number>();
const LONGEST_WAIT_MS = 3_600_000;

/** A change without a key is not sent again by itself. */
export const noteLostChange = <Answer>(key?: string): MonoTypeOperatorFunction<Answer> =>
  tap({
    next: () => key && lostChanges.delete(key),
    error(error) {
      if (!isUnanswered(error) || isSessionOver(error) || serverMessage(error)) return;
      const now = Date.now();
      const since = (key && lostChanges.get(key)) || now;
      if (key) lostChanges.set(key, since);
      // As long again as it has taken so far.
      dispatch(line.answerLost(Math.min(now - since, LONGEST_WAIT_MS)));
    },
  });

/** The line has come up, and may now carry what it could not before. */
export const forgetLostChanges = () => lostChanges.clear();
