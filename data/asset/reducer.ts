import { type Parts, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';

export type AssetSlice = Parts<object, object>;

export const initialState = toImmutable<AssetSlice>({ data: {}, view: {} });

export const reducer = sliceReducer(initialState, {});
