import type { RootState } from '@/core/store/types';
import type { Stored } from '../records';

/** Every stored folder by its id, and beside them the stored lists under their keys. */
export const storedCards = (state: RootState): Stored => state.getIn(['cards', 'data', 'cards']) as Stored;
