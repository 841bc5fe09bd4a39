/*
 * Tests public folder links from the outside: members share through the API, and the pages and
 * files are then fetched by plain HTTP, as a stranger would. The first tests cover what a page
 * shows, how it treats typed text and when a link ends. The rest build photos, documents and films
 * with a known position written into them, and search the downloaded bytes for it. All tests share
 * one server, and each makes a household of its own on it.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { PDFDocument } from 'pdf-lib';
import sharp from 'sharp';
import { document } from '../test/documents.ts';
import { household } from '../test/household.ts';
import { box, doneBy, download, element, heic, plain, WEBM_START } from '../test/samples.ts';
import { type Person, testServer } from '../test/server.ts';

const server = await testServer();

/**
 * Leaving ids out shares the whole folder; an empty array would still count as a choice.
 */
async function share(person: Person, cardId: string, ids?: string[]): Promise<string> {
  const entries = { pions: { all: !ids, ids: ids ?? [] } };
  const answer = await person.call(document('CreateTemporaryCardAccess'), { cardId, entries });
  return answer.createTemporaryCardAccess.cardPublicUrl;
}
const read = async (address: string) => (await fetch(address)).text();

test('a link shows everything, later additions too, or only what was chosen', async () => {
  const { anna, home, pion, file } = household(server);
  const kitchen = server.card(home, 'Kitchen');
  const safe = server.card(home, 'Safe');
  const code = pion(safe, 'note', { content: 'CODE' });
  // Tagging Safe with Kitchen puts Safe among Kitchen's pions, so its title may show there, while
  // the note inside it must not.
  await anna.call(document('UpdateCardTags'), { id: safe, tags: [{ id: kitchen }] });
  const receipt = pion(kitchen, 'receipt', { vendor: 'Tiles Ltd', amount: 1250.5, currency: 'SEK' });
  file({ pion_id: pion(kitchen, 'photo'), caption: 'Worktop' });
  pion(kitchen, 'pdf', { title: 'SUGGESTED' }, { confirmed: false });
  // A pdf pion that has a title but no file: sharedPion answers null for it.
  const refused = pion(kitchen, 'pdf', { title: 'WITHOUT ITS FILE' });
  const [all, chosen, none] = [
    await share(anna, kitchen),
    await share(anna, kitchen, [receipt, code]),
    await share(anna, kitchen, [refused]),
  ];
  // Added after the links were made, so it can appear only if the page reads the folder anew at
  // each visit.
  pion(kitchen, 'note', { content: 'Later' });

  // The "<" after Worktop limits the match to the caption, since in the picture's alt text a
  // quotation mark follows the word.
  const shown = async (address: string) =>
    (await read(address)).match(/1,250.50 SEK|Worktop<|Later|Safe|CODE|SUGGESTED|WITHOUT/g);
  assert.deepEqual(await shown(all), ['1,250.50 SEK', 'Worktop<', 'Later', 'Safe']);
  // The note with CODE was chosen too, but it lies in Safe and not in the shared folder, so it is
  // left out. Folder titles are dropped as well once there is a choice.
  assert.deepEqual(await shown(chosen), ['1,250.50 SEK']);
  assert.match(await read(none), /nothing here yet/);
});

