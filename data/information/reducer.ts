import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';

// biome-ignore lint/suspicious/noExplicitAny: items without a folder are kept by home
export type InformationState = ImmutableMap<string, any>;

export const initialState: InformationState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<InformationState>(initialState, {});
