/*
 * Runs the timeline screen inside a navigator and a store, with fake timers and a stubbed
 * `client.mutate`. `showTab` mounts it for home `h` and returns helpers that dispatch answers, set
 * route params, leave the tab and come back, and read the actions sent so far. The tests use them
 * to check when the tab fetches, when placeholders and named events appear, and what the rows show
 * and change.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { client } from '@/core/request/client';
import { watchActions } from '@/core/store/actionLog';
import type { AppAction } from '@/core/store/types';
import { FETCH_HOME_TIMELINE, fetchHomeTimeline, updateTimelineFilters } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import type { Pion } from '@/data/records';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { HomeTimelineScreen } from './HomeTimelineScreen';

/**
 * The title equals the id, so a test can find the row by that text. The default date lies years
 * before the fixed clock, which makes the event a past one.
 */
const event = (id: string, fields: Partial<Pion> = {}) =>
  ({
    id,
    type: 'timeline',
    card: null,
    eventTitle: id,
    eventTypes: [],
    timelineDescription: null,
    startDate: '2021-03-10T12:00:00.000Z',
    timeGranularity: 'month',
    showOnTimeline: true,
    ...fields,
  }) as Pion;

const Stack = createNativeStackNavigator();
/**
 * An empty screen to go to, so that the timeline loses the focus and gets it back.
 */
const Elsewhere = () => null;

function showTab() {
  const navigator = createNavigationContainerRef<Record<string, object | undefined>>();
  const { store } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="HomeTimeline" component={HomeTimelineScreen as ComponentType} />
        <Stack.Screen name="Elsewhere" component={Elsewhere} />
      </Stack.Navigator>
    </NavigationContainer>,
    stateAfter(home.set({ id: 'h' })),
  );
  const sent: AppAction[] = [];
  watchActions((action) => sent.push(action));
  wait(1000);

  // All the actions go into one `act`, so the renders and effects that they cause are done before
  // the next expectation.
  const happen = (...actions: AppAction[]) => act(() => void actions.map(store.dispatch));
  return {
    happen,
    answer: (...timelines: Pion[]) =>
      happen(fetchHomeTimeline.success({ homeId: 'h', timelines }), updateTimelineFilters()),
    // The fetch of the first visit is in this count: the first test expects 1 after a return that
    // is too early for another.
    fetches: () => sent.filter(({ type }) => type === FETCH_HOME_TIMELINE.FETCH).length,
    // Other actions give an empty array, which `flatMap` drops. What is left is the `pion` of each
    // update, in the order of sending.
    updates: () =>
      sent.flatMap(({ type, payload }) => (type === PionsActionTypes.UPDATE_PION.FETCH ? payload.pion : [])),
    params: () => navigator.getCurrentRoute()?.params,
    setParams: (params: object) => act(() => navigator.setParams(params as never)),
    // Each trip moves the fake clock by `seconds` + 1, as the return is given a second to settle.
    comeBackAfter: (seconds: number) => {
      act(() => navigator.navigate('Elsewhere'));
      wait(seconds * 1000);
      act(() => navigator.goBack());
      wait(1000);
    },
  };
}

/**
 * Undefined while no editor is open, and an empty string in the editor of a new event.
 */
const titleInEditor = () => screen.queryByPlaceholderText('Title')?.props.value;

beforeEach(() => {
  // Months count from 0, so this is noon on 15 June 2024. The fixed time keeps what is past and
  // what is ahead the same in every run.
  jest.useFakeTimers({ now: new Date(2024, 5, 15, 12) });
  jest.spyOn(client, 'mutate').mockResolvedValue({ data: {} });
});
afterEach(() => jest.restoreAllMocks());

test('coming to the tab fetches at most once a minute, and a named event does not count', () => {
  const tab = showTab();
  tab.comeBackAfter(30);
  expect(tab.fetches()).toBe(1);
  tab.setParams({ timelineId: 'gone' });
  expect(tab.fetches()).toBe(2);
  tab.answer();
  // The unknown id opens no editor, yet it is taken out of the params. `toEqual` ignores undefined
  // fields, so `{}` also matches a `timelineId` that is set to undefined.
  expect([tab.params(), titleInEditor()]).toEqual([{}, undefined]);
  // Counted from mounting, the first return came at 31 seconds, within the minute, and this one
  // comes at 67, past it. Had the fetch for the named event at 32 seconds restarted the minute,
  // this return would send nothing.
  tab.comeBackAfter(35);
  expect(tab.fetches()).toBe(3);
});

