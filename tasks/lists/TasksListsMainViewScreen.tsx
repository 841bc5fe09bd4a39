/*
 * Joins the overview of lists to the panel that shows the selected one, and holds what both need:
 * the current home, whether all homes are in view, and the load of lists and tasks. Opening
 * something goes through `usePanel`, whose `selected` and `visit` decide what `TasksListScreen` is
 * given. Adding a task always needs a home, so with all homes in view the home picker comes first
 * and the task follows once it has closed. The tab also records in the store whether it is the
 * active one.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { ALL_HOMES_ID } from '@/core/constants/app';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { TASK_LIST_TYPE } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getHomeTitleById } from '@/data/homes/selectors';
import type { TasksList } from '@/data/records';
import {
  fetchTasksActions,
  setActiveTasksTab,
  TASKS,
  TASKS_LISTS as TASKS_LISTS_TYPES,
  taskListPlaceholder,
  tasksLists,
} from '@/data/tasks/actions';
import { TASKS_LISTS } from '@/data/tasks/perspectives';
import { getTasksListJS } from '@/data/tasks/selectors';
import { combineLoads, type Load, useRequest } from '@/ui/hooks/useRequest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { MODAL_ANIMATION_DURATION } from '@/ui/tokens';
import { getRandomColor } from '../rows/ColorPicker';
import { Overview } from './parts/Overview';
import { Panels } from './parts/Panels';
import { usePanel } from './parts/usePanel';
import { usePreselection } from './parts/usePreselection';
import { TasksListScreen } from './TasksListScreen';

/**
 * Makes a list that exists only on this device so far: a local id, no title and a random colour.
 * Both dates come from one `now`, so they are equal.
 */
function newList({ id, title = '' }: { id: string; title?: string }): TasksList {
  const now = new Date().toISOString();
  return {
    id: makeUID(),
    type: TASK_LIST_TYPE,
    title: '',
    color: getRandomColor(),
    tasks: [],
    home: { id, title },
    createdAt: now,
    updatedAt: now,
    placeholder: true,
  };
}

/** No notice tells of what others change in tasks, so they are fetched whenever the tab comes into view. */
function useFetchedTasks(homeId: string | null, isAllHomes: boolean): Load {
  // An empty object asks for the tasks of all homes, as it adds no `homeId`. Without a current
  // home the value is falsy and no tasks are requested, only lists.
  const ofHomes = isAllHomes ? {} : homeId && { homeId };
  return combineLoads(
    useRequest(TASKS_LISTS_TYPES, tasksLists.fetch()),
    useRequest(TASKS, ofHomes && fetchTasksActions.fetch({ crowListId: null, ...ofHomes })),
  );
}

