/*
 * Renders the address step with `send` replaced and checks what reaches its four callbacks.
 * `beforeEach` puts back a default set of service answers; a test changes `answers` or `mockMaps`
 * before it calls `open`, which renders the screen and lets the first requests settle. From there
 * `type`, `press` and `submit` act on the screen and let time pass after the event. The texts that
 * were looked up gather in `asked`, so the wording and order of the lookups can be checked too.
 * What the form keeps outlives an unmount, which is why some tests open the screen more than once.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { requestAction } from '@/core/actions/toolkit';
import { setCustomLocale } from '@/core/i18n/translate';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { home, homes } from '@/data/homes/actions';
import { send } from '@/platform/connection/http';
import { renderScreen } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { getTempHomeData, resetTempHomeData } from '../tempHomeData';
import { Manual } from './Manual';
import type { ManualProps } from './types';

/**
 * Jest lifts `jest.mock` above the other code and refuses outside variables in a factory unless
 * their names begin with `mock`. The hook hands out this one object, so a test sets `value` and
 * must not replace the object.
 */
const mockMaps = { value: true };
jest.mock('@/core/remoteConfig', () => ({ useRemoteFlag: () => mockMaps }));
jest.mock('@/core/request/token', () => ({ getToken: async () => 'session' }));
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.useFakeTimers();

/**
 * The `description` is what gets looked up after a press: choosing "Storgatan" asks for
 * "Storgatan, Stockholm, Sweden". The list shows `main_text`, by which the tests find the line.
 */
const prediction = (street: string) => ({
  place_id: street,
  description: `${street}, Stockholm, Sweden`,
  structured_formatting: { main_text: street, secondary_text: 'Stockholm, Sweden' },
});
const named = (type: string, name: string) => ({ types: [type], long_name: name, short_name: name });
/**
 * It has no street number among its components, so a number in an expected `route` comes from the
 * typed or chosen text.
 */
const STREET = {
  geometry: { location: { lat: 1, lng: 2 } },
  address_components: [
    named('route', 'Storgatan'),
    named('locality', 'Stockholm'),
    named('country', 'Sweden'),
  ],
};

/** What the services answer, by the end of the address. Without an answer the request fails. */
let answers: Record<string, unknown>;
/**
 * Texts in the order they were sent, for the autocomplete and the geocode requests alike.
 * `URLSearchParams` has decoded them, so they compare as plain text.
 */
let asked: string[];
// The kept form data and the answers live outside the component, so without this one test would
// begin with what another left behind.
beforeEach(() => {
  mockMaps.value = true;
  resetTempHomeData();
  asked = [];
  answers = {
    'maps/pass': { key: 'pass', expiresIn: 3600 },
    'autocomplete/json': { predictions: [prediction('Storgatan'), prediction('Storgatan 12')] },
    'geocode/json': { results: [STREET] },
    'location/json': { countryCode: 'SE' },
  };
  jest.mocked(send).mockImplementation((url) => {
    // Encoded text holds no "?", so the split gives the path and one query. Requests with neither
    // `input` nor `address`, such as the one for the pass, are answered but not noted.
    const [path = '', query] = url.split('?');
    const text = new URLSearchParams(query).get('input') ?? new URLSearchParams(query).get('address');
    if (text) asked.push(text);
    // An empty object still counts as an answer with status 200, since it is truthy. To make a
    // request fail, its entry has to be missing.
    const body = Object.entries(answers).find(([end]) => path.endsWith(end))?.[1];
    const answer = body
      ? Promise.resolve({ status: 200, statusText: '', body })
      : Promise.reject(new Error());
    return { answer, cancel: () => {} };
  });
});
// The language is global to the module, so a test that sets "sv" would change the texts the next
// tests look for.
afterEach(() => setCustomLocale('en'));

/**
 * The async form also runs promise callbacks between timers, so a chain of request, answer and
 * next request can finish within these 50 ms of fake time. `act` has React apply the updates
 * before a test looks.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(50));
const onFinish = jest.fn();
const onSkip = jest.fn();
const update = jest.fn();
const create = jest.fn();

/**
 * The four callbacks are reset here and not in `beforeEach`, so a test has to give one of them a
 * behaviour after `open`, or it is wiped.
 */
async function open(props?: Partial<ManualProps>, state?: RootState) {
  for (const called of [onFinish, onSkip, update, create]) called.mockReset();
  renderScreen(
    <Manual
      visible
      onFinish={onFinish}
      onSkip={onSkip}
      updateSuggestionAndMetadata={update}
      handleCreateManualWithoutSuggestion={create}
      {...props}
    />,
    state,
  );
  await settle();
}
/**
 * Looked up anew at each use, because an element held from before an unmount would be out of date.
 */
