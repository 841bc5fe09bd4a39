import { useEffect, useMemo, useRef, useState, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import { keptPicture, putPicture } from '@/capture/upload/sendPicture';
import type { CapturedImage } from '@/capture/upload/types';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { isLocalId, makeUID } from '@/core/localIds';
import type { RouteParams } from '@/core/navigation/types';
import { beforeSessionEnds } from '@/core/session/beforeSessionEnds';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { card as cardActions } from '@/data/cards/actions';
import { cardThatHolds } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { createPion, pion as pionActions, updatePion } from '@/data/pions/actions';
import { homeOf } from '@/data/pions/attempts';
import { findPion } from '@/data/pions/findPion';
import type { ImmutablePion } from '@/data/records';
import { sentId } from '@/pions/frame/itemEdits';
import { useItemAfterGap } from '@/pions/frame/useItemAfterGap';
import { NoteSaving } from '@/pions/kinds/note/NoteSaving';
import {
  areSameNotes,
  isEmptyNote,
  NOTHING_WRITTEN,
  type Note,
  noteOf,
  payloadOf,
  textWith,
} from '@/pions/kinds/note/noteText';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useForm } from '@/ui/forms/form';
import { useAskBeforeClosing } from '@/ui/hooks/useAskBeforeClosing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import type { RichEditorHandle } from '../editor/RichEditor';

export type OpenedNote = ReturnType<typeof useNote>;

/** The folder of the note, which may have been moved since: here, or by somebody else. A new one goes to `newIn`. */
function useFolder(pion: ImmutablePion | undefined, newIn?: string | null) {
  const [movedTo, setMovedTo] = useState<string>();
  const id = useSelector((state: RootState) => {
    const likely = movedTo ?? pion?.get('card');
    return pion ? (cardThatHolds(state, pion.get('id'), likely) ?? likely) : newIn;
  });
  const folder = useSelector((state: RootState) => getCardById(state, id));
  const missingId = folder ? undefined : id;
  useEffect(() => {
    if (missingId) dispatch(cardActions.fetch({ id: missingId }));
  }, [missingId]);
  return { id, folder, setMovedTo };
}

const newest = (...pions: (ImmutablePion | undefined)[]) =>
  pions.reduce((one, other) =>
    other && (!one || (other.get('updatedAt') ?? '') > (one.get('updatedAt') ?? '')) ? other : one,
  );

/** The note as far as this device knows it. The store may lack it, or lose it to somebody who deletes it. */
function useNewestPion({ edits, saved }: NoteSaving, opened?: ImmutablePion, cardId = opened?.get('card')) {
  const stored = useSelector((state: RootState) =>
    isLocalId(edits.id) ? undefined : findPion(state, edits.id, cardId),
  );
  const last = useRef(opened);
  last.current = newest(stored, saved, last.current);
  return last.current;
}

