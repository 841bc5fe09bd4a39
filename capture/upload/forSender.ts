import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';

/**
 * `dispatch` for what arrives later. It does nothing once the person has signed out, so that no answer is left on the
 * device for the next one.
 */
export function dispatchForSender(): typeof dispatch {
  const sender = userId(getState());
  return (action) => (userId(getState()) === sender ? dispatch(action) : action);
}
