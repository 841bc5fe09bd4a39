import type { Handler } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import type { FeedArticle, Home, HomeInvite, ImmutableHome } from '../../records';
import type { HomeAttributes } from '../actions';

export type Data = {
  homes: { byId: Record<string, Home>; allIds: string[] };
  /** The current home: a copy of its entry in the list. */
  home: Home | null;
  createdHome: Home | null;
  updatedHome: Home | null;
  homeInvites: HomeInvite[];
  /** The articles of the home whose feed was fetched last. */
  homeFeeds: FeedArticle[];
  /** What can be chosen in the settings of a home, by its id. */
  attributes: Record<string, HomeAttributes>;
};
export type HomesData = TypedMap<Data>;

export const initialState = toImmutable<Data>({
  homes: { byId: {}, allIds: [] },
  home: null,
  createdHome: null,
  updatedHome: null,
  homeInvites: [],
  homeFeeds: [],
  attributes: {},
});

export const listed = (state: HomesData, id: string): ImmutableHome | undefined =>
  state.get('homes').get('byId').get(id);
export const currentId = (state: HomesData): string => state.get('home')?.get('id') ?? '';

export const put = (state: HomesData, id: string, home: ImmutableHome) =>
  state.update('homes', (homes) => homes.update('byId', (byId) => byId.set(id, home)));

export const editListed = (state: HomesData, id: string, edit: (home: ImmutableHome) => ImmutableHome) => {
  const home = listed(state, id);
  return home ? put(state, id, edit(home)) : state;
};
export const editCurrent = (state: HomesData, edit: (home: ImmutableHome) => ImmutableHome) =>
  state.update('home', (home) => home && edit(home));

/** Edits a home wherever it is kept. */
export const editHome = (state: HomesData, id: string, edit: (home: ImmutableHome) => ImmutableHome) => {
  const next = editListed(state, id, edit);
  return currentId(state) === id ? editCurrent(next, edit) : next;
};

/** An action that lacks one of these fields changes nothing. */
export const requireFields =
  (names: string[], handler: Handler<HomesData>): Handler<HomesData> =>
  (state, payload, action) =>
    names.every((name) => payload[name]) ? handler(state, payload, action) : state;
