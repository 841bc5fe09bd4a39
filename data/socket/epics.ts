import { AppState } from 'react-native';
import { combineEpics, ofType } from 'redux-observable';
import {
  BehaviorSubject,
  defer,
  exhaustMap,
  filter,
  first,
  map,
  merge,
  mergeMap,
  Observable,
  repeat,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { reportAndContinue, untilSignOut } from '@/core/request/epics';
import { LINE, line } from '@/core/request/line';
import { isServerReachable } from '@/core/request/network';
import type { AppEpic } from '@/core/store/types';
import { watchReconnection } from '@/platform/connection/network';
import { watchPresence } from '@/platform/lifecycle/presence';
import { resync } from '../tasks/actions';
import { isInitialized } from './client';

const SHORTEST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

const reconnection$ = new Observable<void>((observer) => watchReconnection(() => observer.next()));

/** Asks after ever longer pauses, and as soon as the device has a network again. */
const serverAnswer$ = defer(() => {
  let pause = SHORTEST_PAUSE / 2;
  const nextTry = () => {
    pause = Math.min(2 * pause, LONGEST_PAUSE);
    return merge(timer(pause), reconnection$).pipe(take(1));
  };
  return defer(nextTry).pipe(switchMap(isServerReachable), repeat(), first(Boolean));
});

/**
 * The socket does not notice a short gap, so one that has cost a change its answer is told of here, once for all changes
 * that it hit. While the socket is down too, its own return tells soon.
 */
const returnAfterLostAnswer: AppEpic = (action$) =>
  action$.pipe(
    ofType(LINE.ANSWER_LOST),
    exhaustMap(() =>
      serverAnswer$.pipe(
        filter(isInitialized),
        mergeMap(() => [resync.listsAndTasks(), line.isBack()]),
        takeUntil(action$.pipe(ofType(LINE.IS_BACK))),
        untilSignOut(action$),
        reportAndContinue,
      ),
    ),
  );

/** A phone loses its line many times a night. Its screens are fetched again once, when somebody looks at them. */
const outdateWhenInFront: AppEpic = (action$) => {
  const isInFront$ = new BehaviorSubject(AppState.currentState !== 'background');
  watchPresence((isInFront) => isInFront$.next(isInFront));
  return action$.pipe(
    ofType(LINE.IS_BACK),
    switchMap(() => isInFront$.pipe(first(Boolean), map(line.outdated), untilSignOut(action$))),
  );
};

export const socketEpics: AppEpic = combineEpics(returnAfterLostAnswer, outdateWhenInFront);
