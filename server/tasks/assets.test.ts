/*
 * Tests how assets are found and how reports change them, through the operations for crows and on
 * one shared server. `site` gives each test its own home, with the asset AB12 that has the hall as
 * its space and the chairs as its product. Codes need to be unique only within a home, so both
 * tests can use the same one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import sharp from 'sharp';
import { document } from '../test/documents.ts';
import { testServer } from '../test/server.ts';

const server = await testServer();

async function site() {
  const [anna, bo] = [server.person('Anna'), server.person('Bo')];
  const homeId = server.home(anna, bo);
  const [hall, chairs] = [server.card(homeId, 'Hall'), server.card(homeId, 'Chairs')];
  const asset = { homeId, type: 'asset', payload: { assetId: 'AB12', space: hall, product: chairs } };
  const { id } = (await anna.call(document('CreateCrow'), asset)).task;
  return { anna, bo, homeId, hall, chairs, asset, id };
}

test('an asset is found by its id, its code or its link, in one’s own homes only', async () => {
  const { anna, bo, asset, id } = await site();
  const neighbour = server.person('Cleo');
  server.home(neighbour);
  // The space before the code is trimmed, '12' fits as the end of a single code, and the link
  // yields 'ab12' once its query and last slash are dropped, which matches whatever the case.
  const lookups = [
    { id },
    { payload: { assetId: ' AB12' } },
    { payload: { assetId: '12' } },
    { payload: { url: 'https://example.com/a/ab12/?x=1' } },
  ];
  for (const variables of lookups) {
    assert.equal((await bo.call(document('AssetExists'), variables)).assetExists.id, id);
    await neighbour.refused(document('AssetDetails'), variables);
  }
  // Now two codes in the home end in '12', so that ending no longer tells which is meant and is
  // refused below.
  await anna.call(document('CreateCrow'), { ...asset, payload: { assetId: 'CD12' } });
  for (const payload of [{ assetId: 'AB13' }, { assetId: '12' }, { assetId: '' }, null])
    assert.equal((await bo.refused(document('AssetExists'), { payload })).status, 404);
  // AB12 is already taken in this home.
  assert.equal((await anna.refused(document('CreateCrow'), asset)).status, 400);
});

test('reports add up, and the folders that show or showed the asset hear of them, the sender’s too', async () => {
  const { anna, bo, homeId, hall, chairs, id } = await site();
  const listeners = [await bo.listen(), await anna.listen()];
  const content = await sharp({ create: { width: 8, height: 8, channels: 3, background: 'red' } })
    .jpeg()
    .toBuffer();
  const { file } = await anna.upload(
    document('CreateFile'),
    {},
    { 'variables.upload': { name: 'leg.jpg', content } },
  );

  const statusUpdate = { status: 'broken', description: 'A leg', images: [file.id] };
  // The report also moves the asset from the hall to the shed, so the hall is a folder that only
  // showed it before.
  const report = { id, payload: { statusUpdate, space: server.card(homeId, 'Shed') } };
  // The second time because the answer was lost.
  for (let attempt = 0; attempt < 2; attempt++)
    await anna.send(document('UpdateAssetMutation'), report, { 'idempotency-key': 'report' });
  // Folders from before the change are told first, and the hall, as the old space, leads them.
  for (const listener of listeners)
    assert.deepEqual(await listener.next('prefetchCardCrows'), { cardId: hall });

  const payload = { statusUpdate: { status: 'ok' }, event: { type: 'scanned' } };
  const { updateAsset } = await bo.call(document('UpdateAssetMutation'), { id, payload });
  // The newest comes first. Nothing may be left over: the repeated report had the same key and
  // must not be stored twice.
  const [mended, broken, ...others] = updateAsset.statusUpdates;
  assert.deepEqual(others, []);
  assert.deepEqual(
    [updateAsset.status, updateAsset.events[0].type, mended.userName, broken.userName],
    ['ok', 'scanned', 'Bo', 'Anna'],
  );
  assert.equal((await fetch(broken.images[0].mediumUrl)).status, 200);

  const assetsOf = async (cardId: string) => (await bo.call(document('Assets'), { cardId })).cardAssets;
  // The hall has lost the asset, while the chairs still show it as their product, now with the
  // shed as its space.
  assert.deepEqual([await assetsOf(hall), (await assetsOf(chairs))[0].space.title], [[], 'Shed']);
});
