/*
 * Checks how edits to a record survive re-rendering, closing, failed saves and a change of person.
 * The tests go through the real hooks and edits, and answer or fail each send by hand, so they
 * decide the order in which saves end. The edits live in a map outside the components, keyed by
 * person and record, and that map lasts from one test to the next. So each test opens a record id
 * of its own, and a form opened twice under one id finds the same edits. The stored entries are
 * shared as well, and are looked up by the key of a change.
 */
import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { legacy_createStore as createStore } from 'redux';
import { lastValueFrom } from 'rxjs';
import { handleAppError } from '@/core/errors/appError';
import { gql } from '@/core/request/document';
import { heldBack } from '@/core/request/failure';
import { addToOutbox } from '@/core/request/outbox';
import { request } from '@/core/request/request';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { logger } from '@/core/store/actionLog';
import { WRITTEN } from '@/core/store/persistedSlices';
import { type AppStore, setStore } from '@/core/store/storeRef';
import { AUTHENTICATE } from '@/data/general/actions';
import { HttpError, send } from '@/platform/connection/http';
import { hasUnsavedWork } from '@/platform/lifecycle/closing';
import { dialogButtons } from '@/tools/jest/dialogs';
import { stateAfter } from '@/tools/jest/state';
import { type Change, finishEdits } from './edits';
import { saveForm } from './saveForm';
import { useEdits } from './useEdits';
import { useFinishing } from './useFinishing';

// The rest of the module stays real, so an HttpError made here is the same class that the code
// under test sorts into refused, failed or unanswered.
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));
jest.mock('@/core/errors/appError', () => ({
  ...jest.requireActual('@/core/errors/appError'),
  handleAppError: jest.fn(),
}));

/**
 * Jest lifts the mock below above the imports and lets its factory refer to outer variables only
 * if their names begin with "mock". The map is first touched when an entry is written, by which
 * time it exists.
 */
const mockEntries = new Map<string, string>();
jest.mock('@/platform/persistence/storage', () => ({
  ...jest.requireActual('@/platform/persistence/storage'),
  writeEntry: async (key: string, value: string | null) =>
    value === null ? mockEntries.delete(key) : mockEntries.set(key, value),
}));

type Texts = { title: string; description: string; tags: string[] };
const STORED: Texts = { title: 'Boat', description: '', tags: ['red'] };

const signIn = (id: string) => {
  // The reducer returns this one state whatever is dispatched. Edits ask for the current user at
  // the moment they need it, so putting another store in place is enough to change the person
  // under a form that is already open.
  const state = stateAfter({ type: AUTHENTICATE.REQUEST, payload: { userId: id } });
  setStore(createStore(() => state) as AppStore);
};

/** The form of a record, and what it has sent, to be answered by hand. */
function open(id: string) {
  const sent: (Change<Texts> & { answer: () => void; fail: (error: unknown) => void })[] = [];
  const form = renderHook((stored: Texts) => useEdits(id, stored), { initialProps: STORED });
  const { result } = form;
  // A promise runs its executor at once, so a change is in `sent` before `save` returns. It is put
  // in the outbox under its own key, which lets a test see whether the edits withdraw it later.
  const answered = (change: Change<Texts>) =>
    new Promise<void>((answer, fail) => {
      sent.push({ ...change, answer, fail });
      addToOutbox({ name: 'Save', query: '', variables: {}, idempotencyKey: change.key });
    });
  const save = () => {
    const saving: Promise<void>[] = [];
    // The promise is carried out through an array because the callback must return nothing: given
    // a promise, `act` would turn asynchronous and wait for an answer that the test has yet to
    // give.
    act(() => void saving.push(result.current.edits.save(answered)));
    return saving[0];
  };
  return {
    ...form,
    sent,
    save,
    type: (texts: Partial<Texts>) => act(() => result.current.change(texts)),
    // An asynchronous `act` lets the promises that follow an answer run on, so the edits have
    // dealt with it before the next expectation.
    settle: (end: () => void) => act(async () => end()),
  };
}

beforeEach(() => signIn('anna'));

