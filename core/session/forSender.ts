import { dispatch } from '@/core/store/storeRef';
import { beforeSessionEnds } from './beforeSessionEnds';

let session = {};
beforeSessionEnds(() => {
  session = {};
});

/**
 * `dispatch` for what arrives later. It does nothing once the person has signed out, so that no answer is left on the
 * device for the next one.
 */
export function dispatchForSender(): typeof dispatch {
  const own = session;
  return (action) => (own === session ? dispatch(action) : action);
}
