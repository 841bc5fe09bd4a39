import { requestEpic } from '@/core/request/epics';
import { fetchTasksActions, TASKS, TASKS_IN_CARD, TASKS_LISTS, tasksInCard, tasksLists } from '../actions';
import { CardCrows, CrowLists, Tasks } from '../documents';
import { getMainTaskListById } from '../selectors';
import { checkEveryHome } from './syncEpics';

export const fetchTasksLists = requestEpic({
  on: TASKS_LISTS.FETCH,
  document: CrowLists,
  variables: () => ({ type: 'tasksList' }),
  done: ({ tasksLists: lists }) =>
    lists && tasksLists.success({ tasksLists: lists.map((list, index) => ({ ...list, order: index + 1 })) }),
  failed: tasksLists.error,
});

export const fetchTasks = requestEpic({
  on: TASKS.FETCH,
  // A question about one home answers none about all of them.
  latest: ({ homeId }) => homeId,
  document: Tasks,
  done: ({ tasks }, { homeId, crowListId }, { state }) =>
    tasks && [
      fetchTasksActions.success({ tasks, homeId, crowListId }),
      !homeId && !crowListId && checkEveryHome(state),
    ],
  failed: fetchTasksActions.error,
});

export const fetchTasksInCard = requestEpic({
  on: TASKS_IN_CARD.FETCH,
  latest: true,
  document: CardCrows,
  done: ({ tasks }, { card }, { state }) =>
    tasks && [
      tasksInCard.success({ tasks, card }),
      // A task is kept in its list, and somebody else may have made that since the lists were fetched.
      tasks.some((task) => task.tasksList && !getMainTaskListById(state, task.tasksList)) &&
        tasksLists.fetch(),
    ],
  failed: tasksInCard.error,
});
