import { useMemo, useState } from 'react';
import type { ImmutablePion } from '@/data/records';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { buildFields, type Fields, refreshFields } from '../../fields';
import type { ProductFieldName, ProductFields } from '../fieldNames';
import { textsOf } from './productFields';

/** The texts as they are typed. `draft` is what was typed before, and could not be saved. */
export function useProductFields(pion?: ImmutablePion, draft?: Fields<ProductFields>) {
  const stored = useMemo(() => textsOf(pion), [pion]);
  const [fields, setFields] = useState(() => (draft ? refreshFields(draft, stored) : buildFields(stored)));
  useOnChange(stored, () => setFields((now) => refreshFields(now, stored)));

  const change = (name: ProductFieldName, text: string) =>
    setFields(({ values, builtFrom }) => ({ values: { ...values, [name]: text }, builtFrom }));
  return { fields, change };
}
