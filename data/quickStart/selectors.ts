import type { RootState } from '@/core/store/types';
import { DEFAULT_SQUARE_PLATE_STEP } from '../tiles';

/** The step of tile size that was chosen for a section. */
export const getSectionPlatesSize = (state: RootState, homeId: string | null, sectionId: string) =>
  state.getIn(['quickStart', 'view', 'sectionPlatesSize', homeId, sectionId]) ?? DEFAULT_SQUARE_PLATE_STEP;
