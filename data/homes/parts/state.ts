import { fromJS, Map as ImmutableMap, is, isList, List, type MapOf } from 'immutable';
import type { Handler } from '@/core/actions/slices';
import type { Stored } from '../../records';

export type Homes = ImmutableMap<string, Stored>;
export type Records = List<Stored>;

export type HomesData = MapOf<{
  homes: MapOf<{ byId: Homes; allIds: List<string> }>;
  /** The current home: a copy of its entry in the list. */
  home: Stored | null;
  createdHome: Stored | null;
  updatedHome: Stored | null;
  homeInvites: Records;
  /** The articles of the home whose feed was fetched last. */
  homeFeeds: Records;
  /** What can be chosen in the settings of a home, by its id. */
  attributes: ImmutableMap<string, Stored>;
}>;

export const initialState = ImmutableMap({
  homes: ImmutableMap({ byId: ImmutableMap(), allIds: List() }),
  home: null,
  createdHome: null,
  updatedHome: null,
  homeInvites: List(),
  homeFeeds: List(),
  attributes: ImmutableMap(),
}) as HomesData;

/** What says nothing new keeps its identity, so that nothing is drawn again for it. */
export const renewed = <Value>(old: Value | undefined, update: unknown): Value => {
  const next = fromJS(update) as Value;
  return is(old, next) ? (old as Value) : next;
};

export const hasId = (id: unknown) => (record: Stored | null) => record != null && record.get('id') === id;
export const without = (records: Records, id: unknown) =>
  records.some(hasId(id)) ? records.filterNot(hasId(id)) : records;

/** Edits one list of a home; a home without it stays as it is. */
export const inList = (key: string, edit: (records: Records) => Records) => (home: Stored) =>
  isList(home.get(key)) ? home.update(key, edit) : home;

export const listed = (state: HomesData, id: string): Stored | undefined =>
  state.get('homes').get('byId').get(id);
export const currentId = (state: HomesData): string => state.get('home')?.get('id') ?? '';

export const put = (state: HomesData, id: string, home: Stored) =>
  state.update('homes', (homes) => homes.update('byId', (byId) => byId.set(id, home)));

export const editListed = (state: HomesData, id: string, edit: (home: Stored) => Stored) => {
  const home = listed(state, id);
  return home ? put(state, id, edit(home)) : state;
};
export const editCurrent = (state: HomesData, edit: (home: Stored) => Stored) =>
  state.update('home', (home) => home && edit(home));

/** Edits a home wherever it is kept. */
export const editHome = (state: HomesData, id: string, edit: (home: Stored) => Stored) => {
  const next = editListed(state, id, edit);
  return currentId(state) === id ? editCurrent(next, edit) : next;
};

/** An action that lacks one of these fields changes nothing. */
export const needing =
  (names: string[], handler: Handler<HomesData>): Handler<HomesData> =>
  (state, payload, action) =>
    names.every((name) => payload[name]) ? handler(state, payload, action) : state;
