import { Map as ImmutableMap, type MapOf } from 'immutable';
import { partsReducer } from '@/core/actions/slices';
import * as data from './parts/data';
import * as view from './parts/view';

export type PionsState = MapOf<{ data: data.PionsData; view: view.PionsView }>;

export const initialState: PionsState = ImmutableMap({ data: data.initialState, view: view.initialState });

export const reducer = partsReducer(data.reducer, view.reducer);
