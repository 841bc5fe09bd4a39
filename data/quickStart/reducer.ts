import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';

// biome-ignore lint/suspicious/noExplicitAny: the start tab's lists are kept by home
export type QuickStartState = ImmutableMap<string, any>;

export const initialState: QuickStartState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<QuickStartState>(initialState, {});
