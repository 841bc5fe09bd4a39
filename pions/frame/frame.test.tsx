/*
 * Drives a framed item as a user would, through its title field, menu, header, inbox buttons and
 * conversion, and checks the actions sent, the state of the store and what is on screen. `show`
 * draws an item joined to a store and returns a reader of the payloads sent since. `choose` goes
 * through the menu, and `redrawScreen` stands for a change that comes from the list. Mocks are
 * shared by the tests and cleared before each one.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert, Text } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { openDialog } from '@/core/alerts/dialog';
import { Analytics } from '@/core/analytics/analytics';
import { EMPTY_CARD } from '@/core/constants/empty';
import { toImmutable } from '@/core/immutable';
import { dispatch, getState } from '@/core/store/storeRef';
import { convertPion, deletePion, TOGGLE_JUST_CREATED, updatePion } from '@/data/pions/actions';
import { isEditingTitle, isJustCreatedById } from '@/data/pions/selectors';
import { getFavoriteItems, getRecentlyOpenedItems } from '@/data/quickStart/selectors';
import type { Card, Pion } from '@/data/records';
import { pressBack } from '@/tools/jest/backButton';
import { press, redrawScreen, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { connectPion } from './connectPion';
import { type FramedType, hasTitle, KIND_RULES } from './kindRules';
import { PionKind, type PionKindProps } from './PionKind';
import { PionMenu } from './PionMenu';

// The mocked dialog draws nothing. Tests read its buttons from the recorded call and press them by
// hand.
jest.mock('@/core/alerts/dialog');
beforeEach(() => {
  jest.useFakeTimers();
  // Clears the recorded calls but leaves the spies in place, so counts such as
  // `toHaveBeenCalledTimes(1)` hold for a single test.
  jest.clearAllMocks();
});

const alert = jest.spyOn(Alert, 'alert');
const logEvent = jest.spyOn(Analytics, 'logEvent');
const open = jest.fn();
const share = jest.fn();

const Kind = connectPion((props: PionKindProps) => (
  <PionKind
    {...props}
    type={props.pion.get('type') as FramedType}
    open={open}
    actions={{ share }}
    shouldBeExpandable
  >
    <Text>Body</Text>
  </PionKind>
));

const card = toImmutable<Card>({ id: 'c', title: 'Kitchen' });
/**
 * The home `h` is the one whose favourites and recent items are looked up below.
 */
const oven: Pion = { id: 'p', type: 'receipt', title: 'Oven', card: 'c', home: 'h', order: 1, read: true };
/**
 * `list` is spread last, so a test can also replace the folder, as the title test does with
 * `EMPTY_CARD`.
 */
const item = (fields: Partial<Pion> = {}, list: Partial<PionKindProps> = {}) => (
  <Kind pion={toImmutable<Pion>({ ...oven, ...fields })} card={card} {...list} />
);

/** Draws an item. The result gives the payloads of the actions of a type that were sent since. */
function show(...given: Parameters<typeof item>) {
  // The spy is set after the first drawing, so actions sent while mounting are not counted.
  const dispatch = jest.spyOn(renderScreen(item(...given)).store, 'dispatch');
  return ({ type }: { type: string }) =>
    dispatch.mock.calls.flatMap(([action]) => (action.type === type ? [action.payload] : []));
}

/**
 * Never sent: only its `type` is used, to pick the saves out of all actions.
 */
const SAVE = updatePion.fetch({ id: '' });
/**
 * Takes a label up to its first comma, so that anything read out after the name does not matter.
 */
const buttons = () =>
  screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel?.split(',')[0]);
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Title'), text);
const leaveField = () => fireEvent(screen.getByLabelText('Title'), 'blur');

/**
 * The name is matched from the start of the label, so `Favorite` does not hit `Unmark favorite`.
 */
function choose(label: string) {
  press('Menu');
  press(new RegExp(`^${label}`));
}

