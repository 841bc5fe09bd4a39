import { watchActions, watchComingActions } from '@/core/store/actionLog';
import { getState } from '@/core/store/storeRef';
import { DEAUTHENTICATE, endsSession } from './actions';
import { userId } from './selectors';

/** Calls `save` as a session ends, while everything is still there. The result ends that. */
export const beforeSessionEnds = (save: () => unknown) =>
  watchComingActions((action) => {
    if (endsSession(action)) save();
  });

/** Resolves when this person signs in again. */
export const untilBack = (person: string | null) =>
  new Promise<void>((resolve) => {
    const stop = watchActions(() => {
      if (userId(getState()) !== person) return;
      stop();
      resolve();
    });
  });

/**
 * Whether what was under way as a session ended has arrived: it has if the server could still be told of the end. If not,
 * this resolves once the person is back.
 */
export const hasArrived = (person: string | null) =>
  new Promise<boolean>((resolve) => {
    const stop = watchActions(({ type }) => {
      const isBack = userId(getState()) === person;
      if (!isBack && type !== DEAUTHENTICATE.SUCCESS) return;
      stop();
      resolve(!isBack);
    });
  });

/** The same promise, which fails when the session ends first: what is waited for may never come then. */
export function withinSession<Value>(waited: Promise<Value>): Promise<Value> {
  const person = userId(getState());
  return new Promise((resolve, reject) => {
    const stop = watchActions(() => {
      if (userId(getState()) === person) return;
      stop();
      reject(new Error('The session has ended'));
    });
    void waited.then(resolve, reject).finally(stop);
  });
}