test('a form follows the record wherever nobody has typed, and is found again as it was left', () => {
  const { result, rerender, unmount, type } = open('followed');
  type({ description: 'Oak' });
  // All three stored fields change, but the edits hold the description alone. It keeps "Oak" over
  // "Pine", while title and tags follow the record.
  rerender({ title: 'Big boat', description: 'Pine', tags: ['blue'] });
  const values = { title: 'Big boat', description: 'Oak', tags: ['blue'] };
  expect([result.current.values, hasUnsavedWork()]).toEqual([values, true]);
  unmount();

  expect(open('followed').result.current.values.description).toBe('Oak');
  // Person and record together name the edits, so the same id gives Bo an empty set and leaves
  // Anna's where they are.
  signIn('bo');
  expect(open('followed').result.current.values).toEqual(STORED);
  signIn('anna');
  const again = open('followed').result;
  act(() => again.current.edits.drop());
  expect([again.current.values, hasUnsavedWork()]).toEqual([STORED, false]);
});

test('a blank at the end of a text stays for the next word, though the text is stored without it', async () => {
  const { result, rerender, sent, save, type, settle } = open('blank');
  type({ title: 'Old ' });
  save();
  // Once the save has arrived the edits hold nothing, and "Old" would take the place of "Old ".
  // The hook keeps the typed text because it equals the stored one when trimmed.
  rerender({ ...STORED, title: 'Old' });
  await settle(() => sent[0]?.answer());
  expect(result.current.values.title).toBe('Old ');
  // The field now ends as the record has it, so the change cancels out and nothing is left to
  // save. The later "Old ship" differs from the typed text even when trimmed, and is shown.
  type({ title: 'Old' });
  expect([result.current.values.title, result.current.edits.isUnsaved]).toEqual(['Old', false]);
  rerender({ ...STORED, title: 'Old ship' });
  expect(result.current.values.title).toBe('Old ship');
});

test('a save without an answer is sent again as it was, before what was typed since', async () => {
  const { result, rerender, sent, save, type, settle } = open('slow');
  type({ description: 'Oak' });
  const first = save();
  // A closing page waits for nothing.
  expect(sent).toMatchObject([{ values: { description: 'Oak' }, replaces: { description: '' } }]);
  type({ description: 'Oak, 4 m' });
  // The expectation is attached before the failure is set off, so the rejection has a handler when
  // it comes.
  const lost = expect(first).rejects.toThrow('lost');
  await settle(() => sent[0]?.fail(new HttpError('lost')));
  await lost;

  // Two changes leave here: the unanswered one under its old key, then "Oak, 4 m" under a new one.
  // The second replaces "Oak", not the stored text, because it goes on from the first.
  const second = save();
  type({ description: 'Oak, 4 m, old' });
  rerender({ ...STORED, description: 'Oak and theirs' });
  expect(result.current.values.description).toBe('Oak, 4 m, old');
  await settle(() => sent[1]?.answer());
  await settle(() => sent[2]?.answer());
  // This save covers what was typed up to its call. The text typed after it remains unsaved,
  // though the promise resolves.
  await second;
  const { key } = sent[0] as Change<Texts>;
  expect(sent).toMatchObject([
    { key, values: { description: 'Oak' }, replaces: { description: '' } },
    { key, values: { description: 'Oak' }, replaces: { description: '' } },
    { values: { description: 'Oak, 4 m' }, replaces: { description: 'Oak' } },
  ]);
  expect(sent[2]?.key).not.toBe(key);
  // Typed since, and not saved by anybody.
  expect([result.current.values.description, result.current.edits.isUnsaved]).toEqual([
    'Oak, 4 m, old',
    true,
  ]);
});