test('the placeholders wait for the first answer, and a failure leaves what is stored', () => {
  const tab = showTab();
  expect(screen.queryByText('Moved in')).toBeNull();
  tab.answer(event('Roof'));
  tab.happen(fetchHomeTimeline.error({ error: new Error('Refused') }));
  for (const text of ['Roof', 'Moved in', 'This could not be fetched.'])
    expect(screen.getByText(text)).toBeTruthy();
  fireEvent.press(screen.getByText('Try again'));
  // The first visit and the retry make 2, and the notice goes as soon as the retry is under way.
  expect([tab.fetches(), screen.queryByText('Try again')]).toEqual([2, null]);
});

test('another home’s placeholders wait for that home’s answer', () => {
  const tab = showTab();
  tab.answer(event('Roof'));
  tab.happen(home.set({ id: 'cabin' }), fetchHomeTimeline.fetch({ homeId: 'cabin' }));
  expect(screen.queryByText('Moved in')).toBeNull();
  tab.happen(fetchHomeTimeline.success({ homeId: 'cabin', timelines: [] }));
  expect(screen.getByText('Moved in')).toBeTruthy();
});

test('a named event opens when its own home has answered, also when that changes nothing', () => {
  const tab = showTab();
  tab.answer(event('Roof'));
  tab.setParams({ timelineId: 'Roof' });
  // The answer of another home must not use up the named event, which keeps waiting for the answer
  // of `h`.
  tab.happen(fetchHomeTimeline.success({ homeId: 'another', timelines: [] }));
  expect(titleInEditor()).toBeUndefined();
  tab.answer(event('Roof'));
  expect([titleInEditor(), tab.params()]).toEqual(['Roof', {}]);

  tab.setParams({ addNew: true });
  expect([titleInEditor(), tab.params()]).toEqual(['', {}]);
});

test('an event of tomorrow is no longer ahead when the tab is seen again that day', () => {
  const tab = showTab();
  tab.answer(event('Sweep', { startDate: new Date(2024, 5, 16, 18).toISOString() }));
  expect(screen.getByText('2024')).toBeTruthy();
  // At 00:01 the event at 18:00 is still hours away, so the year heading goes because the day
  // decides and not the hour.
  jest.setSystemTime(new Date(2024, 5, 16, 0, 1));
  tab.comeBackAfter(1);
  expect(screen.queryByText('2024')).toBeNull();
});

test('a row shows its period and its folder, and asks for a title that it lacks', () => {
  showTab().answer(
    event('e1', { eventTitle: null, endDate: '2021-04-10T12:00:00.000Z', card: 'c', cardTitle: 'Attic' }),
  );
  for (const text of ['Add title', 'Mar 2021 - Apr 2021', 'Attic'])
    expect(screen.getByText(text)).toBeTruthy();
  // The row of `e1` has a period, so these two buttons belong to other rows, which have none.
  expect(screen.getAllByText('Add year')).toHaveLength(2);
});

test('the dots change the categories, except those of the home’s own events, and no change sends nothing', () => {
  const tab = showTab();
  tab.answer(
    event('Roof', { card: 'c', eventTypes: ['movedIn', 'renovation'] }),
    event('Built', { eventTypes: ['homeCreated'] }),
  );
  expect(screen.getByLabelText('Category: House built')).toBeDisabled();
  press('Category: Moved in, Renovation');
  // Nothing was changed before this first `Done`, so only the second one sends an update. There
  // Renovation is taken off and Insurance put on, and `replaces` carries the categories from
  // before.
  press('Done');
  press('Category: Moved in, Renovation');
  press(/^Renovation/);
  press(/^Insurance/);
  press('Done');
  expect(tab.updates()).toEqual([
    {
      id: 'Roof',
      payload: { eventTypes: ['movedIn', 'insurance'] },
      replaces: { eventTypes: ['movedIn', 'renovation'] },
    },
  ]);
});
