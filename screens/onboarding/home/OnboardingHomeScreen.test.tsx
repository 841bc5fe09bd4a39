/*
 * Walks through the creation of a home, with the requests answered by the test and the clock under
 * its control. The address search is replaced by a mock that draws nothing; the tests take its
 * latest props and call the handlers as the search would. Each step then has to be given time to
 * pass before the next button can be pressed. The first test follows an address that is undone,
 * the second a whole run with failures on the way.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { combineEpics } from 'redux-observable';
import { createCardMutation } from '@/capture/upload/createCardMutation';
import { httpRequest } from '@/core/request/cancellable';
import { homesEpic } from '@/data/homes/epics';
import { pionsEpic } from '@/data/pions/epics';
import { openInFirstRun, pass, press } from '@/tools/jest/firstRun';
import { tellPresence } from '@/tools/jest/presence';
import { Manual } from '../address/Manual';
import * as places from '../address/places';
import type { ManualAddress, PlaceSuggestion } from '../address/types';
import { OnboardingHomeScreen } from './OnboardingHomeScreen';
import { GoogleMapsImage } from './panels/GoogleMapsImage';

/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the other code and lets its factory
 * use only outer variables that are named so.
 */
const mockFlags: Record<string, boolean> = {};
jest.mock('@/core/remoteConfig', () => {
  // Reads the flag at the time of the call, so a test can set it before it opens the screen. A
  // flag that was not set is false.
  const flag = (key: string) => ({ value: Boolean(mockFlags[key]), source: 'remote' });
  return { getRemoteFlag: flag, useRemoteFlag: flag };
});
jest.mock('@/core/request/cancellable');
jest.mock('@/capture/upload/createCardMutation', () => ({ createCardMutation: jest.fn() }));
jest.mock('../address/Manual', () => ({ Manual: jest.fn(() => null) }));
// Time stands still until a test moves it, which is what `pass` is for.
jest.useFakeTimers();

const TYPED: ManualAddress = {
  title: 'Storgatan 1',
  addressLine1: 'Storgatan 1',
  addressLine2: 'Yard',
  zipCode: '114 55',
  city: 'Stockholm',
  country: 'Sweden',
  countryISO: 'SWE',
};
const NEXT_STEP = 2000;
const HOME = { id: 'h1', title: 'Storgatan 1' };
/**
 * Looks up the props of the latest render each time. Handlers kept from an earlier step could
 * still hold the state of that step.
 */
const search = () => jest.mocked(Manual).mock.lastCall?.[0] as Parameters<typeof Manual>[0];

/** What the search hands over. */
const giveAddress = async (give: (manual: ReturnType<typeof search>) => void) => {
  act(() => give(search()));
  await pass(NEXT_STEP);
};
/**
 * Takes the path of an address that is typed in full, with no suggestion behind it.
 */
const typeAddress = () => giveAddress((manual) => manual.handleCreateManualWithoutSuggestion?.(TYPED));

/** Presses, and waits until the next step is there. */
const go = async (name: string) => {
  await press(name);
  await pass(NEXT_STEP);
};

/**
 * A mock function, so that a test can swap a single answer. The result is typed as a plain
 * `object` so that an `Error` fits as well.
 */
const CreateCardTask = jest.fn(
  () => ({ createCardTask: { id: 'p1', type: 'pending', card: 'c1' } }) as object,
);

const open = (isFirstHome: boolean, CreateHome: unknown = { home: HOME }) =>
  openInFirstRun(OnboardingHomeScreen, {
    params: { isFirstHome },
    epic: combineEpics(homesEpic, pionsEpic),
    answers: { CreateHome, UpdateHome: { home: HOME }, CreateCardTask },
  });

beforeEach(() => {
  jest.mocked(httpRequest).mockResolvedValue({ data: { shareHomeInvites: [] } });
  // Drops earlier calls and queued answers, since the second test counts the calls.
  jest.mocked(createCardMutation).mockReset();
});

