/*
 * Drives the whole note screen through its rows, title field and buttons, and reads the outcome
 * from the screen, from the actions that reach the store, or from the edits kept under a note's
 * id. Redrawing with null takes the screen away, which is one of the moments at which a changed
 * note is sent. Edits outlive the screen, so some tests look at them once it is gone.
 * `takePicture` holds an upload open, so that a test can act between the shot and its arrival.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import { storePicture } from '@/capture/upload/storePicture';
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import type { RouteParams } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { watchActions } from '@/core/store/actionLog';
import type { AppAction } from '@/core/store/types';
import { cache } from '@/data/cards/actions';
import { AUTHENTICATE } from '@/data/general/actions';
import { home } from '@/data/homes/actions';
import { createPion, updatePion } from '@/data/pions/actions';
import type { Pion } from '@/data/records';
import { NoteSaving } from '@/pions/kinds/note/NoteSaving';
import type { Note } from '@/pions/kinds/note/noteText';
import { convertToPlainText, getEntityTemplate, readNoteRows } from '@/pions/richText/noteRows';
import { copyText } from '@/platform/input/clipboard';
import { choose } from '@/tools/jest/items';
import { hideKeyboard, showKeyboard } from '@/tools/jest/keyboard';
import { redrawScreen, renderScreen } from '@/tools/jest/popups';
import { tellPresence } from '@/tools/jest/presence';
import { screenProps } from '@/tools/jest/screenProps';
import { editsOf } from '@/ui/forms/edits';
import { NotePionScreen } from './NotePionScreen';

jest.mock('@/capture/camera/FullScreenCamera', () => ({ openFullScreenCamera: jest.fn() }));
jest.mock('@/capture/upload/storePicture', () => ({ storePicture: jest.fn() }));
jest.mock('@/platform/input/clipboard');

// Timers stand still, while promises still settle: the empty `await act(async () => {})` in the
// tests lets answers arrive without moving the clock.
beforeEach(() => jest.useFakeTimers());

/**
 * The title equals the id, so an expected title such as 'Gate' or 'Red barn' can't have come from
 * the note itself.
 */
const noteOf = (id: string, content: string): Pion => ({
  id,
  type: 'note',
  title: id,
  content,
  card: 'attic',
});

const show = (params: RouteParams['Note']) => <NotePionScreen {...screenProps<'Note'>({}, params)} />;
const row = () => screen.getByLabelText('Add note');

test('a note that is not known yet cannot be written over', async () => {
  // Only the first query fails. The parameters hold no pion, so nothing is known of the text, and
  // a row shown now would let the person replace it unseen.
  const query = jest.spyOn(client, 'query').mockRejectedValueOnce(new Error('offline'));
  renderScreen(show({ id: 'roof', cardId: 'attic' }));
  await act(async () => {});
  expect(screen.queryByLabelText('Add note')).toBeNull();

  query.mockResolvedValueOnce({ data: { pion: noteOf('roof', 'Tiles') } });
  fireEvent.press(screen.getByText('Try again'));
  await act(async () => {});
  expect(row()).toHaveTextContent('Tiles');
});

test('what is typed is saved before the system could end the app out of sight', () => {
  const { store } = renderScreen(show({ id: 'gate', pion: toImmutable(noteOf('gate', 'Tiles')) }));
  const dispatch = jest.spyOn(store, 'dispatch');
  fireEvent(row(), 'focus', {});
  fireEvent(row(), 'change', { nativeEvent: { text: 'Slates', selection: { start: 6, end: 6 } } });
  act(() => tellPresence(false));
  expect(dispatch).toHaveBeenCalledWith(
    expect.objectContaining({
      payload: expect.objectContaining({ pion: expect.objectContaining({ id: 'gate' }) }),
    }),
  );
});

test('a title that somebody else has changed meanwhile shows once the text is saved', async () => {
  const pion = noteOf('fence', 'Oak');
  const { store } = renderScreen(show({ id: 'fence', pion: toImmutable(pion) }));
  const actions: AppAction[] = [];
  watchActions((action) => actions.push(action));
  fireEvent(row(), 'focus', {});
  fireEvent(row(), 'change', { nativeEvent: { text: 'Ash', selection: { start: 3, end: 3 } } });
  act(() => tellPresence(false));
  const sent = actions.find(({ type }) => type === updatePion.fetch({ id: '' }).type);
  // The answer holds the text that was just typed and a title that nobody typed here, so the field
  // has to go from 'fence' to 'Gate' while the row keeps 'Ash'.
  const updatedPion = { ...pion, title: 'Gate', content: 'Ash', updatedAt: '2027' };
  await act(async () => {
    store.dispatch(updatePion.success({ updatedPion, requestId: sent?.payload.requestId }));
  });
  expect(screen.getByTestId('NotePionScreenTitleField').props.value).toBe('Gate');
  expect(row()).toHaveTextContent('Ash');
});