/** The Tasks tab: the overview, and the panel in which a list or a perspective slides in over it. */
export function TasksListsMainViewScreen(props: ScreenProps<'TasksLists'>) {
  const { navigation } = props;
  const { showOverlay } = usePopup();
  const homeId = useSelector(currentHomeId);
  const homeTitle = useSelector((state: RootState) => getHomeTitleById(state, homeId));
  const allLists = useSelector(getTasksListJS);
  const [isAllHomes, setAllHomes] = useState(false);
  // True from the choice of a home until the picker has closed and the task is started.
  const [isTaskAwaited, setTaskAwaited] = useState(false);
  const panel = usePanel();
  const load = useFetchedTasks(homeId, isAllHomes);

  const { selected, visit } = panel;
  // Whoever opens the shopping list again in the shop sees what was added at home meanwhile.
  useEffect(() => {
    // A new key means a new visit, so opening the same list again fetches too. Before the first
    // visit there is no key and nothing is fetched.
    if (visit.key) dispatch(tasksLists.fetch());
  }, [visit.key]);
  // Undefined without a current home, in which case neither a list nor a task can be added. A
  // title that is not known becomes empty text.
  const home = homeId ? { id: homeId, title: homeTitle ?? '' } : undefined;
  // The overview and the reorder screen both get this selection, so they show the same lists.
  const lists = isAllHomes ? allLists : allLists.filter((list) => list.home?.id === homeId);
  // A selection with an id is shown in its own home, even while another one is current. One
  // without an id follows the switch between all homes and the current one.
  const shownHomeId = selected?.id ? selected.home?.id : isAllHomes ? ALL_HOMES_ID : homeId;

  // The placeholder must be in the store before the panel opens, because `TasksListScreen` leaves
  // as soon as it cannot find its list there. Its empty title then makes the screen start with the
  // title field.
  const addNewList = (listHome: { id: string; title?: string } | undefined = home) => {
    if (!listHome) return;
    const tasksList = newList(listHome);
    dispatch(taskListPlaceholder.add({ tasksList }));
    panel.open(tasksList);
  };

  // Opens the unsorted tasks of the current home. The flag comes back as `visit.startAddingTask`
  // and gives the panel the home for its first row.
  const addUnsortedTask = () =>
    home && panel.open({ ...TASKS_LISTS.unsorted, home }, { startAddingTask: true });

  // No home counts as chosen, so that the current one can be picked too. The picker makes the choice current.
  const showSelectHomeUnsortedTasks = () =>
    showOverlay({
      type: PopupType.HOME_PICKER,
      selectedHomeId: ALL_HOMES_ID,
      navigation,
      // The task is not started here: the picker is still closing, and `home` in this render is
      // that of before the choice. The flag lets a later render do it.
      onChangeHome: () => {
        setAllHomes(false);
        setTaskAwaited(true);
      },
    });
  useTimeout(
    () => {
      // Reset first, so that the next choice of a home starts the timer again.
      setTaskAwaited(false);
      addUnsortedTask();
    },
    isTaskAwaited ? MODAL_ANIMATION_DURATION : null,
  );

  // Hands over the lists as shown now: those of one home, or all of them.
  const reorderLists = () =>
    navigation.push(RouteNames.REORDER, {
      data: lists,
      type: REORDER_ITEM_TYPES.TASK_LISTS,
      homeId,
      headerTitle: t('reorderScreen.taskLists'),
    });

  const endPreselection = usePreselection(props, panel, { home, lists, allLists });
  useStatusBarStyle('dark-content');
  useTabPress(ACTIONS.OPEN_FEED, { firstRunApart: true });
  // An app that is left on this tab starts on it.
  useFocusEffect(
    useCallback(() => {
      // `useCallback` keeps the effect from running again on each render; it runs when the tab
      // gains focus, and its cleanup when focus is lost or the tab unmounts.
      void Analytics.logEvent(EVENTS.TASKS_SCREEN, { state: STATE.LOADED });
      dispatch(setActiveTasksTab({ active: true }));
      return () => {
        // Closing the app unmounts the tab, which is not leaving it.
        if (!navigation.isFocused()) dispatch(setActiveTasksTab({ active: false }));
      };
    }, [navigation]),
  );

  // The visit's key gives the panel a fresh `TasksListScreen`, so no edit, picked list or
  // remembered home carries over from the one before. With nothing selected, or no home to show it
  // in, the panel stays empty.
  return (
    <Panels
      isOpen={panel.isOpen}
      onPanelTouch={endPreselection}
      overview={
        <Overview
          {...{ navigation, homeId, isAllHomes, lists, load }}
          onChangeHome={() => setAllHomes(false)}
          onAllHomesChange={setAllHomes}
          onOpen={panel.open}
          onAddList={addNewList}
          onAddTask={isAllHomes ? showSelectHomeUnsortedTasks : addUnsortedTask}
          onReorder={reorderLists}
        />
      }
      panel={
        selected && shownHomeId ? (
          <TasksListScreen
            key={visit.key}
            tasksList={selected.id}
            listType={selected.sortingType}
            homeId={shownHomeId}
            startAddingTaskIn={visit.startAddingTask ? home : undefined}
            navigation={navigation}
            onBackPress={panel.close}
            changeTasksList={panel.changeTasksList}
            showSelectHomeUnsortedTasks={showSelectHomeUnsortedTasks}
            onRefresh={load.retry}
          />
        ) : null
      }
    />
  );
}
