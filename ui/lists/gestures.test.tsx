/*
 * Drives the sortable list and the swiped row as a screen reader, a press or a finger would, under
 * fake timers. A test mounts one of them, fires accessibility actions, presses or gesture states
 * at it, then looks at what the callbacks were given or which rows were drawn. Drawings are
 * recorded in `drawnTexts` and in the `renderItem` mock, which outlive a single test.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useReducer, useState } from 'react';
import { Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { DragGrip } from './DragGrip';
import { DragSortList } from './DragSortList';
import { SwipeRow } from './SwipeRow';

beforeEach(() => jest.useFakeTimers());

/**
 * Never emptied, so the exact comparison below holds only while a single test mounts a `Field`.
 */
const drawnTexts: string[] = [];

function Field({ text, onType }: { text: string; onType: (text: string) => void }) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  drawnTexts.push(text);
  // Both updates fall within one press, so React draws them together. Were the new text to reach
  // the row later, 'Attic' would be recorded twice before 'Attics'.
  const type = () => {
    redraw();
    onType(`${text}s`);
  };
  return <Text onPress={type}>{text}</Text>;
}

/**
 * The key is the first letter, so 'Attic' and 'Attics' are one row that is updated, not mounted
 * anew.
 */
function TypedList() {
  const [data, setData] = useState(['Attic']);
  return (
    <DragSortList
      data={data}
      keyExtractor={(text) => text.charAt(0)}
      getLabel={(text) => text}
      renderItem={({ item }) => <Field text={item} onType={(text) => setData([text])} />}
      onReorder={setData}
      liftBy="grip"
    />
  );
}

describe('DragSortList', () => {
  const nameOf = (name: string) => name;
  const renderItem = jest.fn(({ item }: { item: string }) => <Text>{item}</Text>);
  const withGrip = ({ item }: { item: string }) => (
    <DragGrip>
      <Text>{item}</Text>
    </DragGrip>
  );

  test.each([
    [120, renderItem],
    ['grip', withGrip],
  ] as const)('lifted by %s, a screen reader moves a row, but not past the ends', (liftBy, render) => {
    const onReorder = jest.fn();
    renderScreen(
      <DragSortList
        data={['Attic', 'Bath', 'Cellar']}
        keyExtractor={nameOf}
        getLabel={nameOf}
        renderItem={render}
        {...{ liftBy, onReorder }}
      />,
    );
    const first = screen.getByLabelText('Move Attic');
    expect(first.props.accessibilityActions).toEqual([{ name: 'moveDown', label: 'Move down' }]);

    fireEvent(first, 'accessibilityAction', { nativeEvent: { actionName: 'moveDown' } });
    expect(onReorder.mock.calls).toEqual([[['Bath', 'Attic', 'Cellar']]]);
  });

  test('draws only the item that changed', () => {
    // 'Bath' and 'Bathroom' share the key 'B'. `keyExtractor` and `onReorder` are new functions at
    // each call, which must not draw the other rows again.
    const list = (data: string[]) => (
      <DragSortList
        data={data}
        keyExtractor={(name) => name.charAt(0)}
        getLabel={nameOf}
        renderItem={renderItem}
        onReorder={() => {}}
        liftBy="grip"
      />
    );
    renderScreen(list(['Attic', 'Bath', 'Cellar']));
    renderItem.mockClear();
    redrawScreen(list(['Attic', 'Bathroom', 'Cellar']));
    expect(renderItem.mock.calls.map(([{ item }]) => item)).toEqual(['Bathroom']);
  });

  test('a field that redraws itself for a letter is never drawn with its old text again', () => {
    renderScreen(<TypedList />);
    fireEvent.press(screen.getByText('Attic'));
    expect(drawnTexts).toEqual(['Attic', 'Attics']);
  });
});

describe('SwipeRow', () => {
  // After END the row's offset is judged, and -700 lies past the full swipe, so the action runs.
  // After CANCELLED `release` is given 0 instead, and the row slides back without acting.
  test.each([
    ['let go', State.END, 1],
    ['taken over by the system', State.CANCELLED, 0],
  ])('a long swipe that is %s', (_, state, calls) => {
    const onPress = jest.fn();
    renderScreen(
      <SwipeRow action={{ label: 'Dismiss', onPress }}>
        <Text>Add a receipt</Text>
      </SwipeRow>,
    );
    act(() =>
      fireGestureHandler(getByGestureTestId('swipe'), [
        { state: State.BEGAN },
        { state: State.ACTIVE, translationX: 0 },
        { state: State.ACTIVE, translationX: -700 },
        { state },
      ]),
    );
    wait(500);
    expect(onPress).toHaveBeenCalledTimes(calls);
  });
});
