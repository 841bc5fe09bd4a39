/*
 * Tests the camera window from outside, by pressing labels and checking what reaches close, the
 * upload, the library and the orientation lock. Recent photos, uploads, error reports and
 * orientation calls are mocks here, while the camera, the pickers and the dialogs come from the
 * test tools. The clock is fake, so a test moves time itself, and settle lets pending promises
 * finish between the steps.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { lockAsync, unlockAsync } from 'expo-screen-orientation';
import { Alert, Dimensions, Linking, Text } from 'react-native';
import { logError } from '@/core/errors/report';
import { setCustomLocale } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { Card, Pion } from '@/data/records';
import { getRecentPhotos } from '@/platform/pictures/photos';
import { pressBack } from '@/tools/jest/backButton';
import { CameraView, Camera as permissions } from '@/tools/jest/camera';
import { answerDialog } from '@/tools/jest/dialogs';
import { launchImageLibraryAsync } from '@/tools/jest/pickers';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { useAllOrientations } from '@/ui/hooks/useAllOrientations';
import { uploadAssociate } from '../upload/captureUploadAssociatePion';
import { type DirectCameraProps, withDirectCamera } from './directCamera';
import { FullScreenCamera, type FullScreenCameraProps } from './FullScreenCamera';

// Both give promises, as the real calls do. OrientationLock can be empty, since only the number of
// calls is compared and not what they are given.
jest.mock('expo-screen-orientation', () => ({
  OrientationLock: {},
  lockAsync: jest.fn(async () => {}),
  unlockAsync: jest.fn(async () => {}),
}));
jest.mock('@/core/errors/report');
jest.mock('@/platform/pictures/photos');
// Only the upload itself is replaced; the rest of the module stays real.
jest.mock('../upload/captureUploadAssociatePion', () => ({
  ...jest.requireActual('../upload/captureUploadAssociatePion'),
  uploadAssociate: jest.fn(),
}));
jest.useFakeTimers();

const SHUTTER = 'Take picture';
const LIBRARY = 'Fetch from Camera roll';
/**
 * Tells a copy from its original, whose address begins with content: and would not match.
 */
const A_COPY = expect.stringMatching(/^file:.*\.jpg$/);

const close = jest.fn();
/**
 * A PNG on purpose: a copy comes out as a JPEG, so the type shows which of the two was handed
 * over.
 */
const recent = (name: string) => ({
  uri: `content://${name}`,
  name,
  mime: 'image/png',
  width: 30,
  height: 40,
});
/**
 * An empty act that is awaited: promises that are ready go on, and React applies the state they
 * set.
 */
const settle = () => act(async () => {});

async function open(props: Partial<FullScreenCameraProps> = {}) {
  renderScreen(<FullScreenCamera visible close={close} {...props} />);
  await settle();
}

/** Presses these in one go, then waits for what the device answers. */
function tap(...labels: string[]) {
  // All presses land before any answer is awaited, so two on the shutter try a second shot while
  // the first is still pending.
  labels.forEach(press);
  return settle();
}

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations, so the mocks above go on giving
  // promises.
  jest.clearAllMocks();
  setCustomLocale('en');
  jest.mocked(getRecentPhotos).mockResolvedValue([recent('roof'), recent('broken')]);
});

test('a single photo is handed over once, however much is pressed meanwhile, and then uploaded', async () => {
  const pion = toImmutable<Pion>({ id: 'album', type: 'photo' });
  await open({ card: toImmutable<Card>({ id: 'shed' }), pion });
  await tap(SHUTTER, SHUTTER, 'Recent photo 1');

  // The width marks a fresh shot; the recent photos are 30 wide.
  const images = [expect.objectContaining({ path: A_COPY, mime: 'image/jpeg', width: 3000 })];
  expect(close.mock.calls).toEqual([[images]]);
  expect(uploadAssociate).toHaveBeenCalledWith({ images, cardId: 'shed', pionId: 'album', homeId: null });
});

// The second photo cannot be made smaller, so its own address and type are expected. The first
// becomes a copy that still carries the original address as its uri.
test.each([
  ['Recent photo 1', { uri: 'content://roof', path: A_COPY, mime: 'image/jpeg' }],
  ['Recent photo 2', { path: 'content://broken', mime: 'image/png' }],
])('"%s" goes as a smaller copy, if one can be made', async (label, image) => {
  await open({ returnImagesOnly: true });
  await tap(label);
  expect(close.mock.calls).toMatchObject([[[image]]]);
  expect(uploadAssociate).not.toHaveBeenCalled();
});

test('a series can be discarded and thinned out, waits for its last photo, and outlasts what opened it', async () => {
  const Screen = withDirectCamera(({ openDirectCamera }: DirectCameraProps) => (
    <Text onPress={() => openDirectCamera({ multiple: true, homeId: 'villa' })}>Add</Text>
  ));
  renderScreen(<Screen />);
  const add = screen.getByText('Add');
  fireEvent.press(add);
  // Pressed again before the first press has settled; the last check of the test shows that no
  // second camera is left behind.
  fireEvent.press(add);
  await settle();
  await tap(SHUTTER);
  expect(screen.queryByLabelText(LIBRARY)).toBeNull();
  await tap('Discard the photos');

  // Picks 'broken', then 'roof', then removes the first of the series, which leaves 'roof' alone.
  for (const label of ['Recent photo 2', 'Recent photo 1', 'Remove photo 1']) await tap(label);
  // The opener is gone from here on, yet the camera must stay and still upload to 'villa'.
  redrawScreen(null);
  // With a photo in the series Back asks first, and 'Stay' keeps both the camera and the series.
  act(() => void pressBack());
  act(() => answerDialog('Stay'));
  // The done button is pressed while the shot is still pending. One upload must come of it all,
  // with that shot after 'roof'.
  await tap(SHUTTER, 'Use the photos');
  await tap('Use the photos');
  expect(jest.mocked(uploadAssociate).mock.calls).toMatchObject([
    [{ homeId: 'villa', images: [{ uri: 'content://roof' }, { width: 3000 }] }],
  ]);
  expect(screen.queryByLabelText(SHUTTER)).toBeNull();
});