describe('the title', () => {
  // Taken from the rules themselves, so a new kind with a title is tested without being added
  // here.
  const kinds = (Object.keys(KIND_RULES) as FramedType[]).filter((kind) => hasTitle(KIND_RULES[kind]));

  // Whatever else the device knows of the item, others may have changed, or a save that is still under way.
  test.each(kinds)('of the kind %s is saved alone', (kind) => {
    const texts = { content: 'Text', brand: 'B', model: 'M', serial: 'S', documentName: 'Manual' };
    // The item has other fields filled in, both at the top and in `payload`, so a save that sent
    // more than the title would show.
    const files = { files: [{ id: 'f' }], payload: { ...texts, files: ['f'] } };
    const sent = show({ id: kind, type: kind, ...texts, ...files }, { card: EMPTY_CARD });
    fireEvent(screen.getByText('Oven'), 'longPress');
    type('New');
    leaveField();
    // `replaces` carries the title the edit started from. The strict comparison also refuses extra
    // keys that are undefined.
    const edit = { id: kind, payload: { title: 'New' }, replaces: { title: 'Oven' } };
    expect(sent(SAVE).map(({ pion }) => pion)).toStrictEqual([edit]);
  });

  // Two halves: leaving the field untouched sends nothing, and a title arriving from outside does
  // not replace what is being typed.
  test('is not overwritten while it is typed, and not saved unchanged', () => {
    const sent = show();
    choose('Title');
    leaveField();
    expect(sent(SAVE)).toEqual([]);

    choose('Title');
    type('Oven, second thoughts');
    redrawScreen(item({ title: 'From elsewhere' }));
    expect(screen.getByLabelText('Title')).toHaveDisplayValue('Oven, second thoughts');
  });

  // Leaving the list unmounts the row without a blur, so the flag in the store has to be cleared
  // on that way too.
  test.each([
    ['the field is left', leaveField],
    ['the item leaves the list', () => redrawScreen(null)],
  ])('counts as being edited until %s', (_, happen) => {
    show();
    choose('Title');
    expect(isEditingTitle(getState(), 'p')).toBe(true);
    happen();
    expect(isEditingTitle(getState(), 'p')).toBe(false);
  });

  // The same row gets another id while the field is open. The text must be saved under `p`, not
  // under `other`, and the row must then show its new item.
  test('typed into a row that the list gives to another item goes to the first', () => {
    const sent = show();
    choose('Title');
    type('New');
    redrawScreen(item({ id: 'other', title: 'Fridge' }));
    expect(sent(SAVE)).toMatchObject([{ pion: { id: 'p', payload: { title: 'New' } } }]);
    expect(screen.getByText('Fridge')).toBeVisible();
  });

  test('is saved before a press opens the item, which shows it', () => {
    // Returns how many saves had been sent at the moment of the press, so 1 proves that the save
    // came first.
    const onPress = jest.fn(() => sent(SAVE).length);
    const sent = show({ id: 'pressed' }, { onPress });
    choose('Title');
    type('New');
    fireEvent.press(screen.getByText('Body'));
    expect(onPress).toHaveReturnedWith(1);
  });

  // The id `refused` is used here alone. Edits are looked up by id, so text left unsaved under `p`
  // could turn up in another test.
  test('stays as it was typed when it could not be stored, and that is told', async () => {
    const sent = show({ id: 'refused' });
    choose('Title');
    type('New');
    leaveField();
    // The error below is matched to this save by its request id.
    const [{ requestId }] = sent(SAVE);
    await act(async () => dispatch(updatePion.error({ error: new Error('Refused'), requestId })));
    expect(openDialog).toHaveBeenCalledWith(expect.objectContaining({ title: 'Not saved' }));
    expect(screen.getByText('New')).toBeVisible();
  });

  // The item starts out marked as just created in the store, and either ending has to take the
  // mark away.
  test.each([
    ['it is given one', () => press('Add title')],
    ['it leaves the list', () => redrawScreen(null)],
  ])('is asked for on a new item until %s', (_, happen) => {
    renderScreen(item({ title: '' }), stateAfter(requestAction(TOGGLE_JUST_CREATED)({ id: 'p' })));
    expect(screen.getByLabelText('Add title')).toBeVisible();
    happen();
    expect(isJustCreatedById(getState(), 'p')).toBe(false);
  });
});

