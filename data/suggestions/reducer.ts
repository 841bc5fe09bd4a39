/*
 * Joins the stored lists and the state of their requests into one slice.
 */
import { type Parts, partsReducer } from '@/core/actions/slices';
import { type Data, reducer as data } from './parts/data';
import { type View, reducer as view } from './parts/view';

export type SuggestionsSlice = Parts<Data, View>;

export const reducer = partsReducer(data, view);