// An address is first found, with a street view, then typed, then undone, and another one is given
// in its place. Neither the picture nor a field of the first two may be left over.
test('nothing of an address that was undone gets into the home', async () => {
  mockFlags.maps = true;
  jest.spyOn(places, 'fetchStreetViewMetadata').mockResolvedValue({ status: 'OK' });
  const { requests } = open(false);
  await go('Enter address manually');
  const found = { route: 'Storgatan', position: {} } as PlaceSuggestion;
  await giveAddress((manual) => void manual.updateSuggestionAndMetadata(found));
  await typeAddress();
  await go('Undo and go back');
  await giveAddress((manual) => manual.onFinish({ suggestion: null, address: 'Nygatan' }));
  expect(screen.UNSAFE_queryByType(GoogleMapsImage)).toBeNull();
  await go('Ok, continue');
  // `find` returns the first such request, so this also shows that none was sent for the address
  // that was undone. `toEqual` fails on extra fields with a value, such as a leftover city or zip
  // code.
  expect(requests.find(({ name }) => name === 'CreateHome')?.variables).toEqual({
    title: 'Nygatan',
    timeScreenOpened: expect.any(Number),
    settings: { timeZone: expect.any(String) },
  });
});

// Covers the path from the typed address to the start tab, including two failed attempts at the
// search for papers.
test('a house in Sweden is offered a search for its papers, which is made once, and each step is counted', async () => {
  mockFlags.home_settings_on_start = true;
  const { events, navigation, requests, alerts } = open(true);
  await go('Enter address manually');
  await typeAddress();
  await go('Ok, continue');
  await press('Why do we ask this?');
  await press('Ok');
  await act(async () => fireEvent.press(screen.getByRole('radio', { name: 'House' })));
  await act(async () => tellPresence(false));
  // The answer has already been sent here, before "Done" is pressed.
  expect(requests.at(-1)).toMatchObject({ name: 'UpdateHome', variables: { type: ['house'] } });
  await go('Done');

  // The first attempt gets no folder and ends in an alert.
  const makeFolder = jest.mocked(createCardMutation).mockResolvedValueOnce(null);
  await press('Yes, look for information!');
  expect(alerts).toHaveLength(1);
  makeFolder.mockResolvedValue({ data: { card: { id: 'c1' } } } as never);
  // In the second attempt the folder is made but the task fails, which gives the second alert.
  CreateCardTask.mockReturnValueOnce(new Error('offline'));
  await go('Yes, look for information!');
  expect(alerts).toHaveLength(2);
  const accept = screen.getByRole('button', { name: 'Yes, look for information!' });
  // Both presses fall within one `act`, so the second comes before the screen has been drawn
  // again.
  await act(async () => {
    fireEvent.press(accept);
    fireEvent.press(accept);
  });
  await pass(NEXT_STEP);
  // Three attempts make two calls: the first failed, the second made `c1`, and the third uses that
  // folder again.
  expect(makeFolder.mock.calls).toHaveLength(2);
  await go('Continue');
  await press('Use this image');

  // `arrayContaining` looks for these requests among the others, whatever their order.
  expect(requests.map(({ name, variables }) => [name, variables])).toEqual(
    expect.arrayContaining([
      [
        'CreateHome',
        { ...TYPED, timeScreenOpened: expect.any(Number), settings: { timeZone: expect.any(String) } },
      ],
      ['UpdateHome', { id: 'h1', type: ['house'], peopleInHome: false, otherProperties: false }],
      [
        'CreateCardTask',
        { card: 'c1', type: 'propertyInfo', payload: { address: 'Storgatan 1', city: 'Stockholm' } },
      ],
    ]),
  );
  const params = {
    id: 'h1',
    title: 'Storgatan 1',
    isFirstHome: true,
    showWelcome: true,
    openHomeSettings: true,
  };
  // The lists must be equally long, so there is exactly one navigation. It resets to a single
  // route, which leaves no way back into these steps.
  expect(navigation.dispatch.mock.calls).toMatchObject([
    [{ type: 'RESET', payload: { index: 0, routes: [{ name: 'Main', params }] } }],
  ]);

  const first = { source: 'OnboardingHomeScreen', state: 'loaded' };
  // The whole list is compared, so order and number count. The search for papers shows up once in
  // spite of the failures and the double press, and "Use this image" is counted as a skip.
  expect(events).toEqual([
    ['create_first_home', { state: 'loaded' }],
    ['fs_btns_add_home_auto_manually', { action: 'manual', ...first }],
    ['create_first_home_manual', { action: 'manual' }],
    ['fs_btn_home_created_continue', {}],
    ['create_first_home', { state: 'completed' }],
    ['fs_created_first_home', {}],
    ['created_home', { time_taken: expect.any(Number) }],
    ['fs_btn_onboarding_choices_why', {}],
    ['fs_btn_onboarding_choices_done', { choices: '["house"]', ...first }],
    ['fs_btns_propertydocs', { action: 'yes', ...first }],
    ['fs_btns_set_home_image', { action: 'skip' }],
  ]);
});
