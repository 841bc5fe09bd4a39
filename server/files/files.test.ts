/*
 * Runs uploads, turns, edits and deletions of files against a real test server, mostly through the
 * app's own documents, and looks at the bytes that come back. Most tests share one server, with
 * Anna and Bo in one home; those that restart the server or rewrite stored files start their own.
 * `assertTidy` closes several tests and compares the folders on the disk with the rows, so
 * whatever an earlier test left behind on the shared server fails there too. Small helpers build
 * pictures with known colours, or with headers that claim more than the bytes hold.
 */
import assert from 'node:assert/strict';
import { createHook } from 'node:async_hooks';
import { access, readdir, rm, writeFile } from 'node:fs/promises';
import path from 'node:path';
import { test } from 'node:test';
import { crc32, deflateSync } from 'node:zlib';
import { PDFDocument, PDFName, PDFRawStream } from 'pdf-lib';
import sharp from 'sharp';
import type { FileRow } from '../db/rows.ts';
import { document } from '../test/documents.ts';
import {
  box,
  disguisedDrawing,
  doneBy,
  download,
  element,
  heic,
  part,
  pdf,
  photo,
  plain,
  tiff,
  WEBM_START,
} from '../test/samples.ts';
import { Person, testServer } from '../test/server.ts';
import { removeUnusedDaily } from './parts/unused.ts';
import { addFile, commitFiles, prepareFile } from './storeFile.ts';

const DAY = 24 * 3600_000;
const server = await testServer();
const [anna, bo] = [server.person('Anna'), server.person('Bo')];
const home = server.home(anna, bo);
const cardId = server.card(home, 'Kitchen');
const { create, update, fetch: fetchPion, attach, store } = doneBy(anna);

/** No folder on the disk without a row, and no upload left lying. */
async function assertTidy() {
  const { db, files, jobs } = server.services;
  // Jobs may still be writing files, so they finish before the sweep. Both lists are sorted
  // because neither the folder nor the table promises an order.
  await jobs.settled();
  await files.sweep();
  const folders = await readdir(path.join(server.dataDir, 'files'));
  assert.deepEqual(folders.sort(), db.list('SELECT key FROM files').sort());
  assert.deepEqual(await readdir(path.join(server.dataDir, 'incoming')), []);
}

/** The colour channel that is strongest in a picture. */
async function tintOf(url: string) {
  // Averages each channel and names the highest, so a lime picture gives 'green'.
  const means = (await sharp(await download(url)).stats()).channels.map(({ mean }) => mean);
  return ['red', 'green', 'blue'][means.indexOf(Math.max(...means))];
}

