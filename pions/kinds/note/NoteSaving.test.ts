/*
 * Runs `NoteSaving` and its helpers with the epics of the items against a server that is played by
 * hand, so that a test decides when a request is answered or fails. `start` gives the app with
 * that server: `sent` tells what has gone out, and `answer` and `fail` settle the oldest request
 * that is still open. Most saves are started without awaiting them, because they end only once the
 * test has answered. The set of unfinished notes belongs to the module and outlasts a test, so
 * what one test leaves unsaved could still be sent in the next.
 */
import { Alert } from 'react-native';
import { Subject } from 'rxjs';
import { toImmutable } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { client } from '@/core/request/client';
import { heldBack } from '@/core/request/failure';
import { resumeOutbox } from '@/core/request/outbox';
import { WRITTEN } from '@/core/store/persistedSlices';
import { AUTHENTICATE } from '@/data/general/actions';
import { pionsEpic } from '@/data/pions/epics';
import { favorites } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import type { Payload, Pion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { finishNotes, NoteSaving, saveNoteTitle } from './NoteSaving';
import { NOTHING_WRITTEN, type Note } from './noteText';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
beforeEach(() => alert.mockClear());

const ATTIC = { cardId: 'attic', homeId: 'home' };
const note = (title: string): Note => ({ ...NOTHING_WRITTEN, title });
/**
 * Three states of one note, in the order in which they are typed. They share one empty text, so
 * only the title differs between them.
 */
const [EMPTY, ROOF, TILES] = [note(''), note('Roof'), note('Roof tiles')];

/** Lets everything run that waits for nothing else. */
const settle = () => new Promise(setImmediate);

/** A server that answers the oldest request when it is told to. */
function start() {
  const answers: Subject<unknown>[] = [];
  const hold = () => {
    answers.push(new Subject());
    return answers.at(-1);
  };
  const app = startEpics(pionsEpic, { CreatePion: hold, UpdatePion: hold, DeletePion: hold });
  return {
    app,
    // Beside the name stands the title that was sent, or the id where the title is not among the
    // changes.
    sent: () =>
      app.requests.map(({ name, variables }) => [
        name,
        (variables?.payload as Payload | undefined)?.title ?? variables?.id,
      ]),
    answer: () => {
      // Whatever was asked, the note that comes back is `p`, so a new one has that id from here
      // on.
      answers.shift()?.next({ pion: { id: 'p', type: 'note', card: 'attic' } });
      return settle();
    },
    fail: (error: Error = new HttpError('offline')) => {
      answers.shift()?.error(error);
      return settle();
    },
  };
}

const openNew = (place = ATTIC) => NoteSaving.open(undefined, place);
const shownIn = ({ edits }: NoteSaving) => edits.getShown().title;

test('a note that is left while it is being made gets the rest of its text', async () => {
  const { app, sent, answer } = start();
  const saving = openNew();
  // This save is still open when the note is closed, so the second title can only go out as a
  // change after the first answer.
  void saving.save(ROOF, EMPTY, ATTIC);
  void saving.close(TILES, ROOF, ATTIC);
  // Another new note is another note.
  expect(shownIn(openNew())).toBeUndefined();
  await answer();
  // It stands in its folder by now, with the text of the first save.
  expect(shownIn(NoteSaving.open('p', ATTIC))).toBe('Roof tiles');
  expect(sent()).toEqual([
    ['CreatePion', 'Roof'],
    ['UpdatePion', 'Roof tiles'],
  ]);
  // Until it has an id it is known by the key under which it is made.
  const [made, written] = app.requests;
  expect(written?.variables?.id).toBe(made?.options?.headers?.['Idempotency-Key']);
  await answer();
});

const listed = toImmutable<Pion>({ id: 'p', type: 'note', title: 'Roof', card: 'attic' });

test('a title that is typed in a list and one on the screen of the note go on from each other', async () => {
  const { app, answer } = start();
  void saveNoteTitle(listed, { title: 'Roof tiles' });
  const opened = NoteSaving.open('p', ATTIC);
  expect(shownIn(opened)).toBe('Roof tiles');
  void opened.close(note('Slates'), TILES, ATTIC);
  // The list still holds `Roof`, but the save starts from `Slates`, the last title typed, and
  // names that as replaced.
  void saveNoteTitle(listed, { title: 'Wall' });
  for (let count = 0; count < 3; count++) await answer();
  const titles = app.requests.map(({ variables }) => {
    const { payload, replaces } = variables as Record<string, Payload>;
    return [replaces?.title, payload?.title];
  });
  expect(titles).toEqual([
    ['Roof', 'Roof tiles'],
    ['Roof tiles', 'Slates'],
    ['Slates', 'Wall'],
  ]);
});

test('a title that a list saves once the note is open already stays', async () => {
  const { sent, answer } = start();
  const opened = NoteSaving.open('p', ATTIC);
  const leave = opened.edits.subscribe(() => {});
  void saveNoteTitle(listed, { title: 'Roof tiles' });
  // The screen holds `Roof` before and after, so the title is no change of its own. Only the text
  // goes out, and `sent` lists the id.
  void opened.close({ ...ROOF, text: { ...ROOF.text, content: 'Slate' } }, ROOF, ATTIC);
  leave();
  await answer();
  await answer();
  expect(sent()).toEqual([
    ['UpdatePion', 'Roof tiles'],
    ['UpdatePion', 'p'],
  ]);
});

test('a new note that gets no answer is told of and sent again by itself, and the next one is another', async () => {
  const { app, sent, answer, fail } = start();
  void openNew().close(ROOF, EMPTY, ATTIC);
  await fail();
  expect(alert.mock.lastCall?.[1]).toContain('kept on this device');
  // The first note has gone out without an answer and may exist by now, so this one must not take
  // over its text.
  void openNew().close(TILES, EMPTY, ATTIC);
  await fail(new HttpError('proxy', 502));
  expect(alert).toHaveBeenCalledTimes(2);

  finishNotes();
  await answer();
  await answer();
  // Both are saved by now, so this only lets go of them. A fifth request would show in the list
  // below.
  finishNotes();
  const keys = app.requests.map(({ options }) => options?.headers?.['Idempotency-Key']);
  expect(sent().map(([, title]) => title)).toEqual(['Roof', 'Roof tiles', 'Roof', 'Roof tiles']);
  // The same keys let the server tell a repeat from another new note.
  expect(keys.slice(2)).toEqual(keys.slice(0, 2));
});

test('the text of a new note that is refused waits for the next one in that place', async () => {
  const { app, fail } = start();
  const refused = new HttpError('refused', 409);
  void openNew().close(ROOF, EMPTY, ATTIC);
  await fail(refused);
  expect(alert.mock.lastCall?.[1]).toContain('Please try again');
  const cellar = { cardId: 'cellar', homeId: 'home' };
  expect(shownIn(openNew(cellar))).toBeUndefined();
  // A refused creation no longer counts as sent, so its text is free for the next new note in the
  // same folder.
  expect(shownIn(openNew())).toBe('Roof');

  // Nobody else who signs in here gets the text.
  const secret = openNew(cellar);
  void secret.close(note('Secret'), EMPTY, cellar);
  await fail(refused);
  app.dispatch({ type: AUTHENTICATE.REQUEST, payload: { userId: 'other' } });
  expect(shownIn(openNew(cellar))).toBeUndefined();
  // Unfinished notes outlive the test, and a later `finishNotes` would send this one.
  secret.edits.drop();
});

test('a save names what was changed, with what the editor showed before', async () => {
  const { app, fail } = start();
  const text = { content: 'Slate', richContent: [], files: ['picture'] };
  const saving = NoteSaving.open('u', ATTIC);
  void saving.save(TILES, ROOF, ATTIC);
  void saving.save({ title: 'Roof tiles', text }, TILES, ATTIC);
  await fail(new HttpError('refused', 400));
  await fail(heldBack());
  // Nothing differs between the two states, so this adds no change. It sends what both failures
  // left as one, with the values from before the first save.
  void saving.close({ title: 'Roof tiles', text }, { title: 'Roof tiles', text }, ATTIC);
  expect(app.requests.map(({ variables }) => [variables?.payload, variables?.replaces])).toEqual([
    [{ title: 'Roof tiles' }, { title: 'Roof' }],
    [text, NOTHING_WRITTEN.text],
    [
      { title: 'Roof tiles', ...text },
      { title: 'Roof', ...NOTHING_WRITTEN.text },
    ],
  ]);
  // The second save joined one that was under way, so it leaves it to the first to tell of a
  // failure.
  expect(alert).toHaveBeenCalledTimes(1);
});

test('a note that somebody else deletes while it is written is made anew: in its folder, or without one in the home', async () => {
  const { app, answer, fail } = start();
  const gone = new HttpError('gone', 404);
  // This must come before `open`, since the home of the favourite is read once, when the
  // `NoteSaving` is made.
  app.dispatch(favorites.add({ item: { id: 't' }, homeId: 'home' }));
  const saved = NoteSaving.open('t', ATTIC).save(TILES, ROOF, ATTIC);
  // The first 404 is for the note, the second for the folder in which it would be made anew.
  await fail(gone);
  await fail(gone);
  await answer();
  expect((await saved)?.get('id')).toBe('p');
  const saves = app.requests.filter(({ name }) => name !== 'FetchPion');
  expect(saves.map(({ name, variables }) => [name, variables?.cardId])).toEqual([
    ['UpdatePion', undefined],
    ['CreatePion', 'attic'],
    ['CreatePion', undefined],
  ]);
  expect(isFavorite(app.state(), 'home', 'p')).toBe(true);
  expect(alert).not.toHaveBeenCalled();
});

test('the text of somebody who has left their only home waits, and the server is not asked to put it nowhere', async () => {
  const { sent } = start();
  const nowhere = { cardId: undefined, homeId: undefined };
  await NoteSaving.open(undefined, nowhere).close(ROOF, EMPTY, nowhere);
  expect(sent()).toEqual([]);
  expect(shownIn(NoteSaving.open(undefined, nowhere))).toBe('Roof');
});

test('what is unsaved of a note goes with it when it is deleted in a list, and does not bring it back', async () => {
  const { sent, answer, fail } = start();
  const saving = NoteSaving.open('x', ATTIC);
  void saving.close(TILES, ROOF, ATTIC);
  await fail();
  deleteItem({ id: 'x' });
  // The deletion has dropped the text that failed, so this has nothing to send again.
  finishNotes();
  await answer();
  // Its closed screen gets a picture that was on its way.
  void saving.close(note('With a picture'), TILES, ATTIC);
  await fail(new HttpError('gone', 404));
  expect(sent()).toEqual([
    ['UpdatePion', 'Roof tiles'],
    ['DeletePion', 'x'],
    ['UpdatePion', 'With a picture'],
    ['FetchPion', 'x'], // it may have been moved
  ]);
});

test('a new note that an ended app has left is deleted by the key of its making', async () => {
  const { app, sent } = start();
  // The stored request is kept under the id of its person, who is therefore signed in first.
  app.dispatch({ type: AUTHENTICATE.REQUEST, payload: { userId: 'anna' } });
  const id = makeUID();
  resumeOutbox([[`${WRITTEN}anna.${id}`, JSON.stringify({ idempotencyKey: id, variables: {} })]]);
  await NoteSaving.open(id, ATTIC).remove(ATTIC);
  expect(sent()).toEqual([['DeletePion', id]]);
});

describe('a note that was emptied', () => {
  // What the server holds when `remove` asks before it deletes. It serves a single question.
  const storedNote = (title: string) =>
    jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: { id: 'p', title } } });

  test('is deleted, also one that was just being made', async () => {
    const { sent, answer } = start();
    storedNote('Roof');
    const saving = openNew();
    void saving.save(ROOF, EMPTY, ATTIC);
    // Waits for the creation, then finds the stored title equal to the known one and deletes by
    // the id from the answer.
    void saving.remove(ATTIC, ROOF);
    await answer();
    expect(sent()).toEqual([
      ['CreatePion', 'Roof'],
      ['DeletePion', 'p'],
    ]);
  });

  test('stays when somebody else has written in it', async () => {
    const { sent } = start();
    storedNote('Slates');
    // `Slates` is neither the known title nor one that was replaced, so `remove` returns before
    // the deletion.
    await NoteSaving.open('v', ATTIC).remove(ATTIC, ROOF);
    expect(sent()).toEqual([]);
  });

  test('stays, and the person is told, when nobody can say what others have written in it', async () => {
    const { sent } = start();
    jest.spyOn(client, 'query').mockRejectedValueOnce(new HttpError('The server could not be reached'));
    await NoteSaving.open('w', ATTIC).remove(ATTIC, ROOF);
    expect(sent()).toEqual([]);
    expect(alert).toHaveBeenCalledTimes(1);
  });
});
