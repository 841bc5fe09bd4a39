import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';

// biome-ignore lint/suspicious/noExplicitAny: tracked assets are kept by folder
export type AssetState = ImmutableMap<string, any>;

export const initialState: AssetState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<AssetState>(initialState, {});
