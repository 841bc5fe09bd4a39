/*
 * Checks that a PDF is found by the text in it, all the way from the upload through the background
 * reading to the search. The tests share one server and one home, so a word has to belong to one
 * test for its count to hold.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { PDFDocument, PDFHexString, PDFRef } from 'pdf-lib';
import { document } from '../test/documents.ts';
import { doneBy, pdf } from '../test/samples.ts';
import { Person, testServer } from '../test/server.ts';

const server = await testServer();
const anna = server.person('Anna');
const homeId = server.home(anna);
const { create, attach } = doneBy(anna);

/**
 * Waits for the background work first, as text is read after the upload is answered. The asker is
 * made anew with the current `server.url`, because a test may have restarted the server in
 * between.
 */
async function found(searchText: string) {
  await server.settled();
  const asker = new Person(server.url, anna.id, anna.email, anna.token);
  const variables = { homeId, searchText, searchType: 'all', limit: 20 };
  return (await asker.call(document('SearchResultsQuery'), variables)).searchResults.allPionsCount;
}

test('a form is found by what was filled in and written onto it, but not by a password', async () => {
  const made = await PDFDocument.create();
  const page = made.addPage();
  const form = made.getForm();
  const [street, code] = [form.createTextField('street'), form.createTextField('code')];
  street.setText('Björkgatan');
  code.setText('hemligt');
  code.enablePassword();
  for (const field of [street, code]) field.addToPage(page);
  const Contents = PDFHexString.fromText('Åskledare');
  // The words of an annotation stand in its own entry, not in the contents of the page. So this
  // text has to be read separately from the page's.
  page.node.addAnnot(
    made.context.register(made.context.obj({ Subtype: 'FreeText', Rect: [0, 0, 9, 9], Contents })),
  );
  await attach((await create({ home: homeId, type: 'pdf' })).id, await made.save());
  for (const [words, count] of Object.entries({ björkgatan: 1, åskledare: 1, hemligt: 0 }))
    assert.equal(await found(words), count, words);
});

test('a document without its first page is kept with a stand-in for its picture, and found by the others', async () => {
  const made = await PDFDocument.load(await pdf('Framsida', 'Fuktmätning'));
  const pages = made.catalog.Pages().Kids();
  // Points the first page at an object that the document does not have, and leaves the second as
  // it was.
  pages.set(0, PDFRef.of(999));
  const { file } = await attach((await create({ home: homeId, type: 'pdf' })).id, await made.save());
  assert.equal((await fetch(file.smallUrl)).status, 200);
  assert.equal(await found('fuktmätning'), 1);
});

test('a document is found by a word on any page: a new one, an early copy, and one stored before text was read', async () => {
  // With the jobs stopped, the copy is made before the original was read. There are no words to
  // copy yet, so `addCopy` queues a reading of its own, which makes two jobs.
  await server.services.jobs.stop();
  const { id } = await create({ cardId: server.card(homeId, 'Bathroom'), type: 'pdf' });
  await attach(id, await pdf('Intyg', 'Tätskikt och fukt-\nspärr i badrum'));
  await anna.call(document('CopyPions'), { cardId: server.card(homeId, 'Papers'), pionIds: [id] });
  assert.equal(server.services.db.value(`SELECT count(*) FROM jobs WHERE kind = 'readDocument'`), 2);
  await server.restart();
  const counts = { intyg: 2, 'TÄTSKIKT badrum': 2, fuktspärr: 2, kök: 0 };
  for (const [words, count] of Object.entries(counts)) assert.equal(await found(words), count, words);

  const { db } = server.services;
  // Takes the words away and forgets the migration, so that the next start runs it again, as for
  // documents stored before their text was read.
  db.run('DELETE FROM file_words');
  db.run('DELETE FROM file_search');
  db.run(`DELETE FROM migrations WHERE name = '0021_catching_up.sql'`);
  assert.equal(await found('badrum'), 0);
  await server.restart();
  assert.equal(await found('badrum'), 2);
});