describe('the menu', () => {
  // Each row gives the item's place and the moves expected. An item that is both first and last
  // has none, nor has one whose list passes no `pionMove`.
  test.each([
    [{ isFirst: true }, ['Down']],
    [{}, ['Up', 'Down']],
    [{ isLast: true }, ['Up']],
    [{ isFirst: true, isLast: true }, []],
    [{ pionMove: undefined }, []],
  ])('of an item that is %j moves it %j', (place, moves) => {
    // `place` comes after the default, so its undefined `pionMove` wins.
    show({}, { pionMove: jest.fn(), ...place });
    press('Menu');
    // The first button on screen is not one of the choices. The order of the rest is checked as
    // well.
    expect(buttons().slice(1)).toEqual([
      'Title',
      ...moves,
      'Share',
      'Move',
      'Duplicate',
      'Favorite',
      'Delete',
    ]);
  });

  test('hands moves to the list, and counts what the kind counts', () => {
    const list = { pionMove: jest.fn(), navigate: jest.fn() };
    show({ type: 'note' }, list);
    for (const label of ['Up', 'Share', 'Duplicate']) choose(label);

    expect(list.pionMove).toHaveBeenCalledWith(expect.anything(), 'UP');
    expect(share).toHaveBeenCalledTimes(1);
    expect(list.navigate).toHaveBeenCalledWith(
      'MovePion',
      expect.objectContaining({ cardTitle: 'Kitchen', copyPion: true }),
    );
    // Three choices were made, but for a note just the move up is logged under this event.
    const choices = logEvent.mock.calls.filter(([event]) => event === 'menu_pion_action');
    expect(choices).toMatchObject([[expect.anything(), { pion_type: 'note', action: 'move_up' }]]);
  });

  // One choice fills both lists of the home; the second press takes the item out of the
  // favourites.
  test('makes the item a recent one, and a favourite or none', () => {
    show();
    choose('Favorite');
    const entry = [{ id: 'p', cardInfo: { id: 'c', title: 'Kitchen' } }];
    expect(getRecentlyOpenedItems(getState(), 'h')).toMatchObject(entry);
    expect(getFavoriteItems(getState(), 'h')).toMatchObject(entry);
    choose('Unmark favorite');
    expect(getFavoriteItems(getState(), 'h')).toEqual([]);
  });

  test('deletes after a question, once the row has folded away', async () => {
    // Does nothing until `onDismiss` is called and puts its resolver here, which lets the test
    // decide when the folding ends.
    let fold = () => {};
    const sent = show(
      {},
      {
        onDismiss: () =>
          new Promise<void>((resolve) => {
            fold = resolve;
          }),
      },
    );
    const deletes = () => sent(deletePion.fetch({ id: '' }));

    // Cancel comes first and must send nothing. Delete is confirmed next, yet still sends nothing
    // while the row is folding.
    for (const answer of ['Cancel', 'Delete']) {
      choose('Delete');
      await act(async () => press(answer));
    }
    expect(deletes()).toEqual([]);
    await act(async () => fold());
    // `deletedFromActivity` is undefined for this item, which `toEqual` takes as absent.
    expect(deletes()).toEqual([{ id: 'p', cardId: 'c', type: 'receipt' }]);
    // It stays whole until the store has lost it.
    expect(screen.getByText('Body')).toBeVisible();
  });

  // The id of the title holds the item's id after `#`, that of the menu line does not.
  test('and the title of a receipt carry its test ids', () => {
    show();
    expect(screen.getByTestId('Pions.RecieptPion#p.ReceiptPionTitleField')).toHaveTextContent('Oven');
    press('Menu');
    fireEvent.press(screen.getByTestId('Pions.RecieptPion.ReceiptPionMenuChangeTitleAction'));
    expect(screen.getByLabelText('Title')).toHaveDisplayValue('Oven');
  });

  // A tip offers two choices only, and its question goes to the system alert instead of the popup.
  test('of a tip has its own heading and asks with an alert', () => {
    show({ type: 'tip', title: '' });
    press('Menu');
    expect(screen.getByRole('heading')).toHaveTextContent('Tips!');
    expect(buttons().slice(1)).toEqual(['Favorite', 'Delete']);
    press('Delete');
    expect(alert).toHaveBeenCalledTimes(1);
  });

  // Without `renderCustomMenu` the button falls back to its own list. The single call of `share`
  // shows that Back closes it without choosing.
  test('drops from a button that has no popup, until a choice or Back', () => {
    renderScreen(<PionMenu items={[{ label: 'Share', onPress: share }]} />);
    choose('Share');
    expect(screen.queryByText('Share')).toBeNull();
    press('Menu');
    act(() => void pressBack());
    expect(screen.queryByText('Share')).toBeNull();
    expect(share).toHaveBeenCalledTimes(1);
  });
});

const inFolder = { cardInfo: { id: 'c', title: 'Kitchen' } };
const INBOX = { fromActivity: true, isActivityInboxTab: true };

