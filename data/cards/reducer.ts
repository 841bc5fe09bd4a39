/*
 * Joins two parts into the reducer of folders: data, with handlers from four groups, and view,
 * with its own reducer.
 */
import { type Parts, partsReducer, sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import { folderHandlers } from './parts/folders';
import { listHandlers } from './parts/lists';
import { pionHandlers } from './parts/pions';
import { type Data, initialData } from './parts/state';
import { uploadHandlers } from './parts/uploads';
import { type View, viewReducer } from './parts/view';

export type CardsSlice = Parts<Data, View>;

/**
 * Should two groups handle the same action, the group spread later would win.
 */
const dataReducer = sliceReducer(
  initialData,
  { ...listHandlers, ...folderHandlers, ...pionHandlers, ...uploadHandlers },
  ERRORS.CARD.DATA_REDUCER,
);

export const reducer = partsReducer(dataReducer, viewReducer);

export const initialState = reducer(undefined, { type: '' });
