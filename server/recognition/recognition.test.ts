import assert from 'node:assert/strict';
import { test } from 'node:test';
import sharp from 'sharp';
import { document } from '../test/documents.ts';
import { doneBy, download, pdf, photo } from '../test/samples.ts';
import { testServer } from '../test/server.ts';
import { plateContent } from './parts/plate.ts';
import type { Word } from './parts/readPicture.ts';

const server = await testServer();
const anna = server.person('Anna');
const home = server.home(anna);
const cardId = server.card(home, 'Kitchen');
const { create, attach, store, update } = doneBy(anna);
const texts = (words: Word[]) => words.map((word) => word.DetectedText).join(' ');

/** Askew on a dark table, half in shadow, a little out of focus, and stored sideways as cameras do. */
function photographedReceipt() {
  const lines = [
    'JÄRNHANDELN AB',
    '2024-03-05 14:22',
    'Hammare     149,00',
    'Skruv        59,90',
    'TOTALT      208,90',
    'Tack för köpet',
  ];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1500" height="2000">
    <linearGradient id="shadow"><stop offset=".45" stop-opacity="0"/><stop offset=".6" stop-opacity=".5"/></linearGradient>
    <rect width="1500" height="2000" fill="#5a4028"/>
    <g transform="rotate(-6 750 1000)" font-family="monospace" font-size="60" fill="#444">
      <rect x="300" y="200" width="900" height="1500" fill="#eeeadd"/>
      ${lines.map((line, place) => `<text xml:space="preserve" x="400" y="${400 + place * 120}">${line}</text>`).join('')}
    </g>
    <rect width="1500" height="2000" fill="url(#shadow)"/></svg>`;
  return sharp(Buffer.from(drawing))
    .rotate(270)
    .blur(1)
    .withMetadata({ orientation: 6 })
    .jpeg({ quality: 70 })
    .toBuffer();
}

test('a photographed receipt comes back with its words and their boxes', async () => {
  const receipt = await attach((await create({ cardId, type: 'receipt' })).id, await photographedReceipt());
  const [page] = receipt.pages;
  const [{ fileId, words }] = receipt.detectedWords;
  assert.deepEqual([fileId, page.width, page.height], [page.id, 1500, 2000]);
  assert.match(texts(words), /JÄRNHANDELN AB.*2024-03-05.*Hammare 149,00.*TOTALT 208,90/);

  // "TOTALT" was drawn from (400, 836) to (616, 880), and then turned with the paper.
  const { BoundingBox, Polygon } = words.find((word: Word) => word.DetectedText === 'TOTALT').Geometry;
  const drawnAt = [385, 873, 599, 851, 604, 895, 389, 917];
  const foundAt = Polygon.flatMap(({ X, Y }: { X: number; Y: number }) => [X * 1500, Y * 2000]);
  for (const [place, value] of drawnAt.entries())
    assert.ok(Math.abs(foundAt[place] - value) < 12, `${foundAt}`);
  assert.deepEqual([BoundingBox.Left, BoundingBox.Top], [Polygon[0].X, Polygon[1].Y]);

  const { typePlate } = await anna.call(document('RecognizeTypePlate'), { remoteKey: page.remoteKey });
  assert.deepEqual(typePlate.detectedWords, words);
  const { search } = await anna.call(
    'query($home: ID) { search(homeId: $home, searchText: "hammare", searchType: "receipt") { files { id } } }',
    { home },
  );
  assert.deepEqual(search.files, [{ id: page.id }]);
});

test('a document in a receipt comes back as pages with their words', async () => {
  const receipt = await attach(
    (await create({ cardId, type: 'receipt' })).id,
    await pdf('Invoice for the roof', 'Pay before Friday'),
  );
  assert.deepEqual(
    receipt.detectedWords.map(({ words }: { words: Word[] }) => texts(words)),
    ['Invoice for the roof', 'Pay before Friday'],
  );
  assert.equal(receipt.payload.status, undefined);
});

test('a dark type plate gives its brand and model; a picture without text gives nothing, and no error', async () => {
  const lines = ['BOSCH', 'Model: SMV46KX', 'Serial No: 123456789', '230V 50Hz 2400W'];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="800" font-family="sans-serif" font-size="56">
    <rect width="1200" height="800" fill="#222"/>
    ${lines.map((line, place) => `<text x="150" y="${220 + place * 110}" fill="#eee">${line}</text>`).join('')}</svg>`;
  const ask = async (content: Buffer) => {
    const plate = await attach((await create({ cardId, type: 'typePlate' })).id, content);
    const variables = { remoteKey: plate.photo.remoteKey };
    const { typePlateContent } = await anna.call(document('DetectTypePlateContent'), variables);
    const { detectBrand } = await anna.call(document('DetectBrand'), variables);
    const { detectModel } = await anna.call(document('DetectModel'), variables);
    return [
      plate.detectedWords.length > 0,
      detectBrand,
      detectModel[0]?.model,
      typePlateContent?.serialNumber,
    ];
  };
  assert.deepEqual(await ask(await sharp(Buffer.from(drawing)).jpeg().toBuffer()), [
    true,
    'Bosch',
    'SMV46KX',
    '123456789',
  ]);
  assert.deepEqual(await ask(await photo()), [false, '', undefined, undefined]);
});

test('plates are understood however they name their numbers', () => {
  const cases: [string, string][] = [
    [
      'AEG\nMod. FSE63717P Type GHE623CB3\nPNC 911 536 123\nSer.No. 91234567 03/2019',
      'AEG|FSE63717P|911 536 123|91234567|03/2019',
    ],
    ['Assa Abloy AB\nModell: d12-x 230 V\nSerienummer 55A7', 'Assa Abloy|d12-x||55A7|'],
    [
      'Bang & Olufsen\n220-240V 50/60Hz IPX4 BEO4711\nS/N: AB123456 2021-11-03',
      'Bang & Olufsen|BEO4711||AB123456|2021-11-03',
    ],
    ['Modern service, typical of the series', ''],
  ];
  for (const [text, content] of cases)
    assert.equal(Object.values(plateContent(text) ?? {}).join('|'), content);
});

test('the photo of a product is offered again to the same person, and to nobody else', async () => {
  const content = await photo('green');
  const product = { brand: 'Asko', model: 'W 6564' };
  await create({
    cardId,
    type: 'brand',
    payload: { ...product, productInfo: 'Washer', file: (await store(content)).id },
  });
  const asked = { brand: 'ASKO', model: 'w6564' };
  const [offered] = (await anna.call(document('productPhotos'), asked)).productPhotos;
  assert.equal((await anna.call(document('DetectProductType'), asked)).detectProductType, 'Washer');
  assert.deepEqual((await server.person('Bo').call(document('productPhotos'), asked)).productPhotos, []);

  const second = await create({
    home: server.home(anna),
    type: 'brand',
    payload: { ...product, file: offered.url },
  });
  assert.notEqual(second.productPhoto.id, offered.id);
  assert.deepEqual(await download(second.productPhoto.mediumUrl), content);
  const again = await update(second.id, { payload: { file: second.productPhoto.mediumUrl } });
  assert.equal(again.productPhoto.id, second.productPhoto.id);
  assert.equal((await anna.call(document('productPhotos'), asked)).productPhotos.length, 1);
});
