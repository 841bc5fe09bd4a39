/*
 * Joins the stored homes and the standing of their requests into one slice.
 */
import { type Parts, partsReducer } from '@/core/actions/slices';
import { reducer as data } from './parts/data';
import type { Data } from './parts/state';
import { type View, reducer as view } from './parts/view';

export type HomesSlice = Parts<Data, View>;

export const reducer = partsReducer(data, view);