test('nothing that people typed runs on the page, or breaks it', async () => {
  const { anna, home, pion } = household(server);
  const card = server.card(home, '<script>1</script>');
  pion(card, 'url', { url: 'javascript:alert(1)', title: '"><img src=x>' });
  pion(card, 'url', { url: 'example.com/a' });
  // No value here has the expected form: the day cannot be parsed, the title is an object and the
  // amount is a list. Each is passed over instead of being printed as [object Object].
  pion(card, 'timeline', { startDate: 'soon', eventTitle: { no: 'text' }, amount: [] });
  const page = await read(await share(anna, card));
  assert.doesNotMatch(page, /<script|<img|\[object/);
  assert.deepEqual(page.match(/<a href="[^"]*"/g), ['<a href="https://example.com/a"']);
});

test('a link ends with its folder, with its maker leaving, and after 30 days', async () => {
  const { anna, bo, home } = household(server);
  const [hall, shed] = [server.card(home, 'Hall'), server.card(home, 'Shed')];
  // Two makers share Hall, so that one of them leaving can be seen to end that person's link and
  // not the other's.
  const links = [await share(anna, shed), await share(bo, hall), await share(anna, hall)];
  const statuses = () => Promise.all(links.map(async (link) => (await fetch(link)).status));
  assert.deepEqual(await statuses(), [200, 200, 200]);
  await anna.call(document('DeleteCard'), { id: shed });
  server.services.db.run('DELETE FROM home_members WHERE user_id = ?', bo.id);
  // Shed is deleted and its link goes with it; Bo is no longer a member, so his link to Hall
  // fails; Anna's link to Hall still holds.
  assert.deepEqual(await statuses(), [404, 404, 200]);
  server.clock.forward(30 * 24 * 3600_000);
  assert.deepEqual(await statuses(), [404, 404, 404]);
});

/** Stands wherever a camera would write its position. */
const POSITION = '59.3293';
/**
 * Stands for the film's own content: finding it in a download shows that cleaning did not throw
 * the film away.
 */
const FRAMES = 'the pictures of the film';

/**
 * The position goes into both EXIF and XMP as readable text, where a plain search of the bytes
 * finds it.
 */
const photoFromHome = (width: number) =>
  plain('red', width, 40)
    .withExif({ IFD3: { GPSMapDatum: POSITION } })
    .withXmp(`<x>${POSITION}</x>`);

/**
 * Hides the position at three depths: in the metadata of the embedded photo, in film boxes
 * appended behind that photo's end, and in a separate metadata stream of the PDF.
 */
async function documentFromHome() {
  const made = await PDFDocument.create();
  const film = box('udta', box('\xa9xyz', POSITION), box('loci', POSITION));
  const motionPhoto = Buffer.concat([await photoFromHome(60).jpeg().toBuffer(), film]);
  made.addPage().drawImage(await made.embedJpg(new Uint8Array(motionPhoto)));
  made.context.register(made.context.stream(`<x exif:GPSLatitude="${POSITION}N"/>`));
  return Buffer.from(await made.save());
}

function mp4FromHome() {
  const start = box('ftyp', 'isom0000');
  const track = (handler: string, offset: number) => {
    const chunks = Buffer.alloc(12);
    // Chunk offsets count from the start of the file. With 16 bytes of ftyp and 8 of mdat header,
    // the meta track points at 24, and the video track at 31, past the seven characters of
    // POSITION.
    chunks.writeUInt32BE(start.length + 8 + offset, 8);
    const media = box(
      'mdia',
      box('hdlr', `00000000${handler}`),
      box('minf', box('stbl', box('stco', chunks))),
    );
    return box('trak', media, box('udta', box('loci', POSITION)));
  };
  const notes = [box('udta', box('\xa9xyz', POSITION)), box('meta', POSITION)];
  // The position also lies inside mdat, next to the frames, so dropping the boxes around it would
  // not be enough.
  return Buffer.concat([
    start,
    box('mdat', POSITION, FRAMES),
    box('moov', track('meta', 0), track('vide', POSITION.length), ...notes),
    box('uuid', POSITION),
    Buffer.from(`a trailer ${POSITION}`),
  ]);
}

function webmFromHome() {
  const tags = element('\x12\x54\xc3\x67', POSITION);
  // Written as latin1 because each character of the element ids stands for one byte; UTF-8 would
  // turn \xa3 into two.
  return Buffer.from(WEBM_START + element('\xa3', FRAMES) + tags, 'latin1');
}

async function addFile(person: Person, cardId: string, type: string, content: Buffer) {
  const { create, attach, fetch: fetchPion } = doneBy(person);
  const { id } = await create({ cardId, type });
  await attach(id, content);
  const { photos, file, payload } = await fetchPion(id);
  // Photos come as a list whose entries are used as they are. Other types have a single file, and
  // its id is taken from the payload so that callers find it in the same place.
  return { id, file: photos?.[0] ?? { ...file, id: payload.file } };
}

/** All that the page of a link leads to. */
const addressesOn = (page: string, link: string) =>
  [...page.matchAll(/<(?:a|img|video) [^>]*>/g)]
    .flatMap(([tag]) => [...tag.matchAll(/(?:href|src|poster)="([^"]*)"/g)])
    .map(([, address = '']) => new URL(address, link).href);

test('nothing behind a link holds a position, while members keep what they sent', async () => {
  const { anna, home } = household(server);
  const opens = async (bytes: Buffer) => assert.equal((await sharp(bytes).metadata()).exif, undefined);
  const plays = (bytes: Buffer) => assert.ok(bytes.includes(FRAMES));
  const cases: [type: string, sent: Buffer, stillWorks: (whole: Buffer) => unknown][] = [
    ['photo', await photoFromHome(60).jpeg().toBuffer(), opens],
    ['photo', await photoFromHome(3000).jpeg().toBuffer(), opens],
    ['photo', await photoFromHome(60).webp().toBuffer(), opens],
    ['photo', heic(), opens],
    ['pdf', await documentFromHome(), (whole) => PDFDocument.load(whole)],
    ['youtube', mp4FromHome(), plays],
    ['youtube', webmFromHome(), plays],
  ];
  for (const [place, [type, sent, stillWorks]] of cases.entries()) {
    const cardId = server.card(home, `Room ${place}`);
    const { url } = (await addFile(anna, cardId, type, sent)).file;
    // Repeats the file's address in a note, so that the page is also tested with an address that a
    // member typed.
    await doneBy(anna).create({ cardId, type: 'note', payload: { content: `See ${url}` } });
    const link = await share(anna, cardId);
    const page = await read(link);
    assert.ok(!page.includes(url.split('/').at(-2)), 'the key of its folder leads to the original');

    // Relies on the folder having one file and on the markup naming the whole file before its
    // preview: href before src for pictures and documents, src before poster for films.
    const [whole, preview] = await Promise.all(addressesOn(page, link).map(download));
    assert.ok(whole && preview && !Buffer.concat([whole, preview]).includes(POSITION), `case ${place}`);
    await Promise.all([stillWorks(whole), opens(preview)]);
    // Members must get back exactly the bytes they sent. The address of a heic photo ends in jpg,
    // so the ending is changed to ask for the original.
    assert.deepEqual(await download(sent.includes('ftypheic') ? url.replace(/jpg$/, 'heic') : url), sent);
  }
});

test('a link gives only its own files, only while it holds, and none that it cannot rid of a position', async () => {
  const { anna, home } = household(server);
  const cardId = server.card(home, 'Hall');
  const add = (type: string, content: Buffer) => addFile(anna, cardId, type, content);
  const [chosen, other] = [await add('photo', heic()), await add('photo', heic())];
  // Cut off after 100 bytes, the photo cannot be decoded, so no public copy can be made of it.
  const undecoded = await add('photo', heic().subarray(0, 100));
  // A film without a moov box, and so without the tracks that tell frames from other data.
  const broken = await add('youtube', Buffer.concat([box('ftyp', 'isom0000'), box('mdat', POSITION)]));
  const link = await share(anna, cardId, [chosen.id, undecoded.id, broken.id]);
  const files = [chosen, other, undecoded, broken].map(({ file }) => file);
  const statuses = () =>
    Promise.all(files.map(async ({ id }) => (await fetch(`${link}/${id}/whole`)).status));
  // The second file is sound but was not chosen; the last two were chosen but have no public copy.
  assert.deepEqual(await statuses(), [200, 404, 404, 404]);
  assert.match(await read(link), /only be seen in the app/);
  // Even the file that opened a moment ago must now be refused, although its address is unchanged.
  server.services.db.run('DELETE FROM home_members WHERE user_id = ?', anna.id);
  assert.deepEqual(await statuses(), [404, 404, 404, 404]);
});
