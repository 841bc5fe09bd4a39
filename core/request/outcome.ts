import { endsSession } from '@/core/session/actions';
import { watchActions } from '@/core/store/actionLog';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';

export type Family = { SUCCESS: string; ERROR: string };

/**
 * The payload of the request's own success, or its own failure. It is told from others by one field, which must come
 * back with both. After a sign-out it never ends, as nobody is left to be told.
 */
export const answerTo = <Answer>(field: Record<string, unknown>, family: Family, send: () => void) =>
  new Promise<Answer>((resolve, reject) => {
    const stop = watchActions((action) => {
      const { type, payload } = action;
      if (endsSession(action)) return stop();
      if (type !== family.SUCCESS && type !== family.ERROR) return;
      if (Object.entries(field).some(([name, value]) => payload?.[name] !== value)) return;
      stop();
      if (type === family.SUCCESS) resolve(payload);
      else reject(payload.error);
    });
    send();
  });

/** Dispatches a request and waits for its end. */
export const outcomeOf = <Answer>(
  request: AppAction,
  family: Family,
  knownBy: 'requestId' | 'id' | 'cardId' = 'requestId',
) => answerTo<Answer>({ [knownBy]: request.payload[knownBy] }, family, () => dispatch(request));
