import { ofType } from 'redux-observable';
import { EMPTY, ignoreElements, mergeMap, of, take } from 'rxjs';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { RouteNames } from '@/core/routeNames';
import { appFirstInitTime, currentUser } from '@/core/session/selectors';
import type { AppAction, AppEpic } from '@/core/store/types';
import { SET_APP_FIRST_INIT_TIME } from '../general/actions';
import { NAVIGATION_INIT, NAVIGATION_NAVIGATE, NAVIGATION_RESET } from './actionTypes';

/** Going to another screen never changes the home in view: the screens that mean that send `home.set`. */
export const homeSwitchEpic: AppEpic = (action$) =>
  action$.pipe(ofType(NAVIGATION_RESET, NAVIGATION_NAVIGATE), ignoreElements());

/** Tells on which screen the app began, and notes the time of its very first start. */
export const logAppInit: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(NAVIGATION_INIT),
    take(1),
    mergeMap(({ payload }: AppAction) => {
      const initialScreen = payload?.routes?.[0]?.name;
      // Parameters of an event are flat, which the person's picture is not.
      const { image: _image, ...user } = currentUser(state$.value);
      void Analytics.logEvent(EVENTS.APP_INIT, {
        initialScreen,
        ...(initialScreen !== RouteNames.INTRO && user),
      });
      return appFirstInitTime(state$.value)
        ? EMPTY
        : of(requestAction(SET_APP_FIRST_INIT_TIME)({ appFirstInitTime: Date.now() }));
    }),
  );
