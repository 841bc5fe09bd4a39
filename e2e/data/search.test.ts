/*
 * Compares the search over what the device already holds with the search request to the server.
 * One signed-in person fills a home with folders, tags and notes. Both results are then reduced to
 * titles with ids and must agree in content and order, once for each of the two languages.
 */
import { createCard, updateCardTags } from '@/data/cards/actions';
import { createPion } from '@/data/pions/actions';
import { Person } from './parts/household';
import { serverForFile } from './parts/phone';

const server = serverForFile();

test('what the device finds stands in the same order when the server answers', async () => {
  const anna = await Person.signedIn(server(), 'Anna');
  const { setCustomLocale }: typeof import('@/core/i18n/translate') = require('@/core/i18n/translate');
  const { fetchSearchResults }: typeof import('@/data/search/requests') = require('@/data/search/requests');
  const { getCachedResults }: typeof import('@/data/search/offlineSearch') =
    require('@/data/search/offlineSearch');
  const homeId = await anna.makeHome('Villa');
  for (const title of ['Öl lager', 'Lager 10', 'Ålager', 'Attic lager', 'Lager 2', 'Älgar', 'Lager']) {
    await anna.does(createCard.fetch({ home: homeId, title }));
    const { id: cardId } = anna.folder(title);
    await anna.does(updateCardTags.fetch({ id: cardId, tags: [{ title: 'Lager' }] }));
    for (const content of ['Lager 1', 'Lager 2'])
      await anna.does(createPion.fetch({ cardId, type: 'note', payload: { title, content } }));
  }

  const inOrder = (found: unknown) => {
    const { cards, tags, pions } = found as ReturnType<typeof getCachedResults>;
    // The id tells hits with equal titles apart, such as the two notes that each folder gets, so a
    // swap of those two shows up as well.
    return [cards, tags, pions].map((list) => list.map(({ id, title }) => `${title} ${id}`));
  };
  const all = { homeId, searchText: 'lager', searchType: 'all', limit: 5, offset: 0 };
  for (const language of ['sv', 'en'] as const) {
    setCustomLocale(language);
    const known = inOrder(getCachedResults({ state: anna.state, searchText: 'lager', homeId }));
    // Three full lists of five, the limit in the request, keep the comparison from passing on two
    // empty results.
    expect(known.map(({ length }) => length)).toEqual([5, 5, 5]);
    expect(known[2]?.[0]).toMatch('Attic lager');
    expect(inOrder(await fetchSearchResults(all))).toEqual(known);
  }
});
