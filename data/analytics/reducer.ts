import { sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../atSignOut';
import { INITIAL_DL_PARAMS, type LinkParams, SET_INTRO_SCR_LOADED_TIME } from './actions';

/** How the app was first launched: by which link, and when the intro showed. */
export type AnalyticsSlice = { initialDLParams: LinkParams | null; introScrLoadedTime: number | null };
type AnalyticsState = TypedMap<AnalyticsSlice>;

const initialState = toImmutable<AnalyticsSlice>({ initialDLParams: null, introScrLoadedTime: null });

/** The first link belongs to the device, not to whoever was signed in. */
const signedOut = (state: AnalyticsState) =>
  initialState.set('initialDLParams', state.get('initialDLParams'));

export const reducer = sliceReducer<AnalyticsState>(initialState, {
  [INITIAL_DL_PARAMS.SET]: (state, _, { params }) =>
    params ? state.set('initialDLParams', toImmutable<LinkParams>(params)) : state,
  [INITIAL_DL_PARAMS.RESET]: (state) => state.set('initialDLParams', null),
  [SET_INTRO_SCR_LOADED_TIME]: (state, _, { time }) => state.set('introScrLoadedTime', time),
  ...atSignOut(signedOut),
});
