import { type Parts, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { TileItem } from '../tiles';
import { SET_SECTION_SIZE, type SectionSize } from './actions';

export type QuickStartSlice = Parts<
  /** By home. */
  { whatsNew?: Record<string, TileItem[]> },
  /** By home and section. */
  { sectionPlatesSize?: Record<string, Record<string, number>> }
>;

export const initialState = toImmutable<QuickStartSlice>({ data: {}, view: {} });

export const reducer = sliceReducer(initialState, {
  [SET_SECTION_SIZE]: (state, { homeId, sectionId, size }: SectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