test('a photo is stood upright, and gets its sizes and its colour', async () => {
  const sideways = await plain('#0000ff', 1600, 1200).withMetadata({ orientation: 6 }).jpeg().toBuffer();
  const pion = await attach((await create({ cardId, type: 'photo' })).id, sideways, 0, 'kök å.PNG');
  const [stored] = pion.photos;
  assert.equal(stored.name, 'kök å.PNG');
  assert.match(stored.averageColor, /^#0000f.$/);
  assert.deepEqual(await download(stored.url), sideways);
  const { width, height, format } = await sharp(await download(stored.smallUrl)).metadata();
  // Orientation 6 means a quarter turn, so 1600 by 1200 is shown as 1200 by 1600, and the small
  // size of 360 by 480 keeps that 3 to 4. The address ends in .jpg although the name says .PNG,
  // because the content decides.
  assert.deepEqual([width, height, format, path.extname(stored.url)], [360, 480, 'jpeg', '.jpg']);
  assert.equal((await store(await photo())).payload.thumbnails.length, 2);
});

test('a photo with a damaged stretch is kept, but not one of several scans, which could be endless', async () => {
  /** Promises a mark after every few points, and has none: a fault at each. */
  async function damaged(progressive: boolean) {
    const whole = await plain('teal', 800, 800).jpeg({ progressive }).toBuffer();
    const scan = whole.indexOf(Buffer.from([0xff, 0xda]));
    // The added segment goes right before the first scan, so the decoder knows of the promised
    // marks before it meets the points, and misses them there.
    return Buffer.concat([
      whole.subarray(0, scan),
      Buffer.from([0xff, 0xdd, 0, 4, 0, 1]),
      whole.subarray(scan),
    ]);
  }
  assert.ok(await store(await damaged(false)));
  const reply = await anna.sendForm(document('CreateFile'), {}, part(await damaged(true)));
  assert.equal(reply.status, 400);
});

test('uploads that overtake each other keep their order, and none is lost', async () => {
  const { id } = await create({ cardId, type: 'photo', payload: { files: [] } });
  const content = await photo();
  for (const order of [2, 0, 1]) await attach(id, content, order, `first ${order}`);
  // All four ask for place 0, which is taken, and come behind the three that are there. They share
  // a name because their order among themselves is open.
  await Promise.all([0, 0, 0, 0].map((order) => attach(id, content, order, 'more')));
  const pion = await attach(id, content, 7, 'last');
  assert.deepEqual(
    pion.photos.map(({ name }: { name: string }) => name),
    ['first 0', 'first 1', 'first 2', 'more', 'more', 'more', 'more', 'last'],
  );
  assert.deepEqual(
    pion.payload.files,
    pion.photos.map((one: { id: string }) => one.id),
  );
});

test('of several shared documents each gets a pion, and one that is sent again is kept once', async () => {
  // A home of its own, so that the list of pions without a card holds nothing from other tests.
  const homeId = server.home(anna);
  const shared = { home: homeId, type: 'pdf', payload: { source: 'shareExtension' } };
  const { createPion } = await anna.call(document('ShareCreatePionMutation'), shared);
  const [one, two] = [await pdf('One'), await pdf('Two', 'Three')];
  // Three uploads of two different documents. The repeated one adds nothing, and the list names
  // the two-page document, which came last, first.
  for (const content of [one, one, two])
    await anna.upload(document('UploadToPion'), { pionId: createPion.id, order: 0 }, part(content));
  const { items } = (await anna.call(document('Pions'), { homeId, cardless: true })).pions;
  assert.deepEqual(
    items.map((pion: { source: string; file: { pages: number } }) => `${pion.source} ${pion.file.pages}`),
    ['shareExtension 2', 'shareExtension 1'],
  );
});

test('three page images come back as one PDF with three pages, in their order', async () => {
  const pages = [
    plain('red', 600, 800).jpeg(),
    plain('lime', 800, 600).png(),
    plain('blue', 300, 1500).webp(),
  ];
  // Each part says in its name which null of the list it fills, so it does not matter which page
  // is encoded first. All three claim to be JPEGs, but one is a PNG and one a WebP.
  const parts = Object.fromEntries(
    await Promise.all(
      pages.map(async (page, place) => [
        `variables.upload.${place}`,
        { name: 'page.jpg', type: 'image/jpeg', content: await page.toBuffer() },
      ]),
    ),
  );
  const { file } = await anna.upload(document('CreatePDF'), { upload: [null, null, null] }, parts);
  const pion = await update((await create({ cardId, type: 'pdf' })).id, {
    payload: { file: file.id, title: 'Deed' },
  });
  assert.deepEqual([pion.file.pages, pion.file.payload.scanned, pion.payload.file], [3, true, file.id]);
  const joined = await PDFDocument.load(await download(pion.file.url));
  // Height as a percentage of width tells the pages apart: 800 / 600 gives 133, 600 / 800 gives 75
  // and 1500 / 300 gives 500.
  assert.deepEqual(
    joined.getPages().map((page) => Math.round((page.getHeight() / page.getWidth()) * 100)),
    [133, 75, 500],
  );
  assert.equal(await tintOf(pion.file.smallUrl), 'red');

  const annotations = [{ page: 2, caption: 'Signed', description: null, bookmarked: true }];
  // The entry that is no annotation is dropped, and the rest of the list is stored.
  const changed = await bo.call(document('UpdatePDFFile'), {
    id: file.id,
    annotations: [...annotations, 'junk'],
  });
  assert.deepEqual(changed.file.annotations, annotations);

  // Anna says that she saw only an empty note on page 1. Bo's note on page 2 is not among what she
  // replaces, so it stays and hers is added behind it.
  const edit = { annotations: [{ page: 1, caption: 'Read' }], replaces: { annotations: [{ page: 1 }] } };
  const { file: noted } = await anna.call(document('UpdatePDFFile'), { id: file.id, ...edit });
  assert.deepEqual(noted.annotations, [
    ...annotations,
    { page: 1, caption: 'Read', description: null, bookmarked: null },
  ]);
});

test('a document is made of the pages that can be read, and names the others', async () => {
  const query = 'mutation($upload: [UploadType]) { file: createPDF(upload: $upload) { pages payload } }';
  const [good, bad] = [await photo(), 'nothing'];
  const join = (...pages: (Buffer | string)[]) =>
    Object.fromEntries(
      pages.map((content, place) => [`variables.upload.${place}`, { name: `${place}.jpg`, content }]),
    );
  // The middle page of three cannot be read: two pages remain, and place 1 is reported by its
  // name. With no readable page at all, as below, the whole request is refused.
  const { file } = await anna.upload(query, { upload: [null, null, null] }, join(good, bad, good));
  assert.deepEqual([file.pages, file.payload.unread], [2, ['1.jpg']]);
  const refused = await anna.sendForm(query, { upload: [null, null] }, join(bad, bad));
  assert.equal(refused.message, 'None of these files can be read.');
});

test('however long a paper is, it stays as wide as its print needs', async () => {
  const { id } = await create({ cardId, type: 'photo' });
  const query = 'mutation($upload: [UploadType]) { file: createPDF(upload: $upload) { url largeUrl } }';
  const widthOf = async (url: string) => (await sharp(await download(url)).metadata()).width;
  // Each row gives width and height, then the width expected of the photo's large size and of the
  // picture inside the PDF. The long strip keeps its 1080 in both, while 3000 shrinks to 1448 and
  // 2481. The large size of the PDF's page is 1448 either way.
  for (const [width, height, shown, joined] of [
    [1080, 9600, 1080, 1080],
    [3000, 6000, 1448, 2481],
  ] as const) {
    const paper = await plain('white', width, height).png().toBuffer();
    const photo = (await attach(id, paper)).photos.at(-1);
    const { file } = await anna.upload(query, {}, part(paper));
    // Looks through the objects of the PDF for a stream that has a Width, which is the embedded
    // picture, and takes the first.
    const [page] = (await PDFDocument.load(await download(file.url))).context
      .enumerateIndirectObjects()
      .flatMap(([, object]) =>
        object instanceof PDFRawStream ? (object.dict.get(PDFName.of('Width')) ?? []) : [],
      );
    assert.deepEqual(
      [await widthOf(photo.largeUrl), Number(String(page)), await widthOf(file.largeUrl)],
      [shown, joined, 1448],
    );
  }
});

/** The size of a picture, whether it begins in red, and whether it ends in blue. */
async function colours(url: string) {
  const { data, info } = await sharp(await download(url))
    .raw()
    .toBuffer({ resolveWithObject: true });
  // Raw points lie row by row with three bytes each. The first byte is the red of the top left
  // corner, and the last is the blue of the bottom right one.
  return [info.width, info.height, data.readUInt8(0) > 200, data.readUInt8(data.length - 1) > 200];
}

test('a HEIC is shown, turned and joined like any photo; one that cannot be decoded is kept', async () => {
  const { id } = await create({ cardId, type: 'photo' });
  const [shown] = (await attach(id, heic())).photos;
  assert.deepEqual(await colours(shown.url), [128, 64, true, true]);
  const { rotateImage } = await anna.call(document('RotateImage'), { id: shown.id });
  // Red lies on the left and blue on the right. After a turn to the right, red is at the top and
  // blue at the bottom, so the corners still read true and only the sides change places.
  assert.deepEqual(await colours(rotateImage.url), [64, 128, true, true]);
  // Turning makes a new folder, and the bytes as they came from the phone are carried over into
  // it.
  assert.deepEqual(await download(rotateImage.url.replace(/[^/]+$/, 'original.heic')), heic());
  await anna.upload(document('CreatePDF'), {}, part(heic()));

  // Phones store the points as the sensor lies. How many quarter turns to the left they need stands in a box, in the
  // camera's notes or in both, and is done once.
  const boxed = [heic(), heic(6)];
  // Writes the name and value of a rotation box over a box that is there already. The length of
  // the file stays the same, so positions stated elsewhere in it still hold. Three quarter turns
  // to the left equal the one to the right that orientation 6 asks for. If the picture with both
  // were turned twice, it would come out 128 by 64.
  for (const picture of boxed) picture.write('irot\x03', picture.indexOf('pixi'), 'latin1');
  for (const picture of [...boxed, heic(6)])
    assert.deepEqual(await colours((await attach(id, picture)).photos.at(-1).url), [64, 128, true, true]);

  const huge = heic();
  // Claims 14 000 points each way, in the box that states the size.
  for (const at of [8, 12]) huge.writeUInt32BE(14_000, huge.indexOf('ispe') + at);
  for (const content of [huge, heic().subarray(0, 100)]) {
    // Neither can be decoded, so no sizes are made, and the small address gives the very bytes
    // that were sent.
    const kept = (await attach(id, content)).photos.at(-1);
    assert.deepEqual(await download(kept.smallUrl), content);
  }
});

test('a HEIC that was stored without sizes gets them at the next start, and a broken one stays', async () => {
  const own = await testServer();
  const cleo = own.person('Cleo');
  const pion = await doneBy(cleo).create({ home: own.home(cleo), type: 'photo' });
  const broken = heic().subarray(0, 100);
  for (const order of [0, 1]) await doneBy(cleo).attach(pion.id, broken, order);
  const rows = () => own.services.db.all<FileRow>('SELECT * FROM files ORDER BY position');
  const [old, hopeless] = rows() as [FileRow, FileRow];
  // Puts a whole picture in place of the first broken one. To the server this is now a HEIC that
  // was stored undecoded but can be decoded after all.
  await own.services.files.keep(old.key, old.original, heic());
  await own.restart();
  await own.services.jobs.settled();

  const [decoded, kept] = rows() as [FileRow, FileRow];
  const stored = (name: string) => download(own.services.files.url(own.url, decoded.key, name));
  const { format } = await sharp(await stored(decoded.original)).metadata();
  assert.deepEqual([decoded.id, decoded.width, format], [old.id, 128, 'jpeg']);
  assert.deepEqual(await stored('original.heic'), heic());
  // The one that is still broken keeps its whole row, its key and times included.
  assert.deepEqual(kept, hopeless);
});

test('a HEIC that an earlier version stored on its side stands upright after the update, or as somebody has turned it', async () => {
  const own = await testServer();
  const { id, email, token } = own.person('Dan');
  const dan = () => new Person(own.url, id, email, token);
  const turn = async (file?: FileRow) =>
    (await dan().call(document('RotateImage'), { id: file?.id })).rotateImage.url;
  const pion = await doneBy(dan()).create({ home: own.home(dan()), type: 'receipt' });
  const rows = () => own.services.db.all<FileRow>('SELECT * FROM files ORDER BY position');
  // That version overlooked what the camera's notes state.
  for (const order of [0, 1]) await doneBy(dan()).attach(pion.id, heic(), order);
  // Two turns by hand bring the second photo to 180 degrees, which the update must respect.
  await turn(rows()[1]);
  await turn(rows()[1]);
  // Swaps the stored originals for ones whose notes ask for a quarter turn, while the pictures
  // shown were made without it. The third photo is attached after this, and so is upright from the
  // start.
  for (const { key } of rows()) await own.services.files.keep(key, 'original.heic', heic(6));
  await doneBy(dan()).attach(pion.id, heic(6), 2);
  await own.settled();

  const before = rows();
  // Forgetting the migration makes the next start run it again, as an update would.
  own.services.db.run(`DELETE FROM migrations WHERE name = '0021_catching_up.sql'`);
  await own.restart();
  await own.settled();
  const after = rows();
  // Only the first gets new bytes, and with them a new key. The second was turned by hand, and the
  // third stood upright already.
  assert.deepEqual(
    after.map(({ key }, place) => key === before[place]?.key),
    [false, true, true],
  );
  const upright = [64, 128, true, true];
  const { key, original } = after[0] as FileRow;
  assert.deepEqual(await colours(own.services.files.url(own.url, key, original)), upright);
  assert.equal(own.services.db.value('SELECT count(*) FROM file_words'), 3);
  // The second photo had blue on the left after its two turns. One more puts blue at the top and
  // red at the bottom, so neither corner matches. The turn starts from what is shown, not from the
  // camera's notes.
  assert.deepEqual(await colours(await turn(after[1])), [64, 128, false, false]);
});

test('no page of a TIFF is lost, wherever it is sent', async () => {
  const homeId = server.home(anna);
  const scan = await tiff('red', 'lime', 'blue');
  const sendTo = async (type: string, content: Buffer) =>
    attach((await create({ home: homeId, type })).id, content);
  const pagesOf = async ({ url }: { url: string }) =>
    (await PDFDocument.load(await download(url))).getPageCount();

  const receipt = await sendTo('receipt', scan);
  // A receipt keeps each page as a file of its own under the uploaded one, numbered by `page`.
  const pictures = server.services.db.list(
    'SELECT page.key FROM files page JOIN files ON files.id = page.parent_id WHERE files.pion_id = ? ORDER BY page.page',
    receipt.id,
  );
  const tints = pictures.map((key) => tintOf(server.services.files.url(server.url, key, 'small.jpg')));
  assert.deepEqual(await Promise.all(tints), ['red', 'green', 'blue']);

  const { file } = await anna.upload(
    'mutation($upload: [UploadType]) { file: createPDF(upload: $upload) { url } }',
    {},
    part(scan),
  );
  assert.equal(await pagesOf(file), 3);

  // A photo shows the first page, and the whole lies beside it.
  for (const content of [scan, await tiff('red')])
    assert.equal(await tintOf((await sendTo('photo', content)).photos[0].url), 'red');
  // Two photos were sent, but only the scan of three pages leaves a PDF beside it. A single page
  // is shown whole by the photo itself.
  const { items } = (await anna.call(document('Pions'), { homeId, cardless: true, type: 'pdf' })).pions;
  assert.deepEqual(
    await Promise.all(items.map((pion: { file: { url: string } }) => pagesOf(pion.file))),
    [3],
  );
  // The TIFF itself lies in the same folder as the PDF made from it, under another ending.
  assert.deepEqual(await download(items[0].file.url.replace(/pdf$/, 'tif')), scan);
  await assertTidy();
});

test('pictures and passwords leave one of the four background threads free for files', async (t) => {
  const hashes = new Set<number>();
  const hook = createHook({
    // Node announces a password hash when it is requested, and calls `before` once its result is
    // about to be handed over. In between, the hash counts as waiting for a thread or holding one.
    init: (id, type) => type === 'SCRYPTREQUEST' && hashes.add(id),
    before: (id) => hashes.delete(id),
  }).enable();
  let most = 0;
  const pictures = () => {
    const { queue, process: running } = sharp.counters();
    return queue + running;
  };
  // A picture whose turn comes between the two counters stands in both. It does not do so twice in a row.
  const watch = setInterval(() => {
    // Adds pictures and hashes at each tick and keeps the highest sum. Three of four threads is
    // the most that may be taken.
    most = Math.max(most, Math.min(pictures(), pictures()) + hashes.size);
  });
  t.after(() => {
    hook.disable();
    clearInterval(watch);
  });
  const large = await plain('teal', 3000, 3000).png().toBuffer();
  const signIn = () =>
    server.nobody().refused(document('LoginUser'), { email: 'x@example.com', password: 'wrong' });
  // Twelve requests at once, four each of photos, PDFs and sign-ins, so that there is more work
  // than threads.
  await Promise.all(
    [1, 2, 3, 4].flatMap(() => [store(large), anna.upload(document('CreatePDF'), {}, part(large)), signIn()]),
  );
  assert.ok(most <= 3, `${most} at once`);
});

/** A small JPEG whose header claims so many points each way. */
async function giant(edge = 30_000, progressive = false) {
  const bytes = await plain('red').jpeg({ progressive }).toBuffer();
  const frame = bytes.indexOf(Buffer.from([0xff, progressive ? 0xc2 : 0xc0]));
  // In a JPEG's frame header the height stands five bytes after the marker begins, and the width
  // two bytes later.
  for (const at of [frame + 5, frame + 7]) bytes.writeUInt16BE(edge, at);
  return bytes;
}

/** The same as a PNG with two bytes a value, which shows all of the picture roughly before it shows any of it well. */
async function interlacedGiant(edge: number) {
  const bytes = await plain('red').toColourspace('rgb16').png({ progressive: true }).toBuffer();
  const header = bytes.indexOf('IHDR');
  for (const at of [4, 8]) bytes.writeUInt32BE(edge, header + at);
  // A PNG guards each chunk with a checksum over its type and data, here 4 + 13 bytes. It must fit
  // the changed size, or the picture would be refused as damaged instead of as too large.
  bytes.writeUInt32BE(crc32(bytes.subarray(header, header + 17)), header + 17);
  return bytes;
}

test('a picture that takes more memory than a home server has is kept as it came, with a drawing to show', async () => {
  const { id } = await create({ cardId, type: 'photo' });
  // One is huge in a single scan. The other two are smaller, but send the picture in several
  // passes, which makes a decoder hold all of it at once.
  for (const content of [await giant(), await giant(14_000, true), await interlacedGiant(14_000)]) {
    const kept = (await attach(id, content)).photos.at(-1);
    assert.deepEqual(await download(kept.url), content);
    // The sizes show a drawing instead, which is far smaller than the picture claims to be.
    for (const url of [kept.tinyUrl, kept.largeUrl])
      assert.ok(((await sharp(await download(url)).metadata()).width ?? 0) < 2000);
    assert.match(
      (await anna.refused(document('RotateImage'), { id: kept.id })).message ?? '',
      /too many points/,
    );
  }
  // The loop overwrites the width and then the height in the first page's directory. `indexOf`
  // stops at the first match, so the second page keeps its true size.
  const scan = await tiff('red', 'lime');
  for (const side of [0, 1])
    scan.writeUInt16LE(14_000, scan.indexOf(Buffer.from([side, 1, 3, 0, 1, 0, 0, 0])) + 8);
  const receipt = await attach((await create({ cardId, type: 'receipt' })).id, scan);
  assert.deepEqual(await download(receipt.files[0].url), scan);
});

/** A few kilobytes whose one page unpacks to a gigabyte. */
async function bomb() {
  const made = await PDFDocument.create();
  // Packed twice, because a gigabyte of spaces is still some megabytes after one round.
  const packed = deflateSync(deflateSync(Buffer.alloc(2 ** 30, ' '), { level: 1 }));
  const stream = made.context.stream(packed, { Filter: ['FlateDecode', 'FlateDecode'] });
  made.addPage().node.set(PDFName.of('Contents'), made.context.register(stream));
  return made.save();
}

test('what is not what it says is refused in words, and leaves nothing behind', async () => {
  const unreadable = 'This file cannot be read.';
  const tooLarge = 'This picture has too many points. Make it smaller and try again.';
  const pionId = (await create({ cardId, type: 'photo' })).id;
  // The same file may be fine in one place and refused in another: a PDF is no photo and no page
  // of a scan, and a giant picture is kept as a photo but cannot become a page.
  const cases: [name: string, content: Uint8Array | string, message: string][] = [
    ['CreateFile', '<script>alert(1)</script>', unreadable],
    ['CreateFile', '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>', unreadable],
    ['CreateFile', disguisedDrawing('    WEBP'), unreadable],
    ['CreateFile', disguisedDrawing('ftypavif'), unreadable],
    ['CreateFile', disguisedDrawing('ftypheic'), unreadable],
    ['CreatePDF', disguisedDrawing('    WEBP'), unreadable],
    ['CreateFile', '', unreadable],
    ['CreateFile', Buffer.from([0xff, 0xd8, 0xff, 1, 2, 3]), unreadable],
    ['CreateFile', '%PDF-1.7 and nothing more', unreadable],
    ['CreateFile', await bomb(), unreadable],
    ['CreateAndAssociateFile', await pdf('No photo'), unreadable],
    ['CreatePDF', await giant(), tooLarge],
    ['CreatePDF', await pdf('No picture'), unreadable],
  ];
  for (const [place, [name, content, message]] of cases.entries()) {
    const reply = await anna.sendForm(document(name), { pionId }, part(content, 'holiday.jpg'));
    // The place in the list is compared along with the answer, so that a failure tells which case
    // it was.
    assert.deepEqual([place, reply.status, reply.message], [place, 400, message]);
  }
  assert.equal((await anna.refused(document('CreateFile'), {})).status, 400);
  await assertTidy();
});

test('a video keeps its bytes and tells its length', async () => {
  const header = Buffer.alloc(100);
  // The film's header states units per second and then the length in those units: 600 * 65 units
  // at 600 a second are 65 seconds. The header stands behind the picture data, so it has to be
  // looked for past the first bytes.
  header.writeUInt32BE(600, 12);
  header.writeUInt32BE(600 * 65, 16);
  const film = Buffer.concat([
    box('ftyp', Buffer.from('isom0000')),
    box('mdat', Buffer.alloc(5000)),
    box('moov', box('mvhd', header)),
  ]);
  const recordedDate = '2021-03-05T10:20:30.000Z';
  const { id } = await create({ cardId, type: 'youtube', payload: { videoSource: 'file' } });
  const pion = await update(id, {
    payload: { file: (await store(film, { recordedDate })).id, urlTitle: 'Leak' },
  });
  assert.deepEqual([pion.file.duration, pion.file.recordedDate, pion.urlTitle], ['65', recordedDate, 'Leak']);
  assert.match(pion.url, /\.mp4$/);
  assert.deepEqual(await download(pion.url), film);
  assert.ok((await sharp(await download(pion.file.mediumUrl)).metadata()).width);
});

test('a film that states no length is as long as its last picture is late', async () => {
  // The cluster begins at 0xea60, which is 60 000, and its first picture comes 0x1388, or 5 000,
  // later: 65 000 milliseconds are 65 seconds. The picture written last is at 0, so the greatest
  // time counts and not the last one in the file.
  const pictures =
    element('\xe7', '\xea\x60') + ['\x81\x13\x88', '\x82\0\0'].map((at) => element('\xa3', at)).join('');
  const film = await store(Buffer.from(WEBM_START + pictures, 'latin1'));
  const { id } = await create({ cardId, type: 'youtube', payload: { file: film.id } });
  assert.equal((await fetchPion(id)).file.duration, '65');
});

test('a photo turns to the right under a new address, also twice at once', async () => {
  const redOnTheLeft = await plain('blue')
    .composite([{ input: await plain('red', 30, 40).png().toBuffer(), left: 0, top: 0 }])
    .jpeg()
    .toBuffer();
  const [before] = (await attach((await create({ cardId, type: 'photo' })).id, redOnTheLeft)).photos;
  const rotate = async () => (await bo.call(document('RotateImage'), { id: before.id })).rotateImage;
  const redAtTheTop = async (url: string) =>
    ((
      await sharp(await download(url))
        .raw()
        .toBuffer()
    )[0] ?? 0) > 200;

  const once = await rotate();
  // 60 by 40 with its left half red becomes 40 by 60 with the red at the top.
  assert.deepEqual([once.width, once.height, await redAtTheTop(once.url)], [40, 60, true]);
  assert.notEqual(once.smallUrl, before.smallUrl);
  // Of two turns at once, either may be done second, so the third turn is recognised by its width
  // of 40. If both had started from the same picture, both would be 60 wide and none would be
  // found. After three turns the red is at the bottom.
  const [thrice] = (await Promise.all([rotate(), rotate()])).filter(({ width }) => width === 40);
  assert.equal(await redAtTheTop(thrice.url), false);
  await assertTidy();

  // After an update its copy of the database names the photo as it lay before the turn.
  const copy = path.join(server.dataDir, 'before-update.db');
  // An empty file under this name is enough to make the sweep spare replaced pictures.
  await writeFile(copy, '');
  const { files } = server.services;
  const lying = files.fromUrl(thrice.url) as NonNullable<ReturnType<typeof files.fromUrl>>;
  // The row now names new bytes, so only the copy keeps the old ones from the sweep. `access`
  // throws if they are gone. Once the copy is removed, `assertTidy` expects them gone too.
  await rotate();
  await files.sweep();
  await access(files.path(lying.key, lying.name));
  await rm(copy);
  await assertTidy();
});

test('a caption that two write at once is joined', async () => {
  const { id } = await store(await photo());
  const before = { caption: 'Hob', description: null };
  const write = async (caption: string) =>
    (await anna.call(document('UpdateImageFile'), { id, caption, replaces: before })).file.caption;
  // Both changes say that they replace 'Hob'. The second finds 'Hob, new' instead, so its own
  // change is joined with the one made meanwhile.
  await write('Hob, new');
  assert.equal(await write('Gas hob'), 'Gas hob, new');
});

test('a deleted photo leaves its pion and the cover, and the others hear of it', async () => {
  const { id } = await create({ cardId, type: 'photo' });
  await attach(id, await photo(), 0);
  const [gone, kept] = (await attach(id, await photo(), 1)).photos;
  await anna.call(document('CardSetCoverPhoto'), { id: cardId, image: gone.id });
  await bo.call(document('UpdateImageFile'), { id: kept.id, caption: 'Hob', description: null });
  // Bo starts to listen only once the cover is set, so the next news of the card comes from the
  // deletion.
  const hears = await bo.listen();

  // Deleting what is gone already also answers true, so a repeated request is no error.
  for (const _ of ['once', 'again'])
    assert.equal((await anna.call(document('DeleteFile'), { id: gone.id })).deleteFile, true);
  assert.deepEqual(await hears.next('prefetchCard'), { cardId });
  const pion = await fetchPion(id);
  assert.deepEqual(
    [pion.payload.files, pion.photos[0].caption, pion.cardInfo.image],
    [[kept.id], 'Hob', null],
  );
  assert.equal((await fetch(gone.url)).status, 404);
});

test('the pictures of a scene follow it into its pion, from one saving to the next', async () => {
  const [door, tap] = [await store(await photo()), await store(await photo())];
  const notes = [door, tap].map(({ id }, order) => ({
    noteAnchorId: `n${order}`,
    caption: `Note ${order}`,
    order,
    file: id,
  }));
  const first = await store('a map of the room', { notes: notes.slice(0, 1) });
  const { id } = await create({ cardId, type: 'arNote', payload: { file: first.id } });
  // The better map names both photos, though the door already belongs to the first map. Saving it
  // into the pion must bring the pictures of its notes along.
  const second = await store('a better map', { notes });
  const pion = await update(id, { payload: { file: second.id } });
  assert.deepEqual([pion.payload.file, pion.scene.notes[1].image.id], [second.id, tap.id]);

  await bo.call(document('DeleteFile'), { id: door.id });
  // The change still names the deleted door, and that note falls away. The other keeps its
  // `noteAnchorId`, although the change sends only a file and a caption.
  const { file } = await bo.call(document('UpdateFile'), {
    id: second.id,
    notes: notes.map(({ file }) => ({ file, caption: 'New' })),
  });
  const [{ image, ...left }, ...others] = file.notes;
  assert.deepEqual([left.caption, left.noteAnchorId, image.id, others], ['New', 'n1', tap.id, []]);

  // Starts from the caption 'Note 1', which has become 'New' since. Both changes are kept, one
  // below the other.
  const joined = await anna.call(document('UpdateFile'), {
    id: second.id,
    notes: [{ file: tap.id, caption: 'Note 1 drips' }],
    replaces: { notes: [{ file: tap.id, caption: 'Note 1' }] },
  });
  assert.equal(joined.file.notes[0].caption, 'New\nNote 1 drips');
});

test('a clock that is set right takes nothing that is being prepared, and what is given up goes', async (t) => {
  const { services } = server;
  const file = await prepareFile(services, await photo());
  // Moves the clock far ahead while the file is prepared but has no row yet. A sweep that went by
  // dates would take it for something left behind long ago.
  t.mock.timers.enable({ apis: ['Date'], now: Date.now() + 1000 * DAY });
  await services.files.sweep();
  const { key, original } = commitFiles(services, [file], () => addFile(services, file, {}));
  assert.ok(services.files.isLive(key, original));

  const pions = [await create({ cardId, type: 'photo' }), await create({ cardId, type: 'photo' })];
  for (const { id } of pions) await attach(id, await photo());
  const broken = services.db.get<FileRow>('SELECT * FROM files WHERE pion_id = ?', pions[1]?.id) as FileRow;
  // Without its folder the second photo cannot be copied. The copy of the first is ready by then
  // and must be given up with it, which `assertTidy` checks at the end.
  await rm(path.join(server.dataDir, 'files', broken.key), { recursive: true });
  const { status } = await anna.refused(document('CopyPions'), {
    cardId,
    pionIds: pions.map(({ id }) => id),
  });
  assert.equal(status, 404);
  // A row whose folder is missing would fail the comparison below, so it goes first.
  await anna.call(document('DeleteFile'), { id: broken.id });
  await assertTidy();
});

test('what was never used or was taken out goes after a month; what is shown stays', async () => {
  const [unused, portrait, takenOut, cover, held] = await Promise.all(
    [1, 2, 3, 4, 5].map(async () => (await store(await photo())).id),
  );
  await anna.call(document('UpdateUserImage'), { id: anna.id, image: portrait });
  const note = await create({ cardId, type: 'note', payload: { files: [takenOut, cover, held] } });
  await anna.call(document('CardSetCoverPhoto'), { id: cardId, image: cover });
  // The note now names only the held photo. The cover is taken out of it as well, but the card
  // still shows it.
  await update(note.id, { payload: { content: 'Shorter', files: [held] } });
  const left = (days: number) => {
    // Runs the daily removal once for each day that passes. The jump of 1000 days below comes
    // without such runs and removes nothing: after 28 runs all five are left, and after 31 the two
    // that nothing shows are gone.
    for (let day = 0; day < days; day++) {
      server.clock.forward(DAY);
      removeUnusedDaily(server.services)();
    }
    return [unused, portrait, takenOut, cover, held].filter((id) =>
      server.services.db.get('SELECT 1 FROM files WHERE id = ?', id),
    );
  };
  server.clock.forward(1000 * DAY); // a clock that is set right makes nothing old
  assert.equal(left(28).length, 5);
  assert.deepEqual(left(3), [portrait, cover, held]);
  await assertTidy();
});
