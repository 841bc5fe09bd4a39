/*
 * Tests the notes of a room with a played view in place of the real one. The app calls
 * `mockHandle`, which changes `mockNotes`, and the test acts as the view by calling the callbacks
 * caught in `mockProps`. What was saved is read from the server, after a failed save, changes by
 * somebody else, a room that is not recognized and rooms that are deleted while open.
 */
import type { ARNoteHandle, ARNoteProps, PlacedNote } from '@/pions/kinds/arNote/ARNote';
import { makeFolder } from '../seed';
import { eventually, fire, goBack, openRoute, press, see, startSignedIn, type } from './phone';

/** Plays the view of a room, which no build has: it keeps the notes, and gives each an anchor. */
const mockNotes = new Map<string, PlacedNote>();
/**
 * Replaced on every render, so the test calls the latest callbacks. Jest lifts its mocks above the
 * imports and lets their factories use outer variables whose names begin with "mock", so these
 * names must keep that start.
 */
let mockProps: ARNoteProps = {};
let mockIsFound = true;
const mockHandle: ARNoteHandle = {
  addNote(pointerAnchorId, title, content, pointerAnchorColor) {
    const anchors = { pointerAnchorId, noteAnchorId: `note of ${pointerAnchorId}` };
    // The first three notes get "8", "9" and "10", which sort differently as text than as numbers.
    // With two notes left, a new one gets "10".
    const order = String(mockNotes.size + 8);
    mockNotes.set(pointerAnchorId, { ...anchors, title, content, pointerAnchorColor, order });
  },
  updateNote(noteAnchorId, title, content, pointerAnchorColor) {
    // The map is keyed by the pointer's anchor but the call names the note's, so the note has to
    // be searched for. It is changed in place and keeps its anchors and order.
    for (const note of mockNotes.values())
      if (note.noteAnchorId === noteAnchorId) Object.assign(note, { title, content, pointerAnchorColor });
  },
  removeNote: (pointerAnchorId) => void mockNotes.delete(pointerAnchorId),
  async loadWorldMap(_, notes) {
    // Fails before a note is added, so the view knows nothing of the stored ones.
    if (!mockIsFound) throw new Error('The room is not known.');
    for (const note of Object.values(notes)) mockNotes.set(note.pointerAnchorId, note);
  },
  // Its map may be any file that is no picture.
  saveMap: async () => ({ fileUrl: `file://${__filename}`, anchors: Object.fromEntries(mockNotes) }),
  // The map outlives the component, so notes of an earlier visit would stay in it if it were not
  // emptied.
  destroy: () => mockNotes.clear(),
};

jest.mock('@/core/config', () => ({ ...jest.requireActual('@/core/config'), canPlaceNotes: true }));
jest.mock('@/pions/kinds/arNote/ARNote', () => ({
  ...jest.requireActual('@/pions/kinds/arNote/ARNote'),
  ARNote(props: ARNoteProps) {
    mockProps = props;
    // Hands over the handle once per mount. `void` keeps the effect from returning a value, which
    // React would take for its cleanup.
    require('react').useEffect(() => void props.handleRef?.(mockHandle), []);
    return null;
  },
}));

const NOTES = `query ($id: ID) { card(id: $id) { pions {
  id ... on ARNotePion { scene { id notes {
    caption description noteAnchorId pointerAnchorId pointerAnchorColor order image { id url }
  } } }
} } }`;

type Note = {
  caption: string;
  pointerAnchorColor: string;
  order: number;
  image: { id: string; url: string };
};
type Room = { id: string; scene: { id: string; notes: Note[] } };

