import { defer, mergeMap } from 'rxjs';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';

type Change = Record<'FETCH' | 'SUCCESS' | 'ERROR', string>;
type Undo = (before: RootState, payload: AppAction['payload']) => AppAction[];

/**
 * Takes back a change that the reducers showed at once, when its request fails; each trigger must end in one of the
 * two outcomes. Changes of the same kind that were made on top of it go back too, the newest first.
 */
export const undoEpic =
  ({ FETCH, SUCCESS, ERROR }: Change, undo: Undo): AppEpic =>
  (action$, state$) =>
    defer(() => {
      let before = state$.value;
      let unanswered: AppAction[][] = [];
      return action$.pipe(
        mergeMap(({ type, payload }) => {
          const undone = type === ERROR ? [...unanswered].reverse().flat() : [];
          if (type === FETCH) unanswered.push(undo(before, payload));
          if (type === SUCCESS) unanswered.shift();
          if (type === ERROR) unanswered = unanswered.slice(1).map(() => []);
          if (type === DEAUTHENTICATE.REQUEST || type === DELETE_USER.REQUEST) unanswered = [];
          before = state$.value;
          return undone;
        }),
      );
    });
