import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { doneBy, pdf } from '../test/samples.ts';
import { Person, testServer } from '../test/server.ts';

test('a document is found by a word on any page: a new one, an early copy, and one stored before text was read', async () => {
  const server = await testServer();
  const anna = server.person('Anna');
  const homeId = server.home(anna);
  const { create, attach } = doneBy(anna);
  async function found(searchText: string) {
    await server.settled();
    const asker = new Person(server.url, anna.id, anna.email, anna.token);
    const variables = { homeId, searchText, searchType: 'all', limit: 20 };
    return (await asker.call(document('SearchResultsQuery'), variables)).searchResults.allPionsCount;
  }

  await server.services.jobs.stop();
  const { id } = await create({ cardId: server.card(homeId, 'Bathroom'), type: 'pdf' });
  await attach(id, await pdf('Intyg', 'Tätskikt och fukt-\nspärr i badrum'));
  await anna.call(document('copyPionsToCard'), { cardId: server.card(homeId, 'Papers'), pionIds: [id] });
  assert.equal(server.services.db.value(`SELECT count(*) FROM jobs WHERE kind = 'readDocument'`), 2);
  await server.restart();
  const counts = { intyg: 2, 'TÄTSKIKT badrum': 2, fuktspärr: 2, kök: 0 };
  for (const [words, count] of Object.entries(counts)) assert.equal(await found(words), count, words);

  const { db } = server.services;
  db.run('DELETE FROM file_words');
  db.run('DELETE FROM file_search');
  assert.equal(await found('badrum'), 0);
  await server.restart();
  assert.equal(await found('badrum'), 2);
});
