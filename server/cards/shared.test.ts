import assert from 'node:assert/strict';
import { test } from 'node:test';
import { document } from '../test/documents.ts';
import { household } from '../test/household.ts';
import { type Person, testServer } from '../test/server.ts';

const server = await testServer();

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
  await anna.call(document('UpdateCardTags'), { id: safe, tags: [{ id: kitchen }] });
  const receipt = pion(kitchen, 'receipt', { vendor: 'Tiles Ltd', amount: 1250.5, currency: 'SEK' });
  file({ pion_id: pion(kitchen, 'photo'), caption: 'Worktop' });
  pion(kitchen, 'pdf', { title: 'SUGGESTED' }, { confirmed: false });
  const [all, chosen, none] = [
    await share(anna, kitchen),
    await share(anna, kitchen, [receipt, code]),
    await share(anna, kitchen, []),
  ];
  pion(kitchen, 'note', { content: 'Later' });

  const shown = async (address: string) =>
    (await read(address)).match(/1,250.50 SEK|Worktop<|Later|Safe|CODE|SUGGESTED/g);
  assert.deepEqual(await shown(all), ['1,250.50 SEK', 'Worktop<', 'Later', 'Safe']);
  assert.deepEqual(await shown(chosen), ['1,250.50 SEK']);
  assert.match(await read(none), /nothing here yet/);
});

test('nothing that people typed runs on the page, or breaks it', async () => {
  const { anna, home, pion } = household(server);
  const card = server.card(home, '<script>1</script>');
  pion(card, 'url', { url: 'javascript:alert(1)', title: '"><img src=x>' });
  pion(card, 'url', { url: 'example.com/a' });
  pion(card, 'timeline', { startDate: 'soon', eventTitle: { no: 'text' }, amount: [] });
  const page = await read(await share(anna, card));
  assert.doesNotMatch(page, /<script|<img|\[object/);
  assert.deepEqual(page.match(/<a href="[^"]*"/g), ['<a href="https://example.com/a"']);
});

test('a link ends with its folder, with its maker leaving, and after 30 days', async () => {
  const { anna, bo, home } = household(server);
  const [hall, shed] = [server.card(home, 'Hall'), server.card(home, 'Shed')];
  const links = [await share(anna, shed), await share(bo, hall), await share(anna, hall)];
  const statuses = () => Promise.all(links.map(async (link) => (await fetch(link)).status));
  assert.deepEqual(await statuses(), [200, 200, 200]);
  await anna.call(document('DeleteCard'), { id: shed });
  server.services.db.run('DELETE FROM home_members WHERE user_id = ?', bo.id);
  assert.deepEqual(await statuses(), [404, 404, 200]);
  server.clock.forward(30 * 24 * 3600_000);
  assert.deepEqual(await statuses(), [404, 404, 404]);
});
