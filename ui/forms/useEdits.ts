import { useMemo, useRef, useSyncExternalStore } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from './edits';

/** What is stored says the same as was typed. It may only lack the blank or the line break after which the person goes on. */
const sameTexts = <Values extends object>(typed: Partial<Values>, stored: Values) =>
  Object.fromEntries(
    Object.entries(typed).filter(
      ([name, text]) => typeof text === 'string' && text.trim() === stored[name as keyof Values],
    ),
  );

/**
 * A form that edits the record `id`, which is `stored` as it is now. Its `values` are what is stored, over it what is
 * being saved, and over that what is typed.
 *
 * Save with `edits.save`, wherever the form is left: it goes on when the screen has closed. Whatever means "Discard"
 * calls `edits.drop`.
 */
export function useEdits<Values extends object>(id: string, stored: Values) {
  const edits = useMemo(() => editsOf<Values>(id), [id]);
  const shown = useSyncExternalStore(edits.subscribe, edits.getShown);
  const typed = useRef<Partial<Values>>({});
  const values = useMemo(
    () => ({ ...stored, ...sameTexts(typed.current, stored), ...shown }),
    [stored, shown],
  );
  const change = useLatest((fields: Partial<Values>) => {
    typed.current = { ...typed.current, ...fields };
    edits.change(fields, stored);
  });
  return { edits, values, change };
}
