import type { TextKey, TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { FactSection } from '../../form/types';
import { useTypedFact } from '../../form/useTypedFact';

/** The row of a fact that is typed, titled after its field: `useTypedRow('societyName', 'buildingSocietyInfo')`. */
export function useTypedRow<Section extends FactSection>(
  field: TextKeyIn<`homeSettingsScreen.${Section}`>,
  section: Section,
) {
  return {
    type: 'combined',
    title: t(`homeSettingsScreen.${section}.${field}` as TextKey),
    placeholder: t('homeSettingsScreen.enter'),
    chevron: true,
    ...useTypedFact(field, section),
  } as const;
}
