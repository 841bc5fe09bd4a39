import { ofType } from 'redux-observable';
import { defer, EMPTY, exhaustMap, filter, from, map, mergeMap, tap, throttle } from 'rxjs';
import { showPlainAlertWithActions } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { reportAndContinue, untilSignOut } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import { getHomeless, HOMELESS, placeHomeless, textsOf } from '@/core/request/outbox';
import { currentHomeId } from '@/core/session/selectors';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { homes } from '../../homes/actions';
import { HOMES, HOMES_CACHE } from '../../homes/actionTypes';
import { getAllHomesIDs, getHomesJs } from '../../homes/selectors';
import type { Task, TasksList } from '../../records';
import {
  CREATE_TASK,
  CREATE_TASKS_LISTS,
  deleteTasksList,
  resync,
  taskRow,
  updateTasksList,
} from '../actions';
import { getUnsyncedTasksJS, getUnsyncedTasksListsJS } from '../selectors';

// What was written without a line for a home that others have deleted meanwhile. The server can never take it there, so it
// stays on the device until the person has said whether another home shall have it: that one may be shared with others.

/** How many titles the question names. */
const MOST_NAMED = 5;

/** Before the homes are known, none is lost. */
export function isOfLostHome(state: RootState) {
  const ids = getAllHomesIDs(state);
  return ({ home }: Task | TasksList) => Boolean(home && !ids.isEmpty() && !ids.includes(home.id));
}

const isKept = (titles: unknown[], home: string) =>
  new Promise<boolean>((answer) => {
    const named = titles.length > MOST_NAMED ? [...titles.slice(0, MOST_NAMED), '…'] : titles;
    showPlainAlertWithActions({
      title: t('request.notSaved'),
      message: t('tasks.homeLost', { titles: named.join('\n'), home }),
      confirmText: t('tasks.keep'),
      onAccept: () => answer(true),
      dismissText: t('request.discard'),
      onDismiss: () => answer(false),
    });
  });

function offer(state: RootState) {
  const isLost = isOfLostHome(state);
  const lists = getUnsyncedTasksListsJS(state).filter((list) => list.title && isLost(list));
  const tasks = getUnsyncedTasksJS(state).filter(isLost);
  const remaining = getHomesJs(state);
  const next = remaining.find(({ id }) => id === currentHomeId(state)) ?? remaining[0];
  if (!next || !(lists.length || tasks.length || getHomeless().length)) return EMPTY;

  const home = { id: next.id, title: next.title ?? '' };
  const moveList = (tasksList: TasksList) => updateTasksList.fetch({ tasksList: { ...tasksList, home } });
  // The folders on it were those of the old home.
  const moveTask = (task: Task) => [
    taskRow.remove({ task }),
    taskRow.bringBack({ task: { ...task, home, tasksList: null, cards: [] } }),
  ];
  const left = getHomeless().splice(0);
  const titles = [
    ...[...lists, ...tasks].map(({ title }) => title),
    ...left.map((written) => textsOf(written)[0]),
  ];
  return from(isKept(titles, home.title)).pipe(
    tap((kept) => placeHomeless(left, kept && home.id)),
    mergeMap((kept): AppAction[] => [
      ...lists.map(kept ? moveList : (tasksList) => deleteTasksList.fetch({ tasksList })),
      ...tasks.flatMap(kept ? moveTask : (task) => taskRow.remove({ task })),
      resync.listsAndTasks(),
      homes.fetch(),
    ]),
  );
}

export const offerOfLostHomeEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    ofType(HOMES.SUCCESS, HOMES_CACHE.ADD_HOME, HOMES_CACHE.DELETE_HOME),
    exhaustMap(() => defer(() => offer(state$.value)).pipe(untilSignOut(action$), reportAndContinue)),
  );

/** The device may not have heard yet that the home is gone. */
export const lookForLostHomeEpic: AppEpic = (action$) =>
  action$.pipe(
    ofType(CREATE_TASK.ERROR, CREATE_TASKS_LISTS.ERROR, HOMELESS),
    filter(({ type, payload }) => type === HOMELESS || isGone(payload.error)),
    throttle(() => action$.pipe(ofType(HOMES.SUCCESS, HOMES.ERROR))),
    map(() => homes.fetch()),
  );
