/*
 * Measures how long a large `cards` slice takes to become text and to come back, and how long the
 * longest freeze is meanwhile. The steps build on each other: the text of the first writing is
 * what gets read, and the slice that was written is the one changed afterwards.
 */
import { fromJS, type Map as ImmutableMap } from 'immutable';
import { longestFreeze, median, report } from '@/tools/bench/measure';
import { sliceFromText, sliceToText, sliceToTextAtOnce } from './sliceText';

/**
 * Each folder holds four items, so the 5,000 folders below make the 20,000 items of the test's
 * name.
 */
const folder = (i: number) => ({
  id: `card${i}`,
  home: 'home',
  title: `Folder ${i}`,
  tags: [{ id: 'room', title: 'Room' }],
  image: { id: `image${i}`, smallUrl: `https://home.example/files/${i}/small.jpg`, width: 400, height: 300 },
  pions: Array.from({ length: 4 }, (_, k) => ({
    id: `pion${i}-${k}`,
    type: 'note',
    card: `card${i}`,
    title: `Note ${k}`,
    payload: { content: 'What was done, by whom, and when it must be done again.', files: [] },
    createdAt: '2026-01-01T10:00:00.000Z',
  })),
});

it('keeps 5,000 folders with 20,000 items without holding up the screen', async () => {
  const byId = Object.fromEntries(Array.from({ length: 5000 }, (_, i) => [`card${i}`, folder(i)]));
  const slice = fromJS({ data: { cards: { byId, allIds: Object.keys(byId) } } }) as ImmutableMap<
    string,
    unknown
  >;
  let text = '';
  report(
    'writing it whole, longest freeze',
    await longestFreeze(async () => {
      text = await sliceToText(slice);
    }),
    50,
  );
  report('reading it back, longest freeze', await longestFreeze(() => sliceFromText(text)), 50);
  report('reading it back', await median(() => sliceFromText(text), 3), 2500);
  // Immutable makes anew just the path to this title. The other 4,999 folders are the same objects
  // as in `slice`, which has been written before.
  const changed = slice.setIn(['data', 'cards', 'byId', 'card7', 'title'], 'Kitchen');
  report('writing one changed folder', await median(() => sliceToText(changed)), 100);
  // Read afresh, this slice has not been through a writing yet, unlike `slice`.
  const restored = await sliceFromText(text);
  report(
    'writing at once, when leaving just after the start',
    await median(() => sliceToTextAtOnce(restored), 1),
    100,
  );
}, 60_000);
