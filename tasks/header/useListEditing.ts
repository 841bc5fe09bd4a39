import { useEffect, useRef, useState } from 'react';
import type { ListOrPerspective, TasksList } from '@/data/records';
import { useEditing } from '@/ui/hooks/useEditing';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnHidden } from '@/ui/hooks/useOnHidden';

export type ListChanges = Partial<Pick<TasksList, 'title' | 'description' | 'color' | 'icon' | 'home'>>;
export type ListEditing = ReturnType<typeof useListEditing>;

/** The colour row or the emoji board is open, and `value` was picked from it. */
type Choice = { of: 'color' | 'icon'; value?: string };

const hasText = (text: string) => text.trim() !== '';

/** A text of the list. Whoever saves it learns what the field showed before it was typed in. */
function useListText(
  stored: string | null | undefined,
  onSave: (text: string, replaces: string) => void,
  isValid?: (text: string) => boolean,
) {
  const replaces = useRef<string>(undefined);
  return useEditing(stored, {
    isValid,
    onType: () => {
      replaces.current ??= stored ?? '';
    },
    onSave: (text) => {
      const shown = replaces.current ?? stored ?? '';
      // The person may type on.
      replaces.current = undefined;
      onSave(text, shown);
    },
    onEnd: () => {
      replaces.current = undefined;
    },
  });
}

/**
 * The edits of a list's title, description, colour and icon. Each is shown at once and saved when it ends. Only what
 * was edited is saved, so that what another member has changed meanwhile stays. An emptied title is never saved.
 */
export function useListEditing(
  list: ListOrPerspective,
  onSubmitEditing: (changes: ListChanges, replaces?: ListChanges) => void,
) {
  const stored = list.sortingType ? undefined : list;
  const title = useListText(
    stored?.title,
    (text, replaces) => onSubmitEditing({ title: text }, { title: replaces }),
    hasText,
  );
  const description = useListText(stored?.description, (text, replaces) =>
    onSubmitEditing({ description: text || null }, { description: replaces }),
  );
  const [choice, setChoice] = useState<Choice>();
  const picked =
    choice?.value && choice.value !== stored?.[choice.of] ? { [choice.of]: choice.value } : undefined;

  const saveChoice = useLatest(() => {
    if (picked) onSubmitEditing(picked);
  });
  useEffect(() => saveChoice, [saveChoice]);
  useOnHidden(saveChoice, Boolean(picked));

  return {
    title,
    description,
    /** The colour or the icon that is picked but not saved yet. */
    picked,
    showColorPicker: choice?.of === 'color',
    showIconSelector: choice?.of === 'icon',
    isEditing: title.editing || description.editing || Boolean(choice),
    isDirty:
      Boolean(picked) ||
      (title.editing && hasText(title.text) && title.text !== stored?.title) ||
      (description.editing && description.text !== (stored?.description ?? '')),
    openColorPicker: () => setChoice({ of: 'color' }),
    openIconSelector: () => setChoice({ of: 'icon' }),
    pick: (value: string) => setChoice((open) => open && { ...open, value }),
    finish: () => {
      title.finish();
      description.finish();
      saveChoice();
      setChoice(undefined);
    },
  };
}
