/*
 * Builds a state in which two items, `slip` and `other`, lie as copies in recent, what's new, the
 * favourites and the activity feed, and sends it answers that bring `slip` as the server has it
 * now. The first test expects the same outcome from six kinds of answer; the second moves the item
 * to another folder and then repeats the news. `copiesIn` reads the copies back through the
 * selectors, so reducers and selectors are tested together.
 */
import { toPlain } from '@/core/immutable';
import type { AppAction } from '@/core/store/types';
import { stateAfter } from '@/tools/jest/state';
import { cache, card } from '../cards/actions';
import { activity } from '../general/actions';
import { getActivity } from '../general/activitySelectors';
import { cardlessPionsCache } from '../information/actions';
import { favorites, recent, whatsNew } from '../quickStart/actions';
import { getStartEntries } from '../quickStart/selectors';
import type { Pion } from '../records';
import { rootReducer } from '../rootReducer';
import { convertPion, pion, updatePion } from './actions';

const homeId = 'h';
const copy = {
  id: 'slip',
  type: 'pdf',
  home: homeId,
  card: 'attic',
  cardInfo: { id: 'attic', title: 'Attic' },
  createdBy: { id: 'bo', image: { smallUrl: 'bo.jpg' } },
  payload: { status: 'convert', old: true },
} as Pion;
const other = { ...copy, id: 'other' };
/**
 * The answer comes without `cardInfo`, so a copy that stays in its folder has to keep the title it
 * already had.
 */
const { cardInfo: _, ...inPlace } = copy;
/**
 * Order 7 and a maker without a picture are there to be ignored, while the empty payload must
 * replace the old one whole, `status` and `old` included.
 */
const stored = {
  ...inPlace,
  type: 'receipt',
  title: 'Paint',
  order: 7,
  payload: {},
  createdBy: { id: 'bo' },
} as Pion;

const shown = stateAfter(
  recent.add({ item: copy as never, homeId }),
  whatsNew.success({ items: [copy, other] as never, homeId }),
  favorites.add({ item: other as never, homeId }),
  favorites.add({ item: copy as never, homeId }),
  activity.success({ activity: { items: { new: { items: [other, copy] }, inbox: { items: [copy] } } } }),
);

const copiesIn = (state: typeof shown) => {
  const feed = Object.values(toPlain(getActivity(state)).items ?? {}).flatMap(({ items = [] }) => items);
  return [...toPlain(getStartEntries(state) as never[]).map((entry) => toPlain(entry) as Pion), ...feed];
};

// biome-ignore format: one row a case
test.each<[string, AppAction]>([
  ['is changed', updatePion.success({ updatedPion: stored })],
  ['is converted', convertPion.success({ convertedPion: stored })],
  ['is fetched', pion.success({ pion: stored })],
  ['changes in its folder', cache.updateCardPion({ updatedPion: stored })],
  ['changes among the unsorted', cardlessPionsCache.updatePion({ pion: stored, homeId })],
  ['comes with its folder', card.success({ card: { id: 'attic', pions: [stored] } })],
])('every copy follows when its item %s, and keeps what it alone knows', (_, answer) => {
  const copies = copiesIn(rootReducer(shown, answer));
  const { order: _order, ...news } = stored;
  const latest = { ...copy, ...news, createdBy: copy.createdBy };
  // Order 1 is the copy's own place among the favourites, where `other` was added first and has 0;
  // the 7 of the answer must not show up.
  expect(copies.filter(({ id }) => id === 'slip')).toEqual([latest, { ...latest, order: 1 }, latest, latest, latest]);
  expect(copies.filter(({ id }) => id === 'other')).toEqual([{ ...other, order: 0 }, other, other]);
});

test('a copy goes with its item to another folder, and the same answer again changes nothing', () => {
  const moved = { ...stored, card: 'shed' };
  const told = rootReducer(shown, card.success({ card: { id: 'shed', title: 'Shed', pions: [moved] } }));
  const slips = copiesIn(told).filter(({ id }) => id === 'slip');
  expect(slips.map(({ cardInfo }) => cardInfo)).toEqual(Array(5).fill({ id: 'shed', title: 'Shed' }));
  // This answer names the folder but has no `cardInfo`. The copies are in `shed` by now, so
  // nothing differs, and `toBe` demands the very same slices, not equal ones.
  const again = rootReducer(told, updatePion.success({ updatedPion: moved }));
  for (const slice of ['quickStart', 'general'] as const) expect(again.get(slice)).toBe(told.get(slice));
});
