import { type Parts, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { Pion } from '../records';
import { SET_SHORTCUT_SECTION_SIZE, type ShortcutSectionSize } from './actions';

export type InformationSlice = Parts<
  /** By home. */
  { cardlessPions?: Record<string, Pion[]> },
  /** By home, kind of item and section. */
  { sectionPlatesSize?: Record<string, Record<string, Record<string, number>>> }
>;

export const initialState = toImmutable<InformationSlice>({ data: {}, view: {} });

export const reducer = sliceReducer(initialState, {
  [SET_SHORTCUT_SECTION_SIZE]: (state, { homeId, pionType, sectionId, size }: ShortcutSectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, pionType, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
