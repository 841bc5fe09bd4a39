/*
 * Checks TypePlatePion from missing photo to finished upload, and then its menu. Sharing and
 * saving to the camera roll are replaced by mocks while the rest of their modules stays real, and
 * the notice for a saved photo is silenced and counted.
 */
import { act, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { RouteNames } from '@/core/routeNames';
import { saveToCameraRoll } from '@/data/pionHelpers';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { CachedImage } from '@/ui/components/CachedImage';
import { shareFile } from '@/ui/device/share';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { TypePlatePion } from './TypePlatePion';

jest.mock('@/ui/device/share', () => ({
  ...jest.requireActual('@/ui/device/share'),
  shareFile: jest.fn(),
}));
jest.mock('@/data/pionHelpers', () => ({
  ...jest.requireActual('@/data/pionHelpers'),
  saveToCameraRoll: jest.fn(),
}));
const photoSaved = jest.spyOn(actionOverlays, 'photoSaved').mockImplementation();
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const photo = { id: 'f', url: '/whole', smallUrl: '/small', largeUrl: '/large' };
const PICTURE = 'Type plate';

// One mounted item goes through the stages by change: no photo draws nothing at all, an uploading
// one has no picture to press yet, and a finished one is turned by its rotation of 90 degrees.
test('a plate is shown by its photo, turned as it was left, which opens it once it is there', () => {
  const navigate = jest.fn();
  const { change } = showItem(TypePlatePion, { type: 'typePlate', photo: null }, { navigate });
  expect(screen.queryByText('Oven')).toBeNull();
  change({ photo: { ...photo, uploading: true } });
  expect(screen.queryByLabelText(PICTURE)).toBeNull();
  change({ photo, rotation: 90 });
  const turned = { transform: [{ rotate: '90deg' }] };
  // The style may be a nested list, so it is flattened before the transform is compared.
  expect(StyleSheet.flatten(screen.UNSAFE_getByType(CachedImage).props.style)).toMatchObject(turned);
  change({ photo: { ...photo, smallUrl: '' } });
  press(PICTURE);
  expect(navigate.mock.calls).toMatchObject([
    [RouteNames.CAPTURE_CONTENT_SCREEN, { cardId: 'c', pionId: 'p' }],
  ]);
});

test.each([
  ['saved', '/saved.jpg', 1],
  ['refused by the device', null, 0],
])('a photo that is %s', async (_, saved, notices) => {
  jest.mocked(saveToCameraRoll).mockResolvedValue(saved);
  showItem(TypePlatePion, { type: 'typePlate', title: '', photo });
  choose('Download');
  // Lets the promise of the mocked save settle, since the notice can follow only after it.
  await act(async () => {});
  // The download takes the large picture, while sharing below takes the whole one. The empty title
  // gives way to the default name.
  expect(saveToCameraRoll).toHaveBeenCalledWith('/large', 'photo');
  expect(photoSaved).toHaveBeenCalledTimes(notices);
  choose('Share');
  expect(shareFile).toHaveBeenCalledWith('/whole', 'image', { name: 'Type plate' });
});
