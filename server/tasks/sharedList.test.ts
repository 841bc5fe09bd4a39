/*
 * Tries the public page of a shared list over plain HTTP, as somebody without an account would.
 * sharedList() makes a home, a list and a link anew for each use; what a press has done is then
 * read from the page or through Anna's own view.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { doneBy, photo } from '../test/samples.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();

async function sharedList() {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const homeId = server.home(anna, bo);
  // Title and colour hold markup and CSS on purpose; the first test looks at what becomes of them
  // on the page.
  const payload = { title: '<script>Spring', color: 'red;background:url(//example.com)' };
  const { id } = (await bo.call(document('CreateCrowList'), { home: homeId, payload })).tasksList;
  const add = async (title: string, crow_list_id: string | null = id): Promise<string> =>
    (await bo.call(document('CreateCrow'), { homeId, payload: { title, crow_list_id } })).task.id;
  const access = await bo.call(document('CreateTemporaryCrowListAccess'), { crowListId: id });
  const address: string = access.createTemporaryCrowListAccess.crowListPublicUrl;
  // fetch follows the redirect after a press, so the answer is the page as it is afterwards.
  const press = (task: string, button: Record<string, string>) =>
    fetch(address, { method: 'POST', body: new URLSearchParams({ task, ...button }) });
  return { anna, bo, homeId, id, add, address, press };
}

test('whoever has the link reads, reorders and ticks that list, and can do nothing else', async () => {
  const { anna, add, press } = await sharedList();
  const [sweep, wash, oil] = [await add('Sweep'), await add('Wash'), await add('Oil')];
  // In the same home, but in no list, and so outside what the link gives.
  const other = await add('Private', null);

  // The second time after a lost answer.
  for (const _ of ['once', 'again']) await press(oil, { above: wash });
  // By now the order is Sweep, Oil, Wash. The second press took Oil out and put it before Wash
  // again, which changed nothing.
  await press(sweep, { action: 'done' });
  // The neighbour is not in the shared list, so Oil stays where it is.
  await press(oil, { below: other });
  await press(other, { action: 'done' });
  const page = await (await press(oil, { action: 'delete' })).text();

  assert.match(page, /&lt;script&gt;Spring.*Oil.*Wash.*Completed.*Sweep/s);
  assert.doesNotMatch(page, /Private|example\.com/);
  // Read as a member, to see that the private task is still open. It comes first because SQLite
  // sorts null before the id of a list.
  const { tasks } = await anna.call(document('Tasks'));
  assert.deepEqual(
    tasks.map(({ title, done }: { title: string; done: boolean }) => (done ? `✓ ${title}` : title)),
    ['Private', '✓ Sweep', 'Oil', 'Wash'],
  );
});

test('the address of a stored file in a task is not passed on', async () => {
  const { bo, add, address } = await sharedList();
  // The last part but one of this address must not appear on the page, while the words around it
  // stay.
  const url = (await doneBy(bo).store(await photo())).payload.thumbnails[0].s3_url;
  await add(`Mend this: ${url}`);
  const page = await (await fetch(address)).text();
  assert.ok(page.includes('Mend this') && !page.includes(url.split('/').at(-2)));
});

test('a link ends with its list, when the list leaves its maker’s homes, and after 30 days', async () => {
  // The link is Bo's. The second ending moves the list to a home where only Anna lives.
  const endings: ((shared: Awaited<ReturnType<typeof sharedList>>) => unknown)[] = [
    ({ anna, id }) => anna.call(document('DeleteCrowList'), { id }),
    ({ anna, id }) => anna.call(document('UpdateCrowList'), { id, home: server.home(anna) }),
    () => server.clock.forward(30 * 24 * 3600_000),
  ];
  for (const end of endings) {
    const shared = await sharedList();
    const task = await shared.add('Sweep');
    assert.equal((await fetch(shared.address)).status, 200);
    await end(shared);
    assert.equal((await fetch(shared.address)).status, 404);
    // Pressing ends together with reading.
    assert.equal((await shared.press(task, { action: 'done' })).status, 404);
  }
});
