import { watchActions } from '@/core/store/actionLog';
import { getState } from '@/core/store/storeRef';
import { userId } from './selectors';

let last: string | null = null;

watchActions(() => {
  last = userId(getState()) ?? last;
});

/** Whose screens are shown. They close only when their session has ended, and save then what was typed in them. */
export const personOfScreens = () => userId(getState()) ?? last;

/** Resolves when this person signs in again. */
export const untilBack = (person: string | null) =>
  new Promise<void>((resolve) => {
    const stop = watchActions(() => {
      if (userId(getState()) !== person) return;
      stop();
      resolve();
    });
  });

/** The same promise, which fails when the session ends first: what is waited for may never come then. */
export function withinSession<Value>(waited: Promise<Value>): Promise<Value> {
  const person = userId(getState());
  return new Promise((resolve, reject) => {
    const stop = watchActions(() => {
      if (userId(getState()) !== person) reject(new Error('The session has ended'));
    });
    void waited.then(resolve, reject).finally(stop);
  });
}
