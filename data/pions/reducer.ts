/*
 * Joins the data and view reducers into one and runs it once for the initial state.
 */
import { type Parts, partsReducer } from '@/core/actions/slices';
import * as data from './parts/data';
import * as view from './parts/view';

export type PionsSlice = Parts<data.Data, view.View>;

export const reducer = partsReducer(data.reducer, view.reducer);

export const initialState = reducer(undefined, { type: '' });
