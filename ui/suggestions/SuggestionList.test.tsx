/*
 * Renders the whole strip and checks it from outside: which buttons appear for which props, which
 * handler each one reaches, where a picture comes from, and when the surrounding pages may scroll
 * again. The handlers are shared by the tests, so their calls are cleared before each one, and
 * fake timers let the last test step through the delay.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { List } from 'immutable';
import { ScrollView } from 'react-native';
import Svg from 'react-native-svg';
import { toImmutable } from '@/core/immutable';
import type { ImmutableSuggestion, Suggestion } from '@/data/suggestions/actions';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { CollapsibleScrollContext } from '@/ui/tabs/CollapsibleScrollContext';
import { SuggestionList } from './SuggestionList';

const attic = toImmutable<Suggestion>({ title: 'Attic' });
const handlers = { onPress: jest.fn(), onDismissSuggestion: jest.fn(), onPressPlaceholder: jest.fn() };
const props = { ...handlers, data: List<ImmutableSuggestion>([attic]) };
/**
 * Lists test IDs in drawing order, so the table below checks the order of the tiles as well as
 * their presence.
 */
const buttons = () => screen.queryAllByRole('button').map((button) => button.props.testID);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

// Each row changes the shared props. Without a dismiss handler the badge goes, title mode leaves
// the bare suggestions, and an empty list draws nothing, not even the placeholder.
test.each([
  [{}, ['Suggestion#Attic', 'Badge#close#Attic', 'Suggestion#Anything', 'SuggestionExplanation']],
  [
    { hasMoreSuggestions: false, onDismissSuggestion: undefined },
    ['Suggestion#Attic', 'Suggestion#Anything'],
  ],
  [{ cardTitleMode: true }, ['Suggestion#Attic']],
  [{ data: List<ImmutableSuggestion>() }, []],
])('%j shows %j', (change, shown) => {
  renderScreen(<SuggestionList {...props} {...change} />);
  expect(buttons()).toEqual(shown);
});

test('each tile and badge reaches its own handler, and the explanation turns over', () => {
  renderScreen(<SuggestionList {...props} />);
  for (const label of ['Add Attic', 'Dismiss: Attic', 'Add Anything']) press(label);
  // One list of calls for each handler, in the order of `handlers`. The placeholder's `[[]]` is
  // one call without arguments, because the list wraps that handler and keeps the card back.
  expect(Object.values(handlers).map(({ mock }) => mock.calls)).toEqual([[[attic]], [[attic]], [[]]]);

  fireEvent.press(screen.getByText(/^Do you want to see more/));
  fireEvent.press(screen.getByText(/^More will be shown/));
  expect(screen.getByText(/^Do you want to see more/)).toBeTruthy();
});

test('a suggested document has its built-in drawing, or else the picture at its address', () => {
  // Both cards have an address, but only `will` has a drawing, so the address of `unknown` is the
  // one expected below. The badges use the `Image` of React Native and are not counted among those
  // of `expo-image`.
  const data = List(
    ['will', 'unknown'].map((_key) =>
      toImmutable<Suggestion>({
        title: _key,
        placeholderImageSvg: `/${_key}.svg`,
        payload: { _key, text: `My ${_key}` },
      }),
    ),
  );
  renderScreen(<SuggestionList {...props} data={data} isPionSuggestions />);
  expect(screen.getByLabelText('Add My will').findAllByType(Svg)).toHaveLength(1);
  expect(screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source)).toEqual([
    { uri: '/unknown.svg' },
  ]);
});

test('the pages around the strip stand still from a touch until 500 ms after the strip has stopped', () => {
  const setScrollEnabled = jest.fn();
  renderScreen(
    <CollapsibleScrollContext value={{ setScrollEnabled }}>
      <SuggestionList {...props} fixNestedScrollAndroid />
    </CollapsibleScrollContext>,
  );
  const strip = screen.UNSAFE_getByType(ScrollView);
  fireEvent(strip, 'touchStart');
  fireEvent(strip, 'scrollEndDrag', { nativeEvent: { contentOffset: { x: 50, y: 0 } } });
  wait(499);
  // One millisecond before the delay is over, only the hold from the touch has come through.
  expect(setScrollEnabled.mock.calls).toEqual([[false]]);
  wait(101);
  expect(setScrollEnabled.mock.calls).toEqual([[false], [true]]);
});
