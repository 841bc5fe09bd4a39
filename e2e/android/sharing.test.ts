/*
 * Shares a link, a line of text, three photos and a PDF with the signed-in app, one after another,
 * and saves them into the same home. The seed makes that home before the phone starts and keeps
 * its id, which the closing query needs. Saving is followed on the screen, whereas what was stored
 * is read from the server and polled until it matches.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makePdf } from '../sampleFiles';
import { makeHome } from '../seed';
import { eventually, press, see, shareWithApp, startSignedIn } from './phone';

const READ = `query ($homeId: ID) { pions(homeId: $homeId, cardless: true) { items {
  type ... on UrlPion { url } ... on NotePion { content } ... on PhotoPion { photos { name } } ... on PDFPion { file { name } }
} } }`;

const photo = (name: string) => ({
  value: 'content://gallery',
  mimeType: 'image/jpeg',
  file: `/cache/${name}`,
});

/**
 * A fresh temporary directory per call lets the file keep the fixed name boiler.pdf, by which the
 * stored item is recognised later.
 */
async function storedPdf() {
  const file = join(mkdtempSync(join(tmpdir(), 'vorla-shared-')), 'boiler.pdf');
  writeFileSync(file, (await makePdf()).buffer);
  return { value: 'content://files', mimeType: 'application/pdf', file };
}

test('what another app shares lands in the chosen home', async () => {
  let cabin = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna }) => {
      cabin = await makeHome(server, anna, 'The cabin');
    },
  });
  const stored = async () => (await server.ask(READ, { homeId: cabin }, anna.token)).pions.items;

  for (const things of [
    [{ value: 'https://example.com/boiler', mimeType: 'text/plain' }],
    [{ value: 'See boiler.pdf', mimeType: 'text/plain' }],
    [photo('1.jpg'), photo('2.jpg'), photo('3.jpg')],
    [await storedPdf()],
  ]) {
    await shareWithApp(things);
    await press('Birch Road 12');
    await press('The cabin');
    await press('Save to inbox');
    await see('Your stuff is now in your inbox!');
  }
  // The four items may arrive in any order and beside others, but the inner photo list is compared
  // in sequence: the three shared pictures must form one item holding 1.jpg, 2.jpg and 3.jpg.
  await eventually(async () =>
    expect(await stored()).toEqual(
      expect.arrayContaining([
        { type: 'url', url: 'https://example.com/boiler' },
        { type: 'note', content: 'See boiler.pdf' },
        { type: 'photo', photos: [{ name: '1.jpg' }, { name: '2.jpg' }, { name: '3.jpg' }] },
        { type: 'pdf', file: { name: 'boiler.pdf' } },
      ]),
    ),
  );
});
