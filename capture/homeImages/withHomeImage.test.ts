/*
 * Checks what a cover request says about the pictures it knew when uploads overlap. The faked
 * upload stays open until its entry in mockArrivals is called, so a test sets the order of
 * arrival, and then compares the variables of the requests that carry an image.
 */
import { homesEpic } from '@/data/homes/epics';
import { startEpics } from '@/tools/jest/epics';
import { NO_PICTURE } from '../upload/replacePicture';
import { updateHomeImage } from './withHomeImage';

/**
 * Jest lifts mock calls above the imports and lets their factories use outer variables only if the
 * name starts with "mock".
 */
const mockArrivals: (() => void)[] = [];
jest.mock('../upload/upload', () => ({
  // The path comes back as the file's id, so a request shows which picture it is for.
  upload: ([{ path }]: [{ path: string }]) =>
    new Promise((resolve) => mockArrivals.push(() => resolve([{ id: path }]))),
}));
jest.mock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
  showLoadingOverlay: () => ({ hide: () => {} }),
}));

test.each([
  ['chosen', undefined],
  ['added to a home without any', NO_PICTURE],
])(
  'a cover that was %s and arrives after one that was chosen later joins the pictures behind it',
  async (_, known) => {
    const { requests } = startEpics(homesEpic, { UpdateHomeImage: { home: { id: 'cabin' } } });
    const older = updateHomeImage({ id: 'cabin', images: [{ path: 'older' }], known });
    const newer = updateHomeImage({ id: 'cabin', images: [{ path: 'newer' }] });
    // Taking the entries out leaves the list empty for the next run.
    const [arriveOlder, arriveNewer] = mockArrivals.splice(0);
    arriveNewer?.();
    await newer;
    arriveOlder?.();
    await older;
    // The older cover is expected second, with an empty known list, in both rows: whether it began
    // with known unset or with NO_PICTURE.
    expect(requests.map(({ variables }) => variables).filter((sent) => sent && 'image' in sent)).toEqual([
      { id: 'cabin', image: 'newer' },
      { id: 'cabin', image: 'older', known: [] },
    ]);
  },
);

test('pictures that are added to a home without any replace none that came meanwhile', async () => {
  const { requests } = startEpics(homesEpic, { UpdateHomeImage: { home: { id: 'hut' } } });
  const sent = ['first', 'second'].map((path) =>
    updateHomeImage({ id: 'hut', images: [{ path }], known: NO_PICTURE }),
  );
  for (const arrive of mockArrivals.splice(0)) arrive();
  await Promise.all(sent);
  // Here both requests keep NO_PICTURE, the second too, although the first picture went ahead of
  // it.
  expect(requests.map(({ variables }) => variables).filter((sent) => sent && 'image' in sent)).toEqual([
    { id: 'hut', image: 'first', known: NO_PICTURE },
    { id: 'hut', image: 'second', known: NO_PICTURE },
  ]);
});
