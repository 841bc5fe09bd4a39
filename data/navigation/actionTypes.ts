/** What a navigator in the store would tell. The app's screens navigate by themselves, so nothing sends these. */
export const NAVIGATION_INIT = 'Navigation/INIT';
export const NAVIGATION_RESET = 'Navigation/RESET';
export const NAVIGATION_NAVIGATE = 'Navigation/NAVIGATE';
export const NAVIGATION_BACK = 'Navigation/BACK';
export const NAVIGATION_POP = 'Navigation/POP';
export const NAVIGATION_PUSH = 'Navigation/PUSH';
export const NAVIGATION_COMPLETE_TRANSITION = 'Navigation/COMPLETE_TRANSITION';
export const SET_PARAMS = 'Navigation/SET_PARAMS';
export const GO_BACK_TO = 'GO_BACK_TO';
export const GO_BACK_TO_PREVIOUS = 'GO_BACK_TO_PREVIOUS';
