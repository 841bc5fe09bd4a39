/*
 * Fills a home server through the seed helpers and keeps a Thing beside each home, folder, item,
 * list and task, so that a test can find them by name afterwards. What lies inside needs the id of
 * its place, so each place is made and awaited before its contents. Every request goes out as
 * Anna.
 */
import type { HomeServer } from '../../../homeServer';
import {
  addMember,
  makeFolder,
  makeHome,
  makeItem,
  makePerson,
  makeTask,
  makeTaskList,
  storeFile,
} from '../../../seed';
import { PHOTO } from '../household';
import { type Kind, type Thing, TYPES } from './things';

const COVER = 'mutation ($home: ID!, $image: ID) { updateHome(id: $home, image: $image) { id } }';
const PICTURE = 'mutation ($home: ID!, $image: ID) { addToHomeImages(home: $home, image: $image) { id } }';

/** Two people with two homes, and what lies there when the day begins. */
export async function makeHousehold(server: HomeServer, seed: number) {
  // The seed keeps the accounts of several households apart: 1 gives "anna1" and "bo1".
  const [anna, bo] = [await makePerson(server, `anna${seed}`), await makePerson(server, `bo${seed}`)];
  const things: Thing[] = [];
  const add = (kind: Kind, name: string, id: string, place?: Thing) => {
    // Only the direct place is noted. homeOf climbs the rest: from the task "Garden A" to the list
    // "Garden" to the home "Villa".
    const thing: Thing = { id, kind, name, places: place ? [place] : [], wanted: {}, written: [] };
    things.push(thing);
    return thing;
  };
  const file = () => storeFile(server, anna, { name: 'red.png', mimeType: 'image/png', buffer: PHOTO });

  async function addFolder(home: Thing, name: string) {
    const folder = add('folder', name, await makeFolder(server, anna, home.id, name), home);
    const items: [Kind, object][] = [
      ['note', { title: `${name} note`, content: 'First' }],
      ['product', { title: `${name} product`, brand: 'Bosch', model: 'X1' }],
      ['album', { files: [await file()] }],
      ['receipt', { title: `${name} receipt`, vendor: 'Corner Shop' }],
      ['event', { eventTitle: `${name} event`, startDate: '2024-01-05' }],
    ];
    for (const [kind, payload] of items) {
      // TYPES has an entry only where the server's name differs: a product goes out as "brand", a
      // note stays "note".
      const item = { home: home.id, card: folder.id, type: TYPES[kind] ?? kind, payload };
      add(kind, `${name} ${kind}`, await makeItem(server, anna, item), folder);
    }
  }

  async function addHome(title: string, folders: string[]) {
    const home = add('home', title, await makeHome(server, anna, title));
    await addMember(server, anna, home.id, bo);
    // One image for the home itself and two more for its images, each from its own call of file.
    // None of them is noted in things.
    for (const query of [COVER, PICTURE, PICTURE])
      await server.ask(query, { home: home.id, image: await file() }, anna.token);
    for (const name of folders) await addFolder(home, name);
    return home;
  }

  // With the Cabin below this makes 26 things: 2 homes, 3 folders with 5 items each, 2 lists and 4
  // tasks.
  const villa = await addHome('Villa', ['Cellar', 'Attic']);
  await addHome('Cabin', ['Boat']);
  for (const title of ['Garden', 'Shop']) {
    const list = add('list', title, await makeTaskList(server, anna, villa.id, { title }), villa);
    for (const name of [`${title} A`, `${title} B`])
      add('task', name, await makeTask(server, anna, villa.id, { title: name, crow_list_id: list.id }), list);
  }
  return { anna, bo, things };
}
