/*
 * Sets up a home with tasks for tests of task components, and gives them ways to act on the title
 * field and to look into the store. `renderWithTasks` computes a state from real actions, creates
 * the store with an empty screen, and draws the children only after it has begun to watch
 * `dispatch`. What a test then types or presses can be checked by the actions sent or by the task
 * as stored.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { toDay } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { AppAction } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { AUTHENTICATE } from '@/data/general/actions';
import { homes } from '@/data/homes/actions';
import type { Task } from '@/data/records';
import { fetchTasksActions, tasksLists } from '@/data/tasks/actions';
import { findTaskJS } from '@/data/tasks/selectors';
import { redrawScreen, renderScreen } from './popups';
import { stateAfter } from './state';

export const HOME = { id: 'home', title: 'Birch Road' };
export const KITCHEN = { id: 'kitchen', title: 'Kitchen' };
const NO_INSETS = { top: 0, bottom: 0, left: 0, right: 0 };

/**
 * Counted from the current day, so a test's dates move with the clock unless the clock is faked.
 */
export const inDays = (days: number) => toDay(dayjs().add(days, 'day'));

/** A saved, open task in the list "Spring". Its id is its title. */
export const aTask = (title: string, fields: Partial<Task> = {}): Task => ({
  id: title,
  title,
  done: false,
  tasksList: 'spring',
  home: HOME,
  ...fields,
});

export const aNavigation = () => ({ push: jest.fn(), navigate: jest.fn() }) as unknown as ScreenNavigation;

/** Draws `children` over the real reducers, in a home with one folder and the lists "Spring" and "Shopping". */
export function renderWithTasks(children: ReactNode, tasks: Task[]) {
  const inList = (id: string | null) => tasks.filter(({ tasksList }) => tasksList === id);
  // The id comes from the title: "Spring" gives `spring`, the default `tasksList` of `aTask`. A
  // task that names neither list, nor null, does not enter the state.
  const list = (title: string, id = title.toLowerCase()) => ({ id, title, home: HOME, tasks: inList(id) });
  const state = stateAfter(
    { type: AUTHENTICATE.REQUEST, payload: { userId: 'anna', token: 'secret' } },
    homes.success({ homes: [HOME] }),
    cache.addCard({ createdCard: { ...KITCHEN, home: HOME.id } }),
    tasksLists.success({ tasksLists: [list('Spring'), list('Shopping')] }),
    ...(inList(null).length ? [fetchTasksActions.success({ tasks: inList(null), homeId: HOME.id })] : []),
  );
  const { store } = renderScreen(null, state);
  // Watched before the children are drawn, so what they dispatch on mounting is counted too. The
  // spy still passes actions on to the store, and `sent` also includes those given to `happen`.
  const dispatch = jest.spyOn(store, 'dispatch');
  redrawScreen(<SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>);

  return {
    store,
    /** As the server or another screen would cause it. */
    happen: (action: AppAction) => act(() => void store.dispatch(action)),
    // Reads the state at the moment of the call, so ask again after each change.
    stored: (id: string) => findTaskJS(store.getState(), id),
    /** The payloads of the actions of this type. */
    sent: (type: string) =>
      dispatch.mock.calls.filter(([action]) => action.type === type).map(([action]) => action.payload),
  };
}

/**
 * Throws if no field or more than one has this label.
 */
export const titleField = () => screen.getByLabelText('Title');

/** Into the one title field that is shown. */
export function typeTitle(text: string) {
  // Focus comes first, as with a real finger, and the field is looked up again because focusing
  // may redraw it.
  fireEvent(titleField(), 'focus');
  fireEvent.changeText(titleField(), text);
}

/**
 * Kept apart from typing, so a test can check what happens before the field is left.
 */
export const leaveTitle = () => fireEvent(titleField(), 'blur');
export const pressText = (text: string) => fireEvent.press(screen.getByText(text));
