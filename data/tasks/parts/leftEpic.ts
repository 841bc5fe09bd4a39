import { filter, mergeMap } from 'rxjs';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { userId } from '@/core/session/selectors';
import type { AppEpic } from '@/core/store/types';
import { AUTHENTICATE } from '../../general/actions';
import { resync } from '../actions';
import { hasUnsavedTasks } from '../selectors';
import type { Data } from './rows';

/**
 * The server can end a session at any moment. Whatever it had not been told of by then waits for the same person, and is
 * sent with the first fetch after their sign-in.
 */
export const tasksLeftEpic: AppEpic = (action$, state$) => {
  const left = new Map<string | null, Data>();
  let before = state$.value;
  return action$.pipe(
    filter(({ type }) => {
      if (type === DEAUTHENTICATE.REQUEST && hasUnsavedTasks(before))
        left.set(userId(before), before.get('tasks').get('data'));
      before = state$.value;
      return type === AUTHENTICATE.REQUEST;
    }),
    mergeMap(() => {
      const person = userId(state$.value);
      const data = left.get(person);
      left.delete(person);
      return data ? [resync.putBack({ data })] : [];
    }),
  );
};