test('a save waits for no answer. One that is held back goes again once the one before it has arrived', async () => {
  const { sent, save, type, settle, result } = open('hidden');
  type({ title: 'Ship' });
  const saving = save();
  type({ title: 'Old ship' });
  save();
  // Nothing was typed since and both changes are under way, so this call sends nothing and returns
  // the promise that is already running.
  save();
  expect(sent).toMatchObject([
    { values: { title: 'Ship' }, replaces: { title: 'Boat' } },
    { values: { title: 'Old ship' }, replaces: { title: 'Ship' } },
  ]);
  // The second change now waits for the answer to the first. When that arrives it is sent once
  // more with the same key, as the third entry of `sent`.
  await settle(() => sent[1]?.fail(heldBack()));
  await settle(() => sent[0]?.answer());
  expect(sent[2]?.key).toBe(sent[1]?.key);
  await settle(() => sent[2]?.answer());
  await saving;
  expect([sent.length, result.current.edits.isUnsaved]).toEqual([3, false]);
});

test('what was refused goes with the next save, and an answer shows once nothing is typed', async () => {
  const { result, rerender, sent, save, type, settle } = open('refused');
  type({ title: 'Ship' });
  const first = save();
  const refused = expect(first).rejects.toThrow('too long');
  await settle(() => sent[0]?.fail(new HttpError('too long', 400)));
  await refused;
  // The refused title has been taken back and is joined with the tags into one change. It still
  // replaces "Boat", since the refused "Ship" never became the stored title.
  type({ tags: ['red', 'blue'] });
  const second = save();
  expect(sent[1]).toMatchObject({
    values: { title: 'Ship', tags: ['red', 'blue'] },
    replaces: { title: 'Boat', tags: ['red'] },
  });
  rerender({ ...STORED, title: 'Old ship' });
  expect(result.current.values.title).toBe('Ship');
  await settle(() => sent[1]?.answer());
  await second;
  expect([result.current.values.title, result.current.edits.isUnsaved]).toEqual(['Old ship', false]);
});

test('what the server has failed at goes again as it was, or in one with what is typed since', async () => {
  const { sent, save, type, settle } = open('fault');
  const failAt = async (attempt: number) => {
    const failed = expect(save()).rejects.toThrow('fault');
    const fault = new HttpError('fault', 500, { errors: [{ message: 'Something went wrong' }] });
    await settle(() => sent[attempt]?.fail(fault));
    await failed;
  };
  type({ title: 'Ship' });
  await failAt(0);
  // Nothing was typed between the two tries, so the change stays as it is and keeps its key and
  // its outbox entry.
  await failAt(1);
  const { key } = sent[0] as Change<Texts>;
  expect([sent[1]?.key, mockEntries.has(`${WRITTEN}anna.${key}`)]).toEqual([key, true]);
  // Typing after a fault makes the next save take the old change back. "Boat" to "Ship" and "Ship"
  // to "Old ship" become one change from "Boat" to "Old ship", and the old outbox entry goes, or
  // the next start would send it too.
  type({ title: 'Old ship', description: 'Oak' });
  const saving = save();
  expect(sent[2]).toMatchObject({
    values: { title: 'Old ship', description: 'Oak' },
    replaces: { title: 'Boat', description: '' },
  });
  expect(mockEntries.has(`${WRITTEN}anna.${key}`)).toBe(false);
  await settle(() => sent[2]?.answer());
  await saving;
});

test.each([
  ['found no room', new HttpError('', 507, { errors: [{ message: 'No room' }] }), 2],
  ['was refused, with what goes on from it', new HttpError('too long', 400), 0],
])('the next start sends nothing of what %s and is discarded then', async (name, failure, left) => {
  const { result, sent, save, type, settle } = open(name);
  type({ title: 'Ship' });
  const saving = expect(save()).rejects.toBe(failure);
  type({ title: 'Old ship' });
  // Both saves share one promise, which is going to reject. The expectation above handles it for
  // the first call, and the empty catch for this one.
  save()?.catch(() => {});
  await settle(() => sent[0]?.fail(failure));
  // Being held back makes the second change wait for the first, which has failed already. It ends
  // with that same failure and is not sent again.
  await settle(() => sent[1]?.fail(heldBack()));
  await saving;
  const written = () => sent.filter(({ key }) => mockEntries.has(`${WRITTEN}anna.${key}`)).length;
  expect(written()).toBe(left);
  act(() => result.current.edits.drop());
  expect(written()).toBe(0);
});