test('a title that is typed as the session ends waits for the same person', async () => {
  const pion = toImmutable(noteOf('barn', 'Tiles'));
  const { store } = renderScreen(null);
  const signIn = { type: AUTHENTICATE.REQUEST, payload: { userId: 'anna', token: 'secret' } };
  act(() => void store.dispatch(signIn));
  redrawScreen(show({ id: 'barn', pion }));
  fireEvent.changeText(screen.getByTestId('NotePionScreenTitleField'), 'Red barn');
  // The session ends while the screen is still up with an unsaved title; only then is the screen
  // taken away. The second sign-in has the same userId, so the title must be there again.
  act(() => void store.dispatch(requestAction(DEAUTHENTICATE)()));
  redrawScreen(null);
  act(() => void store.dispatch(signIn));
  expect(editsOf('barn').getShown()).toEqual({ title: 'Red barn' });
});

test('the answer to another note does not turn this one into it', () => {
  const pion = toImmutable(noteOf('roof', 'Tiles'));
  const { store } = renderScreen(show({ id: 'roof', pion }));
  const dispatch = jest.spyOn(store, 'dispatch');
  // The parameters change under a mounted screen, whose `useState` keeps the first ones: the text
  // typed next belongs to 'roof', though the route now names 'door'.
  redrawScreen(show({ id: 'door', pion: toImmutable(noteOf('door', 'Oak')) }));
  fireEvent(row(), 'focus', {});
  fireEvent(row(), 'change', { nativeEvent: { text: 'Slates', selection: { start: 6, end: 6 } } });
  redrawScreen(null);
  // The fetch action is built only to read its type. `?? []` leaves `sent` undefined when no save
  // went out, so the expectation fails instead of the destructuring.
  const [sent] = dispatch.mock.calls.find(([{ type }]) => type === updatePion.fetch({ id: '' }).type) ?? [];
  expect(sent?.payload.pion).toMatchObject({ id: 'roof', payload: { content: 'Slates' } });
});

test('a note stays in its home when its folder is deleted and another home comes into view', async () => {
  const { store } = renderScreen(null);
  const happen = (...actions: AppAction[]) => act(() => void actions.map(store.dispatch));
  happen(home.set({ id: 'flat' }), cache.addCard({ createdCard: { id: 'attic', home: 'flat' } }));
  redrawScreen(show({ cardId: 'attic', isNew: true }));
  fireEvent(row(), 'focus', {});
  fireEvent(row(), 'change', { nativeEvent: { text: 'Slates', selection: { start: 6, end: 6 } } });
  // By now neither the home in view nor the folder can tell where the note belongs, so 'flat' has
  // to be remembered from before the deletion.
  happen(home.set({ id: 'boat' }), cache.deleteCard({ id: 'attic' }));
  // Watching starts after both changes, so the create found below was sent no earlier than the
  // moment the note is left.
  const dispatch = jest.spyOn(store, 'dispatch');
  redrawScreen(null);
  await act(async () => {});
  const [sent] =
    dispatch.mock.calls.find(([{ type }]) => type === createPion.fetch({ type: 'note' }).type) ?? [];
  expect(sent?.payload.pion).toMatchObject({ home: 'flat', payload: { content: 'Slates' } });
});

test('a note that is opened again shows what is still being saved', () => {
  const pion = toImmutable(noteOf('shed', 'Tiles'));
  renderScreen(show({ id: 'shed', pion }));
  fireEvent(row(), 'focus', {});
  fireEvent(row(), 'change', { nativeEvent: { text: 'Slates', selection: { start: 6, end: 6 } } });
  redrawScreen(null);
  redrawScreen(show({ id: 'shed', pion }));
  expect(row()).toHaveTextContent('Slates');
});

test('a note can be put into a folder at once when a tick was taken back', async () => {
  const [row] = readNoteRows({ content: 'Nails' });
  const pion = toImmutable({
    ...noteOf('list', 'Nails'),
    card: null,
    richContent: [{ ...row, type: 'RICH_TASK', withCheckBox: true }],
  } as Pion);
  const navigate = jest.fn();
  renderScreen(<NotePionScreen {...screenProps<'Note'>({ navigate }, { id: 'list', pion })} />);
  fireEvent.press(screen.getByRole('checkbox'));
  // The second press undoes the first, so the rows equal the stored ones again and the pion handed
  // to MovePion is the one that was opened.
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.press(screen.getByTestId('MovePionButton'));
  await act(async () => {});
  expect(navigate).toHaveBeenCalledWith('MovePion', expect.objectContaining({ pion }));
});

test('the menu copies the note as it is on the screen', () => {
  const richContent = [getEntityTemplate({ type: 'RICH_TASK', withCheckBox: true })];
  renderScreen(show({ id: 'milk', pion: toImmutable({ ...noteOf('milk', ''), richContent } as Pion) }));
  fireEvent.changeText(screen.getByTestId('NotePionScreenTitleField'), 'Oat milk');
  fireEvent.press(screen.getByRole('checkbox'));
  choose('Copy text');
  expect(copyText).toHaveBeenCalledWith('Oat milk\n\u25A3 ');
});

