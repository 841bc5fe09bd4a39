import { t } from '@/core/i18n/translate';
import { HOME_TYPES, WATER_SOURCE_TYPES } from '@/data/homeSettings';
import { getInputInitialValue } from '@/ui/popups/amount/numberText';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useChoiceRows } from './parts/useChoiceRows';
import { useTypedMeasure } from './parts/useTypedMeasure';
import { useTypedRow } from './parts/useTypedRow';

/** Degrees of the German scale, which waterworks and washing machines go by. */
const HARDNESS_UNIT = '°dH';

/** Where the water comes from and goes to. */
export function HomeWaterSection({ sectionId }: FactSectionProps<'waterAndSewer'>) {
  const { getFormFields } = useHomeSettingsFormContext();
  const choiceRow = useChoiceRows(sectionId);
  const supplier = useTypedRow('waterSupplier', sectionId);
  const hardness = useTypedMeasure('waterHardness', sectionId, HARDNESS_UNIT).input;

  const water = [
    {
      ...choiceRow('waterSource'),
      hidden: getFormFields('basicInfo')?.homeType !== HOME_TYPES.HOUSE,
    },
    {
      ...supplier,
      hidden: getFormFields(sectionId)?.waterSource !== WATER_SOURCE_TYPES.MUNICIPAL,
    },
    {
      type: 'combined' as const,
      title: t('homeSettingsScreen.waterAndSewer.waterHardness'),
      placeholder: t('homeSettingsScreen.enter'),
      keyboardType: 'decimal-pad' as const,
      chevron: true,
      ...hardness,
      value: getInputInitialValue(hardness.value),
      // Letters are not taken, as in the other rows of numbers: they would be gone once the row is left.
      onChangeText: (text: string) => hardness.onChangeText(text.replace(/[^\d.,]/g, '')),
    },
  ];
  return <RowsList layoutType="list" data={[{ content: water }, { content: [choiceRow('sewage')] }]} />;
}
