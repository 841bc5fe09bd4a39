/*
 * Checks that a save from a stale screen merges with what happened elsewhere, for folder tags,
 * home tabs, home pictures and favourites. Except for favourites, the stale save carries the ids
 * that its sender was shown along with the new list. That way an item the sender removed can be
 * told from one the sender never saw. Both devices must then show the same items in the same
 * order.
 */
import { createCard, updateCardTags, updateCardTagsWithCard } from '@/data/cards/actions';
import { addHomeImage, homeImages, updateHomeImage, updateHomeTags } from '@/data/homes/actions';
import { getHomeByIdJs, getHomeTags } from '@/data/homes/selectors';
import { favorites, homeFavorites } from '@/data/quickStart/actions';
import { getFavoriteItems } from '@/data/quickStart/selectors';
import type { Tag } from '@/data/records';
import { Person } from './parts/household';
import { eventually, serverForFile } from './parts/phone';

// Somebody changes a list as their device shows it, and saves that after it was changed elsewhere.

const server = serverForFile();
const idsOf = (items: readonly { id: string }[]) => items.map(({ id }) => id);

/** Anna has a home, with these folders. */
async function withFolders(...titles: string[]) {
  const anna = await Person.signedIn(server(), 'Anna');
  const homeId = await anna.makeHome('Villa');
  for (const title of titles) await anna.does(createCard.fetch({ home: homeId, title }));
  return { anna, homeId };
}

test("two people change a folder's tags at once, and nothing that either did is lost", async () => {
  const { anna } = await withFolders('Oven');
  const bo = await Person.signedIn(server(), 'Bo');
  await anna.takeIn(bo);
  const { id } = anna.folder('Oven');
  const tagsOf = (person: Person) => (person.folder('Oven').tags ?? []) as Tag[];
  const show = (...titles: string[]) =>
    eventually(() =>
      expect([anna, bo].map((person) => tagsOf(person).map(({ title }) => title))).toEqual([titles, titles]),
    );
  await anna.does(updateCardTags.fetch({ id, tags: [{ title: 'Kitchen' }, { title: 'Old' }] }));
  await show('Kitchen', 'Old');

  // Both saves below start from this one reading, Kitchen and Old. Bo's phone may show Hot by the
  // time he saves, but knownTags still leaves it out.
  const shown = tagsOf(bo);
  const save = (...tags: Partial<Tag>[]) => updateCardTags.fetch({ id, tags, knownTags: idsOf(shown) });
  await anna.does(save(...shown, { title: 'Hot' }));
  // Bo drops Old, which is among the known tags, so it goes. Hot is neither in his list nor known,
  // so it stays.
  await bo.does(save(...shown.slice(0, 1), { title: 'Steel' }));
  // No known tags go along here, and Gas is added to the others instead of replacing them.
  await bo.does(updateCardTagsWithCard.fetch({ id, tags: [{ title: 'Gas' }] }));
  await show('Kitchen', 'Hot', 'Steel', 'Gas');
});

test('what was added, removed or chosen on one device stays when the list is arranged on another', async () => {
  const { anna: phone, homeId } = await withFolders('Attic', 'Boat', 'Cellar');
  const tablet = await new Person(server(), 'Anna', phone.email).start();
  await tablet.signIn();
  await tablet.looksAround();
  const both = <Seen>(see: (device: Person) => Seen) => [see(phone), see(tablet)];
  const folder = (title: string) => ({ id: phone.folder(title).id, title, type: 'card' });
  const [attic, boat, cellar] = [folder('Attic'), folder('Boat'), folder('Cellar')];

  // The tabs of folders

  const tabsOf = ({ state }: Person) => getHomeTags(state, homeId).toJS() as unknown as Tag[];
  const shownTabs = tabsOf(tablet);
  const saveTabs = (...tabs: Tag[]) => {
    const tags = tabs.map((tab, place) => ({ ...tab, order: place + 1 }));
    return updateHomeTags.fetch({ id: homeId, tags, knownTags: idsOf(shownTabs) });
  };
  // The phone drops the first tab and adds Attic; the tablet then still sends the dropped one and
  // knows nothing of Attic. What remains is Boat and Item in the tablet's order, with Attic behind
  // them.
  await phone.does(saveTabs(...shownTabs.slice(1), attic));
  await tablet.does(saveTabs(boat, ...shownTabs.toReversed()));
  const tabs = ['Boat', 'Item', 'Attic'];
  await eventually(() =>
    expect(both((device) => tabsOf(device).map(({ title }) => title))).toEqual([tabs, tabs]),
  );

  // The pictures of the home

  const pictures = ({ state }: Person) => {
    // The main picture comes first, then the others. A home that is not loaded gives an empty
    // list.
    const home = getHomeByIdJs(state, homeId);
    return idsOf([home?.image ?? [], home?.images ?? []].flat() as { id: string }[]);
  };
  const picture = () => phone.stores('red.png');
  const [front, garden, porch, snow] = [await picture(), await picture(), await picture(), await picture()];
  await phone.does(updateHomeImage.fetch({ id: homeId, image: front }));
  for (const id of [garden, porch]) await phone.does(addHomeImage.fetch({ home: homeId, image: { id } }));
  const knownImageIds = [front, garden, porch];
  await eventually(() => expect(pictures(tablet)).toEqual(knownImageIds));

  // Snow takes the main place after the tablet's list was settled, so knownImageIds lacks it. The
  // tablet's order of front, porch and garden then lands behind snow.
  await phone.does(updateHomeImage.fetch({ id: homeId, image: snow }));
  const items = [front, porch, garden].map((id) => ({ id }));
  await tablet.does(homeImages.reorderAll({ homeId, items, knownImageIds }));
  const gallery = [snow, front, porch, garden];
  await eventually(() => expect(both(pictures)).toEqual([gallery, gallery]));

  // Favourites

  for (const item of [attic, boat]) await phone.does(favorites.add({ item, homeId }));
  await tablet.does(homeFavorites.fetch({ homeId }));
  await phone.does(favorites.add({ item: cellar, homeId }));
  await phone.does(favorites.remove({ id: attic.id, homeId }));
  // This list is stale without saying so: Attic, removed on the phone, must not come back, and
  // Cellar, which it lacks, must stay.
  await tablet.does(favorites.reorderAll({ items: [boat, attic], homeId }));
  await phone.does(homeFavorites.fetch({ homeId }));
  const favourites = ['Boat', 'Cellar'];
  expect(both(({ state }) => getFavoriteItems(state, homeId).map(({ title }) => title))).toEqual([
    favourites,
    favourites,
  ]);
});
