import { type Parts, partsReducer } from '@/core/actions/slices';
import { type Data, quickStartDataReducer } from './parts/data';
import { quickStartViewReducer, type View } from './parts/view';

export type QuickStartSlice = Parts<Data, View>;

export const reducer = partsReducer(quickStartDataReducer, quickStartViewReducer);
