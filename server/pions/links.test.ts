/*
 * Tries links from end to end against two small web sites on this machine: one serves the pages,
 * the other stands for a device that must not be reached. The tests share one server, one person
 * and one card. Pages are visited by a job after the answer, so a test waits for the announcement
 * or for `server.settled()` before it reads the looked-up details. The last two tests call
 * `fetchSafely` directly.
 */
import assert from 'node:assert/strict';
import { syncBuiltinESMExports } from 'node:module';
import os from 'node:os';
import { test } from 'node:test';
import { fetchSafely, isPublic } from '../fetchSafely.ts';
import { document } from '../test/documents.ts';
import { doneBy, photo, site } from '../test/samples.ts';
import { testServer } from '../test/server.ts';

/**
 * Counted before the answer is written, so even a visit whose result is thrown away shows. It also
 * covers the preview test, which runs earlier and asks for the router too.
 */
let visitsToRouter = 0;
const router = await site((_, response) => {
  visitsToRouter += 1;
  response.setHeader('content-type', 'text/html').end('<title>Router</title>');
});

/**
 * The bytes \x93 and \x94 are curly quotes only if iso-8859-1 is read as windows-1252, as browsers
 * do. The icon's address is relative: `../i.png` seen from `/shop/oven` is `/i.png`.
 */
const PAGES: Record<string, string> = {
  '/shop/oven': `<head><title>\n Ugn &amp; \x93häll\x94 </title><link rel="shortcut icon" href="../i.png"><meta property="og:image" content="/oven.jpg">`,
  '/film':
    '<title>Film</title><meta name="description" content="A  long\nway"><meta property="og:site_name" content="Films">',
  '/sly': '<title>Sly</title><meta property="og:image" content="javascript:alert(1)">',
  '/watch': '<title>Video</title><body><script>{"lengthSeconds":"65"}</script>',
  '/channel': '<meta property="og:image" content="/face.jpg">',
};
const picture = await photo();
/**
 * The type has to be written out, because the handler uses `host` inside the expression that gives
 * it its value. By the time a request comes, it is set.
 */
const host: string = await site((request, response) => {
  const { pathname, searchParams } = new URL(request.url ?? '', `http://${host}`);
  const summary = {
    title: 'Bleed a radiator',
    author_name: 'Plumber',
    author_url: `http://${host}/channel`,
    thumbnail_url: `http://${host}/still.jpg`,
  };
  // Without `to`, `/go` leads to itself, a redirect without end. Below, `/slow` writes a few bytes
  // and leaves the answer open.
  if (pathname === '/go') response.writeHead(302, { location: searchParams.get('to') ?? request.url }).end();
  else if (pathname === '/oembed')
    response.setHeader('content-type', 'application/json').end(JSON.stringify(summary));
  else if (pathname === '/oven.jpg') response.setHeader('content-type', 'image/jpeg').end(picture);
  else if (pathname === '/slow') response.write('and never more');
  else if (!PAGES[pathname]) response.writeHead(404).end();
  else response.setHeader('content-type', 'text/html; charset=iso-8859-1').end(PAGES[pathname], 'latin1');
});

/**
 * `fetchHosts` lets the first site be fetched although it is local; the router is left out on
 * purpose. Lookups of videos go to the first site as well.
 */
const server = await testServer({ fetchOutside: true, fetchHosts: [host], videoSiteUrl: `http://${host}` });
const anna = server.person('Anna');
const cardId = server.card(server.home(anna), 'Kitchen');
const { create, update, fetch: fetchPion } = doneBy(anna);

test('a link gets the title and pictures of its page, and loses them with its address', async () => {
  // Listening starts before the pion is made, or the announcement could pass unheard.
  const hears = await anna.listen();
  const { id } = await create({ cardId, type: 'url', payload: { url: `http://${host}/go?to=/shop/oven` } });
  assert.deepEqual(await hears.next('prefetchPion'), { pionId: id, cardId });
  const link = await fetchPion(id);
  assert.deepEqual(
    [link.urlTitle, link.favicon, link.preview],
    ['Ugn & “häll”', `http://${host}/i.png`, `http://${host}/oven.jpg`],
  );

  // The whole payload goes back with a new address, as screens send it. The old title is dropped
  // at once, so the answer has null until the next visit is done.
  assert.equal(
    (await update(id, { payload: { ...link.payload, url: `http://${host}/sly` } })).urlTitle,
    null,
  );
  await server.settled();
  const sly = await fetchPion(id);
  // A `javascript:` address is not taken as a picture, and the old page's picture must not linger
  // either.
  assert.deepEqual([sly.urlTitle, sly.preview], ['Sly', null]);
});