const field = () => screen.getByTestId('OnBoardingHomeScreen.ManualInput');
/**
 * Replaces the whole text and does not add to it, so a test passes "Storgatan 1" even where
 * "Storgatan " is already in the field.
 */
const type = async (text: string) => {
  fireEvent.changeText(field(), text);
  await settle();
};
/**
 * A string must match a whole text, so "Storgatan" does not hit "Storgatan 12". `getByText` throws
 * when nothing matches, or more than one element does.
 */
const press = async (text: string | RegExp) => {
  fireEvent.press(screen.getByText(text));
  await settle();
};
const submit = async () => {
  fireEvent(field(), 'submitEditing');
  await settle();
};

test('a street narrows the search to its town, and its number ends it', async () => {
  await open();
  await type('Storg');
  await press('Storgatan');
  expect(field().props.value).toBe('Storgatan ');
  screen.getByText('Enter street number');
  await type('Storgatan 1');
  await press('Done');
  // After the street is chosen its town goes in front, with two spaces, and the letters "Storg"
  // are searched once more within it. The last entry is the finished address, with the town behind
  // it.
  expect(asked).toEqual([
    'Storg',
    'Storgatan, Stockholm, Sweden',
    'Stockholm, Sweden  Storg',
    'Stockholm, Sweden  Storgatan 1',
    'Storgatan 1, Stockholm, Sweden',
  ]);
  // The number stays part of `route` and `streetNumber` is empty, though the geocode answer names
  // only "Storgatan".
  const suggestion = expect.objectContaining({
    route: 'Storgatan 1',
    streetNumber: '',
    locality: 'Stockholm',
  });
  expect(update).toHaveBeenCalledWith(suggestion);
  expect(onFinish).toHaveBeenCalledWith({ suggestion, address: 'Storgatan 1' });
  expect(field().props.value).toBe('');
});

// A line with a number ends the search at once, without "Done". The callback gets "Storgatan 12"
// and not "Storg".
test('an address that was chosen counts in place of the letters typed', async () => {
  await open();
  await type('Storg');
  await press('Storgatan 12');
  expect(onFinish).toHaveBeenCalledWith({
    suggestion: expect.objectContaining({ route: 'Storgatan 12' }),
    address: 'Storgatan 12',
  });
});

test.each(['nothing is found', 'it cannot be kept'])('the page and its text stay when %s', async (what) => {
  if (what === 'nothing is found') answers['geocode/json'] = { results: [] };
  await open();
  // Comes after `open`, which resets the mocks. It is set in both cases; the first differs by its
  // empty geocode result.
  update.mockRejectedValue(new Error('offline'));
  await type('Storgatan 1');
  await submit();
  expect(onFinish).not.toHaveBeenCalled();
  expect(field().props.value).toBe('Storgatan 1');
});

test('a number can be typed before the town of its street is known', async () => {
  await open();
  await type('Storg');
  // Fired without `settle`, unlike `press`, so the lookup of the street is still open when the
  // number is typed. Its answer must then add the town and leave "Storgatan 7" in the field.
  fireEvent.press(screen.getByText('Storgatan'));
  await type('Storgatan 7');
  expect(field().props.value).toBe('Storgatan 7');
  screen.getByText('Wrong city?');
  expect(asked.at(-1)).toBe('Stockholm, Sweden  Storgatan 7');
});

test.each([false, true])(
  'a street alone is taken at the third attempt, unless it must be found: %s',
  async (mustBeFound) => {
    // An answer without `predictions`, which is not the same as a failed request. No line can be
    // chosen, so the text has to be submitted as it stands.
    answers['autocomplete/json'] = {};
    await open({ mustBeFound });
    await type('Storgatan');
    await submit();
    await submit();
    expect(onFinish).not.toHaveBeenCalled();
    await submit();
    // The space at the end of "Storgatan " was added by the screen, as the typed text has none.
    // With `mustBeFound` that text stays in the field; otherwise the field is emptied.
    if (mustBeFound) expect(onFinish).not.toHaveBeenCalled();
    else expect(onFinish).toHaveBeenCalledWith({ suggestion: null, address: 'Storgatan ' });
    expect(field().props.value).toBe(mustBeFound ? 'Storgatan ' : '');
  },
);

