/*
 * Keeps the texts of a product in local state while they are typed, starting from the stored texts
 * and any unsaved ones, and refreshes them when the stored product changes.
 */
import { useMemo, useState } from 'react';
import type { ImmutablePion } from '@/data/records';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { buildFields, editFields, refreshFields } from '../../fields';
import type { ProductFieldName, ProductFields } from '../fieldNames';
import { textsOf } from '../productFields';

/** The texts as they are typed. `unsaved` are those of a save that failed. */
export function useProductFields(pion?: ImmutablePion, unsaved?: Partial<ProductFields>) {
  // Memoized because textsOf builds a new object on each call, which useOnChange could take for a
  // change.
  const stored = useMemo(() => textsOf(pion), [pion]);
  const [fields, setFields] = useState(() => buildFields(stored, unsaved));
  useOnChange(stored, () => setFields((now) => refreshFields(now, stored)));

  const change = (name: ProductFieldName, text: string) =>
    setFields((now) => editFields(now, { [name]: text }));
  return { fields, change };
}
