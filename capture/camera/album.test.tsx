/*
 * Tests the album's thumbnail and its selector bar through what a user can see and press. The
 * photo library is mocked and time is faked, so a recent photo and twenty seconds of waiting cost
 * nothing. Both parts are driven from outside by redrawing them with new props, as a parent would
 * do.
 */
import { act, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { uploadPhoto } from '@/data/cards/actions';
import { getRecentPhotos } from '@/platform/pictures/photos';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { SelectorBar } from './SelectorBar';
import { ThumbnailButton } from './ThumbnailButton';

jest.mock('@/platform/pictures/photos');
jest.useFakeTimers();
beforeEach(() => setCustomLocale('en'));

test('a thumbnail shows its upload and offers to cancel it; once stored, it opens', () => {
  const alert = jest.spyOn(Alert, 'alert');
  const upload = { cardId: 'shed', pionId: 'album', requestId: 'r' };
  const props = { ...upload, photoId: 'roof', index: 0, onPress: jest.fn() };
  const { store } = renderScreen(<ThumbnailButton {...props} loading />);
  act(() => void store.dispatch(uploadPhoto.progress({ requestId: 'r', progress: 0.4 })));
  expect(screen.getByText('40%')).toBeTruthy();

  // Spied on after the progress action, so that just the cancelling is counted below.
  const dispatch = jest.spyOn(store, 'dispatch');
  press('Photo 1 is being uploaded');
  // The third argument of Alert.alert is its list of buttons. All of them are pressed, and the
  // single dispatch expected next shows that no more than one of them cancels.
  for (const button of alert.mock.lastCall?.[2] ?? []) act(() => button.onPress?.());
  expect(dispatch.mock.calls).toEqual([[uploadPhoto.cancel(upload)]]);

  redrawScreen(<ThumbnailButton {...props} />);
  press('Photo 1');
  expect(props.onPress.mock.calls).toEqual([['roof']]);
});

describe('the bar', () => {
  const photo = { uri: 'content://7', name: 'roof.jpg', mime: 'image/jpeg', width: 3, height: 4 };

  // Renders the bar closed and then open, because a bar that is mounted visible would not open.
  // One mock takes all three callbacks, so the returned list, which goes on growing, also shows
  // their order.
  async function openBar() {
    jest.mocked(getRecentPhotos).mockResolvedValue([photo]);
    const told = jest.fn();
    const selectors = [{ title: 'Link', imageSource: 1, width: 48, height: 48, onPress: () => told('link') }];
    const props = { selectors, inactivityTimer: 10, onAutoClose: told, onCameraRollSelect: told };
    const bar = (state: { isVisible: boolean; pauseTimer?: boolean }) => (
      <SelectorBar hideOnItemPress {...props} {...state} />
    );
    renderScreen(bar({ isVisible: false }));
    redrawScreen(bar({ isVisible: true }));
    // Lets the promise of getRecentPhotos settle, so that the photo is in the strip before a test
    // goes on.
    await act(async () => {});
    return { told: told.mock.calls, bar };
  }

  test('asks to be closed after an item, and is then out of reach and silent', async () => {
    const { told, bar } = await openBar();
    press('Link');
    redrawScreen(bar({ isVisible: false }));
    // Long enough for the closing slide to end and for the ten seconds to pass, had they still
    // been running.
    wait(20_000);
    expect([told, screen.queryByLabelText('Link')]).toEqual([[['link'], [true]], null]);
  });

  test('hands over a recent photo, and asks to be closed ten seconds after its last use or pause', async () => {
    const { told, bar } = await openBar();
    wait(9000);
    press('Recent photo 1');
    // Eighteen seconds since opening but nine since the press, so there is no request yet.
    wait(9000);
    redrawScreen(bar({ isVisible: true, pauseTimer: true }));
    wait(20_000);
    expect(told).toEqual([[[{ ...photo, path: photo.uri }]]]);

    redrawScreen(bar({ isVisible: true }));
    wait(10_000);
    // The first call was the photo. The second has no arguments, which marks it as the timeout;
    // the pause gave back the full ten seconds.
    expect(told.slice(1)).toEqual([[]]);
  });
});