test('only the answer to the latest text is listed', async () => {
  await open();
  const late = { status: 200, statusText: '', body: { predictions: [prediction('Late')] } };
  // A promise runs its executor at once, so `answer` is the real resolver before anything calls
  // it. The empty function only gives the variable a type and a first value.
  let answer = (_: typeof late) => {};
  const waiting = new Promise<typeof late>((resolve) => {
    answer = resolve;
  });
  await type('S');
  // Holds for one call of `send`, meant for the search of "St". The search of "Sto" gets the
  // default answer again and is listed before the late one arrives.
  jest.mocked(send).mockReturnValueOnce({ answer: waiting, cancel: () => {} });
  await type('St');
  await type('Sto');
  answer(late);
  await settle();
  expect(screen.queryByText('Late')).toBeNull();
  screen.getByText('Storgatan');
});

/**
 * The names are those of `AddressField`, and the id is put together the same way in
 * `HomeAddressInput`.
 */
const typed = (name: string) => screen.getByTestId(`HomeAddressInput${name}TestId`);

test.each([
  ['en', 'Sweden', 'zipCode'],
  ['sv', 'Sverige', 'city'],
])(
  'in "%s" an address is typed by hand, ends with its last line and is offered again, with the street searched last',
  async (language, country, last) => {
    // Has to come before `open`, because the form settles the order of its fields when it first
    // renders.
    setCustomLocale(language);
    await open();
    await type('Skogen 1');
    await press(language === 'sv' ? /^Hittar/ : /^Not finding/);
    fireEvent.changeText(typed('city'), 'Solna');
    fireEvent(typed(last), 'submitEditing');
    await settle();
    // The zip code is empty and leaves no comma behind. The country was not typed: the location
    // answer "SE" picked it, and it is handed on as "SWE".
    expect(asked.at(-1)).toBe(`Skogen 1 Solna, ${country}`);
    const address = { addressLine1: 'Skogen 1', addressLine2: '', zipCode: '', city: 'Solna' };
    expect(create).toHaveBeenCalledWith({ ...address, title: 'Skogen 1', country, countryISO: 'SWE' });
    // "Skogen 1" is the search the kept address came from, so that address returns as it was.
    // "Another" is a newer search and takes over the first line, while the kept city stays.
    for (const street of ['Skogen 1', 'Another']) {
      screen.unmount();
      await open();
      await type(street);
      await press(language === 'sv' ? /^Hittar/ : /^Not finding/);
      expect(typed('addressLine1').props.defaultValue).toBe(street);
      expect(typed('city').props.defaultValue).toBe('Solna');
    }
  },
);

test('the form for a home that is there begins with its address, also without a search, and keeps nothing', async () => {
  const current = {
    addressLine1: 'Pier 3',
    addressLine2: '',
    city: 'Oslo',
    country: 'Norway',
    countryISO: 'NOR',
  };
  await open({ current });
  await press(/^Not finding/);
  fireEvent.changeText(typed('zipCode'), '0150');
  await press('Done');
  // With `current` the submitted address is not looked up either, so the list stays empty even
  // after "Done".
  expect(asked).toEqual([]);
  expect(create).toHaveBeenCalledWith({ ...current, title: 'Pier 3', zipCode: '0150' });
  expect(getTempHomeData()).toBeNull();
});

test('a further home begins in the country of the one in view, named in the language of the app', async () => {
  mockMaps.value = false;
  // The stored name is Swedish while the app runs in English, so the expected "Norway" has to come
  // from the code "NOR".
  const cottage = { id: 'h1', country: 'Norge', countryISO: 'NOR' };
  await open({}, stateAfter(homes.success({ homes: [cottage] }), home.set({ id: 'h1' })));
  await press('Done');
  expect(create).toHaveBeenCalledWith(expect.objectContaining({ country: 'Norway', countryISO: 'NOR' }));
});

test('what was typed for a new home is forgotten when the person signs out', async () => {
  mockMaps.value = false;
  await open();
  fireEvent.changeText(typed('city'), 'Solna');
  // Submitting is what keeps the typed data. Without this step there would be nothing to forget,
  // and the last check would prove nothing.
  await press('Done');
  screen.unmount();
  act(() => void dispatch(requestAction(DEAUTHENTICATE)()));
  await open();
  expect(typed('city').props.defaultValue).toBe('');
});

test('without a maps service there is only the form, and nothing is looked up', async () => {
  mockMaps.value = false;
  await open();
  fireEvent.changeText(typed('addressLine1'), 'Skogen 1');
  await press('Done');
  expect(asked).toEqual([]);
  // `null` says that no suggestion belongs to the address. The callback is still called, so the
  // caller hears of it either way.
  expect(update).toHaveBeenCalledWith(null);
  expect(create).toHaveBeenCalledWith(expect.objectContaining({ addressLine1: 'Skogen 1' }));
  // There is no search to return to, so "Cancel" leaves the step through `onSkip`.
  await press('Cancel');
  expect(onSkip).toHaveBeenCalled();
});
