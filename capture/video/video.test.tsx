/*
 * Drives the recorder and the source sheet through their labels, as a person would, and looks at
 * what reaches the mocked `createPionAndUpload`. The clock is faked, so time is moved on by
 * `wait`, while `settle` lets pending promises finish. The tests of the recorder begin with
 * `openRecorder`; those of the sheet draw it inside `Owner`.
 */
import { act, screen } from '@testing-library/react-native';
import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { useState } from 'react';
import { Alert } from 'react-native';
import { logError } from '@/core/errors/report';
import { setCustomLocale } from '@/core/i18n/translate';
import { saveToCameraRoll } from '@/data/pionHelpers';
import { pressBack } from '@/tools/jest/backButton';
import { CameraView } from '@/tools/jest/camera';
import { getDocumentAsync, launchImageLibraryAsync } from '@/tools/jest/pickers';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { createVideoPion } from '../links/createUrl';
import { createPionAndUpload } from './createPionAndUpload';
import { openDirectVideoCamera } from './directVideoCamera';
import { VideoSourcePicker } from './VideoSourcePicker';

// Holds the name under its number and the number under its name, as a numeric enum does, so that
// the test of turning can read 3 back as `PORTRAIT_UP`.
jest.mock('expo-screen-orientation', () => ({
  OrientationLock: { 3: 'PORTRAIT_UP', PORTRAIT_UP: 3 },
  lockAsync: jest.fn(async () => {}),
  unlockAsync: jest.fn(async () => {}),
}));
jest.mock('@/core/errors/report');
jest.mock('@/platform/sharing/files', () => ({ copyContentToFile: async () => 'file:///copy.mp4' }));
jest.mock('@/data/pionHelpers', () => ({ saveToCameraRoll: jest.fn() }));
jest.mock('../links/createUrl', () => ({ createVideoPion: jest.fn() }));
jest.mock('./createPionAndUpload', () => ({ createPionAndUpload: jest.fn() }));
jest.useFakeTimers();

const RECORD = 'Record a video';
const STOP = 'Stop recording';
/**
 * An empty async `act` lets promises that are already due run and their state updates be drawn; it
 * does not move the clock.
 */
const settle = () => act(async () => {});
const uploads = () => jest.mocked(createPionAndUpload).mock.calls;

beforeEach(() => {
  jest.clearAllMocks();
  setCustomLocale('en');
});

async function openRecorder() {
  renderScreen(null);
  act(() => openDirectVideoCamera({ homeId: 'villa' }));
  await settle();
}

test('the time shows while a film is recorded, and the time left near the end; it stops at three minutes', async () => {
  await openRecorder();
  press(RECORD);
  expect(screen.queryByRole('timer')).toBeNull();
  const shown = (seconds: number) => {
    wait(1000 * seconds);
    return screen.queryAllByRole('timer').map(({ props }) => props.children);
  };
  // The sums are 1, 149, 150, 179 and 180 seconds. The time left joins at 150, as 180 - 150 = 30,
  // and is gone again at 180, where nothing is left.
  expect([shown(1), shown(148), shown(1), shown(29), shown(1)]).toEqual([
    ['0:01'],
    ['2:29'],
    ['2:30', '0:30'],
    ['2:59', '0:01'],
    ['3:00'],
  ]);
  wait(1000);
  // Taken before `settle`, yet equal to the date in the film, as the faked clock stands still
  // while promises run.
  const recordedDate = new Date().toISOString();
  await settle();
  const film = {
    uri: expect.stringMatching(/mp4$/),
    mime: 'video/mp4',
    size: 7,
    duration: 180_000,
    recordedDate,
  };
  expect(uploads()).toEqual([[film, { homeId: 'villa' }]]);
  expect(saveToCameraRoll).toHaveBeenCalledWith(film.uri, 'video');
  expect(screen.queryByLabelText(RECORD)).toBeNull();
});

