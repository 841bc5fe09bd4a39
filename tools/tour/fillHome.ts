/*
 * Turns the household's plain data into a lived-in home by asking the server for it as two people.
 * `fillHome` first makes Erik a member, then the folders, whose ids it keeps by English title in
 * `idOf`. Things, tasks and covers look their folder up there, so the folders must all exist
 * before anything else is made. `payloadOf` draws or prints the files a thing needs, stores them
 * and answers the payload for its type. Tasks come after their lists, because they point to a list
 * by its place.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { HomeServer } from '../../e2e/homeServer';
import type { SampleFile } from '../../e2e/sampleFiles';
import {
  addMember,
  makeFolder,
  makeItem,
  makePerson,
  makeTask,
  makeTaskList,
  type Person,
  storeFile,
} from '../../e2e/seed';
import suggested from '../../server/content/folders.json';
import { folders, inbox, type Text, type Thing, taskLists, tasks } from './household';
import { printPdf } from './papers';
import { takeDataPlate, takePhoto, takeReceipt } from './pictures';

export type Language = 'en' | 'sv';

const DAY = 24 * 60 * 60 * 1000;
const FILM = join(__dirname, '../../src/videos/BokehLights.mp4');

/**
 * Counts in whole days of 24 hours and keeps the UTC date alone, as in 2030-05-17. A negative
 * number lies in the past.
 */
const daysFromNow = (days: number) => new Date(Date.now() + days * DAY).toISOString().slice(0, 10);

