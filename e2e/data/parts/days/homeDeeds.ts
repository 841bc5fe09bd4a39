/*
 * Changes a home's facts, its pictures and the order of its pictures and folder tabs. The facts
 * share one builder, which turns the typed text into a partial home and dispatches it. New
 * pictures come from takePicture and go through the screens' own functions. The two deeds that
 * reorder read the order at once and return a function that confirms it, so that the home can
 * change in between.
 */
import { toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { updateHome } from '@/data/homes/actions';
import { getHomeImageJS, getHomeImagesJS, getHomeTags } from '@/data/homes/selectors';
import type { Home, Tag } from '@/data/records';
import { takePicture } from './itemDeeds';
import type { Deed } from './things';

const to = ['home'] as const;

/** What a row of the home's settings sends when it is left. */
const fact = (
  name: string,
  field: string,
  changes: (text: string) => Partial<Home>,
  value?: Deed['value'],
): Deed => ({
  name: `types the ${name} of`,
  to,
  field,
  value,
  weight: 2,
  act: (device, id, text: string) => device.dispatch(updateHome.fetch({ id, ...changes(text) }, makeUID())),
});

/**
 * The digits at the end of a word: one that ends in 12 gives "12", and as a purchase date
 * 2000-01-12. A 32 runs on into the next month, 2000-02-01. Without digits at the end it is
 * undefined, and the date would throw.
 */
const amount = (word: string) => word.match(/\d+$/)?.[0];

const withoutReopening = () => {};

/** What the screen for putting things in order is told when it opens. */
const orderScreen = (homeId: string, shown: readonly { id: string }[]) => ({
  homeId,
  knownIds: shown.map(({ id }) => id),
  showsAllFolders: true,
  openAgain: withoutReopening,
});

/**
 * The field of a fact is the path under which leaves in sight.ts lists the value, so it has to
 * follow the nesting that its changes build.
 */
export const HOME_DEEDS: Deed[] = [
  fact('apartment number', 'apartmentNumber', (apartmentNumber) => ({ apartmentNumber })),
  fact('municipality', 'municipality', (municipality) => ({ municipality })),
  fact('fuse size', 'electricity.fuseSize', (fuseSize) => ({ electricity: { fuseSize } })),
  fact(
    'price',
    'valuation.0.purchasePrice.value',
    (value) => ({ valuation: [{ purchasePrice: { value, unit: 'SEK' } }] }),
    amount,
  ),
  fact(
    'purchase date',
    'valuation.0.purchaseDate.date',
    (date) => ({ valuation: [{ purchaseDate: { date, granularity: 'date' } }] }),
    (word) => new Date(Date.UTC(2000, 0, Number(amount(word)))).toISOString().slice(0, 10),
  ),
  fact(
    'unit',
    'settings.unit',
    (unit) => ({ settings: { unit } }),
    (_, { wanted }) => (wanted['settings.unit']?.value === 'imperial' ? 'metric' : 'imperial'),
  ),
  {
    name: 'adds a picture to',
    to,
    makes: 'picture',
    // Ends when the picture has been handed over; unlike the cover's deed below, it does not pass
    // on what the screen's function returns.
    async act(device, home, word: string) {
      device.screens.addGalleryImages(home, [await takePicture(device, word)]);
    },
  },
  {
    name: 'makes a new picture the cover of',
    to,
    act: async (device, id, word: string) =>
      device.screens.updateHomeImage({ id, images: [await takePicture(device, word)] }),
  },
  {
    name: 'turns the order of the pictures round in',
    to,
    act(device, homeId) {
      const cover = getHomeImageJS(device.state, homeId);
      const images = getHomeImagesJS(device.state, homeId);
      // With fewer than two pictures besides the cover there is no order to turn round.
      if (!cover || images.length < 2) return false;
      const shown = [cover, ...images];
      // The cover stays first: A with B and C becomes A, C, B, while the known ids remain A, B, C.
      const items = [cover, ...images.toReversed()] as Parameters<
        typeof device.screens.confirmReorder.homeImages
      >[0];
      return () => device.screens.confirmReorder.homeImages(items, orderScreen(homeId, shown));
    },
  },
  {
    name: 'turns the order of the folder tabs round in',
    to,
    act(device, homeId) {
      // toReversed makes a new array, so the known ids keep the order that was shown.
      const shown = toPlain(getHomeTags(device.state, homeId)) as Tag[];
      return () =>
        device.screens.confirmReorder.homeShortcuts(shown.toReversed(), orderScreen(homeId, shown));
    },
  },
];
