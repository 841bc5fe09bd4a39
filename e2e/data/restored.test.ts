/*
 * Checks that a running phone drops what the server no longer knows once its data folder is set
 * back to an earlier copy. The copy is taken after the household is made and the phone has looked
 * around. Then come changes that the phone gets to see, and the copy is put back. A second phone,
 * started afterwards with nothing kept, shows what the server holds now, and both must show the
 * same.
 */
import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LINE } from '@/core/request/line';
import { makeFolder, makeItem, makeTask } from '../seed';
import { differences } from './parts/days/check';
import { Device } from './parts/days/device';
import { onPage } from './parts/days/sight';
import { makeHousehold } from './parts/days/stock';
import { eventually, serverForFile } from './parts/phone';

const folder = mkdtempSync(join(tmpdir(), 'vorla-restored-'));
const [data, copy] = [join(folder, 'data'), join(folder, 'copy')];
const server = serverForFile(async () => ({ DATA_DIR: data }));
afterAll(() => rmSync(folder, { recursive: true, force: true }));

test('an app that stayed open lets go of what is undone when a copy of the data is put back', async () => {
  const { anna, things } = await makeHousehold(server(), 1);
  // Takes the first match, so it relies on the names from makeHousehold, such as "Cellar note" for
  // the note in "Cellar".
  const idOf = (name: string) => things.find((thing) => thing.name === name)?.id ?? '';
  const villa = idOf('Villa');
  const start = async (name: string) => {
    // Anna's address each time, so these are two devices of one account.
    const device = (await new Device(server(), name, anna.email).start()) as Device;
    await device.signIn();
    await device.opensApp(villa);
    await device.looksAround();
    return device;
  };
  const phone = await start('The phone');
  /** Does something with the data while the server is stopped, and waits until the phone knows of the gap. */
  const whileStopped = async (work: () => void) => {
    // The phone is cut off before the server stops, and the work runs while no server is writing
    // to the folder.
    phone.line.breakOff();
    await server().kill();
    work();
    await server().start();
    // This runs twice, so only actions from here on count. Otherwise the notice of the first gap
    // would end the second wait at once.
    const before = phone.actions.length;
    await phone.recovers();
    const isTold = () => phone.actions.slice(before).some(({ type }) => type === LINE.OUTDATED);
    await eventually(() => expect(isTold()).toBe(true));
  };
  await whileStopped(() => cpSync(data, copy, { recursive: true }));

  // Sent past the phone, which has to learn of these changes from the server.
  const change = (query: string, variables: object) => server().ask(query, variables, anna.token);
  const cellar = idOf('Cellar');
  await change(
    'mutation ($id: ID, $tags: JSON) { updateCard(id: $id, title: "Basement", tags: $tags) { id } }',
    { id: cellar, tags: [{ title: 'Damp' }] },
  );
  await change('mutation ($id: ID) { deletePion(id: $id) { id } }', { id: idOf('Cellar note') });
  await change('mutation ($id: ID) { deleteCard(id: $id) { id } }', { id: idOf('Attic') });
  await change(
    'mutation ($id: ID, $payload: JSON) { updatePion(id: $id, type: "brand", payload: $payload) { id } }',
    {
      id: idOf('Cellar product'),
      payload: { title: 'Pump', serial: '77', productInfo: 'Loud' },
    },
  );
  const shed = await makeFolder(server(), anna, villa, 'Shed', ['Garden things']);
  // One note in a folder that was there before, one in a new folder, and one without a folder.
  for (const card of [cellar, shed, undefined])
    await makeItem(server(), anna, { home: villa, card, type: 'note', payload: { title: 'Undone' } });
  await makeTask(server(), anna, villa, { title: 'Undone' });
  await phone.looksAround();
  // The phone must hold the changes first, or the comparison at the end would prove nothing.
  expect(JSON.stringify(phone.sight)).toMatch(/Basement.*Undone/);

  await whileStopped(() => {
    // Copying alone would leave files that were added since the copy, so the folder is emptied
    // first.
    rmSync(data, { recursive: true });
    cpSync(copy, data, { recursive: true });
  });
  const fresh = await start('Another phone');
  // A folder that is opened is asked for anew, so the tabs come first.
  for (const [tab, opensTab] of Object.entries(phone.tabs)) {
    await opensTab();
    expect(differences('The phone', onPage(tab, phone.sight), onPage(tab, fresh.sight))).toEqual([]);
  }
  // Now the folders are opened here too, as `start` did on the other phone, and everything is
  // compared at once.
  await phone.looksAround();
  expect(differences('The phone', phone.sight, fresh.sight)).toEqual([]);
});