test('the library closes the camera only with a photo, and says when it cannot be opened', async () => {
  const alert = jest.spyOn(Alert, 'alert');
  await open({ returnImagesOnly: true });
  // Comes back without a photo: the camera stays open and no alert is shown.
  await tap(LIBRARY);
  expect(alert).not.toHaveBeenCalled();
  launchImageLibraryAsync.mockRejectedValueOnce(new Error('Refused'));
  await tap(LIBRARY);
  launchImageLibraryAsync.mockResolvedValueOnce({ assets: [{ uri: 'file:///a.png' }] } as never);
  await tap(LIBRARY);
  wait(0);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(close.mock.calls).toMatchObject([[[{ path: 'file:///a.png' }]]]);
});

test('a shot that fails is reported and can be taken again; nothing follows the closing', async () => {
  await open();
  // Fails once only, so the next press takes a real shot of the test camera and closes the window.
  jest.spyOn(CameraView.prototype, 'takePictureAsync').mockRejectedValueOnce(new Error('Disk full'));
  await tap(SHUTTER);
  const name = '[Camera:takePhotos]';
  expect(logError).toHaveBeenCalledWith(name, new Error(`${name}:Disk full`), { report: true });
  await tap(SHUTTER);

  // Not settled yet when the camera is hidden, so its result comes too late. The one call to close
  // is from the second shot.
  press('Recent photo 1');
  redrawScreen(<FullScreenCamera visible={false} close={close} />);
  await settle();
  expect(close).toHaveBeenCalledTimes(1);
});

test('while the opener is busy only Back works', async () => {
  await open({ showSpinner: true });
  await tap(SHUTTER, LIBRARY, 'Recent photo 1');
  act(() => void pressBack());
  // One call without arguments is [[]], made by Back; the library was not called at all.
  expect([close.mock.calls, launchImageLibraryAsync.mock.calls]).toEqual([[[]], []]);
});

test('a refused camera leads to the settings, to the photo library, and back', async () => {
  // With canAskAgain false the system shows no more dialogs, so the way left is through the
  // settings.
  permissions.getCameraPermissionsAsync.mockResolvedValueOnce({ granted: false, canAskAgain: false });
  const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
  await open();
  expect(screen.queryByLabelText(SHUTTER)).toBeNull();
  await tap('Settings', 'Back');
  expect([openSettings.mock.calls, close.mock.calls]).toEqual([[[]], [[]]]);

  launchImageLibraryAsync.mockResolvedValueOnce({ assets: [{ uri: 'file:///a.png' }] } as never);
  await tap(LIBRARY);
  wait(0);
  expect(close).toHaveBeenLastCalledWith([expect.objectContaining({ path: 'file:///a.png' })]);
});

/**
 * An opener that can itself ask for free turning, so that its wish and the camera's overlap.
 */
function Opener({ openerTurns, ...props }: Omit<FullScreenCameraProps, 'close'> & { openerTurns: boolean }) {
  useAllOrientations(openerTurns);
  return <FullScreenCamera {...props} close={close} />;
}

// The numbers count the calls of unlockAsync and lockAsync. A turning camera gives one of each,
// [1, 1]; if the opener turns too, one unlock serves both and closing the camera locks nothing,
// [1, 0].
test.each<[string, FullScreenCameraProps['supportedOrientations'], boolean, number[]]>([
  ['stays upright', undefined, false, [0, 0]],
  ['turns with the phone until it is closed', ['portrait', 'landscape'], false, [1, 1]],
  ['leaves an opener that turns free to turn', ['portrait', 'landscape'], true, [1, 0]],
])('the window %s', async (_, supportedOrientations, openerTurns, unlocksAndLocks) => {
  const props = { openerTurns, supportedOrientations };
  renderScreen(<Opener {...props} visible />);
  await settle();
  // Checked before the closing, so that a lock counted later belongs to the closing.
  expect(lockAsync).not.toHaveBeenCalled();
  redrawScreen(<Opener {...props} visible={false} />);
  expect([unlockAsync, lockAsync].map((call) => jest.mocked(call).mock.calls.length)).toEqual(
    unlocksAndLocks,
  );
});

test('the hint goes after three seconds, counted from the last turn of the phone', async () => {
  await open({ multicapture: true });
  wait(2000);
  const size = { width: 800, height: 400, scale: 1, fontScale: 1 };
  act(() => Dimensions.set({ window: size, screen: size }));
  // The turn came after 2000 ms and starts the count again: the hint is still there 2999 ms after
  // it, 4999 in all, and gone one millisecond later.
  wait(2999);
  expect(screen.getByText('Take photos')).toBeTruthy();
  wait(1);
  expect(screen.queryByText('Take photos')).toBeNull();
});
