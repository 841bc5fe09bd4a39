/*
 * Joins the data and view parts into one slice reducer, with each part under its own key.
 */
import { type Parts, partsReducer } from '@/core/actions/slices';
import { type Data, informationDataReducer } from './parts/data';
import { informationViewReducer, type View } from './parts/view';

export type InformationSlice = Parts<Data, View>;

export const reducer = partsReducer(informationDataReducer, informationViewReducer);
