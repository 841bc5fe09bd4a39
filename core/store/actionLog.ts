import type { Middleware } from 'redux';
import type { AppAction } from './types';

let actionType: string | undefined;

/** The type of the last action that reached the store: error reports name it as the last thing done. */
export const lastActionType = () => actionType;

export const logCurrentAction = (action: AppAction) => {
  actionType = action.type;
};

const watchers = new Set<(action: AppAction) => void>();

/** Tells of each action once the reducers have had it, until the result is called. */
export function watchActions(watcher: (action: AppAction) => void) {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
}

export const logger: Middleware = () => (next) => (action) => {
  if (action) logCurrentAction(action as AppAction);
  const result = next(action);
  for (const watcher of watchers) watcher(action as AppAction);
  return result;
};
