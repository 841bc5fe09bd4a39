import { Map as ImmutableMap, type MapOf } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { INITIAL_DL_PARAMS, SET_INTRO_SCR_LOADED_TIME } from './actions';

/** How the app was first launched: by which link, and when the intro showed. */
export type AnalyticsState = MapOf<{
  initialDLParams: ImmutableMap<string, string> | null;
  introScrLoadedTime: number | null;
}>;

export const initialState = ImmutableMap({
  initialDLParams: null,
  introScrLoadedTime: null,
}) as AnalyticsState;

/** The first link belongs to the device, not to whoever was signed in. */
const signedOut = (state: AnalyticsState) =>
  initialState.set('initialDLParams', state.get('initialDLParams'));

export const reducer = sliceReducer<AnalyticsState>(initialState, {
  [INITIAL_DL_PARAMS.SET]: (state, _, { params }) =>
    params ? state.set('initialDLParams', ImmutableMap<string, string>(params)) : state,
  [INITIAL_DL_PARAMS.RESET]: (state) => state.set('initialDLParams', null),
  [SET_INTRO_SCR_LOADED_TIME]: (state, _, { time }) => state.set('introScrLoadedTime', time),
  [DEAUTHENTICATE.REQUEST]: signedOut,
  [DELETE_USER.REQUEST]: signedOut,
});
