/*
 * Sends drawn pictures and documents through a test server and compares the words, boxes, brands
 * and numbers that come back with what was drawn. Anna, her home and her card are set up once and
 * shared by the tests. So is `patience`, which the replaced timer reads, and a test that changes
 * it has to set it back. The rules for type plates are also tried on plain text, by calling
 * `plateContent` without any picture.
 */
import assert from 'node:assert/strict';
import { mock, test } from 'node:test';
import sharp from 'sharp';
import { document } from '../test/documents.ts';
import { doneBy, download, pdf, photo, photographedReceipt } from '../test/samples.ts';
import { testServer } from '../test/server.ts';
import { plateContent } from './parts/plate.ts';
import { DOUBTFUL } from './parts/plateText.ts';
import type { Word } from './parts/readPicture.ts';

/**
 * Kept before the mock takes its place: the replacement calls this one, and would call itself
 * without end if it used the global.
 */
const { setTimeout } = globalThis;
/** How long an answer waits for the words, in milliseconds. On a busy machine they take longer than a person is to wait. */
let patience = 60_000;
// A wait of exactly 20 000 milliseconds becomes `patience`, looked up at each call so that a test
// can change it midway. Other waits pass unchanged.
mock.method(globalThis, 'setTimeout', (run: () => void, wait?: number, ...given: []) =>
  setTimeout(run, wait === 20_000 ? patience : wait, ...given),
);

const server = await testServer();
const anna = server.person('Anna');
const home = server.home(anna);
const cardId = server.card(home, 'Kitchen');
const { create, attach, store, update } = doneBy(anna);
/**
 * Joined by blanks, not line breaks, so that `.*` in a pattern can run from one row into the next.
 */
const texts = (words: Word[]) => words.map((word) => word.DetectedText).join(' ');

test('a photographed receipt comes back with its words and their boxes', async () => {
  const receipt = await attach((await create({ cardId, type: 'receipt' })).id, await photographedReceipt());
  const [page] = receipt.pages;
  const [{ fileId, words }] = receipt.detectedWords;
  assert.deepEqual([fileId, page.width, page.height], [page.id, 1500, 2000]);
  assert.match(texts(words), /JÄRNHANDELN AB.*2024-03-05.*Hammare 149,00.*TOTALT 208,90/);

  // A tap on any part of a number takes all of it.
  assert.equal(words.at(-1).DetectedText, '1 209,90');

  // "TOTALT" was drawn from (400, 836) to (616, 880), and then turned with the paper.
  const { BoundingBox, Polygon } = words.find((word: Word) => word.DetectedText === 'TOTALT').Geometry;
  // Four corners as x, y pairs, clockwise from the top left. The right end lies 22 points higher
  // over a width of 214, so the word rises by about 6 degrees.
  const drawnAt = [385, 873, 599, 851, 604, 895, 389, 917];
  const foundAt = Polygon.flatMap(({ X, Y }: { X: number; Y: number }) => [X * 1500, Y * 2000]);
  for (const [place, value] of drawnAt.entries())
    assert.ok(Math.abs(foundAt[place] - value) < 12, `${foundAt}`);
  // As the word rises to the right, its top left corner is the leftmost point and its top right
  // corner the highest.
  assert.deepEqual([BoundingBox.Left, BoundingBox.Top], [Polygon[0].X, Polygon[1].Y]);

  const { typePlate } = await anna.call(document('RecognizeTypePlate'), { remoteKey: page.remoteKey });
  assert.deepEqual(typePlate.detectedWords, words);
  // The receipt was created without any text, so the search can find it only by a word read from
  // the picture, here in another case.
  const { search } = await anna.call(
    'query($home: ID) { search(homeId: $home, searchText: "hammare", searchType: "receipt") { files { id } } }',
    { home },
  );
  assert.deepEqual(search.files, [{ id: page.id }]);
});

