import { combineEpics, ofType } from 'redux-observable';
import { catchError, EMPTY, map, mergeMap, switchMap, take, tap } from 'rxjs';
import { untilSignOut } from '@/core/request/epics';
import type { AppAction, AppEpic } from '@/core/store/types';
import { CardsActionTypes } from '../../cards/actionTypes';
import { noop, SPLASH_SCREEN, splashScreen } from '../../general/actions';
import { home } from '../../homes/actions';
import { NAVIGATE, SWITCH_AND_NAVIGATE_TO_CARD } from '../actions';

/** A push message opens a folder of another home: that home comes into view once the folder is being fetched. */
const hideSplashScreenOnAnotherHomeCardEpic: AppEpic = (action$) =>
  action$.pipe(
    ofType<AppAction, string>(SWITCH_AND_NAVIGATE_TO_CARD),
    switchMap(({ payload }) =>
      action$.pipe(
        ofType(CardsActionTypes.CARD.FETCH),
        take(1),
        untilSignOut(action$),
        mergeMap(() => [home.set({ id: payload.homeId }), splashScreen.hide()]),
      ),
    ),
  );

/** One navigation runs behind each splash screen. Any other is dropped. */
const navigateEpic: AppEpic = (action$) =>
  action$.pipe(
    ofType(SPLASH_SCREEN.SHOW),
    switchMap(() =>
      action$.pipe(
        ofType<AppAction, string>(NAVIGATE),
        take(1),
        tap(({ payload }) => payload.callback()),
        map(noop),
        catchError(() => EMPTY),
      ),
    ),
  );

export const navigationEpics = combineEpics(hideSplashScreenOnAnotherHomeCardEpic, navigateEpic);