/** A note on its screen: what is stored of it, what is typed, and how that is saved. Without a pion it is a new one. */
export function useNote(openedPion: ImmutablePion | undefined, params: RouteParams['Note']) {
  const [homeId] = useState(() =>
    homeOf({ cardId: params?.cardId, home: params?.homeId ?? openedPion?.get('home') }),
  );
  const [saving] = useState(() => NoteSaving.open(openedPion?.get('id'), { cardId: params?.cardId, homeId }));
  const [visit] = useState(saving.visits);
  const edited = useSyncExternalStore(saving.edits.subscribe, saving.edits.getShown);
  const pion = useNewestPion(saving, openedPion, params?.cardId);
  const { id: cardId, folder, setMovedTo } = useFolder(pion, params?.cardId);
  useItemAfterGap(pion?.get('id'), cardId);
  const place = { cardId, homeId };

  /** As it would open now. */
  const newestNote: Note = useMemo(() => ({ ...noteOf(pion), ...edited }), [pion, edited]);
  const [shown, setShown] = useState({ note: newestNote, version: 0 });
  const form = useForm('note', { title: newestNote.title });
  const editor = useRef<RichEditorHandle>(undefined);
  /** What the editor held when it began, or was last saved. */
  const before = useRef(newestNote);
  /** The same, but an emptied note counts as saved with "Done", though it is not. */
  const seen = useRef(newestNote);
  const [isTouched, setTouched] = useState(false);
  /** Not state, since several events may come before the next drawing. */
  const end = useRef<'closed' | 'final'>(undefined);

  const readNote = (withPlainText = true): Note => {
    const written = (editor.current as RichEditorHandle).exportEditorData(withPlainText);
    const { data: richContent, plainText: content = '', files } = written;
    return { title: form.value('title'), text: { content, richContent, files } };
  };
  const differs = () => {
    const { title, text } = readNote(false);
    return title !== seen.current.title || text.richContent !== seen.current.text.richContent;
  };
  const compare = () => setTouched(differs());
  const begin = (opened: RichEditorHandle) => {
    editor.current = opened;
    before.current = seen.current = readNote();
  };

  // Another text takes the place of this one, which must not happen under somebody's fingers.
  const { shown: isTyping } = useKeyboard();
  const followed = isTyping ? undefined : newestNote;
  useOnChange(followed, () => {
    if (!followed || end.current || editor.current?.awaitsPicture()) return;
    if (differs() || areSameNotes(followed, before.current)) return;
    form.change('title', followed.title);
    setShown(({ version }) => ({ note: followed, version: version + 1 }));
  });

  /** Gives the note as it is stored then, or nothing if it was not saved. */
  const save = async (isQuiet?: boolean) => {
    const note = readNote();
    const isEmpty = isEmptyNote(note);
    seen.current = isEmpty ? { ...note, title: seen.current.title } : note;
    compare();
    if (isEmpty) return undefined;
    const replaced = before.current;
    before.current = note;
    return saving.save(note, replaced, place, isQuiet);
  };

  // An emptied note waits: leaving it may delete it. What does not arrive is still here, and is told of then.
  useOnHidden(() => {
    if (!isEmptyNote(readNote())) void save(true);
  });

  const close = useLatest(() => {
    if (end.current === 'final') return;
    end.current = 'closed';
    const [note, replaced] = [readNote(), before.current];
    if (!isEmptyNote(note)) {
      before.current = note;
      void saving.close(note, replaced, place);
    } else if (differs()) void saving.remove(place, replaced);
  });
  // The screen closes only afterwards, and the typed title is gone by then.
  useEffect(
    () =>
      beforeSessionEnds(() => {
        close();
        end.current = 'final';
      }),
    [close],
  );
  useEffect(
    () => () => {
      close();
      for (const { reset } of [updatePion, createPion, pionActions]) dispatch(reset());
    },
    [close],
  );

  useAskBeforeClosing(isTouched);

  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: PionTypes.NOTE });
    updatePionViewStatus({ pion: openedPion, cardId: openedPion?.get('card') });
  }, [openedPion]);

  /** If the app is ended before the picture is in the note, the next start puts it there as a row of its own. */
  const awaitPicture = (image: CapturedImage) => {
    void save(true); // a new note has a key from then on, and the upload tells if there is no line
    const creationId = makeUID();
    const payload = payloadOf({ text: textWith(creationId) });
    const replaces = payloadOf({ text: NOTHING_WRITTEN.text });
    const edit = { id: sentId(saving.edits) ?? creationId, payload, replaces };
    const item = { type: PionTypes.NOTE, cardId, home: homeId, payload };
    const upload = keptPicture({ image, creationId, edit, item });
    return {
      upload,
      save: () => void (end.current || save()),
      /** For a note that was opened again since: the text here is an old one. Tells whether that was so. */
      putAlone: async (stored: Parameters<typeof putPicture>[1]) => {
        if (saving.visits === visit) return false;
        await saving.send(true); // a new one must be made first
        await putPicture(upload.work, stored);
        return true;
      },
    };
  };

  const { isUnsaved } = saving.edits;
  return {
    pion,
    folder,
    /** What the editor begins with, once for each `version`. */
    shown,
    form,
    editor,
    isFormDirty: isTouched || isUnsaved,
    read: readNote,
    isSaved: () => !differs() && !saving.edits.isUnsaved,
    save,
    begin,
    awaitPicture,
    /** To be called after every change. A picture may arrive when the screen has closed. */
    detectContentChange: () => (end.current ? close() : compare()),
    /** What is typed is not saved any more. */
    remove: () => {
      end.current = 'final';
      void saving.remove(place);
    },
    handleCardUpdate: ({ id }: { id: string }) => setMovedTo(id),
  };
}
