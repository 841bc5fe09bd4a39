import { useMemo, useSyncExternalStore } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import { editsOf } from './edits';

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
  const values = useMemo(() => ({ ...stored, ...shown }), [stored, shown]);
  const change = useLatest((fields: Partial<Values>) => edits.change(fields, stored));
  return { edits, values, change };
}
