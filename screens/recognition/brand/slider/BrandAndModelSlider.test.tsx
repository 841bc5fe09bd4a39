/*
 * Runs the slider on fake timers and checks when it closes, how often it calls onClose and when
 * the store counts it as completed. open renders it and waits out the slide-in; the tests move the
 * clock on from there.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Analytics } from '@/core/analytics/analytics';
import { brandAndModelSliderCompleted } from '@/data/general/selectors';
import { renderScreen, wait } from '@/tools/jest/popups';
import { BrandAndModelSlider } from './BrandAndModelSlider';

const LAST_WORD = 3200;
/**
 * Outlasts the panel's 800 ms slide-in and just covers its 1000 ms slide-out.
 */
const SLIDE = 1000;

function open() {
  jest.useFakeTimers();
  // spyOn hands back a spy that is already in place, so the calls of an earlier test are cleared.
  const log = jest.spyOn(Analytics, 'logEvent').mockClear();
  const onClose = jest.fn();
  const { store } = renderScreen(<BrandAndModelSlider onClose={onClose} />);
  wait(SLIDE);
  return { onClose, isCompleted: () => brandAndModelSliderCompleted(store.getState()), log };
}

test('the message closes by itself once it can be read, and never comes again', () => {
  const { onClose, isCompleted, log } = open();
  wait(LAST_WORD);
  expect(isCompleted()).toBe(false);
  // The 2000 ms closing delay, then the slide-out. Completion is stored only when that ends.
  wait(2000 + SLIDE);
  expect([onClose.mock.calls.length, isCompleted()]).toEqual([1, true]);
  expect(log.mock.calls).toMatchObject([
    ['sliding_msg_close', { action: 'closed_by_default', slide_index: 1 }],
  ]);
});

test.each([
  ['when it can be read', LAST_WORD],
  ['just before', LAST_WORD - SLIDE / 2],
])('closed by hand %s, it does not close once more, and can be read again', (_, time) => {
  const { onClose } = open();
  wait(time);
  fireEvent.press(screen.getByText('CLOSE'));
  // Four seconds outlast the slide-out and the closing delay, so a second close would be counted.
  // They stay within the ten seconds for which the replay button is offered.
  for (let slides = 0; slides < 4; slides++) wait(SLIDE);
  expect(onClose).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByLabelText('Show again'));
  wait(SLIDE);
  expect(screen.getByText(/^Enter/)).toBeTruthy();
});

test('a screen that is left before counts as having shown it', () => {
  const { isCompleted, onClose } = open();
  screen.unmount();
  expect([isCompleted(), onClose.mock.calls.length]).toEqual([true, 0]);
});
