/**
 * Stores a room with its notes: first the pictures of the new notes, then the map with the list of all notes, and last
 * the item that shows it. It goes on when its screen has closed. Until all that has succeeded, nothing is deleted.
 */
import { enterAdd } from '@/capture/upload/adds';
import type { FileDescriptor } from '@/capture/upload/types';
import { upload } from '@/capture/upload/withUpload';
import { requestAction } from '@/core/actions/toolkit';
import { notSaved, showPlainAlertWithActions } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { resolvePlatformSpecificFilePath } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { requireRecord } from '@/core/request/epics';
import { userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { DELETE_FILE } from '@/data/general/actions';
import { PionSaver } from '@/data/pions/PionSaver';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import { editInPlace } from '@/pions/frame/savePion';
import type { PlacedNote } from '@/pions/kinds/arNote/ARNote';
import { showLoadingOverlay } from '@/ui/components/actionOverlays/actionOverlays';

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
  /** The pictures of stored notes that were removed. */
  removed: readonly string[];
};

/** A file without a name would not count as one. */
async function store({ path, name = path.split('/').pop(), mime }: FileDescriptor, notes?: unknown) {
  const [file] = await upload([{ path: resolvePlatformSpecificFilePath(path), name, mime }], null, notes);
  return requireRecord(file).id;
}

/** Each text has two names: the view in the room reads the first, everybody else the second. */
const withTexts = (anchor: PlacedNote) => ({
  ...anchor,
  caption: anchor.title,
  description: anchor.content,
});

/** Those that were stored before come first. */
async function notesOf({ pion, anchors, snapshots }: Room) {
  const inOrder = Object.values(anchors).sort((one, other) => Number(one.order) - Number(other.order));
  const stored = new Map(
    pion &&
      sceneNotes(toPlain(pion)).map(({ image, ...note }) => [note.noteAnchorId, { ...note, file: image.id }]),
  );

  const kept = inOrder.flatMap((anchor) => {
    const note = snapshots.has(anchor.pointerAnchorId) ? undefined : stored.get(anchor.noteAnchorId);
    return note ? [{ ...withTexts(anchor), order: note.order, file: note.file }] : [];
  });
  const added = inOrder.flatMap((anchor) => {
    const snapshot = snapshots.get(anchor.pointerAnchorId);
    return snapshot === undefined ? [] : [{ anchor, snapshot }];
  });
  const files = await Promise.all(added.map(({ snapshot }) => store({ path: snapshot })));
  return [
    ...kept,
    ...added.map(({ anchor }, index) => ({
      ...withTexts(anchor),
      order: pion ? anchor.order : index,
      file: files[index],
    })),
  ];
}

async function storeRoom(room: Room, saver: PionSaver) {
  const { pion, cardId, homeId, name, fileUrl, removed } = room;
  const notes = await notesOf(room);
  if (!pion && !notes.length) return;

  const file = await store({ path: fileUrl, name, mime: 'application/octet-stream' }, notes);
  const payload = { file };
  const type = PionTypes.AR_NOTE;
  await saver.save(
    pion ? { ...editInPlace(pion, { payload }), type } : { type, cardId, home: homeId, payload },
  );
  void Analytics.logEvent(pion ? EVENTS.UPDATE_PION : EVENTS.CREATE_PION, { type });
  for (const id of removed) dispatch(requestAction(DELETE_FILE)({ id }));
}

export const showSaving = () => showLoadingOverlay({ infiniteLoading: true });

/** Tells how it ends, and after a failure offers to try again: the notes are kept nowhere else. */
export async function saveRoom(
  room: Room,
  overlay = showSaving(),
  saver = new PionSaver(room.pion?.get('id')),
): Promise<void> {
  const author = userId(getState());
  try {
    await enterAdd(room.cardId, storeRoom(room, saver));
    overlay.hide();
  } catch (error) {
    overlay.hide({ success: false });
    logError(ERRORS.AR.SAVE_MAP, error, { report: true });
    showPlainAlertWithActions({
      ...notSaved(error),
      confirmText: t('requests.retry'),
      onAccept: () => userId(getState()) === author && void saveRoom(room, showSaving(), saver),
      dismissText: t('requests.discard'),
    });
  }
}
