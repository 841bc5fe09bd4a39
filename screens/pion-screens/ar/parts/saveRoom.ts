/**
 * Stores a room with its notes: first the pictures of the new notes, then the map with the list of all notes, and last
 * the item that shows it. It goes on when its screen has closed. Until all that has succeeded, nothing is deleted.
 */
import { enterAdd } from '@/capture/upload/adds';
import type { FileDescriptor } from '@/capture/upload/types';
import { upload } from '@/capture/upload/upload';
import { requestAction } from '@/core/actions/toolkit';
import { isTriedAgain } from '@/core/alerts/saveWithRetry';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { resolvePlatformSpecificFilePath } from '@/core/files';
import { makeUID } from '@/core/localIds';
import { requireRecord } from '@/core/request/epics';
import { isGone } from '@/core/request/failure';
import { removeFromOutbox } from '@/core/request/outbox';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { DELETE_FILE } from '@/data/general/actions';
import { changePion } from '@/data/pions/changePion';
import { fetchPion } from '@/data/pions/fetchPion';
import { makePion } from '@/data/pions/makePion';
import { type ShownNote, sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import type { PlacedNote } from '@/pions/kinds/arNote/ARNote';
import { showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import type { MarkerTexts } from './AREditNote';
import { inTurn, sendNotes, withTexts } from './storedNotes';

export type Room = {
  /** The item that shows the room. Without one it is new, and goes to the folder or else to the home. */
  pion?: ImmutablePion;
  cardId?: string | null;
  homeId?: string | null;
  name: string;
  /** Where the device has saved the map, and the notes in it. */
  fileUrl: string;
  anchors: Record<string, PlacedNote>;
  /** The picture of each note that was placed on this visit, by its pointer. */
  snapshots: ReadonlyMap<string, string>;
  /** The new texts of stored notes, by the pointers of these. */
  rewritten: ReadonlyMap<string, MarkerTexts>;
  /** The pointers of stored notes that were removed. */
  removed: ReadonlySet<string>;
};

/** A file without a name would not count as one. */
async function store({ path, name = path.split('/').pop(), mime }: FileDescriptor, notes?: unknown) {
  const [file] = await upload([{ path: resolvePlatformSpecificFilePath(path), name, mime }], null, notes);
  return requireRecord(file).id;
}

/** The notes of this visit, with their pictures. */
async function storeAdded({ pion, anchors, snapshots }: Room) {
  const added = Object.values(anchors)
    .sort((one, other) => Number(one.order) - Number(other.order))
    .flatMap((anchor) => {
      const snapshot = snapshots.get(anchor.pointerAnchorId);
      return snapshot === undefined ? [] : [{ anchor, snapshot }];
    });
  const files = await Promise.all(added.map(({ snapshot }) => store({ path: snapshot })));
  return added.map(({ anchor }, index) => ({
    ...withTexts(anchor),
    order: pion ? anchor.order : index,
    file: files[index],
  }));
}

/**
 * Those that were stored before. Only what was done on this visit changes them: the room may lack notes that others have
 * added meanwhile, or that the view did not find again.
 */
const keep = (stored: readonly ShownNote[], { rewritten }: Room) =>
  stored.map(({ image, ...note }) => {
    const texts = rewritten.get(note.pointerAnchorId ?? '');
    return { ...note, ...(texts && withTexts(texts)), file: image.id };
  });

/** With the same `key` a new room is made once, however often it is tried: each time it would be the same. */
async function storeRoom(room: Room, key: string) {
  const { pion, cardId, homeId, name, fileUrl, snapshots, removed } = room;
  const type = PionTypes.AR_NOTE;
  const added = await storeAdded(room);
  if (!pion && !added.length) return;
  const file = await store({ path: fileUrl, name, mime: 'application/octet-stream' }, added);
  const payload = { file };
  if (!pion) {
    await makePion({ type, cardId, home: homeId, payload }, key);
    return void Analytics.logEvent(EVENTS.CREATE_PION, { type });
  }

  // Asked for only now: a map is long on its way, and others may have changed the notes.
  const stored = sceneNotes(await fetchPion(pion.get('id')));
  // A new note is there already if it was saved before, and only the answer was lost.
  const isOutdated = ({ pointerAnchorId: id }: ShownNote) => !!id && (removed.has(id) || snapshots.has(id));
  const kept = stored.filter((note) => !isOutdated(note));
  const notes = [...keep(kept, room), ...added];
  await sendNotes(file, notes);
  await changePion({ id: pion.get('id'), payload });
  void Analytics.logEvent(EVENTS.UPDATE_PION, { type });
  for (const { image } of stored.filter(isOutdated)) dispatch(requestAction(DELETE_FILE)({ id: image.id }));
}

export const showSaving = () => showLoadingOverlay({ infiniteLoading: true });

/** Tells how it ends, and after a failure offers to try again: the notes are kept nowhere else. */
export async function saveRoom(room: Room, overlay = showSaving(), key = makeUID()): Promise<void> {
  const { pion, cardId } = room;
  const author = userId(getState());
  const isSignedIn = () => userId(getState()) === author;
  const send = () => storeRoom(room, key);
  try {
    // Texts that are changed meanwhile wait, as they would go to the map that is being replaced.
    await enterAdd(cardId, pion ? inTurn(pion, send) : send());
    overlay.hide();
  } catch (error) {
    // The item was deleted meanwhile, so the room gets another where that lay.
    if (isGone(error) && pion && isSignedIn()) return saveRoom({ ...room, pion: undefined }, overlay);
    overlay.hide({ success: false });
    logError(ERRORS.AR.SAVE_MAP, error, { report: true });
    if (!(await isTriedAgain(error))) removeFromOutbox(key);
    else if (isSignedIn()) await saveRoom(room, showSaving(), key);
  }
}
