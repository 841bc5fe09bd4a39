import { Map as ImmutableMap } from 'immutable';
import type { RootState, SliceName } from './types';

/** What is written and read knows nothing of what a slice holds. */
export type Slice = ImmutableMap<string, unknown>;
export const sliceOf = (state: RootState, name: SliceName) => state.get(name) as Slice;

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

/** The names of forms begin with this whose values must outlast the app, since the server does not have them yet. */
export const KEPT_FORM = 'kept.';

/** So begin the entries of what is written, each by itself, until the server has it. They are read with the slices. */
export const WRITTEN = 'vorla.written.';

/** The slices that survive a restart, and what of each is written. */
export const PERSISTED = new Map<SliceName, Filter>([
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
  ['search', removePaths(['view'])],
  ['notification', whole],
  ['assistance', whole],
  ['analytics', whole],
  // The link of a shared list lets anybody in who holds it.
  [
    'tasks',
    removePaths(['data', 'createdTemporaryCrowListAccess'], ['data', 'serverIds'], ['data', 'dragged']),
  ],
  ['asset', removePaths(['view'], ['data', 'bySourceId'])],
  ['quickStart', whole],
  ['information', whole],
  ['form', (slice) => slice.filter((_, name) => name.startsWith(KEPT_FORM))],
]);

/** The settings of `general`, and how it shows folders and the timeline. */
const CHOICE = /^(use[A-Z].*|language|viewMode|timelineFilters)$/;

/**
 * What a window takes over once another has written it. This person has chosen or written it on this device, and no server
 * tells it again. What somebody looks at in the other window stays there.
 */
export const SHARED = new Map<SliceName, Filter>([
  ['quickStart', whole],
  ['search', whole],
  ['form', whole],
  ['general', (slice) => slice.filter((_, name) => CHOICE.test(name))],
]);

/** What this person looks at. Each window keeps its own, and goes on there after a reload. */
export const ownView = keepPaths(
  ['general', 'userId'],
  ['general', 'currentHomeId'],
  ['general', 'currentHomeCountry'],
  ['tasks', 'view'],
);

export const entryKey = (name: SliceName) => `vorla${name}`;
