import { ERRORS } from './errors/names';
import { logError } from './errors/report';

/** A busy app is never idle, and one that is out of sight draws no frame. */
const LONGEST_WAIT = 500;

type Job = { task: () => void };

const waiting = new Set<Job>();

/** Runs `last` and all that were there before it, so that none overtakes another. */
function runUpTo(last: Job) {
  for (const job of waiting) {
    if (!waiting.has(last)) return;
    waiting.delete(job);
    try {
      job.task();
    } catch (error) {
      logError(ERRORS.AFTER_INTERACTIONS, error, { report: true });
    }
  }
}

/**
 * Puts off work that the next frame does not need, until that is drawn and the app is idle. Tasks run in the order
 * of the calls, each at the latest after half a second. The result cancels the task, so an effect can return it.
 */
export function afterInteractions(task: () => void): () => void {
  const job = { task };
  waiting.add(job);

  const run = () => {
    clearTimeout(deadline);
    runUpTo(job);
  };
  const deadline = setTimeout(run, LONGEST_WAIT);
  requestAnimationFrame(() => (globalThis.requestIdleCallback ?? setTimeout)(run));

  return () => {
    clearTimeout(deadline);
    waiting.delete(job);
  };
}
