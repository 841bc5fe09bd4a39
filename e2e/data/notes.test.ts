/*
 * Checks that words written in a note are stored once and not lost, whether two people write
 * together, the line fails, the app ends, or the note or its home is deleted. A writer is a person
 * whose open stands for a note screen: it keeps the note as shown and hands it to NoteSaving on
 * save and leave, together with the version it replaces. That pair lets a change be merged into a
 * text that has moved on meanwhile. household sets up two writers with a shared folder, and stored
 * reads the outcome from the server.
 */
import type { DialogButton } from '@/core/alerts/dialog';
import { createCard } from '@/data/cards/actions';
import { form } from '@/data/form/actions';
import { deleteHome } from '@/data/homes/actions';
import { deletePion } from '@/data/pions/actions';
import { findPion } from '@/data/pions/findPion';
import type { NoteRow } from '@/data/pions/kinds';
import type { ImmutablePion, Pion } from '@/data/records';
import { NOTHING_WRITTEN, type Note, noteOf } from '@/pions/kinds/note/noteText';
import { convertToPlainText, readNoteRows } from '@/pions/richText/noteRows';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

/**
 * Jest lifts jest.mock above the other code and lets its factory use outer variables only if their
 * names begin with mock, so the prefix has to stay. Each question waits here until a test presses
 * its first button.
 */
const mockAnswers: (() => unknown)[] = [];
jest.mock('@/core/alerts/showAlert', () => ({
  showAlert: () => {},
  askUntilAnswered: (_: string, __: string, [keep]: DialogButton[]) =>
    mockAnswers.push(() => keep?.onPress?.()),
}));

const server = serverForFile();

type Notes = typeof import('@/pions/kinds/note/NoteSaving');

/** Somebody who opens notes on a screen. */
async function writer(name: string) {
  const person = await Person.signedIn(server(), name);
  // Of the device that was started last.
  const start = (): Notes => require('@/pions/kinds/note/NoteSaving');
  // Replaced on restart, since a new run of the app has its own modules; open and finish read it
  // when they are called.
  let notes = start();

  /** Without a title it is a new one. */
  const open = (folder: string, title?: string) => {
    const id = title ? person.item(folder, title).id : null;
    const place = { cardId: person.folder(folder).id, homeId: person.homeId };
    const saving = notes.NoteSaving.open(id, place);
    const stored = id ? noteOf(findPion(person.state, id) as ImmutablePion) : NOTHING_WRITTEN;
    // Edits that saving still holds go over the stored fields, so a note that is opened again
    // shows them too.
    const shown = { ...stored, ...saving.edits.getShown() };
    let before: Note = { ...shown, text: { ...shown.text, richContent: readNoteRows(shown.text) } };
    let note = before;
    // Moves the base on at each call, whether or not the save succeeds. Typing A, saving, typing B
    // and leaving hands over A as replacing the stored text, then B as replacing A.
    const handOver = () => {
      const replaced = before;
      before = note;
      return [note, replaced, place] as const;
    };
    // The plain content is derived from the rows, so the two agree. A new object is made each
    // time, which leaves the version in before untouched.
    const edit = (rows: readonly NoteRow[]) => {
      note = { ...note, text: { content: convertToPlainText(rows), richContent: rows, files: [] } };
    };
    return {
      rename: (title: string) => {
        note = { ...note, title };
      },
      type: (content: string) => edit(readNoteRows({ content })),
      tick: (place: number) =>
        edit(note.text.richContent.map((row, i) => (i === place ? { ...row, isCheckboxDone: true } : row))),
      save: () => saving.save(...handOver()),
      leave: () => saving.close(...handOver()),
    };
  };
  const restart = async () => {
    await person.stop();
    await person.start();
    // Has to follow start, or it would get the modules of the run that has ended.
    notes = start();
    require('@/screens/pion-screens/note/olderNotes').sendOlderNotes();
    await person.app.beginSession().catch(() => {}); // without a line it is tried again later
    await person.idle();
  };
  return Object.assign(person, { open, restart, finish: () => notes.finishNotes() });
}

