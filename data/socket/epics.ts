import { combineEpics, ofType } from 'redux-observable';
import { exhaustMap, filter, first, map, mergeMap, startWith, switchMap, take, takeUntil, timer } from 'rxjs';
import { reportAndContinue, untilSignOut } from '@/core/request/epics';
import { LINE, line } from '@/core/request/line';
import { isServerReachable } from '@/core/request/network';
import { DEFAULT_TIMEOUT } from '@/core/request/query';
import { isInFront$ } from '@/core/request/queue';
import { records } from '@/core/request/records';
import type { AppEpic } from '@/core/store/types';
import { resync } from '../tasks/actions';
import { isInitialized } from './client';

/** In milliseconds, between two questions whether the server is there. */
const PAUSE = 1000;

/** A connection that has died never answers, and one on a slow line only later: so each question waits longer. */
const patience = (asked: number) => Math.min(4000 * 2 ** asked, DEFAULT_TIMEOUT.timeout);

/**
 * The socket does not notice a short gap, nor one that ends just after the app's start. So one that has cost an answer is
 * told of here, once for all that it hit. A longer one the socket notices within a minute, and then its own return tells.
 */
const returnAfterLostAnswer: AppEpic = (action$) => {
  const isBack$ = action$.pipe(ofType(LINE.IS_BACK));
  return action$.pipe(
    ofType(LINE.ANSWER_LOST),
    mergeMap(({ payload }) => timer(payload.wait).pipe(takeUntil(isBack$), untilSignOut(action$))),
    exhaustMap(() =>
      timer(PAUSE, PAUSE).pipe(
        filter(isInitialized),
        exhaustMap((_, asked) => isServerReachable(patience(asked))),
        filter(Boolean),
        take(1),
        mergeMap(() => [resync.listsAndTasks(), line.isBack()]),
        takeUntil(isBack$),
        untilSignOut(action$),
        reportAndContinue,
      ),
    ),
  );
};

/** A phone loses its line many times a night. Its screens are fetched again once, when somebody looks at them. */
const outdateWhenInFront: AppEpic = (action$) =>
  action$.pipe(
    ofType(LINE.IS_BACK),
    switchMap(() => isInFront$.pipe(first(Boolean), map(line.outdated), untilSignOut(action$))),
  );

/** What crossed an upload may be old too. After a lost answer the end of that gap tells of it. */
const outdateWhenQuiet: AppEpic = (action$) =>
  action$.pipe(
    ofType(LINE.ANSWER_LOST),
    startWith(null),
    switchMap(() => records.outdated$),
    map(line.outdated),
  );

export const socketEpics: AppEpic = combineEpics(returnAfterLostAnswer, outdateWhenInFront, outdateWhenQuiet);
