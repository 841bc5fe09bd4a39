import { openSession } from '../accounts/sessions.ts';
import { ensureCard } from '../cards/cards.ts';
import { documentSuggestions, productBrands, searchTitles } from '../content/catalogue.ts';
import type { Services } from '../context.ts';
import { newId, newSecret } from '../db/ids.ts';
import { addPion } from '../pions/pions.ts';

const ITEMS_A_FOLDER = 10;
const FULL_FOLDER = 200;

/** Stands in 10 titles and 40 items, however large the home. */
export const RARE_WORD = 'fuktspärr';
/** Stands in about one title and one item of thirty. */
export const COMMON_WORD = 'garden';

const KINDS = ['note', 'photo', 'note', 'receipt', 'url', 'photo', 'pdf', 'brand', 'timeline', 'note'];
const FILE_KINDS: Record<string, string> = { photo: 'image', receipt: 'image', pdf: 'pdf' };
const SIZES = Object.fromEntries(
  ['tiny', 'small', 'medium', 'large'].map((size) => [
    size,
    { name: `${size}.jpg`, width: 800, height: 600 },
  ]),
);

/** The same "chance" at every run. */
function dice() {
  let state = 1;
  return <T>(choices: readonly T[]) => {
    state = (state * 48_271) % 2_147_483_647;
    return choices[state % choices.length] as T;
  };
}

function wordsOfAHousehold({ publicUrl }: Services) {
  const things = (['en', 'sv'] as const).flatMap((language) => [
    ...searchTitles({ language, origin: publicUrl() }, ''),
    ...documentSuggestions({ language, origin: publicUrl() }, 'pdf'),
  ]);
  const brands = [...'abcdefghijklmnopqrstuvwxyz'].flatMap(productBrands);
  return { things: things.map(({ title }) => title), brands: brands.map(({ title }) => title) };
}

function addPerson({ db, now }: Services, name: string) {
  const id = newId();
  db.insert('users', { id, email: `${id}@example.com`, first_name: name, created_at: now().toISOString() });
  return id;
}

/**
 * A made-up home of two people, with ten items a folder. Every folder has a cover and two tags, every seventh was
 * visited, and one item in twenty has not been seen by the person whose token is answered.
 */
export function makeUpHome(services: Services, folders: number) {
  const { db, now } = services;
  const pick = dice();
  const { things, brands } = wordsOfAHousehold(services);
  const time = now().toISOString();
  const times = { created_at: time, updated_at: time };
  const homeId = newId();
  const [userId, partnerId] = [addPerson(services, 'Anna'), addPerson(services, 'Bo')];
  db.insert('homes', {
    id: homeId,
    owner_id: userId,
    title: 'Home',
    email: `${homeId}@home.localhost`,
    ...times,
  });
  for (const id of [userId, partnerId])
    db.insert('home_members', { home_id: homeId, user_id: id, joined_at: time });

  const words = (count: number) => Array.from({ length: count }, () => pick(things)).join(' ');
  const planted = (n: number, among: number, rare: number) =>
    `${n % 30 === 1 ? ` ${COMMON_WORD}` : ''}${n % (among / rare) === 0 ? ` ${RARE_WORD}` : ''}`;

  let items = 0;
  function addItem(cardId: string) {
    const type = KINDS[items % KINDS.length] as string;
    const payload = {
      title: words(2) + planted(items, folders * ITEMS_A_FOLDER, 40),
      ...(type === 'note' && { content: words(20) }),
      ...(type === 'brand' && { brand: pick(brands), model: `X${items}` }),
      ...(type === 'receipt' && { vendor: pick(brands), amount: items }),
      ...(type === 'url' && { url: `https://example.com/${items}` }),
    };
    const ownerId = items % 20 === 7 ? partnerId : userId;
    const pion = addPion(services, { home_id: homeId, card_id: cardId, type, payload, owner_id: ownerId });
    items += 1;
    const kind = FILE_KINDS[type];
    if (!kind) return;
    const id = newId();
    const picture = {
      original: 'original.jpg',
      mime: 'image/jpeg',
      size: 1,
      width: 800,
      height: 600,
      sizes: SIZES,
    };
    db.insert('files', {
      id,
      key: newSecret(),
      kind,
      pion_id: pion.id,
      owner_id: ownerId,
      ...picture,
      ...times,
    });
    if (type === 'photo') db.update('cards', cardId, { image_id: id });
  }

  const folder = (title: string) => ensureCard(services, { homeId, title, userId }).id;
  const kind = folder('Item');
  const places = Array.from({ length: folders / 50 }, (_, n) => folder(`Place ${n}`));
  const fullFolder = folder('Everything');
  for (let n = 0; n < FULL_FOLDER; n++) addItem(fullFolder);
  const cards = Array.from({ length: folders - places.length - 2 }, (_, n) => {
    const id = folder(`${words(1)} ${n}${planted(n, folders, 10)}`);
    for (const [place, cardId] of [kind, pick(places)].entries())
      addPion(services, {
        home_id: homeId,
        card_id: cardId,
        type: 'card',
        reference_id: id,
        reference_position: place,
        owner_id: userId,
      });
    if (n % 7 === 0)
      db.insert('card_visits', { user_id: userId, card_id: id, home_id: homeId, visited_at: time });
    return id;
  });
  const each = Math.floor((folders * ITEMS_A_FOLDER - FULL_FOLDER) / cards.length);
  for (const id of cards) for (let n = 0; n < each; n++) addItem(id);
  while (items < folders * ITEMS_A_FOLDER) addItem(pick(cards));

  return { homeId, userId, fullFolder, token: openSession(services, userId) };
}

export type MadeUpHome = ReturnType<typeof makeUpHome>;