async function household(...notes: Partial<Pion>[]) {
  // One after the other: a writer takes the modules of the device started last, so starting both
  // at once could mix them up.
  const bo = await writer('Bo');
  const anna = await writer('Anna');
  const home = await anna.makeHome('Villa');
  await anna.does(createCard.fetch({ home, title: 'Roof' }));
  const { id: card } = anna.folder('Roof');
  for (const payload of notes)
    await anna.ask(
      'mutation ($card: ID, $payload: JSON) { createPion(card: $card, type: note, payload: $payload) { id } }',
      { card, payload },
    );
  // Comes after the notes are made, because open looks up a titled note in the device's own state.
  await anna.takeIn(bo);
  await anna.looksAround();
  const stored = async () => {
    const query = 'query ($card: ID) { card(id: $card) { pions { title ... on NotePion { content } } } }';
    const { card: folder } = await anna.ask(query, { card });
    return folder.pions.map(({ title, content }: Pion) => `${title}: ${content}`);
  };
  return { anna, bo, stored };
}

test('two people write in one note: what they both wrote is there, and nothing twice', async () => {
  const { anna, bo, stored } = await household({ title: 'Tiles', content: 'red' });
  const [hers, his] = [anna.open('Roof', 'Tiles'), bo.open('Roof', 'Tiles')];
  his.type('red, from Bo');
  await his.save();
  hers.type('red\n40 of them');
  // She goes on while it is saved.
  const first = hers.save();
  hers.type('red\n40 of them, flat');
  await hers.leave();
  await first;
  // His text lacks her line, but so does the version it replaces. The change is only "on Friday",
  // so her line stays below it.
  his.type('red, from Bo on Friday');
  await his.leave();
  expect(await stored()).toEqual(['Tiles: red, from Bo on Friday\n40 of them, flat']);
});

test('two people tick in one shopping note, and both ticks stay', async () => {
  const task = (text: string): NoteRow => {
    const [row] = readNoteRows({ content: text }) as [NoteRow];
    // The text serves as the id, so each row can be told apart and is the same row on both
    // devices.
    return { ...row, id: text, type: 'RICH_TASK', withCheckBox: true };
  };
  const richContent = ['milk', 'bread', 'eggs'].map(task);
  const content = convertToPlainText(richContent);
  const { anna, bo, stored } = await household({ title: 'Shopping', content, richContent });
  const [hers, his] = [anna.open('Roof', 'Shopping'), bo.open('Roof', 'Shopping')];
  hers.tick(0);
  his.tick(2);
  await Promise.all([hers.leave(), his.leave()]);
  expect(await stored()).toEqual(['Shopping: ▣ milk\n□ bread\n▣ eggs']);
});

test('one who renames a note and one who writes in it do not meet', async () => {
  const { anna, bo, stored } = await household({ title: 'Tiles', content: 'red' });
  const [hers, his] = [anna.open('Roof', 'Tiles'), bo.open('Roof', 'Tiles')];
  his.rename('Roof tiles');
  await his.save();
  hers.type('blue');
  // It arrives, but its answer does not.
  anna.line.cut = 'deaf';
  await hers.save();
  anna.line.restore();
  // The server already has blue, though her app got no answer. Green must replace it rather than
  // stand beside it, and her unchanged title must not undo his new one.
  hers.type('green');
  await hers.leave();
  expect(await stored()).toEqual(['Roof tiles: green']);
});

test('who writes on while a new note is being saved over a bad line finds each word once', async () => {
  const { anna, stored } = await household();
  const note = anna.open('Roof');
  note.rename('List');
  anna.line.cut = 'down';
  note.type('Buy oak');
  await note.save();
  anna.line.restore();
  anna.line.fateOf = () => ({ there: 0, back: 200 });
  note.type('Buy oak planks');
  // Not awaited, so the last words are typed and the note is left while this save is under way.
  // All of it must end up in one note.
  const second = note.save();
  note.type('Buy oak planks today');
  await Promise.all([second, note.leave()]);
  expect(await stored()).toEqual(['List: Buy oak planks today']);
});

test.each([
  ['did not arrive', 'red, 40'],
  ['had no answer', 'red, 40 of them'],
])('what %s when the app was ended joins the note at the next start, once', async (_, arrived) => {
  const { anna, bo, stored } = await household({ title: 'Tiles', content: 'red' });
  const hers = anna.open('Roof', 'Tiles');
  hers.type('red, 40');
  anna.line.cut = 'deaf';
  // This save arrives without an answer, and the longer text waits behind it, so the server has
  // "red, 40". Hiding the app sends the waiting text as well, which gives the longer value of the
  // second case.
  const first = hers.save();
  hers.type('red, 40 of them');
  // A hidden app sends what waits along with what is under way.
  if (arrived === 'red, 40 of them') require('@/tools/jest/presence').tellPresence(false);
  await Promise.all([first, hers.leave()]);
  expect(await stored()).toEqual([`Tiles: ${arrived}`]);
  await bo.looksAround();
  const his = bo.open('Roof', 'Tiles');
  // Bo puts a line above, so the stored note matches neither of Anna's texts. Her restart has to
  // add "of them" in the first case and nothing in the second.
  his.type(`flat\n${arrived}`);
  await his.leave();
  anna.line.restore();
  await anna.restart();
  expect(await stored()).toEqual(['Tiles: flat\nred, 40 of them']);
});

