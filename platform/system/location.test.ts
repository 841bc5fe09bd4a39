/*
 * Checks which status `getCurrentPosition` gives for each course of permission, question and
 * position. The three calls of `expo-location` are mocks that begin each test on the path to
 * success, and a test overrides just the one it is about. Time is faked, so waits of a minute cost
 * nothing.
 */
import * as Location from 'expo-location';
import { Alert } from 'react-native';
import { getCurrentPosition } from './location';

jest.mock('expo-location', () => ({
  Accuracy: {},
  getCurrentPositionAsync: jest.fn(),
  getForegroundPermissionsAsync: jest.fn(),
  requestForegroundPermissionsAsync: jest.fn(),
}));

const REQUEST = {
  rationale: { title: 'Why', message: 'To find you', buttonNegative: 'Cancel', buttonPositive: 'Ok' },
  timeout: 12_000,
  maximumAge: 10_000,
};
const HERE = { latitude: 59.3, longitude: 18.1 };

const permission = Location.getForegroundPermissionsAsync as jest.Mock;
const question = Location.requestForegroundPermissionsAsync as jest.Mock;
const position = Location.getCurrentPositionAsync as jest.Mock;

const locate = async () => {
  // Both have to run together: the clock moves only when it is run, so awaiting the position first
  // would hang wherever it depends on a timer.
  const [result] = await Promise.all([getCurrentPosition(REQUEST), jest.runAllTimersAsync()]);
  return result;
};

beforeEach(() => {
  jest.useFakeTimers();
  // This also drops what earlier tests made the mocks return, so the defaults must come after it.
  jest.resetAllMocks();
  permission.mockResolvedValue({ status: 'undetermined', canAskAgain: true });
  question.mockResolvedValue({ android: { accuracy: 'fine' } });
  position.mockResolvedValue({ coords: HERE });
});

test.each([
  ['refused', 'it is refused', () => question.mockResolvedValue({ android: { accuracy: 'none' } })],
  [
    'refused',
    'only a rough one is allowed',
    () => question.mockResolvedValue({ android: { accuracy: 'coarse' } }),
  ],
  ['unavailable', 'the question fails', () => question.mockRejectedValue(new Error('No activity'))],
  ['unavailable', 'locating is switched off', () => position.mockRejectedValue(new Error('Off'))],
  ['timedOut', 'none is found', () => position.mockReturnValue(new Promise(() => {}))],
])('a position is %s when %s', async (status, _, arrange) => {
  arrange();
  expect(await locate()).toEqual({ status });
});

test('the time for finding a position begins when the question is answered', async () => {
  const answer = { android: { accuracy: 'fine' } };
  // The answer takes 60 seconds, five times the timeout of 12. Were the question counted, the
  // result would be 'timedOut'.
  question.mockReturnValue(new Promise((resolve) => setTimeout(resolve, 60_000, answer)));
  expect(await locate()).toEqual({ status: 'found', ...HERE });
});

test.each([
  ['Ok', 'found'],
  ['Cancel', 'refused'],
])('somebody who has refused before is told why: after "%s" the position is %s', async (choice, status) => {
  permission.mockResolvedValue({ status: 'denied', canAskAgain: true });
  // Presses the button with the chosen text at once. 'Ok' leads on to the system's question, which
  // the default answers with 'fine'; 'Cancel' ends before it.
  jest
    .spyOn(Alert, 'alert')
    .mockImplementation((_title, _message, buttons) =>
      buttons?.find(({ text }) => text === choice)?.onPress?.(),
    );
  expect(await locate()).toMatchObject({ status });
});