// Columns: the case, the item's fields, the list's props, the text at the left, and what stands at
// the right. That last is a pattern for a text, `menu` for the button, or null for neither.
test.each<[string, Partial<Pion>, Partial<PionKindProps>, string, RegExp | 'menu' | null]>([
  ['a folder', inFolder, {}, 'RECEIPT', 'menu'],
  ['what the service added', { read: false, autoCreated: true }, {}, 'RECEIPT', /^Created/],
  ['a miniature', { read: false, autoCreated: true }, { smallMode: true }, 'RECEIPT', null],
  ['a search', inFolder, { fromSearch: true, shouldShowNewBadge: true }, 'Kitchen', null],
  ['the feed', inFolder, { fromActivity: true, shouldShowNewBadge: true }, 'Kitchen', /^Added/],
  ['the inbox', inFolder, INBOX, 'RECEIPT', /ago/],
  ['a popup', {}, { richTag: <Text>Chip</Text>, shouldShowNewBadge: true }, 'RECEIPT', null],
  ['an unread tip', { type: 'tip', read: false }, {}, 'OVEN', null],
  ['a converting photo', { type: 'photo', payload: { status: 'convert' } }, {}, 'IMAGES', 'menu'],
])('the header of %s', (_, fields, list, left, right) => {
  // Two hours back (7,200,000 ms), so every case has an age it could show, and a missing `ago`
  // means that it was left out.
  const createdAt = new Date(Date.now() - 7_200_000).toISOString();
  show({ createdAt, updatedAt: createdAt, ...fields }, list);
  expect(screen.getByText(left)).toBeVisible();
  // Checked in every case, so a header with a text at the right must not have the button as well.
  expect(screen.queryByLabelText('Menu') !== null).toBe(right === 'menu');
  if (right instanceof RegExp) expect(screen.getByText(right)).toBeVisible();
  else expect(screen.queryByText(/ago/)).toBeNull();
});

test('the inbox buttons edit and save a document', () => {
  const navigate = jest.fn();
  const sent = show({ id: 'scan', type: 'pdf', documentName: 'Manual', card: null }, { ...INBOX, navigate });
  press('Options');
  // The options exist only as arguments of the mocked dialog; an empty list would fail the next
  // check.
  const options = jest.mocked(openDialog).mock.lastCall?.[0].buttons ?? [];
  expect(options.map(({ text }) => text)).toEqual([
    'Change the title',
    'Change document name',
    'Delete',
    'Cancel',
  ]);

  // Presses `Change the title`, the first option, which opens the same field as the menu does
  // elsewhere.
  act(() => options[0]?.onPress?.());
  type('New');
  leaveField();
  // A save from the inbox also names the tab it was made in.
  expect(sent(SAVE)).toMatchObject([{ pion: { payload: { title: 'New' } }, updatedInActivityTab: 'inbox' }]);
  press('Save');
  expect(navigate).toHaveBeenCalledWith('MovePion', expect.objectContaining({ saveFromInbox: true }));
});

// Expanding in place never calls `open`, so the recent list has to be filled by the toggle.
test('expanding an item counts as opening it', () => {
  show();
  press('Show more');
  expect(screen.getByLabelText('Show less')).toBeVisible();
  expect(getRecentlyOpenedItems(getState(), 'h')).toHaveLength(1);
});

describe('a conversion', () => {
  const CONVERT = convertPion.fetch({ id: '' });
  // Calling off is sent as a conversion too, with its own status in the payload.
  const cancelled = [{ pion: { id: 'p', type: 'pdf', payload: { status: 'convertionCancel' } } }];

  test('locks the item, and can be called off after five seconds', () => {
    const sent = show({ payload: { status: 'convert' } });
    fireEvent.press(screen.getByText('CONVERTING TO RECEIPT...'));
    // 4999 ms and then 1 more make exactly 5000, so the button may come neither earlier nor later.
    // The press above must not have opened the item meanwhile.
    wait(4999);
    expect(open).not.toHaveBeenCalled();
    expect(screen.queryByLabelText(/Menu|Cancel/)).toBeNull();
    wait(1);
    press('Cancel');
    expect(sent(CONVERT)).toEqual(cancelled);
  });

  // The item is drawn in its failed state at first, then converts, fails, and is redrawn while
  // still failed. Three drawings with the error give one alert and one cancellation.
  test('that fails in sight is told of once, and called off', () => {
    const sent = show({ payload: { status: 'convertionError' } });
    for (const status of ['convert', 'convertionError', 'convertionError'])
      redrawScreen(item({ payload: { status } }));
    expect(alert).toHaveBeenCalledTimes(1);
    expect(sent(CONVERT)).toEqual(cancelled);
  });
});
