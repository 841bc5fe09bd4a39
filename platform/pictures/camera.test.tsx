/*
 * Renders the native camera over mocked permissions, camera view, image tools and presence, and
 * checks what its handle gives in each state. The helper mounts the camera and lets the permission
 * lookup settle; after that a test works through the handle and reads the last status told. Fake
 * timers move both the start timeout and the film's stopwatch, so minutes pass at once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Paths } from 'expo-file-system';
import { createRef } from 'react';
import { CameraView, Camera as permissions } from '@/tools/jest/camera';
import { unreleased } from '@/tools/jest/imageManipulator';
import { tellPresence } from '@/tools/jest/presence';
import { Camera, type CameraHandle, type CameraProps } from './camera';

/**
 * Since it can be asked again, the microphone lookup goes on to a request, which has to be
 * answered as well.
 */
const REFUSED = { granted: false, canAskAgain: true };

async function open(props: CameraProps = {}) {
  const ref = createRef<CameraHandle>();
  const onStatus = jest.fn();
  render(<Camera ref={ref} onStatus={onStatus} {...props} />);
  await act(async () => {});
  return { camera: () => ref.current as CameraHandle, status: () => onStatus.mock.lastCall[0] };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('it gives named stills, previews that leave nothing behind, and the whole text of a code', async () => {
  const onCode = jest.fn();
  const { camera } = await open({ onCode });

  // Both are taken while the fake clock stands still, so the time alone could not tell their names
  // apart.
  const [first, second] = await Promise.all(
    [50, 50].map((qualityPercent) => camera().takePicture({ qualityPercent })),
  );
  expect(first).toMatchObject({ mime: 'image/jpeg', width: 3000, height: 4000, size: 7 });
  expect(first?.name).not.toBe(second?.name);

  expect(await camera().takePreview()).toMatchObject({
    uri: 'data:image/jpeg;base64,/9j/',
    width: 480,
    height: 640,
  });
  // The two files are the stills; the preview's own file is deleted once its base64 text is read.
  expect([Paths.cache.list().length, unreleased.size]).toEqual([2, 0]);

  fireEvent(screen.getByTestId('CameraView'), 'barcodeScanned', {
    data: 'example.org',
    raw: 'https://example.org',
  });
  expect(onCode).toHaveBeenCalledWith('https://example.org');
});

test('refused, it takes nothing, and starts on the return from the settings', async () => {
  // Refused only once: the look that follows the return gets the mock's usual answer.
  permissions.getCameraPermissionsAsync.mockResolvedValueOnce(REFUSED);
  const { camera, status } = await open();
  expect(status()).toBe('refused');
  await expect(camera().takePicture({ qualityPercent: 50 })).rejects.toThrow('not running');

  await act(async () => tellPresence(true));
  expect(status()).toBe('live');
});

test('a camera that does not open is not waited for without end', async () => {
  // Without its mount step the view never reports ready, so the status stays `starting` until the
  // 10 seconds are over.
  jest.spyOn(CameraView.prototype, 'componentDidMount').mockImplementationOnce(() => {});
  const { camera, status } = await open();
  await expect(camera().takePicture({ qualityPercent: 50 })).rejects.toThrow('not running');
  act(() => jest.advanceTimersByTime(10_000));
  expect(status()).toBe('unavailable');
});

test('it films silently only while the microphone is refused, never counts past the limit, and hands on nothing once closed', async () => {
  permissions.getMicrophonePermissionsAsync.mockResolvedValueOnce(REFUSED);
  permissions.requestMicrophonePermissionsAsync.mockResolvedValueOnce(REFUSED);
  const { camera } = await open({ mode: 'video' });
  expect(screen.getByTestId('CameraView').props.mute).toBe(true);

  const film = camera().record({ maxDuration: 180_000 });
  // 400 ms too many, as when stopping is slow: the smaller of 180 400 and 180 000 is reported.
  jest.advanceTimersByTime(180_400);
  camera().stopRecording();
  expect(await film).toMatchObject({ mime: 'video/mp4', size: 7, duration: 180_000 });

  const abandoned = camera().record({ maxDuration: 180_000 });
  screen.unmount();
  expect(await abandoned).toBeNull();

  // Here only the lookup refuses; the request after it is granted, so there is sound.
  permissions.getMicrophonePermissionsAsync.mockResolvedValueOnce(REFUSED);
  await open({ mode: 'video' });
  expect(screen.getByTestId('CameraView').props.mute).toBe(false);
});
