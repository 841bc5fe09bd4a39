import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { watchActions } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';

const SIGNED_OUT: string[] = [DEAUTHENTICATE.REQUEST, DELETE_USER.REQUEST];

/**
 * Dispatches a request and gives the payload of its own success, or fails with the error of its own failure. What the
 * request is `knownBy` must come back with both. After a sign-out it never ends, as nobody is left to be told.
 */
export const outcomeOf = <Answer>(
  request: AppAction,
  family: { SUCCESS: string; ERROR: string },
  knownBy: 'requestId' | 'id' | 'cardId' = 'requestId',
) =>
  new Promise<Answer>((resolve, reject) => {
    const stop = watchActions(({ type, payload }) => {
      if (SIGNED_OUT.includes(type)) return stop();
      if (type !== family.SUCCESS && type !== family.ERROR) return;
      if (payload?.[knownBy] !== request.payload[knownBy]) return;
      stop();
      if (type === family.SUCCESS) resolve(payload);
      else reject(payload.error);
    });
    dispatch(request);
  });
