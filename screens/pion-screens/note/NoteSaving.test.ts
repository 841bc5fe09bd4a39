/*
 * Follows a note's text from `save` or `close` to the requests it causes, and checks what becomes
 * of it when a request fails, is overtaken or meets a note that others have changed or deleted.
 * `start` runs the pions epic against a server whose newest request is answered or failed by hand,
 * so a test decides what happens while a save is open. Text that could not be stored can be found
 * again by a later `open` of the same note, or of the same place for a new one.
 */
import { Alert } from 'react-native';
import { Subject } from 'rxjs';
import { client } from '@/core/request/client';
import { AUTHENTICATE } from '@/data/general/actions';
import { pionsEpic } from '@/data/pions/epics';
import { favorites } from '@/data/quickStart/actions';
import { isFavorite } from '@/data/quickStart/selectors';
import { getEntityTemplate } from '@/pions/richText/noteRows';
import { HttpError } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { NoteSaving, type NoteText, type Place } from './NoteSaving';

const alert = jest.spyOn(Alert, 'alert').mockImplementation();
// The spy is shared by all tests here; without the clearing, those that count alerts would also
// count earlier ones.
beforeEach(() => alert.mockClear());

const ATTIC = { cardId: 'attic', homeId: 'home' };
const text = (title: string): NoteText => ({
  title,
  content: '',
  richContent: [getEntityTemplate()],
  files: [],
});

/** Lets everything run that waits for nothing else. */
const settle = () => new Promise(setImmediate);

/** A server that answers one request at a time, when it is told to. */
function start() {
  const answers: Subject<unknown>[] = [];
  // Each request gets a Subject of its own, but `answer` and `fail` reach only the newest, so an
  // older open request can't be settled any more once another was sent.
  const hold = () => {
    answers.push(new Subject());
    return answers.at(-1);
  };
  const app = startEpics(pionsEpic, { CreatePion: hold, UpdatePion: hold, DeletePion: hold });
  return {
    app,
    // Shows a request by its title, or by its id when there is none, as for a delete. `??` lets an
    // empty title stand.
    sent: () =>
      app.requests.map(({ name, variables }) => [
        name,
        (variables?.payload as NoteText | undefined)?.title ?? variables?.id,
      ]),
    answer: () => {
      answers.at(-1)?.next({ pion: { id: 'p', type: 'note', card: 'attic' } });
      return settle();
    },
    fail: (error: Error = new Error('offline')) => {
      answers.at(-1)?.error(error);
      return settle();
    },
  };
}

const openNew = (place: Place = ATTIC) => {
  const saving = NoteSaving.open(undefined, place);
  saving.begin(text(''));
  return saving;
};

test('a note that is left while it is being made gets the rest of its text', async () => {
  const { sent, answer } = start();
  const saving = openNew();
  // Neither call is awaited: while the create is open the note has no id, so the text given to
  // `close` waits for the answer that brings 'p'.
  void saving.save(text('Roof'), ATTIC);
  void saving.close(text('Roof tiles'), ATTIC);
  // Another new note is another note.
  expect(openNew().left).toBeUndefined();
  await answer();
  // It stands in its folder by now, with the text of the first save.
  expect(NoteSaving.open('p', ATTIC).left?.title).toBe('Roof tiles');
  expect(sent()).toEqual([
    ['CreatePion', 'Roof'],
    ['UpdatePion', 'Roof tiles'],
  ]);
});

test('a new note that cannot be saved is told of, and its text waits for the next one in that place', async () => {
  const { app, sent, answer, fail } = start();
  void openNew().close(text('Roof'), ATTIC);
  await fail();
  expect(alert.mock.lastCall?.[0]).toBe('Ooops');
  const cellar = { cardId: 'cellar' };
  expect(openNew(cellar).left).toBeUndefined();

  const saving = openNew();
  expect(saving.left?.title).toBe('Roof');
  void saving.close(text('Roof'), ATTIC);
  await answer();
  await answer();
  // The first attempt may have made it with another text.
  expect(sent().slice(1)).toEqual([
    ['CreatePion', 'Roof'],
    ['UpdatePion', 'Roof'],
  ]);
  expect(openNew().left).toBeUndefined();

  void openNew(cellar).close(text('Secret'), cellar);
  await fail();
  // The text that waits in the cellar belongs to the person before, so somebody else who signs in
  // must not get it.
  app.dispatch({ type: AUTHENTICATE.REQUEST, payload: { userId: 'other' } });
  expect(openNew(cellar).left).toBeUndefined();
});

test('a text whose save has failed is still to be saved, also when the note was left before', async () => {
  const { fail } = start();
  const saving = NoteSaving.open('q', ATTIC);
  const shown = text('Roof');
  void saving.save(shown, ATTIC);
  // A text counts as saved as soon as it is under way, and no longer once its request has failed.
  expect(saving.isSaved(shown)).toBe(true);
  void saving.close(shown, ATTIC);
  await fail();
  expect(saving.isSaved(shown)).toBe(false);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(NoteSaving.open('q', ATTIC).left).toBe(shown);
});

