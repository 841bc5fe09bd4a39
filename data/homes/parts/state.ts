import type { Handler } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import type { FeedArticle, Home, HomeInvite, ImmutableHome } from '../../records';
import type { HomeAttributes } from '../actions';

export type Data = {
  homes: { byId: Record<string, Home>; allIds: string[] };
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
  createdHome: null,
  updatedHome: null,
  homeInvites: [],
  homeFeeds: [],
  attributes: {},
});

export const listed = (state: HomesData, id: string): ImmutableHome | undefined =>
  state.get('homes').get('byId').get(id);

export const put = (state: HomesData, id: string, home: ImmutableHome) =>
  state.update('homes', (homes) => homes.update('byId', (byId) => byId.set(id, home)));

export const editHome = (state: HomesData, id: string, edit: (home: ImmutableHome) => ImmutableHome) => {
  const home = listed(state, id);
  return home ? put(state, id, edit(home)) : state;
};
/** For what is found in any home by its own id, such as a folder or a person. */
export const editHomes = (state: HomesData, edit: (home: ImmutableHome) => ImmutableHome) =>
  state.update('homes', (homes) => homes.update('byId', (byId) => byId.map(edit)));

/** An action that lacks one of these fields changes nothing. */
export const requireFields =
  (names: string[], handler: Handler<HomesData>): Handler<HomesData> =>
  (state, payload, action) =>
    names.every((name) => payload[name]) ? handler(state, payload, action) : state;
