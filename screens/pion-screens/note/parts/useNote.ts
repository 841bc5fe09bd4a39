import { useEffect, useId, useRef, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable } from '@/core/immutable';
import type { RouteParams } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { card as cardActions } from '@/data/cards/actions';
import { cardThatHolds } from '@/data/cards/pionSelectors';
import { getCardById } from '@/data/cards/selectors';
import { createPion, pion as pionActions, updatePion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { askBeforeClosing } from '@/platform/lifecycle/closing';
import { useForm } from '@/ui/forms/form';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { findPion } from '../../useStoredPion';
import type { RichEditorHandle } from '../editor/RichEditor';
import { NoteSaving } from '../NoteSaving';

export type OpenedNote = ReturnType<typeof useNote>;

/** The folder of the note, which may have been moved since: here, or by somebody else. A new one goes to `newIn`. */
function useFolder(pion: ImmutablePion | undefined, newIn?: string | null) {
  const dispatch = useDispatch();
  const id = useSelector((state: RootState) =>
    pion ? (cardThatHolds(state, pion.get('id'), pion.get('card')) ?? pion.get('card')) : newIn,
  );
  const folder = useSelector((state: RootState) => getCardById(state, id));
  const missingId = folder ? undefined : id;
  useEffect(() => {
    if (missingId) dispatch(cardActions.fetch({ id: missingId }));
  }, [missingId, dispatch]);
  return { id, folder };
}

/**
 * A note on its screen: what is stored of it, what is typed, and how that is saved. Without a pion it is a new one.
 * `onChangeElsewhere` gets the note when somebody else has changed it and nothing is typed here.
 */
export function useNote(
  openedPion: ImmutablePion | undefined,
  params: RouteParams['Note'],
  onChangeElsewhere: (changed: ImmutablePion) => void,
) {
  const dispatch = useDispatch();
  const currentHome = useSelector(currentHomeId);
  /** As last saved. */
  const [pion, setPion] = useState(openedPion);
  const { id: cardId, folder } = useFolder(pion, params?.cardId);
  const place = { cardId, homeId: params?.homeId ?? currentHome };

  const [saving] = useState(() => {
    const stored = openedPion && { title: openedPion.get('title'), content: openedPion.get('content') };
    return NoteSaving.open(openedPion?.get('id'), place, stored);
  });
  const { left } = saving;
  const form = useForm('note', { title: left?.title ?? pion?.get('title') ?? '' });
  const editor = useRef<RichEditorHandle>(undefined);
  const [isFormDirty, setFormDirty] = useState(Boolean(left));
  /** Not state, since several events may come before the next drawing. */
  const end = useRef<'closed' | 'deleted'>(undefined);

  const readText = (withPlainText = true) => {
    const written = (editor.current as RichEditorHandle).exportEditorData(withPlainText);
    const { data: richContent, plainText: content = '', files } = written;
    return { title: form.value('title'), content, richContent, files };
  };
  const isSaved = () => saving.isSaved(readText(false));
  const compare = () => setFormDirty(!isSaved());

  const follow = (newest: ImmutablePion) => {
    const isKnown = saving.knows({ title: newest.get('title'), content: newest.get('content') });
    if (!isKnown && !end.current && isSaved()) onChangeElsewhere(newest);
  };
  const stored = useSelector((state: RootState) => findPion(state, pion?.get('id'), cardId));
  // Another editor takes the place of this one, which must not happen under somebody's fingers.
  const { shown: isTyping } = useKeyboard();
  const followed = isTyping ? undefined : stored;
  useOnChange(followed, () => {
    if (followed && (followed.get('updatedAt') ?? '') > (pion?.get('updatedAt') ?? '')) follow(followed);
  });

  /** Gives the note as it is stored then, or nothing if it was not saved. */
  const save = async () => {
    const saved = await saving.save(readText(), place);
    if (saved) {
      const newest = toImmutable(saved);
      setPion(newest);
      // Somebody else may have changed its title, and only the text was saved.
      follow(newest);
    }
    compare();
    return saved;
  };

  // An emptied note waits: leaving it may delete it.
  useOnHidden(() => {
    const { title, content } = readText();
    if (title || content) void save();
  });

  const close = useLatest(() => {
    if (end.current === 'deleted') return;
    end.current = 'closed';
    void saving.close(readText(), place);
  });
  useEffect(
    () => () => {
      close();
      for (const { reset } of [updatePion, createPion, pionActions]) dispatch(reset());
    },
    [close, dispatch],
  );

  const reason = useId();
  useEffect(() => {
    askBeforeClosing(isFormDirty, reason);
    return () => askBeforeClosing(false, reason);
  }, [isFormDirty, reason]);

  useEffect(() => {
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: PionTypes.NOTE });
    updatePionViewStatus({ pion: openedPion, cardId: openedPion?.get('card') });
  }, [openedPion]);

  return {
    pion,
    folder,
    /** What was typed when the note was left, and has not arrived. It goes before what is stored. */
    left,
    form,
    editor,
    isFormDirty,
    isSaved,
    save,
    begin: (shown: RichEditorHandle) => {
      editor.current = shown;
      saving.begin(readText(false));
    },
    /** To be called after every change. A picture may arrive when the screen has closed. */
    detectContentChange: () => (end.current ? close() : compare()),
    /** What is typed is not saved any more. */
    remove: () => {
      end.current = 'deleted';
      void saving.remove(place);
    },
    handleCardUpdate: ({ id }: { id: string }) => setPion((before) => before?.set('card', id)),
  };
}
