/*
 * Mounts the marker item and checks it from outside: the texts on screen, the calls to `navigate`,
 * the actions sent to the store and the images handed to sharing. One scene of four notes serves
 * the first two tests, and the last one covers scenes that leave nothing to draw.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { RouteNames } from '@/core/routeNames';
import { recent } from '@/data/quickStart/actions';
import { choose, showItem } from '@/tools/jest/items';
import { press } from '@/tools/jest/popups';
import { shareImages } from '@/ui/device/share';
import { ARNotePion } from './ARNotePion';

jest.mock('@/ui/device/share');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const note = (id: string) => ({ noteAnchorId: id, caption: id, image: { id, url: `/${id}` } });
/**
 * Two of the four have a picture: 'bare' has no image at all and the image of 'fuse' is null.
 * Hence "2 Notes" below, though the scene holds four.
 */
const scene = {
  id: 's',
  notes: [{ noteAnchorId: 'bare' }, note('tap'), { ...note('fuse'), image: null }, note('vent')],
};
const opened = recent.add({ item: { id: '', type: 'arNote' }, homeId: null });

test('markers show their snapshots, and those without one are passed over', () => {
  const navigate = jest.fn();
  const { sent } = showItem(ARNotePion, { type: 'arNote', scene }, { navigate });
  expect(screen.getByText('2 Notes')).toBeVisible();
  press('Show more');
  // Counted before the press, so that the slice below holds just what the press added.
  const before = sent(opened).length;
  press('vent');
  expect(navigate.mock.calls).toMatchObject([[RouteNames.AR_CAROUSEL, { id: 'p', noteId: 'vent' }]]);
  expect(sent(opened).slice(before)).toMatchObject([{ item: { id: 'p' }, homeId: 'h' }]);
  choose('Share');
  expect(shareImages).toHaveBeenCalledWith(['/tap', '/vent']);
});

test('where the room cannot be shown, a press says so', () => {
  const navigate = jest.fn();
  const { sent } = showItem(ARNotePion, { type: 'arNote', scene }, { navigate });
  fireEvent.press(screen.getByText('Oven'));
  // Closes the popup of the first press, so the text found below comes from the second.
  press('Ok');
  press('AR markers');
  expect(screen.getByText('Limited AR functionality')).toBeVisible();
  expect(navigate).not.toHaveBeenCalled();
  expect(sent(opened)).toEqual([]);
});

// No list, an empty list and a list without pictures end alike: there is no first note, and the
// item renders nothing.
test.each([[undefined], [[]], [[{ noteAnchorId: 'bare' }]]])('markers %j take no room', (notes) => {
  showItem(ARNotePion, { type: 'arNote', scene: { id: 's', notes } });
  expect(screen.queryByText('Oven')).toBeNull();
});