test('a note that was deleted while the app was ended is made anew once, also if it is written on at once', async () => {
  const { anna, bo } = await household({ title: 'Tiles', content: 'red' });
  const his = bo.open('Roof', 'Tiles');
  bo.line.cut = 'down';
  his.type('red, 40');
  await his.leave();
  await anna.does(deletePion.fetch(anna.item('Roof', 'Tiles')));
  // The line is still down, so this run cannot learn of the deletion, and Bo can find the note by
  // its title again.
  await bo.restart();
  const again = bo.open('Roof', 'Tiles');
  again.type('red, 40 of them');
  const saved = again.leave();
  bo.line.restore();
  await saved;
  await bo.app.beginSession();
  bo.finish();
  await eventually(async () => {
    // Asks for notes without naming a folder, so that a second copy outside Roof would show too.
    const { pions } = await anna.ask('{ pions(type: note) { items { ... on NotePion { content } } } }');
    expect(pions.items).toEqual([{ content: 'red, 40 of them' }]);
  });
});

test('what an earlier version of the app has kept on the device is saved too', async () => {
  const { anna, bo, stored } = await household(
    { title: 'Tiles', content: 'red' },
    { title: 'Paint', content: 'white' },
  );
  const keep = (key: string, title: string, content: string, fields: object) => {
    const text = { title, content, richContent: readNoteRows({ content }), files: [] };
    const place = { cardId: anna.folder('Roof').id, homeId: anna.homeId };
    anna.dispatch(form.initialize(`kept.note.${key}`, { ...text, ...place, ...fields }));
  };
  for (const [title, before] of [
    ['Tiles', 'red'],
    ['Paint', 'white'],
  ] as const) {
    const { id } = anna.item('Roof', title);
    const content = `${before}, 40`;
    // With both versions known, the change can be told from the text before it. Tiles takes the
    // new text; Paint, which Bo rewrites to matte meanwhile, ends with his line and hers.
    keep(id, title, content, { id, knownTexts: { title: [title], content: [before, content] } });
  }
  // It has a creation and no id: a note that was never stored, which the restart has to make.
  keep('LocalID-a', 'Nails', 'long', { creation: 'LocalID-a', knownTexts: { title: [''], content: [''] } });
  await bo.looksAround();
  const his = bo.open('Roof', 'Paint');
  his.type('matte');
  await his.leave();
  await anna.looksAround();
  await anna.restart();
  expect(await stored()).toEqual(['Tiles: red, 40', 'Paint: matte\nwhite, 40', 'Nails: long']);
});

test.each([
  ['old', 'goes on'],
  ['new', 'goes on'],
  ['new', 'is ended'],
])(
  'an %s note of one whose only home is deleted waits for the next, also if the app %s',
  async (kind, end) => {
    const { anna, bo } = await household({ title: 'Tiles', content: 'red' });
    // Opened before the home is deleted, so the place it is saved to names a home that is gone by
    // then.
    const his = kind === 'old' ? bo.open('Roof', 'Tiles') : bo.open('Roof');
    await anna.does(deleteHome.fetch({ id: anna.homeId }));
    his.rename('Tiles');
    his.type('red, 40');
    // Awaiting this would hold up the test, as the note can be stored only in the home that Bo
    // makes further down.
    void his.save();
    await eventually(() => expect(bo.homeId).toBe(null));
    // By now it waits for another home.
    await bo.idle();
    his.type('red, 40 of them');
    void his.leave();
    await bo.idle();
    if (end === 'is ended') await bo.restart();
    await bo.makeHome('Cabin');
    await eventually(async () => {
      // splice empties the list as it hands out the answers, so each question is answered once.
      // This is repeated on every try, because a question may come only after the first.
      for (const keep of mockAnswers.splice(0)) keep();
      const { pions } = await bo.ask(
        '{ pions(type: note, cardless: true) { items { title ... on NotePion { content } } } }',
      );
      expect(pions.items).toEqual([{ title: 'Tiles', content: 'red, 40 of them' }]);
    });
  },
);
