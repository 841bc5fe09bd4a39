import { useEffect, useRef, useState } from 'react';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { AR_ACTIONS, EVENTS } from '@/core/analytics/events';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { getState } from '@/core/store/storeRef';
import { fetchPion } from '@/data/pions/fetchPion';
import { findPion } from '@/data/pions/findPion';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { Pion } from '@/data/records';
import type { ARNoteHandle } from '@/pions/kinds/arNote/ARNote';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import type { MarkerNote, MarkerTexts } from './AREditNote';
import { saveRoom, showSaving } from './saveRoom';

const log = (action: string) => void Analytics.logEvent(EVENTS.AR, { action });

/** The notes as the view of the room takes them back, by their anchors. */
const placedNotes = (pion: Pion) =>
  Object.fromEntries(
    sceneNotes(pion).map((note) => {
      const noteAnchorId = note.noteAnchorId ?? '';
      const placed = {
        noteAnchorId,
        pointerAnchorId: note.pointerAnchorId ?? '',
        title: note.caption ?? '',
        content: note.description ?? '',
        pointerAnchorColor: note.pointerAnchorColor ?? undefined,
        order: String(note.order),
      };
      return [noteAnchorId, placed];
    }),
  );

/**
 * What one visit does to the notes of a room. The view of the room holds them; this remembers which are new, rewritten
 * and gone, until the whole is saved. Nothing reaches the server before.
 */
export function useRoom({ navigation, route }: ScreenProps<'ARNote'>) {
  const { id, pion: given, cardId, title, homeId } = route.params ?? {};
  const pionId = id ?? given?.get('id');
  const view = useRef<ARNoteHandle>(undefined);
  const [snapshots] = useState(() => new Map<string, string>());
  const [rewritten] = useState(() => new Map<string, MarkerTexts>());
  const [removed] = useState(() => new Set<string>());
  /** The stored map is in the view, so a new one may take its place. */
  const isLoaded = useRef(false);
  const [notesChanged, setNotesChanged] = useState(false);
  const isSaving = useRef(false);
  const isMounted = useIsMounted();

  useEffect(() => () => view.current?.destroy(), []);

  const connect = async (handle: ARNoteHandle) => {
    if (view.current) return;
    view.current = handle;
    if (!pionId) return;
    try {
      const pion = await fetchPion(pionId);
      if (!isMounted.current) return;
      if (pion.scene?.url) {
        log(AR_ACTIONS.LOAD_MAP);
        await handle.loadWorldMap(pion.scene.url, placedNotes(pion));
      }
      isLoaded.current = true;
    } catch (error) {
      logError(ERRORS.AR.LOAD_MAP, error, { report: true });
    }
  };

  /** `snapshotUrl` is the picture that was taken as a new note's pointer was placed. */
  const write = ({ noteAnchorId }: MarkerNote, note: MarkerTexts, snapshotUrl: string) => {
    const { pointerAnchorId } = note;
    const texts = [note.title, note.content, note.pointerAnchorColor] as const;
    if (noteAnchorId) {
      log(AR_ACTIONS.UPDATE_MARKER);
      view.current?.updateNote(noteAnchorId, ...texts);
      rewritten.set(pointerAnchorId, note);
    } else {
      log(AR_ACTIONS.ADD_MARKER);
      view.current?.addNote(pointerAnchorId, ...texts);
      snapshots.set(pointerAnchorId, snapshotUrl);
    }
    setNotesChanged(true);
  };

  const remove = ({ pointerAnchorId, noteAnchorId }: MarkerNote) => {
    view.current?.removeNote(pointerAnchorId);
    log(AR_ACTIONS.REMOVE_MARKER);
    const isStored = !snapshots.delete(pointerAnchorId) && noteAnchorId;
    if (!isStored) return;
    removed.add(pointerAnchorId);
    setNotesChanged(true);
  };

  const save = async () => {
    if (!view.current || isSaving.current) return;
    isSaving.current = true;
    const overlay = showSaving();
    // The device makes a file of this name.
    const name = `${title || cardId || 'placeholder'}_ARWorldMap`.replaceAll('/', '-');
    const stored = findPion(getState(), pionId, cardId) ?? given ?? undefined;
    const place = { cardId: stored?.get('card') ?? cardId, homeId: stored?.get('home') ?? homeId };
    try {
      const map = await view.current.saveMap(name);
      // Without the stored notes in it, the map would put an end to their places. Then it becomes an item of its own.
      const pion = isLoaded.current ? stored : undefined;
      if (!pion) log(AR_ACTIONS.SAVE_MAP);
      void saveRoom({ ...map, ...place, name, pion, snapshots, rewritten, removed }, overlay);
      if (isMounted.current) navigation.goBack();
    } catch (error) {
      overlay.hide({ success: false });
      const message = error instanceof Error ? error.message : '';
      showPlainAlert({ title: t('appError.generalError'), message });
      logError(ERRORS.AR.SAVE_MAP, error, { report: true });
      // The notes are still in the room, so it can be tried again.
      isSaving.current = false;
    }
  };

  return { connect, write, remove, save, notesChanged };
}
