import { t } from '@/core/i18n/translate';
import { HOME_TYPES, WATER_SOURCE_TYPES } from '@/data/homeSettings';
import { getInputInitialValue } from '@/ui/popups/amount/numberText';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../formContext';
import type { FactSectionProps } from '../types';
import { useTypedFact } from '../useTypedFact';
import { useChoiceRows } from './parts/useChoiceRows';
import { useTypedMeasure } from './parts/useTypedMeasure';

/** Degrees of the German scale, which waterworks and washing machines go by. */
const HARDNESS_UNIT = '°dH';

/** Where the water comes from and goes to. */
export function HomeWaterSection({ sectionId }: Pick<FactSectionProps<'waterAndSewer'>, 'sectionId'>) {
  const { getFormFields } = useHomeSettingsFormContext();
  const choiceRow = useChoiceRows(sectionId);
  const supplier = useTypedFact('waterSupplier', sectionId);
  const hardness = useTypedMeasure('waterHardness', sectionId, HARDNESS_UNIT).input;

  const row = { type: 'combined', placeholder: t('homeSettingsScreen.enter'), chevron: true } as const;
  const water = [
    {
      ...choiceRow('waterSource'),
      hidden: getFormFields('basicInfo')?.homeType !== HOME_TYPES.HOUSE,
    },
    {
      ...row,
      title: t('homeSettingsScreen.waterAndSewer.waterSupplier'),
      ...supplier,
      hidden: getFormFields(sectionId)?.waterSource !== WATER_SOURCE_TYPES.MUNICIPAL,
    },
    {
      ...row,
      title: t('homeSettingsScreen.waterAndSewer.waterHardness'),
      keyboardType: 'decimal-pad' as const,
      ...hardness,
      value: getInputInitialValue(hardness.value),
    },
  ];
  return <RowsList layoutType="list" data={[{ content: water }, { content: [choiceRow('sewage')] }]} />;
}
