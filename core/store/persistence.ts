import { isMap } from 'immutable';
import type { Reducer } from 'redux';
import { logError } from '@/core/errors/report';
import { resumeOutbox } from '@/core/request/outbox';
import { type Slice, sliceOf } from './persistedSlices';
import { REHYDRATE, TAKE_OVER } from './rehydrate';
import { persistChanges } from './sliceWriter';
import { readStoredSlices } from './storedSlices';
import type { AppStore } from './storeRef';
import type { AppAction, RootState, SliceName } from './types';

type AppReducer = Reducer<RootState, AppAction>;
type StoredSlices = [SliceName, Slice][];

/** The error's own message stays out of the report, since it may quote what was stored. */
const reportUnreadable = (name: SliceName, error: unknown) =>
  logError('[Store:readSlice]', new Error(`${name}:${(error as Error | undefined)?.name}`), { report: true });

function restore(reducer: AppReducer, state: RootState, slices: StoredSlices): RootState {
  const next = reducer(state, { type: REHYDRATE, payload: Object.fromEntries(slices) });
  return slices.reduce((result, [name, stored]) => {
    const current = next.get(name);
    if (!next.has(name) || stored == null || current !== state.get(name)) return result;
    const joined = isMap(current) && isMap(stored) ? current.merge(stored) : stored;
    return result.set(name, joined as typeof current);
  }, next);
}

/** Takes over what another window has written: what is kept of a slice, and nothing else. Its reducer goes first. */
function takeOver(reducer: AppReducer, state: RootState, action: AppAction): RootState {
  const next = reducer(state, action);
  const [[name, slice]] = Object.entries(action.payload) as [StoredSlices[number]];
  if (next.get(name) !== state.get(name)) return next;
  const joined = sliceOf(state, name).mergeWith(
    (now, newer) => (isMap(now) && isMap(newer) ? now.merge(newer) : newer),
    slice,
  );
  return state.set(name, joined as never);
}

/**
 * On the rehydrate action the reducers go first. A slice that took nothing for itself is joined with its stored
 * value, one level deep, so that keys of a newer version keep their initial values. A stored slice that makes its
 * reducer fail is left out, and the others come back without it.
 */
export const withRehydration =
  (reducer: AppReducer): AppReducer =>
  (state, action) => {
    if (state && action.type === TAKE_OVER) return takeOver(reducer, state, action);
    if (action.type !== REHYDRATE || !state) return reducer(state, action);
    const slices = Object.entries(action.payload ?? {}) as StoredSlices;
    const isUsable = ([name, stored]: StoredSlices[number]) => {
      try {
        restore(reducer, state, [[name, stored]]);
        return true;
      } catch (error) {
        reportUnreadable(name, error);
        return false;
      }
    };
    try {
      return restore(reducer, state, slices);
    } catch {
      return restore(reducer, state, slices.filter(isUsable));
    }
  };

/** Reads the stored slices, hands them to the store in one action, and from then on writes what changes. */
export async function startPersistence(store: AppStore) {
  const initial = store.getState();
  const { slices: payload, unreadable, written } = await readStoredSlices();
  for (const [name, error] of unreadable) reportUnreadable(name, error);
  const early = store.getState();
  store.dispatch({ type: REHYDRATE, payload });
  if (written.length) resumeOutbox(written);
  const restored = store.getState();

  // What has just been read need not be written back, unless an action reached it first. Nor does an initial value
  // replace an entry that could not be read: that may work at the next start.
  persistChanges(store, (name) => {
    if (early.get(name) !== initial.get(name)) return undefined;
    return sliceOf(payload[name] ? restored : initial, name);
  });
}
