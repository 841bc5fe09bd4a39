import { filter, mergeMap } from 'rxjs';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import type { AppEpic, RootState } from '@/core/store/types';
import { AUTHENTICATE } from '../../general/actions';
import { resync } from '../actions';
import { hasUnsavedTasks } from '../selectors';

/**
 * The server can end a session at any moment. Whatever it had not been told of by then waits for the same person, and is
 * sent with the first fetch after their sign-in.
 */
export const tasksLeftEpic: AppEpic = (action$, state$) => {
  const left = new Map<string | null, RootState>();
  let before = state$.value;
  return action$.pipe(
    filter(({ type }) => {
      if (type === DEAUTHENTICATE.REQUEST && hasUnsavedTasks(before)) left.set(userId(before), before);
      before = state$.value;
      return type === AUTHENTICATE.REQUEST;
    }),
    mergeMap(() => {
      const person = userId(state$.value);
      const known = left.get(person);
      left.delete(person);
      return known ? [resync.putBack({ data: known.get('tasks').get('data') })] : [];
    }),
  );
};