test('a receipt that lies sideways or upside down is read, and its boxes lie on the words as it is shown', async (t) => {
  // The middle of "TOTALT", which is at (494, 884) of 1500 x 2000 when it lies upright.
  const cases = [
    { turn: 90, size: [2000, 1500], middle: [1116, 494] },
    { turn: 180, size: [1500, 2000], middle: [1006, 1116] },
    { turn: 270, size: [2000, 1500], middle: [884, 1006] },
  ] as const;
  // A quarter turn clockwise takes (x, y) to (2000 - y, x), so (494, 884) becomes (1116, 494) and
  // the sides of the page change places.
  for (const { turn, size, middle } of cases)
    await t.test(`turned by ${turn} degrees`, async () => {
      const { id } = await create({ cardId: server.card(server.home(anna), 'Shed'), type: 'receipt' });
      const { pages, detectedWords } = await attach(id, await photographedReceipt(turn));
      const [{ words }] = detectedWords;
      assert.deepEqual([pages[0].width, pages[0].height], size);
      assert.match(texts(words), /JÄRNHANDELN AB.*Hammare 149,00.*TOTALT 208,90/);
      // The middle is compared because it does not depend on which corner of the turned word comes
      // first.
      const box = words.find((word: Word) => word.DetectedText === 'TOTALT').Geometry.BoundingBox;
      const [x, y] = [(box.Left + box.Width / 2) * size[0], (box.Top + box.Height / 2) * size[1]];
      assert.ok(Math.hypot(x - middle[0], y - middle[1]) < 12, `${x}, ${y}`);
      // Only upside down does the word still lie flat; after a quarter turn either way it stands
      // on end, and its box is higher than wide.
      assert.equal(box.Width > box.Height, turn === 180);
    });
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

test('who waits too long is told that the picture is still being read, and finds its words later', async () => {
  // The timer now fires at once, so the answers come before the words do: null for the words, and
  // `isPending` for both questions.
  patience = 0;
  const plate = await attach((await create({ cardId, type: 'typePlate' })).id, await photographedReceipt());
  const { remoteKey } = plate.photo;
  const { typePlate } = await anna.call(document('RecognizeTypePlate'), { remoteKey });
  const { typePlateContent } = await anna.call(document('DetectTypePlateContent'), { remoteKey });
  assert.deepEqual(
    [plate.detectedWords, typePlate.isPending, typePlateContent.isPending],
    [null, true, true],
  );

  // Set back for the second question, which now waits for the reading, and for the tests that
  // follow.
  patience = 60_000;
  const later = await anna.call(document('RecognizeTypePlate'), { remoteKey });
  assert.match(texts(later.typePlate.detectedWords), /TOTALT/);
  assert.equal(later.typePlate.isPending, null);
});

test('a dark type plate gives its brand and model; a picture without text gives nothing, and no error', async () => {
  const lines = ['BOSCH', 'Model: SMV46KX', 'Serial No: 123456789', '230V 50Hz 2400W'];
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1200" height="800" font-family="sans-serif" font-size="56">
    <rect width="1200" height="800" fill="#222"/>
    ${lines.map((line, place) => `<text x="150" y="${220 + place * 110}" fill="#eee">${line}</text>`).join('')}</svg>`;
  // The optional chaining is for the picture without text, which has no first model and no plate
  // content.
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
  // False means an empty list of words: null, as for a picture still being read, would throw at
  // `length`.
  assert.deepEqual(await ask(await photo()), [false, '', undefined, undefined]);
});

test('a plate with frames, a bar code and an address gives the model that it names, and else none', async () => {
  async function contentOf(name: string) {
    const text = (x: number, y: number, words: string) => `<text x="${x}" y="${y}">${words}</text>`;
    // One row of two cells, parted at x = 760. The rows at 370 and 440 share an edge, which puts
    // the labels directly above their values.
    const frame = (y: number) =>
      `<path d="M230 ${y}h1100v70H230zM760 ${y}v70" fill="none" stroke="#222" stroke-width="4"/>`;
    // Bars of uneven width, as in a real code: n * n % 7 runs 0, 1, 4, 2, 2, 4, 1, which gives
    // widths from 2 to 6 at steps of 13.
    const bars = Array.from(
      { length: 44 },
      (_, n) => `<rect x="${240 + n * 13}" y="700" width="${2 + ((n * n) % 7)}" height="100"/>`,
    );
    const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="1600" height="1200" font-family="sans-serif" font-size="40">
      <rect width="1600" height="1200" fill="#666"/><g transform="rotate(4 800 600)" fill="#222">
      <rect x="180" y="200" width="1240" height="760" fill="#c9ccd0"/>${[370, 440, 560].map(frame)}${bars.join('')}
      ${text(240, 300, 'MIELE')}${text(242, 420, name)}${text(772, 420, 'Serial No.')}
      ${text(242, 490, 'WKB 324 WCS')}${text(772, 490, '48213377')}
      ${text(242, 610, 'AC220-240V')}${text(772, 610, 'EN60335-1')}
      ${text(240, 890, 'Werkstrasse 29, D-33332 Musterstadt')}</g></svg>`;
    const { id: remoteKey } = await store(await sharp(Buffer.from(drawing)).blur(1).jpeg().toBuffer());
    return (await anna.call(document('DetectTypePlateContent'), { remoteKey })).typePlateContent;
  }
  const { brand, model, serialNumber } = await contentOf('Model');
  assert.deepEqual([brand, model, serialNumber], ['Miele', 'WKB 324 WCS', '48213377']);
  // The same code under a label that names no model is not offered, nor are the standard or the
  // postcode, though they too are letters with digits.
  assert.equal((await contentOf('Batch')).model, null);
});

// Some cases turn on a single rule. "Model" and "Ser.No." above two cells are paired with them by
// column, but above one cell they are not. A doubtful mark in the model also keeps the type from
// standing in for it, and "RS9OHWX65" falls because an O follows a digit.
test('plates are understood however they name their numbers, and nothing is guessed', () => {
  const cases: [string, string][] = [
    [
      'AEG\nMod. FSE63717P Type GHE623CB3\nPNC 911 536 123\nSer.No. 91234567 03/2019',
      'AEG|FSE63717P|911 536 123|91234567|03/2019',
    ],
    ['Assa Abloy AB\nModell: d12-x 230 V\nSerienummer 55A7', 'Assa Abloy|d12-x||55A7|'],
    [
      'Bang & Olufsen\n220-240V 50/60Hz IPX4 BEO4711\nS/N: AB123456 2021-11-03',
      'Bang & Olufsen|||AB123456|2021-11-03',
    ],
    ['Model\tSer.No.\nW 6564\t91234567', '|W 6564||91234567|'],
    ['Typ: KF 29\t220-240V', '|KF 29|||'],
    ['NIBE AB, Box 14, SE-28521 Markaryd\nRefrigerant type R290', 'NIBE||||'],
    ['Model\n230V 50Hz', ''],
    ['Model\tSer.No.\n91234567', ''],
    [`Model WKB 324 ${DOUBTFUL} Type HW21`, ''],
    ['Model RS9OHWX65', ''],
    ['Modern service, typical of the series', ''],
  ];
  // The order is brand, model, variant, serial number, date, and `join` writes null as nothing:
  // "|KF 29|||" has a model alone. A plate that tells nothing gives the empty string.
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
  // Written otherwise than in the product, "W 6564", to show that neither case nor blanks matter.
  const asked = { brand: 'ASKO', model: 'w6564' };
  const [offered] = (await anna.call(document('productPhotos'), asked)).productPhotos;
  assert.equal((await anna.call(document('DetectProductType'), asked)).detectProductType, 'Washer');
  assert.deepEqual((await server.person('Bo').call(document('productPhotos'), asked)).productPhotos, []);

  const second = await create({
    home: server.home(anna),
    type: 'brand',
    payload: { ...product, file: offered.url },
  });
  // The new product gets a photo of its own with the same bytes, while giving a product its own
  // photo again, as below, keeps the id.
  assert.notEqual(second.productPhoto.id, offered.id);
  assert.deepEqual(await download(second.productPhoto.mediumUrl), content);
  const again = await update(second.id, { payload: { file: second.productPhoto.mediumUrl } });
  assert.equal(again.productPhoto.id, second.productPhoto.id);
  // Two products now hold this picture, yet it is offered once.
  assert.equal((await anna.call(document('productPhotos'), asked)).productPhotos.length, 1);
});
