import { partsReducer } from '@/core/actions/slices';
import { reducer as data } from './parts/data';
import { reducer as view } from './parts/view';

export const reducer = partsReducer(data, view);
