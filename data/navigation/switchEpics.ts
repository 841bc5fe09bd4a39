import { ofType } from 'redux-observable';
import { catchError, EMPTY, map, mergeMap, of, switchMap, take, tap } from 'rxjs';
import { untilSignOut } from '@/core/request/epics';
import type { AppAction, AppEpic } from '@/core/store/types';
import { noop, SPLASH_SCREEN, splashScreen } from '../general/actions';
import { home } from '../homes/actions';

/** What a push message and the phone's own search share: both may open something that lies in another home. */

/** After `on`, its home comes into view as soon as `opened` tells that what lies there is being shown. */
export const switchHomeEpic =
  ({ on, opened }: { on: string; opened: string }): AppEpic =>
  (action$) =>
    action$.pipe(
      ofType<AppAction, string>(on),
      switchMap(({ payload }) =>
        action$.pipe(
          ofType(opened),
          take(1),
          untilSignOut(action$),
          mergeMap(() => [home.set({ id: payload.homeId }), splashScreen.hide()]),
        ),
      ),
    );

/** One navigation runs behind each splash screen. Any other is dropped. */
export const navigateBehindSplashEpic =
  ({ on, failed }: { on: string; failed?: (error: unknown) => AppAction }): AppEpic =>
  (action$) =>
    action$.pipe(
      ofType(SPLASH_SCREEN.SHOW),
      switchMap(() =>
        action$.pipe(
          ofType<AppAction, string>(on),
          take(1),
          tap(({ payload }) => payload.callback()),
          map(noop),
          catchError((error) => (failed ? of(failed(error)) : EMPTY)),
        ),
      ),
    );
