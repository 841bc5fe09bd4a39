/*
 * These tests render a picture of a page and the menu that deletes an item, and judge them by what
 * reaches the store and the callbacks. Timers are faked, so a test moves time on itself with wait.
 * The store's actions are gathered in an array that goes on filling after it is handed out, which
 * lets one expectation look before an event and another after it. Taps go through the gesture
 * handler in fractions of the picture, so that they can be compared with the outlines of the
 * words.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getFrame } from '@/core/config';
import { toImmutable } from '@/core/immutable';
import { watchActions } from '@/core/store/actionLog';
import { recognizeTypePlate } from '@/data/pions/actions';
import type { DetectedWord, Pion } from '@/data/records';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { NAVIGATION_BAR_HEIGHT } from '@/ui/tokens';
import { ContentThumbnail, type ContentThumbnailProps, type PageRecord } from './ContentThumbnail';
import { ReceiptPionBurger } from './ReceiptPionBurger';

beforeEach(() => {
  jest.useFakeTimers();
});

/** Actions of the store since, by their type. */
function record() {
  // The same array is returned and later pushed to, so call this before the step whose actions
  // matter and read the result after it.
  const seen: { type: string; payload?: unknown }[] = [];
  watchActions((action) => void seen.push(action));
  return seen;
}

/**
 * The corners are fractions of the picture, clockwise from the top left. A word from 0.1 to 0.5
 * covers 100 to 500 of a picture that is 1000 wide.
 */
const word = (DetectedText: string, left: number, top: number, right: number, bottom: number) =>
  ({
    DetectedText,
    Geometry: {
      Polygon: [
        { X: left, Y: top },
        { X: right, Y: top },
        { X: right, Y: bottom },
        { X: left, Y: bottom },
      ],
    },
  }) as DetectedWord;

describe('a page', () => {
  const onOCRBoxPress = jest.fn();
  const page = (image: PageRecord, props: Partial<ContentThumbnailProps> = {}) => (
    <ContentThumbnail
      isTypePlate
      isRecognizeMode
      pickerOpened={false}
      toggleScrollEnabled={() => {}}
      onOCRBoxPress={onOCRBoxPress}
      image={image}
      {...props}
    />
  );
  // Without a remoteKey there is nothing to ask for, so this one must leave the log empty. The
  // stored one differs from it in its url and its key.
  const taken = { path: 'file:///a.jpg', url: 'file:///a.jpg', width: 1000, height: 1000 };
  const stored = { ...taken, url: 'https://home/a.jpg', remoteKey: 'k' };

  test('asks for its words once, as soon as it has a key', () => {
    const seen = record();
    renderScreen(page(taken));
    expect(seen).toEqual([]);
    redrawScreen(page(stored));
    redrawScreen(page({ ...stored, width: 900 }));
    expect(seen).toEqual([recognizeTypePlate.fetch({ remoteKey: 'k' })]);
  });

  test.each([true, false])(
    'gives the last of the words under a tap, if they show (%s)',
    (isRecognizeMode) => {
      // The first two words share the corner at 0.5, 0.5. The last has no outline, hence no box,
      // and must not win although it comes last.
      const detectedWords = [
        word('under', 0.1, 0.1, 0.5, 0.5),
        word('over', 0.5, 0.5, 0.9, 0.9),
        { ...word('nowhere', 0, 0, 0, 0), Geometry: { Polygon: [] } } as unknown as DetectedWord,
      ];
      const read = recognizeTypePlate.success({ data: { detectedWords }, id: 'k' });
      renderScreen(page(stored, { isRecognizeMode }), stateAfter(read));

      const { width } = getFrame();
      const layout = { width, height: width + NAVIGATION_BAR_HEIGHT };
      for (const view of ['root', 'child'])
        fireEvent(screen.getByTestId(view), 'layout', { nativeEvent: { layout } });
      const tap = (across: number, down: number) => {
        // Down counts from below the navigation bar, which is why its height is added. The
        // absoluteY is a fixed 300, so that it can be told from the place on the page.
        const at = { x: across * width, y: NAVIGATION_BAR_HEIGHT + down * width, absoluteY: 300 };
        const events = [State.BEGAN, State.ACTIVE, State.END].map((state) => ({ state, ...at }));
        act(() => fireGestureHandler(getByGestureTestId('tap'), events));
      };
      onOCRBoxPress.mockClear();
      tap(0.2, 0.2);
      tap(0.5, 0.5);
      tap(0.2, 0.8);
      wait(1000);
      // The tap at 0.2, 0.8 hits no word and adds no call. At 0.5, 0.5 both boxes match, as their
      // edges count, and the later word wins.
      const taken = [
        ['under', 300],
        ['over', 300],
      ];
      expect(onOCRBoxPress.mock.calls).toEqual(isRecognizeMode ? taken : []);
    },
  );
});

test('a deletion tells the screen first, so that it saves nothing as it closes', () => {
  const steps: string[] = [];
  const pion = toImmutable<Pion>({ id: 'p', type: 'receipt', card: 'c' });
  const navigation = { goBack: () => void steps.push('back') };
  renderScreen(
    <NavigationContext value={navigation as never}>
      <ReceiptPionBurger pion={pion} onDelete={() => void steps.push('told')} />
    </NavigationContext>,
  );
  // Watching starts after the first drawing, so the list holds just what the deletion causes.
  // Callback, navigation and store write to one list, which is what makes their order visible.
  watchActions(({ type }) => void steps.push(type));
  press('Menu');
  wait(1000);
  fireEvent.press(screen.getByTestId('common.GlobalPopup.PionMenuComponent.DeleteButton'));
  wait(1000);
  press('Delete');
  expect(steps).toEqual(['told', 'back', expect.stringMatching(/DELETE_PION/)]);
});
