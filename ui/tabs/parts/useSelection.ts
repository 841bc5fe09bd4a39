import { useState } from 'react';
import { isEqual } from '@/core/immutable';
import { useLatest } from '@/ui/hooks/useLatest';

/** Without `switched`, this is where the view begins, or begins again. */
type Selection = { index: number; switched?: { id?: string; bySwipe: boolean } };

type Content = { keys: string[]; homeId?: string | null };

/**
 * Which tab is shown. Other keys or another home bring back the initial one; with `keepTab` only when the shown one is
 * no longer among the keys.
 */
export function useSelection(content: Content, initialIndex: number, keepTab: boolean) {
  const exists = (index: number) => index >= 0 && index < content.keys.length;
  const beginAt = (...choices: number[]): Selection => ({ index: choices.find(exists) ?? 0 });

  const [shown, setShown] = useState({ content, selection: beginAt(initialIndex) });
  const shownKey = shown.content.keys[shown.selection.index] ?? '';
  const beginning = beginAt(keepTab ? content.keys.indexOf(shownKey) : -1, initialIndex);
  const isOtherContent = !isEqual(shown.content, content);
  if (isOtherContent) setShown({ content, selection: beginning });
  const selection = isOtherContent ? beginning : shown.selection;

  const select = useLatest((key: string | undefined, id: string | undefined, bySwipe: boolean) => {
    const index = key === undefined ? -1 : content.keys.indexOf(key);
    if (index < 0 || index === selection.index) return;
    setShown({ content, selection: { index, switched: { id, bySwipe } } });
  });

  // By then the tab may have another place.
  const selectSoon = (index: number, id?: string, bySwipe = false) => {
    const key = content.keys[index];
    requestAnimationFrame(() => select(key, id, bySwipe));
  };

  return [selection, selectSoon] as const;
}
