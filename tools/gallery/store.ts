/*
 * Creates the gallery's Redux store and fills it while the module loads, so importing it is enough
 * to have homes, a current home and recent items. Some state is written straight into the initial
 * tree, and the rest goes through actions as in the app.
 */
import { legacy_createStore as createStore } from 'redux';
import { toImmutable } from '@/core/immutable';
import { setStore } from '@/core/store/storeRef';
import { HOME, HOMES } from '@/data/homes/actionTypes';
import { recent } from '@/data/quickStart/actions';
import { rootReducer } from '@/data/rootReducer';
import { language } from './address';

const homes = [
  { id: 'home-1', title: 'Björkvägen 12', countryISO: 'SE' },
  { id: 'home-2', title: 'Sommarstugan', countryISO: 'SE' },
  { id: 'home-3', title: 'The flat by the old harbour in Whitby', countryISO: 'GB' },
].map((home) => ({ ...home, images: [], tags: [], users: [], settings: {} }));

/**
 * Three items that lie in a folder and 1200 mailed ones that do not, which gives a count above a
 * thousand.
 */
const whatsNew = toImmutable([
  ...Array(3).fill({ type: 'note', card: 'card-1' }),
  ...Array(1200).fill({ type: 'pdf', source: 'email' }),
]);

/**
 * Reducing undefined with an action type made up for the gallery yields the reducers' own
 * defaults, which are then adjusted. The last key must equal the current home's id.
 */
const start = rootReducer(undefined, { type: 'gallery/START' })
  .update('general', (general) => general.merge({ language, currentHomeId: 'home-1' }))
  .setIn(['quickStart', 'data', 'whatsNew', 'home-1'], whatsNew);

/** The app's own reducers with a few made-up homes. No epic runs and nothing is kept. */
export const store = setStore(createStore(rootReducer, start));
// The homes go in before one of them is made current.
store.dispatch({ type: HOMES.SUCCESS, payload: { homes } });
store.dispatch({ type: HOME.SET, payload: { id: 'home-1' } });
// Enough for the top header to offer search.
for (const id of '0123456789') store.dispatch(recent.add({ homeId: 'home-1', item: { id, type: 'note' } }));
