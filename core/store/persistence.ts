import { Map as ImmutableMap, isMap } from 'immutable';
import type { Reducer } from 'redux';
import { logError } from '@/core/errors/report';
import { readEntry, writeEntry } from '@/platform/storage';
import { REHYDRATE } from './rehydrate';
import { sliceFromText, sliceToText } from './sliceText';
import type { AppStore } from './storeRef';
import type { AppAction, RootState, SliceName } from './types';

const KEY_PREFIX = 'vorla';

// biome-ignore lint/suspicious/noExplicitAny: filters work on slices of every shape
type Slice = ImmutableMap<string, any>;
type Filter = (slice: Slice) => Slice;

const MISSING = Symbol('missing');

const keepPaths =
  (...paths: string[][]): Filter =>
  (slice) =>
    paths.reduce<Slice>((kept, path) => {
      const value = slice.getIn(path, MISSING);
      return value === MISSING || value === undefined ? kept : kept.setIn(path, value);
    }, ImmutableMap());

const removePaths =
  (...paths: string[][]): Filter =>
  (slice) =>
    paths.reduce((rest, path) => rest.deleteIn(path), slice);

const whole: Filter = (slice) => slice;

/** The slices that survive a restart, and what of each is written. */
const PERSISTED: [SliceName, Filter][] = [
  [
    'general',
    removePaths(
      ['isSignUpDataValidated'],
      ['validatedSignUpData'],
      ['validateSignUpDataError'],
      ['cardTooltipVisible'],
      ['shortcutTooltipVisible'],
      ['checkHomeInvites'],
      ['acceptSharedHome'],
      ['emailChanged'],
      ['completeChangeEmailError'],
      ['changePasswordError'],
      ['hasPassword'],
      // A restored alert would never open, and would hold back every later one.
      ['appError'],
    ),
  ],
  ['homes', keepPaths(['data'])],
  [
    'cards',
    keepPaths(
      ['data', 'cards'],
      ['data', 'viewSelectors'],
      ['data', 'recent'],
      ['view', 'showAllFoldersTab'],
    ),
  ],
  ['search', removePaths(['view'], ['data', 'searchResults'])],
  ['notification', whole],
  ['assistance', whole],
  ['analytics', whole],
  // The link of a shared list lets anybody in who holds it.
  ['tasks', removePaths(['data', 'createdTemporaryCrowListAccess'])],
  ['asset', removePaths(['view'], ['data', 'bySourceId'])],
  ['quickStart', whole],
  ['information', whole],
];

const entryKey = (name: SliceName) => KEY_PREFIX + name;

/**
 * On the rehydrate action the reducers go first. A slice that took nothing for itself is joined with its stored
 * value, one level deep, so that keys of a newer version keep their initial values.
 */
export const withRehydration =
  (reducer: Reducer<RootState, AppAction>): Reducer<RootState, AppAction> =>
  (state, action) => {
    const next = reducer(state, action);
    if (action.type !== REHYDRATE || !state) return next;
    return Object.entries((action.payload ?? {}) as Record<string, unknown>).reduce(
      (result, [key, stored]) => {
        const name = key as SliceName;
        if (!next.has(name) || stored == null || next.get(name) !== state.get(name)) return result;
        const current = next.get(name);
        return result.set(name, isMap(current) && isMap(stored) ? current.merge(stored as Slice) : stored);
      },
      next,
    );
  };

async function readSlices() {
  const payload: Partial<Record<SliceName, unknown>> = {};
  await Promise.all(
    PERSISTED.map(async ([name]) => {
      try {
        const text = await readEntry(entryKey(name));
        if (text) payload[name] = await sliceFromText(text);
      } catch (error) {
        // What cannot be read is left out: the app must start in any case.
        logError('[Store:readSlice]', error, { report: true });
      }
    }),
  );
  return payload;
}

/** Reads the stored slices, hands them to the store in one action, and from then on writes what changes. */
export async function startPersistence(store: AppStore) {
  const payload = await readSlices();
  const seen = new Map<SliceName, unknown>();
  const waiting = new Set<SliceName>();
  let writing = false;

  const writeWaiting = async () => {
    if (writing) return;
    writing = true;
    for (const name of waiting) {
      waiting.delete(name);
      const filter = PERSISTED.find(([key]) => key === name)?.[1] ?? whole;
      try {
        await writeEntry(entryKey(name), await sliceToText(filter(store.getState().get(name))));
      } catch (error) {
        logError('[Store:writeSlice]', error, { report: true });
      }
    }
    writing = false;
  };

  const noteChanges = () => {
    const state = store.getState();
    for (const [name] of PERSISTED) {
      if (state.get(name) === seen.get(name)) continue;
      seen.set(name, state.get(name));
      waiting.add(name);
    }
    if (waiting.size && !writing) setTimeout(writeWaiting, 0);
  };

  store.dispatch({ type: REHYDRATE, payload });
  for (const [name] of PERSISTED) {
    if (payload[name] !== undefined) seen.set(name, store.getState().get(name));
  }
  noteChanges();
  store.subscribe(noteChanges);
}
