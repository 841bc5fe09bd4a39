import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { FocusEvent, TextInput } from 'react-native';
import { isWeb } from '@/core/config';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { getTaskRowKey } from '@/data/tasks/rowKey';
import type { PickedTag } from '@/pions/tagging/types';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnLookingAway } from '@/ui/hooks/useOnLookingAway';
import { isNewRow } from '../storedTask';
import type { TaskListRowProps } from '../types';

/**
 * The title of a row while it is typed. The typed text stands in for the task's own until the field is left, whatever
 * happens to the task meanwhile. An emptied title stays empty after that, until its owner has dealt with it.
 */
export function useRowTitle({ task, onEditScreen, ...report }: TaskListRowProps) {
  const input = useRef<TextInput>(null);
  const [isNew, setNew] = useState(() => isNewRow(task));
  const [editing, setEditing] = useState(isNew);
  const [isFocused, setFocused] = useState(false);
  const [draft, setDraft] = useState<{ text: string; over: string }>();
  const visit = useRef<{ addedTag: boolean; replaces: string }>(undefined);

  const isDrafted = draft && !onEditScreen && (isFocused || draft.over === task.title);
  const title = isDrafted ? draft.text : task.title;
  const cards = task.cards ?? EMPTY_ARRAY;

  const startEditing = useLatest(() => {
    setEditing(true);
    input.current?.focus();
  });

  const focus = (event: FocusEvent) => {
    visit.current ??= { addedTag: false, replaces: task.title };
    setDraft({ text: title, over: task.title });
    setFocused(true);
    setEditing(true);
    report.onFocus(event, task);
  };

  const type = (text: string) => {
    setDraft({ text, over: task.title });
    report.onContentChange?.({ task, dirty: text !== (isNew ? '' : task.title), title: text, cards });
  };

  const pickTag = (typed: string, tag: PickedTag) => {
    const text = typed.trimStart();
    type(text);
    if (!tag.id || cards.some((card) => card.title === tag.title)) return;
    const replaces = visit.current?.replaces ?? task.title;
    if (visit.current) visit.current = { addedTag: true, replaces: text };
    report.updateTaskTags?.({ task, title: text, replaces, cards: [...cards, { ...tag, id: tag.id }] });
  };

  const blur = useLatest((way?: 'opensEditor' | 'clears') => {
    if (!visit.current) return;
    // A title that came from elsewhere while nothing was typed here must not be overwritten with the old one.
    const isUntouched = draft?.text === draft?.over;
    const text = isUntouched ? task.title : title;
    const typed = text.trim() && way !== 'clears' ? text : '';
    const opensEditor = way === 'opensEditor';
    const { addedTag, replaces } = visit.current;
    const dirty = typed !== task.title || addedTag;
    visit.current = undefined;
    setFocused(false);
    setNew(false);
    setEditing(!typed && !isNew);
    setDraft(typed || opensEditor ? undefined : { text: '', over: task.title });
    report.onBlur?.({ task, dirty, title: typed, isNew, replaces, opensEditor });
  });

  /** Saves what is typed, and the person types on. Out of sight the app may be ended without a word. */
  const lookAway = useLatest(() => {
    // A field without text has nothing to save, and an editor saves its title itself.
    if (!visit.current || !title.trim() || onEditScreen) return;
    const { addedTag, replaces } = visit.current;
    if (title === replaces && !addedTag) return;
    visit.current = { addedTag: false, replaces: title };
    setDraft({ text: title, over: title });
    report.onBlur?.({ task, dirty: true, title, isNew, replaces, staysOpen: true });
  });

  const leave = (way?: 'opensEditor' | 'clears') => {
    blur(way);
    input.current?.blur();
  };
  const clear = useLatest(() => leave('clears'));

  const open = () => {
    leave('opensEditor');
    report.onPress?.({ ...task, title: title || task.title });
  };

  // Saved first: a ticked row moves, and its field there begins with the stored title.
  const toggle = () => {
    if (!onEditScreen) leave();
    report.toggleComplete(task);
  };

  // A browser would put the caret of a field that has just appeared before its text.
  useLayoutEffect(() => {
    const field: unknown = input.current;
    if (editing && isWeb && field instanceof HTMLTextAreaElement) field.selectionStart = field.value.length;
  }, [editing]);

  useOnLookingAway(lookAway, isFocused);

  // A field that is taken off the screen does not say that it has lost the focus.
  useEffect(() => () => blur(), [blur]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: told once for each task
  useLayoutEffect(() => {
    const forget = report.handleInputRef?.(task, { focusInput: startEditing, clear });
    return () => void (typeof forget === 'function' && forget());
  }, [getTaskRowKey(task)]);

  return { input, title, isNew, editing, isFocused, startEditing, focus, type, pickTag, blur, open, toggle };
}
