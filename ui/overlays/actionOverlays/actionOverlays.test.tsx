/*
 * Plays the overlays through their exported functions on a rendered layer host, with fake timers,
 * so that durations are checked to the millisecond. `run` performs an action and flushes the
 * drawing, `wait` moves the clock, and `said` and `overlay` read what is on the screen. The
 * expected times are sums of the timings in the table and the constants of the overlays, so a
 * change to those must be followed here.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { showOverlay } from '@/core/overlays';
import { LayerHost } from '@/ui/layers/LayerHost';
import { removeAllLayers } from '@/ui/layers/layers';
import {
  actionOverlays,
  connectActionOverlays,
  hideOverlay,
  showLoadingOverlay,
  showSuccessOverlay,
} from './actionOverlays';

/**
 * `void` drops the result, since `act` would take a returned promise for asynchronous work.
 */
const run = (action: () => unknown) => act(() => void action());
const wait = (time: number) => run(() => jest.advanceTimersByTime(time));
const said = () => screen.queryAllByRole('alert').map(({ props }) => props['aria-label']);
/**
 * Finds the celebration too, which has no alert role and so is missing from `said`.
 */
const overlay = () => screen.queryByTestId('ActionOverlay');

// The fake clock comes before the drawing, so that no overlay starts a real timer. Some tests end
// with an overlay still up, which must not be drawn in the next.
beforeEach(() => {
  jest.useFakeTimers();
  removeAllLayers();
  render(<LayerHost>{null}</LayerHost>);
});

test('a picture that is shown again starts again', () => {
  run(actionOverlays.textCopied);
  wait(1000);
  run(actionOverlays.textCopied);
  // One showing takes 100 + 300 + 500 + 400 = 1300 ms. If the first one's clock still counted, the
  // words would go 300 ms after the second call.
  wait(1299);
  expect(said()).toEqual(['Text copied']);
  wait(1);
  expect(said()).toEqual([]);
});

test('a picture speaks the language of the moment', () => {
  setCustomLocale('sv');
  run(actionOverlays.textCopied);
  setCustomLocale('en');
  expect(said()).toEqual(['Texten är kopierad']);
  run(actionOverlays.textCopied);
  expect(said()).toEqual(['Text copied']);
});

test('a picture that cannot be fetched leaves its words', () => {
  run(actionOverlays.textCopied);
  expect(screen.queryByText('Text copied')).toBeNull();
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(screen.getByText('Text copied')).toBeTruthy();
});

test('the data asks for a picture by its name', () => {
  connectActionOverlays();
  run(() => showOverlay('cardDeleted'));
  // The slower timings apply here: 1000 + 300 + 1000 + 700 = 3000 ms.
  wait(2999);
  expect(said()).toEqual(['Folder deleted']);
  wait(1);
  expect(said()).toEqual([]);
});

test.each([
  [true, 'Done'],
  [false, 'Loading'],
])('a wait that ends before it was drawn is gone a second later; success: %s', (success, words) => {
  const gone = jest.fn();
  run(() => {
    showLoadingOverlay({ infiniteLoading: true });
    hideOverlay({ success }, gone);
  });
  wait(999);
  expect(said()).toEqual([words]);
  expect(gone).not.toHaveBeenCalled();
  wait(1);
  expect(said()).toEqual([]);
  expect(gone).toHaveBeenCalled();
});

test('hiding a wait that was replaced calls back and leaves the other overlay alone', () => {
  const gone = jest.fn();
  run(() => showLoadingOverlay({ infiniteLoading: true }));
  run(actionOverlays.photoSaved);
  run(() => hideOverlay({}, gone));
  // The replaced wait can't draw its ending, yet its callback still comes after 1000 ms, when the
  // picture has 300 ms left.
  wait(1000);
  expect(said()).toEqual(['Photo saved']);
  expect(gone).toHaveBeenCalled();
});

test.each([
  ['left alone', () => {}, 1],
  ['hidden at the last moment', () => hideOverlay({ success: false }), 0],
  ['replaced', actionOverlays.newCard, 0],
])('a wait tells that its time ran out only when it did: %s', (_, meanwhile, calls) => {
  const onClose = jest.fn();
  run(() => showLoadingOverlay({ showtime: 7000 }, onClose));
  // 7000 ms of showtime plus 1100 ms of delays and fades end at 8100, so this stops 100 ms short.
  wait(8000);
  run(meanwhile);
  wait(100);
  expect(onClose).toHaveBeenCalledTimes(calls);
});

test('a wait that has faded no longer blocks the app', () => {
  run(() => showLoadingOverlay({ infiniteLoading: true, tappable: false }));
  // The longest wait of 30 000 ms is followed by a fade of 400 ms.
  wait(30_399);
  expect(overlay()).toHaveStyle({ pointerEvents: 'auto' });
  wait(1);
  expect(overlay()).toBeNull();
});

test('the celebration removes itself', () => {
  run(showSuccessOverlay);
  // The 15 frames at speed 0.75 last as long as 20 at full speed, which ends between 600 and 700
  // ms.
  wait(600);
  expect(overlay()).toBeTruthy();
  wait(100);
  expect(overlay()).toBeNull();
});
