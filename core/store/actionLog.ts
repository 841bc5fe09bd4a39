import type { Middleware } from 'redux';
import type { AppAction } from './types';

let actionType: string | undefined;

/** The type of the last action that reached the store: error reports name it as the last thing done. */
export const lastActionType = () => actionType;

export const logCurrentAction = (action: AppAction) => {
  actionType = action.type;
};

type Watcher = (action: AppAction) => void;

const watchersTo = () => {
  const watchers = new Set<Watcher>();
  const watch = (watcher: Watcher) => {
    watchers.add(watcher);
    return () => void watchers.delete(watcher);
  };
  const tell = (action: AppAction) => {
    for (const watcher of watchers) watcher(action);
  };
  return { watch, tell };
};

const [coming, done] = [watchersTo(), watchersTo()];

/** Tells of each action before the reducers have it, until the result is called. */
export const watchComingActions = coming.watch;

/** Tells of each action once the reducers have had it, until the result is called. */
export const watchActions = done.watch;

export const logger: Middleware = () => (next) => (action) => {
  if (action) logCurrentAction(action as AppAction);
  coming.tell(action as AppAction);
  const result = next(action);
  done.tell(action as AppAction);
  return result;
};
