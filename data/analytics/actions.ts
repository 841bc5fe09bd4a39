import { steps } from '@/core/actions/slices';

export type LinkParams = Record<string, string>;

// These actions carry their data beside the type, not in a payload.

export const INITIAL_DL_PARAMS = steps('vorla/Analytics/INITIAL_DL_PARAMS', 'SET', 'RESET');
export const initialDLParams = {
  /** They are stored and sent with later events: never pass those of a link that holds a secret. */
  set: (params?: LinkParams | null) => ({ type: INITIAL_DL_PARAMS.SET, params }),
  reset: () => ({ type: INITIAL_DL_PARAMS.RESET }),
};

export const SET_INTRO_SCR_LOADED_TIME = 'SET_INTRO_SCR_LOADED_TIME';
export const setIntroScrLoadedTime = (time: number) => ({ type: SET_INTRO_SCR_LOADED_TIME, time });