/** A row of a note, as its editor stores it. */
export function noteRow(line: string, place: number) {
  // '[x] Oil the worktop' splits into the mark '[x] ' and the text 'Oil the worktop', and its
  // plain form is '▣ Oil the worktop'. A line without a mark is all text. One with a line break
  // inside matches nothing and ends up empty.
  const [, mark = '', text = ''] = /^(# |- |\[[ x]\] )?(.*)$/.exec(line) ?? [];
  const ticked = mark === '[x] ';
  const span = {
    id: `span-${place}`,
    text,
    len: text.length,
    stype: mark === '# ' ? ['bold'] : [],
    styleList: {},
    tag: 'body',
    NewLine: true,
  };
  const isTask = mark.startsWith('[');
  return {
    plain: (isTask ? (ticked ? '▣ ' : '□ ') : mark === '- ' ? '• ' : '') + text,
    row: {
      id: `row-${place}`,
      type: isTask ? 'RICH_TASK' : mark === '- ' ? 'RICH_LIST' : 'RICH_TEXT',
      value: [{ id: `block-${place}`, component: 'text', content: [span] }],
      withBullet: mark === '- ',
      withCheckBox: isTask,
      isCheckboxDone: ticked,
      sortable: false,
      draggable: false,
    },
  };
}

/**
 * Fills an empty home as a household does over the years: forty folders with what belongs into them, tasks, an inbox,
 * and Erik, who lives there too and has added some of it. Answers him and the ids of the folders by their title.
 */
export async function fillHome(server: HomeServer, anna: Person, home: string, language: Language = 'en') {
  const say = (text: Text) => (typeof text === 'string' ? text : text[language === 'sv' ? 1 : 0]);
  const erik = await makePerson(server, 'Erik');
  await addMember(server, anna, home, erik);

  const titles = new Map(
    suggested.flatMap(({ tags, titles }) => titles.map((title) => [title.en, { ...title, tags }])),
  );
  // A title that the app does not suggest stays as it is. Tags go through here too, so they are
  // translated only where they are the English title of a suggestion.
  const named = (title: string) => titles.get(title)?.[language] ?? title;
  const idOf = new Map<string, string>();
  // The last one made is shown first.
  for (const { title } of folders.toReversed()) {
    const tags = titles.get(title)?.tags.map(named);
    idOf.set(title, await makeFolder(server, anna, home, named(title), tags));
  }

  /** Until it lies in the home, a file is open to the one who stored it alone. */
  async function payloadOf(thing: Thing, person = anna): Promise<object> {
    const store = (file: SampleFile) => storeFile(server, person, file);
    const title = say(thing.title);
    switch (thing.type) {
      case 'photo':
        return {
          title,
          files: await Promise.all(thing.scenes.map(async (scene) => store(await takePhoto(scene)))),
        };
      case 'note': {
        const rows = thing.lines.map((line, place) => noteRow(say(line), place));
        return {
          title,
          content: rows.map(({ plain }) => plain).join('\n'),
          richContent: rows.map(({ row }) => row),
        };
      }
      case 'brand': {
        const { brand, model, serial, scene } = thing;
        return { title, brand, model, serial, file: scene && (await store(await takePhoto(scene))) };
      }
      case 'typePlate':
        return { title, file: await store(await takeDataPlate(thing.plate)) };
      case 'receipt': {
        const { vendor, amount, daysAgo, category } = thing;
        const purchased_at = daysFromNow(-daysAgo);
        // The amount includes the tax, so a rate of 25% makes the tax a fifth of it: 6480 gives
        // '6480.00' in total and '1296.00' in tax.
        const sum = (part: number) => (amount * part).toFixed(2);
        const [total, tax] = [say(['Total', 'Summa']), say(['VAT 25%', 'Moms 25%'])];
        const day = purchased_at.slice(0, 10);
        const slip = [vendor, day, '', `${title}|${sum(1)}`, '', `${total}|${sum(1)}`, `${tax}|${sum(0.2)}`];
        const files = [await store(await takeReceipt(slip))];
        return { title, vendor, amount, purchased_at, currency: 'SEK', expenseTypes: [category], files };
      }
      case 'pdf': {
        const pages = thing.pages.map((page) => page.map(say));
        const file = await store(await printPdf(pages, thing.scene && (await takePhoto(thing.scene))));
        return { title, documentName: title, file };
      }
      case 'url':
        return { title, url: thing.url, urlTitle: title };
      case 'youtube': {
        const film = { name: 'film.mp4', mimeType: 'video/mp4', buffer: readFileSync(FILM) };
        return { title, urlTitle: title, videoSource: 'file', file: await store(film) };
      }
      case 'timeline': {
        const { daysAgo, category, about } = thing;
        return {
          eventTitle: title,
          eventTypes: [category],
          startDate: daysFromNow(-daysAgo),
          description: about && say(about),
          showOnTimeline: true,
        };
      }
    }
  }

  const fillFolder = async ({ title, cover, favourite, things = [] }: (typeof folders)[number]) => {
    const card = idOf.get(title) ?? '';
    const additions = await Promise.all(
      things.map(async (thing, place) => {
        // The fourth thing of a folder, and every fourth after it, is Erik's: in the washing
        // machine's folder that is the type plate. The same person has to store the files and make
        // the item.
        const person = place % 4 === 3 ? erik : anna;
        return { person, type: thing.type, payload: await payloadOf(thing, person) };
      }),
    );
    // The payloads were made side by side, but the items are made one by one, so that they arrive
    // in the order of the list.
    for (const { person, type, payload } of additions)
      await makeItem(server, person, { home, card, type, payload });
    if (cover) {
      const query = 'mutation ($id: ID, $image: ID) { updateCard(id: $id, image: $image) { id } }';
      await server.ask(
        query,
        { id: card, image: await storeFile(server, anna, await takePhoto(cover)) },
        anna.token,
      );
    }
    if (favourite) {
      const query = 'mutation ($id: ID) { addToFavorites(objectId: $id, objectType: card) }';
      await server.ask(query, { id: card }, anna.token);
    }
  };
  await Promise.all(folders.map(fillFolder));

  // Without a card the item lies in no folder. `source` is no part of the thing itself and joins
  // the payload only here.
  for (const { source, ...thing } of inbox)
    await makeItem(server, anna, {
      home,
      type: thing.type,
      payload: { ...(await payloadOf(thing)), source },
    });

  const lists: string[] = [];
  // One after another, so that the place of an id in `lists` is the place of its list in
  // `taskLists`.
  for (const { title, ...look } of taskLists)
    lists.push(await makeTaskList(server, anna, home, { title: say(title), ...look }));
  // Both `list` and `inDays` are compared with undefined because 0 is a real value: the first
  // list, and today.
  for (const { title, list, inDays, done, folder } of tasks) {
    const task = {
      title: say(title),
      crow_list_id: list === undefined ? undefined : lists[list],
      due_date: inDays === undefined ? undefined : daysFromNow(inDays),
      done,
    };
    await makeTask(server, anna, home, task, folder ? [idOf.get(folder) ?? ''] : []);
  }

  const image = await storeFile(server, anna, await takePhoto('house'));
  const query = 'mutation ($id: ID, $image: ID) { updateHome(id: $id, image: $image) { id } }';
  await server.ask(query, { id: home, image }, anna.token);
  return { erik, folders: idOf };
}
