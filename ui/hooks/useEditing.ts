import { createContext, use, useEffect, useRef, useState } from 'react';
import type { TextInputProps } from 'react-native';
import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import { dismissKeyboard, watchKeyboard } from '@/platform/input/keyboard';
import { useLatest } from './useLatest';
import { useOnLookingAway } from './useOnLookingAway';

type Saved = { text: string; replaces: string };

/** A long list unmounts what is out of sight. Here its fields find again what they have saved and is not stored yet. */
export const SavedTexts = createContext<Map<string, Saved | undefined> | undefined>(undefined);

type Options = {
  /** Names the field in a long list. */
  id?: string;
  /** Gets the text at each key. */
  onType?: (text: string) => void;
  /**
   * `value` follows `onType` and `onSave` at once, and may read a text in its own way: an area of "0" as none. So all
   * that was typed is saved, and then `value` shows.
   */
  isLive?: boolean;
  /** Gets the text when an edit has changed it. Where this promises 'discarded', the stored one returns. */
  onSave?: ((text: string) => void) | ((text: string) => Promise<SaveOutcome | undefined>);
  /** Gets the text at the end of every edit, changed or not, after `onSave`. */
  onEnd?: (text: string) => void;
  /** A text that fails this is dropped, and the one from before the edit returns. */
  isValid?: (text: string) => boolean;
  /** Gets such a text. The field then keeps it and stays open, for another try. */
  onRefuse?: (text: string) => void;
};

/**
 * A field that edits a stored text in place: `<TextInput {...field} />`.
 *
 * An edit begins with the focus or with `start`. It ends once, with whichever comes first: the field loses the focus,
 * the keyboard goes (Android's Back sends no blur), Escape is pressed, `finish` is called, or the component unmounts. An
 * alert only interrupts it (`pauseTyping`), and so does a look at another app: out of sight the app may be ended without a
 * word, so what is typed is saved, and the person types on. What is typed is never replaced by a new `value` during the
 * edit; once saved, it shows until `value` changes.
 *
 * In a list that recycles its rows, give the component the record's id as its `key`.
 */
export function useEditing(
  value: string | null | undefined,
  { id, onType, isLive = false, onSave, onEnd, isValid, onRefuse }: Options,
) {
  const stored = value ?? '';
  const savedTexts = use(SavedTexts);
  const [editing, setEditing] = useState(false);
  const [typed, setTyped] = useState<{ text: string; isSaved?: boolean }>();
  const [saved, setSaved] = useState(() => (id ? savedTexts?.get(id) : undefined));
  const keep = (text?: Saved) => {
    setSaved(text);
    if (id) savedTexts?.set(id, text);
  };
  const giveUp = (text: Saved) => {
    setSaved((shown) => (shown === text ? undefined : shown));
    if (id && savedTexts?.get(id) === text) savedTexts.set(id, undefined);
  };
  if (saved && saved.replaces !== stored) keep(undefined);
  const settled = saved?.text ?? stored;
  // Stored, it may lack the blank that the next word was to follow. Anything else is news from others.
  if (typed?.isSaved && !isLive && typed.text.trim() !== settled.trim()) setTyped(undefined);

  /** Not state, since several events may come before the next drawing. */
  const edit = useRef<{ text?: string; isSaved?: boolean; isRefused?: boolean }>(null);
  const hasFocus = useRef(false);

  const start = useLatest(() => {
    edit.current ??= {};
    setEditing(true);
  });

  const setText = useLatest((text: string) => {
    edit.current = { text };
    setEditing(true);
    setTyped({ text });
    onType?.(text);
  });

  const drop = () => {
    edit.current = null;
    setEditing(false);
    setTyped(undefined);
  };

  // While the two differ, the last save is on its way or has failed: either text is then worth saving, also untouched.
  const differs = (text: string) => isLive || text !== settled || text !== stored;
  const accepts = (text: string) => isValid?.(text) ?? true;
  const save = (text: string) => {
    const shown = { text, replaces: stored };
    if (!isLive) keep(shown);
    void Promise.resolve(onSave?.(text)).then((outcome) => outcome === 'discarded' && giveUp(shown));
  };

  const end = useLatest(() => {
    if (!edit.current || edit.current.isRefused) return;
    const text = edit.current.isSaved ? undefined : (edit.current.text ?? saved?.text);
    const isNew = text !== undefined && differs(text);
    const isChanged = isNew && accepts(text);
    if (isNew && !isChanged && onRefuse) {
      edit.current.isRefused = true;
      onRefuse(text);
      return;
    }
    drop();
    if (isChanged) save(text);
    onEnd?.(isChanged ? text : settled);
  });

  const lookAway = useLatest(() => {
    const { text, isSaved } = edit.current ?? {};
    if (text === undefined || isSaved || !differs(text) || !accepts(text)) return;
    const kept = { text, isSaved: true };
    edit.current = kept;
    setTyped(kept);
    save(text);
  });

  const giveUpFocus = () => {
    if (hasFocus.current) dismissKeyboard();
    hasFocus.current = false;
  };

  const finish = useLatest(() => {
    giveUpFocus();
    end();
  });

  /** Leaves the field without a call to anybody. */
  const cancel = useLatest(() => {
    drop();
    giveUpFocus();
  });

  useEffect(() => {
    // While the field waits for the focus, a keyboard that goes was another's.
    if (editing) return watchKeyboard(({ shown }) => !shown && hasFocus.current && finish());
  }, [editing, finish]);
  useOnLookingAway(lookAway, editing);
  useEffect(() => end, [end]);

  const onFocus = useLatest(() => {
    hasFocus.current = true;
    start();
    if (edit.current) edit.current.isRefused = false;
  });
  const onBlur = useLatest(() => {
    hasFocus.current = false;
    end();
  });

  const onKeyPress: TextInputProps['onKeyPress'] = ({ nativeEvent }) => {
    if (nativeEvent.key === 'Escape') finish();
  };

  const text = typed?.text ?? settled;
  const field = { value: text, onChangeText: setText, onFocus, onBlur, onKeyPress };
  return { field, text, editing, setText, start, finish, cancel };
}
