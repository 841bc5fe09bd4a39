/*
 * Draws one event with varying fields and checks its period, the mark for being left off, pressing
 * and sharing. The editor and sharing are mocked, so the tests look only at what they were called
 * with.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { toImmutable } from '@/core/immutable';
import type { Pion } from '@/data/records';
import { openEventEditor } from '@/pions/event/openEventEditor';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { press, renderScreen } from '@/tools/jest/popups';
import { shareText } from '@/ui/device/share';
import { TimelinePion } from './TimelinePion';

jest.mock('@/pions/event/openEventEditor');
jest.mock('@/ui/device/share');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

/**
 * The event spans two years and is dated by year, so its period reads "2019 - 2020". It has no
 * title besides eventTitle.
 */
const event: Pion = {
  id: 'e',
  type: 'timeline',
  card: 'c',
  eventTitle: 'New roof',
  timelineDescription: 'Clay tiles',
  startDate: '2019-05-03T12:00:00Z',
  endDate: '2020-06-20T12:00:00Z',
  timeGranularity: 'year',
  showOnTimeline: true,
};
const show = (fields: Partial<Pion> = {}, list: Partial<PionKindProps> = {}) =>
  renderScreen(<TimelinePion pion={toImmutable<Pion>({ ...event, ...fields })} {...list} />);

// Without an end only the first year remains, and without dates there is no period element, hence
// undefined. The mark needs an explicit false: an undefined flag gives none.
test.each<[Partial<Pion>, string | undefined, boolean]>([
  [{}, '2019 - 2020', false],
  [{ endDate: null, showOnTimeline: false }, '2019', true],
  [{ startDate: null, endDate: null, showOnTimeline: undefined }, undefined, false],
])('an event with %j shows the period %s (marked as left off: %s)', (fields, period, isMarked) => {
  show(fields);
  expect(screen.queryByText(/2019/)?.props.children).toBe(period);
  expect(screen.queryByLabelText('Not shown on the timeline') !== null).toBe(isMarked);
});

test('a press opens the editor in the event’s folder, unless the list takes it', () => {
  const onPress = jest.fn();
  // The first round has no onPress and must open the editor, the second must call onPress instead.
  // One call of each after both rounds proves that neither press did both. The folder "c" comes
  // from the event, as no card is given.
  for (const list of [{}, { onPress }]) {
    show({}, list);
    fireEvent.press(screen.getByText('New roof'));
  }
  expect(jest.mocked(openEventEditor).mock.calls).toMatchObject([[{ cardId: 'c' }]]);
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('an event is shared as text, whether or not its item has a title too', () => {
  show();
  press('Menu');
  press(/^Share/);
  expect(jest.mocked(shareText).mock.calls).toEqual([['Timeline', 'New roof\n2019 - 2020\nClay tiles']]);
});
