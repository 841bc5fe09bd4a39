import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';

// biome-ignore lint/suspicious/noExplicitAny: typed when its parts are written
export type HomesState = ImmutableMap<string, any>;

export const initialState: HomesState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<HomesState>(initialState, {});
