/*
 * Renders badges for a folder, an item and a suggestion, then reads from their test ids which ones
 * appear and in what order. The calls that mark things as seen are mocked, so pressing a badge
 * shows only what was asked for, with which ids. What reaches the store directly is caught by a
 * spy on its dispatch.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { UserRoles } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import { updateUnreadTipPionsCount } from '@/data/cards/actions';
import { activity } from '@/data/general/actions';
import { tipPions } from '@/data/pions/actions';
import type { Card, Pion } from '@/data/records';
import { renderScreen } from '@/tools/jest/popups';
import { Badges, type BadgesProps } from './Badges';
import { updateCardPionsViewStatus, updatePionViewStatus } from './viewStatus';

jest.mock('./viewStatus');
beforeEach(() => jest.clearAllMocks());

/**
 * Unread and made by somebody else, so by itself it earns the new badge.
 */
const note: Pion = {
  id: 'p',
  type: 'note',
  confirmed: true,
  read: false,
  createdBy: { id: 'u', firstName: 'Anna', lastName: 'berg', role: UserRoles.USER },
};
const fromVorla: Pion = { ...note, autoCreated: true };
const badges = () => screen.queryAllByTestId(/^Badge#/);
/**
 * The ids have the form `Badge#new#p`, so the middle part is the type.
 */
const types = () => badges().map(({ props }) => props.testID.split('#')[1]);

test.each<[string, Partial<Card>, string[]]>([
  ['nothing new', { latestUnreadPion: null, actionPionsCount: 0 }, []],
  ['something of the service', { latestUnreadPion: fromVorla }, ['vorla']],
  ['something of both', { latestUnreadPion: note, unreadVorlaCreatedPionsCount: 2 }, ['vorla', 'new']],
  ['only tips', { unreadTipPionsCount: 1 }, ['tip']],
])('a folder with %s, stored or plain', (_, fields, expected) => {
  const card = { id: '42', ...fields };
  for (const given of [card, toImmutable<Card>(card)]) {
    // The item is passed along but must add nothing, as a folder's badges go first. In the case
    // with nothing new it would otherwise show up.
    renderScreen(<Badges card={given} pion={note} />);
    expect(types()).toEqual(expected);
  }
});

test('the badges of a folder overlap, and those for what is new mark all of it as seen', () => {
  const everything = { actionPionsCount: 1, unreadTipPionsCount: 1, unreadVorlaCreatedPionsCount: 1 };
  renderScreen(<Badges card={{ id: '42', latestUnreadPion: note, ...everything }} mode="mini" />);
  // The first badge has no margin; the others move left by half the mini size, 12 / 2 = 6.
  expect(badges().map(({ props }) => StyleSheet.flatten(props.style).marginLeft)).toEqual([0, -6, -6, -6]);
  for (const badge of badges()) fireEvent.press(badge);
  // Four badges are pressed but only two calls arrive: the action and tip badges cannot be
  // pressed.
  expect(jest.mocked(updateCardPionsViewStatus).mock.calls).toEqual([[{ cardId: '42' }], [{ cardId: '42' }]]);
});

// Each case gives the item's fields, the props of its list, the badges expected and the actions
// their press dispatches. In the last one the service's badge displaces the new one, yet the press
// still dismisses the item from the new activity.
test.each<[Partial<Pion>, Partial<BadgesProps>, string[], object[]]>([
  [{ read: true }, {}, [], []],
  [{}, {}, ['new'], []],
  [
    { type: 'tip', autoCreated: true },
    { cardId: 'c' },
    ['vorla'],
    [
      tipPions.updateViewStatus({ id: 'p', cardId: 'c' }),
      activity.dismissActivityItem({ type: 'tips', pionId: 'p' }),
      updateUnreadTipPionsCount({ cardId: 'c' }),
    ],
  ],
  [
    { autoCreated: true },
    { shouldShowNewBadge: true },
    ['vorla'],
    [activity.dismissActivityItem({ type: 'new', pionId: 'p' })],
  ],
])('an item with %j in a list with %j', (fields, list, expected, actions) => {
  const { store } = renderScreen(<Badges pion={{ ...note, ...fields }} {...list} />);
  // Spied on after rendering, so only what the presses dispatch is recorded.
  const dispatch = jest.spyOn(store, 'dispatch');
  expect(types()).toEqual(expected);
  for (const badge of badges()) fireEvent.press(badge);
  expect(jest.mocked(updatePionViewStatus).mock.calls).toMatchObject(
    expected.map(() => [{ cardId: list.cardId, badge: true }]),
  );
  expect(dispatch.mock.calls.map(([action]) => action)).toEqual(actions);
});

test.each([
  [{ firstName: 'Anna', lastName: 'berg' }, 'Ab'],
  [{ firstName: 'Anna' }, ''],
])('%j stands on the badge as %j', (name, initials) => {
  renderScreen(<Badges pion={{ ...note, createdBy: { id: 'u', ...name } }} />);
  expect(screen.getByTestId('Badge#new#p')).toHaveTextContent(initials);
});

test('an item that is not drawn, since its document is still on its way, has no badge', () => {
  // The same document item is drawn only once it has a file, and its badge follows.
  const file = { id: 'f', url: '/f.pdf' };
  for (const [sent, count] of [
    [null, 0],
    [file, 1],
  ] as const) {
    renderScreen(<Badges pion={{ ...note, type: 'pdf', file: sent }} />);
    expect(badges()).toHaveLength(count);
  }
});

test('a suggestion is closed by its owner', () => {
  const onClose = jest.fn();
  renderScreen(<Badges suggestion={{ title: 'Boiler' }} onClose={onClose} />);
  // The label is the translated one, which shows that the suggestion got the closing badge.
  fireEvent.press(screen.getByLabelText('Dismiss'));
  expect(onClose).toHaveBeenCalledTimes(1);
});