test('a text that was left in a note which somebody else has changed becomes a note of its own', async () => {
  const { sent, fail } = start();
  const saving = NoteSaving.open('s', ATTIC, { title: 'Roof' });
  void saving.close(text('Roof tiles'), ATTIC);
  await fail();
  // The note now reads 'Slates' and not the 'Roof' it was opened with, so the waiting text is not
  // shown in it. It is sent once more, and the 409 turns it into a create.
  expect(NoteSaving.open('s', ATTIC, { title: 'Slates' }).left).toBeUndefined();
  await fail(new HttpError('changed', 409));
  expect(sent()).toEqual([
    ['UpdatePion', 'Roof tiles'],
    ['UpdatePion', 'Roof tiles'],
    ['CreatePion', 'Roof tiles'],
  ]);
});

test('a save names what was changed, and whatever may have arrived before', async () => {
  const { app, answer, fail } = start();
  const shown = text('Roof');
  const saving = NoteSaving.open('u', ATTIC, shown);
  saving.begin(shown);
  const save = (title: string) => void saving.save({ ...shown, title }, ATTIC);
  save('Roof tiles');
  // Offline leaves open whether 'Roof tiles' was stored, so the next save lists it as known. After
  // an answer only 'Roof' remains, and 'House' joins it. The payload holds only the title, as the
  // content never changed.
  await fail();
  save('Roof');
  await answer();
  save('House');
  expect(app.requests.map(({ variables }) => [variables?.payload, variables?.knownTexts])).toEqual([
    [{ title: 'Roof tiles' }, { title: ['Roof', 'Roof tiles'], content: [''] }],
    [{ title: 'Roof' }, { title: ['Roof tiles', 'Roof'], content: [''] }],
    [{ title: 'House' }, { title: ['Roof', 'House'], content: [''] }],
  ]);
});

test('a note that somebody else deletes while it is written is made anew: in its folder, or without one in the home', async () => {
  const { app, answer, fail } = start();
  const gone = new HttpError('gone', 404);
  app.dispatch(favorites.add({ item: { id: 't' }, homeId: 'home' }));
  const saved = NoteSaving.open('t', ATTIC).save(text('Roof'), ATTIC);
  // The first 404 says that the note is gone, the second that its folder is too, so the next
  // create names no card.
  await fail(gone);
  await fail(gone);
  await answer();
  await answer();
  expect((await saved)?.id).toBe('p');
  const saves = app.requests.filter(({ name }) => name !== 'FetchPion');
  expect(saves.map(({ name, variables }) => [name, variables?.cardId])).toEqual([
    ['UpdatePion', undefined],
    ['CreatePion', 'attic'],
    ['CreatePion', undefined],
    ['UpdatePion', undefined],
  ]);
  // The new note takes over the place of 't' among the favorites of the home.
  expect(isFavorite(app.state(), 'home', 'p')).toBe(true);
  expect(alert).not.toHaveBeenCalled();
});

describe('an emptied note', () => {
  const storedNote = (title: string) =>
    jest.spyOn(client, 'query').mockResolvedValueOnce({ data: { pion: { id: 'p', title } } });

  test('is deleted when it is left, also one that was just being made', async () => {
    const { sent, answer } = start();
    // Before a delete the stored title is asked for. It is 'Roof', as the last save left it, so
    // nobody else has written and 'p' can go.
    storedNote('Roof');
    const saving = openNew();
    void saving.save(text('Roof'), ATTIC);
    void saving.close(text(''), ATTIC);
    await answer();
    expect(sent()).toEqual([
      ['CreatePion', 'Roof'],
      ['DeletePion', 'p'],
    ]);
  });

  test('stays when somebody else has written in it', async () => {
    const { sent } = start();
    storedNote('Slates');
    await NoteSaving.open('v', ATTIC, { title: 'Roof' }).close(text(''), ATTIC);
    expect(sent()).toEqual([]);
  });

  test('stays, and the person is told, when nobody can say what others have written in it', async () => {
    const { sent } = start();
    jest.spyOn(client, 'query').mockRejectedValueOnce(new HttpError('The server could not be reached'));
    await NoteSaving.open('w', ATTIC, { title: 'Roof' }).close(text(''), ATTIC);
    expect(sent()).toEqual([]);
    expect(alert).toHaveBeenCalledTimes(1);
  });

  test('stays with Done, and a new one is never made', async () => {
    const { sent } = start();
    await NoteSaving.open('r', ATTIC).save(text(''), ATTIC);
    await openNew().close(text(''), ATTIC);
    expect(sent()).toEqual([]);
  });
});