test('what is typed is not sent for whoever comes next', async () => {
  const { result, sent, save, type, settle } = open('left');
  type({ title: 'Ship' });
  void save();
  type({ title: 'Old ship' });
  // The stores made by `signIn` have no middleware, so the action is passed through the log by
  // hand. As the session ends, the edits let go of what was under way.
  logger({} as never)(() => {})({ type: DEAUTHENTICATE.REQUEST });
  await settle(() => sent[0]?.answer());
  signIn('bo');
  // The edits belong to Anna, so under Bo this resolves without sending. "Old ship" is kept as a
  // change that waits for her, and the form still shows it.
  await save();
  expect([sent.length, result.current.values.title]).toEqual([1, 'Old ship']);
});

test('forms save out of sight what was typed in them, and after a session has ended when the same person is back', async () => {
  const send = jest.fn(async () => {});
  const form = renderHook(() => {
    const texts = useEdits<Texts>('finished', STORED);
    useFinishing(texts.edits, () => texts.edits.save(send));
    return texts;
  });
  const type = (title: string) => act(() => form.result.current.change({ title }));
  type('Ship');
  await act(async () => finishEdits({ onlyOpen: true }));
  type('Old ship');
  signIn('bo');
  form.unmount();
  // Neither call under Bo's name would reach Anna's edits. They stay known after the form has
  // closed because they are unsaved, and keep the `finish` that the form gave them.
  await act(async () => finishEdits());
  expect(send.mock.calls).toMatchObject([[{ values: { title: 'Ship' } }]]);
  signIn('anna');
  finishEdits({ onlyOpen: true });
  await act(async () => finishEdits());
  // What was typed has arrived by now, so there is nothing left to finish.
  finishEdits();
  expect(send.mock.calls.slice(1)).toMatchObject([[{ values: { title: 'Old ship' } }]]);
});

test('a failed save is offered again, but not where the form is open again with what was typed since', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const first = open('reopened');
  const saveAndFail = () =>
    saveForm(
      first.result.current.edits,
      () => Promise.reject(new HttpError('lost')),
      () => {},
    );
  first.type({ title: 'Ship' });
  first.unmount();
  const saving = saveAndFail();
  // The form opens again while the save is under way and finds the same edits. When the save fails
  // they count as open, so a plain message without buttons is shown instead of the offer to open
  // the form.
  const again = open('reopened');
  await act(() => saving);
  expect(await saving).toBe(false);
  // The edits are remembered as told of, so this second failure adds no message.
  await act(saveAndFail);
  expect([alert.mock.calls.length, dialogButtons()]).toEqual([1, undefined]);

  again.unmount();
  expect([await saveAndFail(), dialogButtons()]).toEqual([true, ['Open again', 'Discard']]);
});

test('an open form tells once that the server has no room, however often it is saved', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  // A spy that is still in place is handed back together with its earlier calls, which would spoil
  // the count below.
  alert.mockClear();
  const body = { errors: [{ message: 'No room' }] };
  // The server's reply is an ordinary answer with status 507, not a rejection. The real `request`
  // makes the error of it, so its own way of reporting is tested too.
  jest.mocked(send).mockReturnValue({
    answer: Promise.resolve({ status: 507, statusText: '', body }) as ReturnType<typeof send>['answer'],
    cancel: () => {},
  });
  const { result, type } = open('full');
  type({ title: 'Ship' });
  jest.useFakeTimers();
  const ask = ({ key }: Change<Texts>) =>
    lastValueFrom(request(gql`mutation Save { a }`, {}, { headers: { 'Idempotency-Key': key } }));
  for (const _ of ['first', 'second']) {
    await act(() => saveForm(result.current.edits, ask, () => {}));
    // Runs whatever the request has put off with a timer, so that a late report to
    // `handleAppError` would be noticed at the end.
    jest.runAllTimers();
  }
  jest.useRealTimers();
  expect(alert.mock.calls.map(([, message]) => message)).toEqual(['No room']);
  expect(handleAppError).not.toHaveBeenCalled();
});
