import { Map as ImmutableMap, type MapOf } from 'immutable';
import { partsReducer, sliceReducer } from '@/core/actions/slices';
import { ERRORS } from '@/core/errors/names';
import type { Stored } from '../records';
import { folderHandlers } from './parts/folders';
import { listHandlers } from './parts/lists';
import { pionHandlers } from './parts/pions';
import { initialData } from './parts/stored';
import { uploadHandlers } from './parts/uploads';
import { initialView, viewReducer } from './parts/view';

export type CardsState = MapOf<{ data: Stored; view: Stored }>;

export const initialState: CardsState = ImmutableMap({ data: initialData, view: initialView });

const dataReducer = sliceReducer<Stored>(
  initialData,
  { ...listHandlers, ...folderHandlers, ...pionHandlers, ...uploadHandlers },
  ERRORS.CARD.DATA_REDUCER,
);

export const reducer = partsReducer(dataReducer, viewReducer);
