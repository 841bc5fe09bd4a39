/*
 * Checks message blocks, tooltips and hint overlays through what a person can find and press, with
 * the store behind them. Time is faked, so waits and fades are stepped through exactly and the
 * order of presses and waits is part of each test. Where an outcome outlives the component, the
 * store is asked instead of the screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Analytics } from '@/core/analytics/analytics';
import { setDeepLinkHandler } from '@/core/deepLinks/deepLinks';
import { hintCounterById } from '@/data/general/selectors';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { openHintOverlay } from './hints';
import { MessageBlock } from './MessageBlock';
import { Tooltip } from './Tooltip';

const LEARN = 'Learn how it works';
const STOP = 'Stop showing tips on this screen';
const UNFOLDING = 400;
/**
 * The labels that are on offer now, in the fixed order of the list, so that results can be
 * compared as arrays.
 */
const buttons = () => [LEARN, STOP].filter((label) => screen.queryByLabelText(label));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('a message', () => {
  test('offers its tutorial after the first read, and to go for good after the third', () => {
    const follow = jest.fn();
    setDeepLinkHandler(follow);
    renderScreen(<MessageBlock screen="Information" />);

    // Begins with what is offered before any read; each round then folds and unfolds the message
    // and adds one entry. Four entries thus stand for zero to three finished reads.
    const offered = [buttons()];
    for (let read = 1; read <= 3; read++) {
      press('Hide tips');
      expect(buttons()).toEqual([]);
      press('Show tips');
      offered.push(buttons());
    }
    expect(offered).toEqual([[], [LEARN], [LEARN], [LEARN, STOP]]);

    wait(UNFOLDING);
    press(LEARN);
    expect(follow).toHaveBeenCalledWith({ url: expect.stringContaining('tutorialName=files') });
  });

  test('is stopped at once after a long press on the bulb, also when its screen is left during the fade', () => {
    const { store } = renderScreen(<MessageBlock screen="TasksLists" />);
    // This message starts collapsed, unlike the one above, so it is opened first. One round brings
    // only the tutorial button; the long press then brings the other without three reads.
    press('Show tips');
    expect(buttons()).toEqual([LEARN]);
    press('Hide tips');

    fireEvent(screen.getByLabelText('Show tips'), 'longPress');
    wait(UNFOLDING);
    press(STOP);
    // Takes the block away while the removal is still pending. The message must vanish from the
    // store all the same.
    redrawScreen(null);
    wait(300);
    expect(hasScreenMessage(store.getState(), 'TasksLists')).toBe(false);

    redrawScreen(<MessageBlock screen="TasksLists" />);
    expect(screen.queryByRole('button')).toBeNull();
  });

  test('closes in every block of its screen', () => {
    renderScreen(['above', 'below'].map((key) => <MessageBlock key={key} screen="Card" />));
    // Presses only the first toggle. Both blocks read the same message from the store, so the
    // second has to follow.
    for (const toggle of screen.getAllByLabelText('Hide tips').slice(0, 1)) fireEvent.press(toggle);
    expect(screen.getAllByLabelText('Show tips')).toHaveLength(2);
  });
});

describe('a tooltip', () => {
  const isShown = () => screen.queryByRole('button') !== null;

  // Each pair holds the first and last full second at which the bubble is up. In the second row a
  // `hideTime` of 0 means ten seconds: at ten it is already shrinking and out of reach of the role
  // query, so the last is 9.
  test.each([
    ['stays', {}, [2, 11]],
    ['hides after ten seconds', { autoHide: true, hideTime: 0 }, [2, 9]],
    ['counts its wait into its time', { autoHide: true, showTimeDelay: 5, hideTime: 7 }, [5, 6]],
    ['never shows when its time is over first', { autoHide: true, showTimeDelay: 5, hideTime: 4 }, []],
  ])('%s', (_, timing, firstAndLast) => {
    const onHide = jest.fn();
    renderScreen(<Tooltip text="Look" onHide={onHide} {...timing} />);
    // The filter moves the clock as it goes: each step waits one more second and then looks, from
    // 1 to 11.
    const seconds = Array.from({ length: 11 }, (_, index) => index + 1).filter(() => {
      wait(1000);
      return isShown();
    });
    // Two slices instead of two indexes, so that a tooltip that never showed gives an empty array.
    expect([...seconds.slice(0, 1), ...seconds.slice(-1)]).toEqual(firstAndLast);
    expect(onHide).not.toHaveBeenCalled();
  });

  test('tells of a press, but not of being hidden by its host, and does not come back', () => {
    const log = jest.spyOn(Analytics, 'logEvent').mockResolvedValue();
    const onHide = jest.fn();
    // A new key mounts a fresh tooltip, while the same key keeps the phase of the old one. The
    // redraws below rely on both.
    const tooltip = (key: string, hide?: boolean) => <Tooltip key={key} text="Look" {...{ onHide, hide }} />;
    renderScreen(tooltip('hidden'));
    wait(2000);
    redrawScreen(tooltip('hidden', true));
    redrawScreen(tooltip('hidden', false));
    expect(isShown()).toBe(false);

    redrawScreen(tooltip('pressed'));
    wait(2000);
    fireEvent.press(screen.getByText('Look'));
    expect(isShown()).toBe(false);
    expect(onHide).toHaveBeenCalledTimes(1);
    expect(log.mock.calls).toEqual([['tool_tip_clicked', { title: 'Look', is_overlay_fired: false }]]);
  });
});

test('a hint closes once, however often it is pressed while it fades, and is then used up', () => {
  const { store } = renderScreen(null);
  const onPress = jest.fn();
  act(() => openHintOverlay({ id: 'TAGS', onPress }));
  // The waits add up to 249 ms, one short of the fade of 250. If the second press started the fade
  // anew, or closed the hint itself, the counts below would show it.
  for (const time of [100, 149]) {
    press(/^These are tags.*Close$/s);
    wait(time);
  }
  expect(onPress).not.toHaveBeenCalled();

  wait(1000);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByTestId('TAGS')).toBeNull();
  // Seen once, yet the counter stands at its limit, not at 1.
  expect(hintCounterById(store.getState(), 'TAGS')).toBe(10);
});
