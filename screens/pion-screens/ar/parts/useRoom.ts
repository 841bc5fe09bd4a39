import { useEffect, useRef, useState } from 'react';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { AR_ACTIONS, EVENTS } from '@/core/analytics/events';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import { getState } from '@/core/store/storeRef';
import { sceneNotes } from '@/data/pions/sceneNotes';
import type { ImmutablePion } from '@/data/records';
import type { ARNoteHandle } from '@/pions/kinds/arNote/ARNote';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { findPion } from '../../useStoredPion';
import type { MarkerNote, MarkerTexts } from './AREditNote';
import { saveRoom, showSaving } from './saveRoom';

const log = (action: string) => void Analytics.logEvent(EVENTS.AR, { action });

/** The notes as the view of the room takes them back, by their anchors. */
const placedNotes = (pion: ImmutablePion) =>
  Object.fromEntries(
    sceneNotes(toPlain(pion)).map((note) => {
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
 * What one visit does to the notes of a room. The view of the room holds them; this remembers which are new and which
 * are gone, until the whole is saved. Nothing reaches the server before.
 */
export function useRoom({ navigation, route }: ScreenProps<'ARNote'>) {
  const { id, pion: given, cardId, title, homeId } = route.params ?? {};
  const view = useRef<ARNoteHandle>(undefined);
  const [snapshots] = useState(() => new Map<string, string>());
  const [removed] = useState<string[]>([]);
  const [notesChanged, setNotesChanged] = useState(false);
  const [isSaving, setSaving] = useState(false);
  const isMounted = useIsMounted();
  const storedPion = () => findPion(getState(), id ?? given?.get('id'), cardId) ?? given ?? undefined;

  useEffect(() => () => view.current?.destroy(), []);

  const connect = async (handle: ARNoteHandle) => {
    if (view.current) return;
    view.current = handle;
    const pion = storedPion();
    const url = pion && toPlain(pion).scene?.url;
    if (!url) return;
    log(AR_ACTIONS.LOAD_MAP);
    try {
      await handle.loadWorldMap(url, placedNotes(pion));
    } catch (error) {
      logError(ERRORS.AR.LOAD_MAP, error, { report: true });
    }
  };

  /** `snapshotUrl` is the picture that was taken as a new note's pointer was placed. */
  const write = (
    { noteAnchorId }: MarkerNote,
    { pointerAnchorId, ...note }: MarkerTexts,
    snapshotUrl: string,
  ) => {
    const texts = [note.title, note.content, note.pointerAnchorColor] as const;
    if (noteAnchorId) {
      log(AR_ACTIONS.UPDATE_MARKER);
      view.current?.updateNote(noteAnchorId, ...texts);
    } else {
      log(AR_ACTIONS.ADD_MARKER);
      view.current?.addNote(pointerAnchorId, ...texts);
      snapshots.set(pointerAnchorId, snapshotUrl);
    }
    setNotesChanged(true);
  };

  const remove = ({ pointerAnchorId }: MarkerNote) => {
    view.current?.removeNote(pointerAnchorId);
    log(AR_ACTIONS.REMOVE_MARKER);
    if (snapshots.delete(pointerAnchorId)) return;
    const pion = storedPion();
    const stored = pion && sceneNotes(toPlain(pion)).find((note) => note.pointerAnchorId === pointerAnchorId);
    if (!stored) return;
    removed.push(stored.image.id);
    setNotesChanged(true);
  };

  const save = async () => {
    if (!view.current || isSaving) return;
    setSaving(true);
    const overlay = showSaving();
    // The device makes a file of this name.
    const name = `${title || cardId || 'placeholder'}_ARWorldMap`.replaceAll('/', '-');
    try {
      const map = await view.current.saveMap(name);
      const pion = storedPion();
      if (!pion) log(AR_ACTIONS.SAVE_MAP);
      void saveRoom({ ...map, name, pion, cardId, homeId, snapshots, removed }, overlay);
      if (isMounted.current) navigation.goBack();
    } catch (error) {
      overlay.hide({ success: false });
      const message = error instanceof Error ? error.message : '';
      showPlainAlert({ title: t('appError.generalError'), message });
      logError(ERRORS.AR.SAVE_MAP, error, { report: true });
      // The notes are still in the room, so it can be tried again.
      setSaving(false);
    }
  };

  return { connect, write, remove, save, notesChanged };
}
