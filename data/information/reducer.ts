import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { SET_SHORTCUT_SECTION_SIZE, type ShortcutSectionSize } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: items without a folder are kept by home
export type InformationState = ImmutableMap<string, any>;

export const initialState: InformationState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<InformationState>(initialState, {
  [SET_SHORTCUT_SECTION_SIZE]: (state, { homeId, pionType, sectionId, size }: ShortcutSectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, pionType, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