test('notes are placed in a room, which is opened again, changed and saved', async () => {
  let cardId = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      cardId = await makeFolder(server, anna, home, 'Cellar');
    },
  });
  const rooms = async (): Promise<Room[]> => (await server.ask(NOTES, { id: cardId }, anna.token)).card.pions;
  // Empty as long as the folder has no room, so that polling can start before the first save.
  const stored = async () => (await rooms())[0]?.scene.notes ?? [];
  const texts = async () => (await stored()).map(({ order, caption }) => `${order} ${caption}`);
  /** As somebody else would, on another phone. */
  const rename = async (before: string, after: string) => {
    // The mutation takes the whole list, so all notes are sent back with one caption replaced, and
    // with the id of the image instead of the image itself.
    const [room] = await rooms();
    const notes = room?.scene.notes.map(({ image, caption, ...note }) => ({
      ...note,
      caption: caption === before ? after : caption,
      file: image.id,
    }));
    const update = 'mutation ($id: ID, $notes: JSON) { updateFile(id: $id, notes: $notes) { id } }';
    await server.ask(update, { id: room?.scene.id, notes }, anna.token);
  };
  // The callbacks are called from outside React, so `act` is needed to have their updates applied
  // before the test goes on.
  const inRoom = (change: () => void) => require('@testing-library/react-native/pure').act(change);
  const place = async (pointerAnchorId: string, title: string) => {
    const snapshotUrl = `file:///${pointerAnchorId}.jpg`;
    inRoom(() => mockProps.onAddPointer?.({ pointerAnchorId, snapshotUrl }));
    await type('Add title', title);
    await press('Done', { index: -1 });
  };
  const tap = (pointerAnchorId: string) =>
    inRoom(() => mockProps.onNoteTap?.(mockNotes.get(pointerAnchorId) as PlacedNote));

  await press('Folders', { role: 'tab' });
  await press('Cellar');
  await openRoute('ARNote', { cardId, title: 'Cellar' });
  await press('Ok');
  await place('a', 'Valve');
  await place('b', 'Meter');
  await place('c', 'Drain');
  await press('Done');
  await eventually(async () => expect(await texts()).toEqual(['0 Valve', '1 Meter', '2 Drain']));
  // Kept to find out later whether the image goes away with its note, and not before.
  const meter = (await stored())[1]?.image.url ?? '';

  await press('AR markers', { role: 'button' });
  // A Map keeps the order of insertion, so this checks the order of the notes as well. Tapping
  // earlier could find no note.
  await eventually(() => expect([...mockNotes.keys()]).toEqual(['a', 'b', 'c']));
  tap('b');
  await press('Edit');
  await press('Delete');
  tap('a');
  await press('Edit');
  await press('Colour 5');
  await type('Add title', 'Main valve');
  await press('Done', { index: -1 });
  await place('d', 'Lamp');
  // Somebody else renames a note while the phone has the room open with changes that are not
  // saved.
  await rename('Drain', 'Floor drain');

  // Stopped before Done, so that the save must fail.
  await server.kill();
  await press('Done');
  await see('Not saved');
  await server.start();
  // Nothing of the failed save may have arrived: the rename is there, and Meter still has its note
  // and image.
  expect(await texts()).toEqual(['0 Valve', '1 Meter', '2 Floor drain']);
  expect((await fetch(meter)).status).toBe(200);
  await press('Try again');
  // Both sides are merged: Valve is renamed and Meter deleted by the phone, while Drain keeps the
  // other person's new name. Lamp has 10, being added when two notes were left: 2 + 8.
  await eventually(async () => expect(await texts()).toEqual(['0 Main valve', '2 Floor drain', '10 Lamp']));
  expect((await stored())[0]?.pointerAnchorColor).toBe('#005135');
  await eventually(async () => expect((await fetch(meter)).status).toBe(404));

  await press('Show more');
  await press('Floor drain', { role: 'button' });
  // Renamed just before another note's caption is changed here, so storing an old copy of the list
  // would undo it.
  await rename('Lamp', 'Red lamp');
  await fire(await type('Add caption', 'Drain below the stairs'), 'blur');
  const last = ['0 Main valve', '2 Drain below the stairs', '10 Red lamp'];
  await eventually(async () => expect(await texts()).toEqual(last));
  await goBack();

  // A map without the stored notes must not take the place of theirs, nor be lost with an item that is deleted.
  const captions = async () =>
    (await rooms()).map(({ scene }) => scene.notes.map(({ caption }) => caption).join());
  // The stored map now fails to load, so the new note must go to a room of its own and leave the
  // first as it was.
  mockIsFound = false;
  await press('AR markers', { role: 'button' });
  await place('e', 'Fuse box');
  await press('Done');
  await eventually(async () =>
    expect((await captions()).sort()).toEqual(['Fuse box', 'Main valve,Drain below the stairs,Red lamp']),
  );
  mockIsFound = true;
  await press('AR markers', { role: 'button', index: 0 });
  // Waits until the stored notes are loaded, so that Pump is added to a map that is known.
  await eventually(() => expect(mockNotes.size).toBeGreaterThan(0));
  await place('f', 'Pump');
  for (const { id } of await rooms())
    await server.ask('mutation ($id: ID) { deletePion(id: $id) { id } }', { id }, anna.token);
  // Both rooms are gone from the server by now, so saving has to make a new one. It holds Pump
  // alone, although the view still has the loaded notes too.
  await press('Done');
  await eventually(async () => expect(await captions()).toEqual(['Pump']));
});
