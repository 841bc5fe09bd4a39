/*
 * Mounts the Tasks tab in a working tab navigator and answers with handles to drive and watch it.
 * Login, homes and lists are first reduced into a starting state, from which the screen's store
 * comes. Each handle that changes something runs inside `act` and then settles, so a test can
 * check the outcome on the next line.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import type { RouteParams } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import type { AppAction } from '@/core/store/types';
import { AUTHENTICATE } from '@/data/general/actions';
import { home, homes } from '@/data/homes/actions';
import type { Task, TasksList } from '@/data/records';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { TasksListsMainViewScreen } from '@/tasks/lists/TasksListsMainViewScreen';
import { redrawScreen, renderScreen, wait } from './popups';
import { stateAfter } from './state';
import { HOME } from './tasks';

export const COTTAGE = { id: 'cottage', title: 'Cottage' };

const Tabs = createBottomTabNavigator();
const Elsewhere = () => <View />;

/** Its id is its title in small letters. */
export const aList = (title: string, fields: Partial<TasksList> = {}): TasksList => ({
  id: title.toLowerCase(),
  title,
  color: '#051B3C',
  home: HOME,
  tasks: [],
  ...fields,
});

/** Lets slides, sheets and what follows them end. Needs fake timers. */
export function settle() {
  // Three turns of 400 make 1200 in all. They are separate because the end of one movement may
  // start another, which a later turn then finishes.
  for (let turn = 0; turn < 3; turn++) wait(400);
}

export type Household = { lists?: TasksList[]; unsorted?: Task[]; hasCottage?: boolean };

/** The Tasks tab beside one other, over the real reducers and without any epic. */
export function renderTasksTab({ lists = [], unsorted, hasCottage }: Household) {
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: {} });
  // The order matters: somebody is logged in and the homes are there before one is chosen. An
  // empty `unsorted` still counts as fetched, while leaving it out sends no such action.
  const state = stateAfter(
    requestAction(AUTHENTICATE)({ userId: 'anna', token: 'secret' }),
    homes.success({ homes: hasCottage ? [HOME, COTTAGE] : [HOME] }),
    home.set({ id: HOME.id }),
    tasksLists.success({ tasksLists: lists }),
    ...(unsorted ? [fetchTasksActions.success({ tasks: unsorted })] : []),
  );
  const { store } = renderScreen(null, state);
  // The spy is set while the screen is still empty, so that what the tab dispatches as it mounts
  // can be recorded too.
  const dispatch = jest.spyOn(store, 'dispatch');
  const navigator = createNavigationContainerRef<Pick<RouteParams, 'TasksLists' | 'Browse'>>();
  redrawScreen(
    <NavigationContainer ref={navigator}>
      <Tabs.Navigator screenOptions={{ headerShown: false }} tabBar={() => null}>
        <Tabs.Screen name="TasksLists" component={TasksListsMainViewScreen as ComponentType} />
        <Tabs.Screen name="Browse" component={Elsewhere} />
      </Tabs.Navigator>
    </NavigationContainer>,
  );

  const step = (action: () => unknown) => {
    // `void` drops the result, since `act` would turn asynchronous if its callback returned a
    // promise.
    act(() => void action());
    settle();
  };
  return {
    store,
    // Read anew at each call, from the tab in front: after `leaveTab` these are the params of
    // Browse.
    params: () => navigator.getCurrentRoute()?.params,
    leaveTab: () => step(() => navigator.navigate('Browse')),
    openTab: (params?: RouteParams['TasksLists']) => step(() => navigator.navigate('TasksLists', params)),
    /** As the server or another screen would cause it. */
    happen: (action: AppAction) => step(() => store.dispatch(action)),
    /** The payloads of the actions of this type. */
    sent: (type: string) =>
      dispatch.mock.calls.filter(([action]) => action.type === type).map(([action]) => action.payload),
  };
}