test('the window turns with the phone, but not in the middle of a film', async () => {
  const turns: string[] = [];
  jest.mocked(unlockAsync).mockImplementation(async () => void turns.push('free'));
  jest.mocked(lockAsync).mockImplementation(async (lock) => void turns.push(OrientationLock[lock]));
  await openRecorder();
  press(RECORD);
  press(STOP);
  await settle();
  // In turn: free when the recorder opens, locked for the film, free after it, and locked when the
  // recorder closes.
  expect(turns).toEqual(['free', 'PORTRAIT_UP', 'free', 'PORTRAIT_UP']);
});

test('leaving in the middle of a film hands on nothing', async () => {
  await openRecorder();
  press(RECORD);
  act(() => void pressBack());
  await settle();
  expect([uploads(), screen.queryByLabelText(STOP)]).toEqual([[], null]);
});

test('a film of another app is copied, which Android lends for a short while only', async () => {
  await openRecorder();
  // The `content:` address is replaced by that of the mocked copy, while the name stays.
  const roof = { uri: 'content://files/7', name: 'roof.mp4', mimeType: 'video/mp4' };
  getDocumentAsync.mockResolvedValueOnce({ assets: [roof] } as never);
  press('Add from Files');
  await settle();
  const film = expect.objectContaining({ path: 'file:///copy.mp4', name: 'roof.mp4' });
  expect(uploads()).toEqual([[film, { homeId: 'villa' }]]);
});

test('a recording that fails is told and reported, and another can be made', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  await openRecorder();
  // Fails once only, so the second recording below runs normally.
  jest.spyOn(CameraView.prototype, 'recordAsync').mockRejectedValueOnce(new Error('Disk full'));
  press(RECORD);
  await settle();
  const name = '[Video:record]';
  expect(logError).toHaveBeenCalledWith(name, new Error(`${name}:recordVideo:Disk full`), { report: true });
  expect(alert.mock.lastCall?.[0]).toBe('Something went wrong');
  // Pressed without opening the recorder again: the failure must have left it open and idle.
  press(RECORD);
  press(STOP);
  await settle();
  expect(uploads()).toHaveLength(1);
});

/**
 * Keeps the visibility that the sheet asks to have toggled, so that a choice can really close it.
 */
function Owner(props: { hasLinkOptions?: boolean }) {
  const [isShown, setShown] = useState(true);
  return (
    <VideoSourcePicker
      {...props}
      cardId="shed"
      visible={isShown}
      toggleVideoSource={() => setShown(!isShown)}
    />
  );
}

test('a choice of the sheet is made once, and after the sheet has begun to close', async () => {
  renderScreen(<Owner />);
  wait(0);
  // The second press comes while the first choice is still waiting for its time, and must neither
  // replace it nor be added to it.
  press('Link to a video on YouTube');
  press('Link to a video anywhere');
  expect(createVideoPion).not.toHaveBeenCalled();
  wait(1000);
  expect(jest.mocked(createVideoPion).mock.calls).toEqual([[{ cardId: 'shed', videoSource: 'youtube' }]]);
  expect(screen.queryByTestId('VideoSources')).toBeNull();
});

test('without links the sheet offers the recorder and the gallery', async () => {
  renderScreen(<Owner hasLinkOptions={false} />);
  wait(0);
  expect(screen.queryByText(/^Link/)).toBeNull();
  // The picker's `uri` and `fileName` come out as `path` and `name`; the duration of 5000 passes
  // unchanged.
  launchImageLibraryAsync.mockResolvedValueOnce({
    assets: [{ uri: 'file:///roof.mp4', fileName: 'roof.mp4', duration: 5000 }],
  } as never);
  press('Add from Gallery');
  wait(1000);
  await settle();
  const film = expect.objectContaining({ path: 'file:///roof.mp4', name: 'roof.mp4', duration: 5000 });
  expect(uploads()).toEqual([[film, { cardId: 'shed' }]]);
});
