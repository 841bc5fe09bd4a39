import { Map as ImmutableMap } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { SET_SECTION_SIZE, type SectionSize } from './actions';

// biome-ignore lint/suspicious/noExplicitAny: the start tab's lists are kept by home
export type QuickStartState = ImmutableMap<string, any>;

export const initialState: QuickStartState = ImmutableMap({ data: ImmutableMap(), view: ImmutableMap() });

export const reducer = sliceReducer<QuickStartState>(initialState, {
  [SET_SECTION_SIZE]: (state, { homeId, sectionId, size }: SectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
