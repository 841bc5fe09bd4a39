import { createCard } from '@/data/cards/actions';
import type { Pion } from '@/data/records';
import { getEntityTemplate } from '@/pions/richText/noteRows';
import { Person } from './parts/household';
import { serverForFile } from './parts/phone';

const server = serverForFile();

type Notes = typeof import('@/screens/pion-screens/note/NoteSaving');

/** Somebody who opens notes on a screen. */
async function writer(name: string) {
  const person = await Person.signedIn(server(), name);
  // Of this person's device, which was started last.
  const { NoteSaving }: Notes = require('@/screens/pion-screens/note/NoteSaving');

  const open = (folder: string, title: string) => {
    const { pions, id: cardId } = person.folder(folder);
    const note = pions.find((pion) => pion.title === title) as Pion;
    const place = { cardId, homeId: person.homeId };
    const saving = NoteSaving.open(note.id, place, note);
    let text = {
      title: note.title ?? '',
      content: note.content ?? '',
      richContent: [getEntityTemplate()],
      files: [],
    };
    saving.begin(text);
    const type = (typed: { title?: string; content?: string }) => {
      text = { ...text, ...typed, ...(typed.content && { richContent: [getEntityTemplate()] }) };
    };
    return {
      type,
      save: () => saving.save(text, place),
      leave: () => saving.close(text, place),
    };
  };
  return Object.assign(person, { open });
}

async function household(notes: Record<string, string>) {
  const bo = await writer('Bo');
  const anna = await writer('Anna');
  const home = await anna.makeHome('Villa');
  await anna.does(createCard.fetch({ home, title: 'Roof' }));
  const { id: card } = anna.folder('Roof');
  for (const [title, content] of Object.entries(notes))
    await anna.ask(
      'mutation ($card: ID, $payload: JSON) { createPion(card: $card, type: note, payload: $payload) { id } }',
      { card, payload: { title, content } },
    );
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
  const { anna, bo, stored } = await household({ Tiles: 'red' });
  const [hers, his] = [anna.open('Roof', 'Tiles'), bo.open('Roof', 'Tiles')];
  his.type({ content: 'red, from Bo' });
  await his.save();
  hers.type({ content: 'red, from Anna' });
  // She goes on while it is saved.
  const first = hers.save();
  hers.type({ content: 'red, from Anna, 40 of them' });
  await hers.leave();
  await first;
  his.type({ content: 'red, from Bo, 20 of them' });
  await his.leave();
  expect(await stored()).toEqual(['Tiles: red, from Bo, 20 of them', 'Tiles: red, from Anna, 40 of them']);
});

test('one who renames a note and one who writes in it do not meet', async () => {
  const { anna, bo, stored } = await household({ Tiles: 'red' });
  const [hers, his] = [anna.open('Roof', 'Tiles'), bo.open('Roof', 'Tiles')];
  his.type({ title: 'Roof tiles' });
  await his.save();
  hers.type({ content: 'blue' });
  // It arrives, but its answer does not.
  anna.line.cut = 'deaf';
  await hers.save();
  anna.line.restore();
  hers.type({ content: 'green' });
  await hers.leave();
  expect(await stored()).toEqual(['Roof tiles: green']);
});
