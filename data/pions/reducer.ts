import { Map as ImmutableMap, type MapOf } from 'immutable';
import type { AppAction } from '@/core/store/types';
import * as data from './parts/data';
import * as view from './parts/view';

export type PionsState = MapOf<{ data: data.PionsData; view: view.PionsView }>;

export const initialState: PionsState = ImmutableMap({ data: data.initialState, view: view.initialState });

export const reducer = (state: PionsState = initialState, action: AppAction): PionsState =>
  state
    .update('data', (part) => data.reducer(part, action))
    .update('view', (part) => view.reducer(part, action));
