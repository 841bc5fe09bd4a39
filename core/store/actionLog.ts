import type { Middleware } from 'redux';
import type { AppAction } from './types';

let actionType: string | undefined;

/** The type of the last action that reached the store: error reports name it as the last thing done. */
export const lastActionType = () => actionType;

export const logCurrentAction = (action: AppAction) => {
  actionType = action.type;
};

export const logger: Middleware = () => (next) => (action) => {
  if (action) logCurrentAction(action as AppAction);
  return next(action);
};
