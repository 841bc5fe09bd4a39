import { type Parts, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { Pion, viewSelectorType } from '../records';
import { SET_SHORTCUT_SECTION_SIZE, type Shortcut, type ShortcutSectionSize } from './actions';

export type InformationSlice = Parts<
  /** By home. */
  { cardlessPions: Record<string, Pion[]> },
  {
    /** By home, in the order of the tabs. */
    shortcuts: Record<string, Shortcut[]>;
    /** By home and kind of item. */
    viewSelectors: Record<string, Record<string, viewSelectorType>>;
    /** By home, kind of item and section. */
    sectionPlatesSize: Record<string, Record<string, Record<string, number>>>;
  }
>;

export const initialState = toImmutable<InformationSlice>({
  data: { cardlessPions: {} },
  view: { shortcuts: {}, viewSelectors: {}, sectionPlatesSize: {} },
});

export const reducer = sliceReducer(initialState, {
  [SET_SHORTCUT_SECTION_SIZE]: (state, { homeId, pionType, sectionId, size }: ShortcutSectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, pionType, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