test('a video gets its details from its site', async () => {
  const { id } = await create({ cardId, type: 'youtube', payload: { url: 'youtu.be/abcdefghijk' } });
  await server.settled();
  const video = await fetchPion(id);
  // The title, the name and the still come from `/oembed`, the 65 seconds from the video's page,
  // and the face from the page of its author.
  assert.deepEqual(
    [video.urlTitle, video.uploadedBy, video.duration, video.thumbnailUrl, video.payload.channelThumbnailUrl],
    ['Bleed a radiator', 'Plumber', 65, `http://${host}/still.jpg`, `http://${host}/face.jpg`],
  );
});

test('people who are signed in are shown what a link leads to', async () => {
  const preview = async (url: string, token: string | null) => {
    const headers = { authorization: `Bearer ${token}` };
    const answer = await fetch(`${server.url}/links/preview?url=${encodeURIComponent(url)}`, { headers });
    return [answer.status, answer.ok && (await answer.json())];
  };
  const icon = `http://${host}/favicon.ico`;
  const film = { title: 'Film', description: 'A long way', siteName: 'Films', icon };
  // The film's page names no icon, so `/favicon.ico` of its host is expected; a picture has
  // nothing but that. A missing page and a forbidden host are refused with the same status.
  const cases: [string, unknown[]][] = [
    [`http://${host}/film`, [200, film]],
    [`http://${host}/oven.jpg`, [200, { icon }]],
    [`http://${host}/nowhere`, [400, false]],
    [`http://${router}/`, [400, false]],
  ];
  for (const [url, expected] of cases) assert.deepEqual(await preview(url, anna.token), expected);
  assert.deepEqual(await preview(`http://${host}/film`, 'a stranger'), [401, false]);
});

test('a file is fetched by its address, but no address leads into the private network', async () => {
  const { file } = await anna.call(document('CreateFile'), { url: `http://${host}/oven.jpg` });
  assert.equal(file.payload.thumbnails[0].width, 60);

  const port = router.split(':')[1];
  const spellings = ['127.0.0.1', 'localhost', '2130706433', '0x7f.1', '0.0.0.0', '[::ffff:127.0.0.1]'];
  const addresses = [
    ...spellings.map((name) => `http://${name}:${port}/`),
    `http://${host}/go?to=http://${router}/`,
    `http://${host}/go?to=file:///etc/passwd`,
    `http://${host}/go`,
    `http://${host}/nowhere`,
    'file:///etc/passwd',
  ];
  for (const url of addresses) {
    const { status, message } = await anna.send(document('CreateFile'), { url });
    assert.deepEqual([url, status, message], [url, 400, 'Nothing could be fetched from this address.']);
    // The same address also goes the way of the job. Making the pion succeeds, since a link works
    // without its page.
    await create({ cardId, type: 'url', payload: { url } });
  }
  // The jobs must be done first, or a count of 0 would say nothing about them.
  await server.settled();
  assert.equal(visitsToRouter, 0);

  const inside = [
    '10.1.2.3',
    '172.31.0.1',
    '192.168.1.1',
    '169.254.169.254',
    '100.64.0.1',
    '::1',
    'fd00::1',
    'fe80::1',
    '2002:7f00:1::',
  ];
  assert.deepEqual([...inside, '172.32.0.1', '2a00::1'].filter(isPublic), ['172.32.0.1', '2a00::1']);
});

test('no device beside the server is visited, though its address is a global one', async (t) => {
  // The /128 covers this one address alone, so a neighbour is recognised only if more than the
  // given `cidr` is considered.
  const own = { address: '2a00::5', family: 'IPv6', cidr: '2a00::5/128' };
  t.mock.method(os, 'networkInterfaces', () => ({ eth0: [own] }));
  // Named imports of a built-in module see the mock only after this call, and the real function
  // only after the same call once it is restored.
  syncBuiltinESMExports();
  t.after(() => {
    t.mock.restoreAll();
    syncBuiltinESMExports();
  });
  const settings = { fetchOutside: true, fetchHosts: [] };
  await assert.rejects(fetchSafely(settings, 'http://[2a00::9]/', 500), /not one that the server visits/);
});

test('an answer that never ends is broken off', async () => {
  // The first bytes do arrive, so the fetch itself resolves; the failure comes while the body is
  // read to its end.
  const { body } = await fetchSafely(server.services.settings, `http://${host}/slow`, 500);
  await assert.rejects(body.toArray());
});
