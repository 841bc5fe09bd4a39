import { withoutPayload } from '@/core/actions/creators';
import { steps } from '@/core/actions/slices';

/** What becomes of the line to the server, for whoever has something to send or to show. */
export const LINE = steps('vorla/Line', 'ANSWER_LOST', 'IS_BACK', 'OUTDATED');

export const line = {
  /**
   * A request has ended without an answer: this device may show what is old, or what it has changed itself. The line
   * counts as back after `wait` milliseconds at the earliest, unless others find it so before.
   */
  answerLost: (wait = 0) => ({ type: LINE.ANSWER_LOST, payload: { wait } }),
  /** The server can be reached again after a gap, in which nobody told of what others changed. */
  isBack: withoutPayload(LINE.IS_BACK),
  /**
   * Whatever was fetched before a gap, or during an upload, may be old. What is in view is fetched again now, and the
   * rest when it comes into view. Said once somebody is looking, and once for all that has come until then.
   */
  outdated: withoutPayload(LINE.OUTDATED),
};
