import { combineEpics } from 'redux-observable';
import { CardsActionTypes } from '../../cards/actionTypes';
import { navigateBehindSplashEpic, switchHomeEpic } from '../../navigation/switchEpics';
import { NAVIGATE, SWITCH_AND_NAVIGATE_TO_CARD } from '../actions';

/** A push message may open a folder of another home. */
export const navigationEpics = combineEpics(
  switchHomeEpic({ on: SWITCH_AND_NAVIGATE_TO_CARD, opened: CardsActionTypes.CARD.FETCH }),
  navigateBehindSplashEpic({ on: NAVIGATE }),
);