test('a tap below the text brings the keyboard again after Back has put it away', () => {
  renderScreen(show({ id: 'hall', pion: toImmutable(noteOf('hall', 'Tiles')) }));
  const focus = jest.spyOn(TextInput.prototype, 'focus');
  // `blur()` on a test field raises no event by itself, so the mock fires the one a device would
  // send.
  jest.spyOn(TextInput.prototype, 'blur').mockImplementation(() => fireEvent(row(), 'blur', {}));
  fireEvent(row(), 'focus', {});
  showKeyboard();
  hideKeyboard();
  fireEvent.press(screen.getByTestId('NotePionScreenEmptyBottomField'));
  // Firing 'focus' above runs the handler of the row without calling `TextInput.focus`, so the
  // single call counted here is that of the tap.
  expect(focus).toHaveBeenCalledTimes(1);
});

/** Takes one in the last row. `arrive` stores it, and gives the rows that are saved then. */
function takePicture(id: string, texts: string[], cursor = 0) {
  const richContent = texts.map((content) => ({ ...readNoteRows({ content })[0], id: content }));
  jest.mocked(openFullScreenCamera).mockImplementation(({ close }) => void close?.([{ path: '/tap.jpg' }]));
  let store = (_: Awaited<ReturnType<typeof storePicture>>) => {};
  // A promise runs its executor at once, so `store` is the real resolver before anyone can call
  // `arrive`; until then the upload stays pending.
  jest.mocked(storePicture).mockReturnValue(new Promise((resolve) => (store = resolve)));
  renderScreen(show({ id, pion: toImmutable({ ...noteOf(id, texts.join('\n')), richContent } as Pion) }));
  const row = screen.getAllByLabelText('Add note').at(-1) as ReactTestInstance;
  fireEvent(row, 'focus', {});
  fireEvent(row, 'selectionChange', { nativeEvent: { selection: { start: cursor, end: cursor } } });
  showKeyboard();
  fireEvent.press(screen.getByRole('button', { name: 'Add a photo' }));
  const arrive = async () => {
    await act(async () => store({ id: 'file', url: 'http://home/tap', width: 30, height: 20 }));
    // The rows are read from the edits and not from the screen, so `arrive` also works once the
    // screen is gone; it gives an empty list when the edits hold no text.
    return editsOf<Note>(id).getShown().text?.richContent ?? [];
  };
  return { row, arrive };
}

test.each([
  [
    'removed',
    (row: ReactTestInstance) => fireEvent(row, 'keyPress', { nativeEvent: { key: 'Backspace' } }),
    2,
  ],
  ['left', () => fireEvent(screen.getByText('Call Bo'), 'focus', {}), 3],
])('a picture whose row is %s while it is on its way gets a row of its own', async (_, meanwhile, count) => {
  const { row, arrive } = takePicture('tap', ['Call Bo', '']);
  meanwhile(row);
  const rows = await arrive();
  // Both cases start with two rows. Backspace takes the empty one away, which leaves 'Call Bo' and
  // the picture: 2. Moving the focus leaves both, and the picture makes 3.
  expect(rows).toHaveLength(count);
  expect(convertToPlainText(rows.slice(0, 1))).toBe('Call Bo');
  expect(rows.at(-1)?.value[0]).toMatchObject({ component: 'image', imageId: 'file' });
});

// 'Loosen the screw.' has 17 characters, so 17 is its end and nothing moves down. Position 2 lies
// inside 'Loosen', so the split comes behind that word, at 6, and ' the screw.' goes below. The
// expected texts have no line for the picture.
test.each([
  ['cursor', 17, 'Then lift', 'Loosen the screw.\nThen lift'],
  ['word', 2, 'Then lift\n the screw.', 'Loosen\nThen lift\n the screw.'],
])(
  'a picture stands behind the %s where it was taken, not in what is typed since',
  async (_, at, text, end) => {
    const { arrive } = takePicture(`screw ${at}`, ['Loosen the screw.'], at);
    const below = screen.getAllByLabelText('Add note').at(-1) as ReactTestInstance;
    fireEvent(below, 'change', { nativeEvent: { text, selection: { start: 9, end: 9 } } });
    expect(convertToPlainText(await arrive())).toBe(end);
  },
);

test('a picture that arrives once its note was opened again leaves what is written there by then', async () => {
  const { arrive } = takePicture('shelf', ['White']);
  redrawScreen(null);
  // Opening the note again gives the edits kept under the same id that `arrive` reads, so the
  // newer text is in them before the picture comes.
  const again = NoteSaving.open('shelf', {});
  const text = { content: 'White, matte', richContent: readNoteRows({ content: 'White, matte' }), files: [] };
  again.edits.change({ text }, {});
  expect(convertToPlainText(await arrive())).toBe('White, matte');
});
