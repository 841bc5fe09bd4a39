import { t } from '@/core/i18n/translate';
import { HEATING_SYSTEM_TYPES } from '@/data/homeSettings';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps } from '../form/types';
import { useChoiceRows } from './parts/useChoiceRows';

/** The kinds of heater that have kinds of their own, and where those are kept. */
const KINDS = {
  heatPumpType: HEATING_SYSTEM_TYPES.HEAT_PUMP,
  boilerType: HEATING_SYSTEM_TYPES.BOILER,
  stoveType: HEATING_SYSTEM_TYPES.STOVE,
} as const;

/** "District heating (from the municipality)" is "District heating". */
const withoutExplanation = (name: string) => name.replace(/\s*\([^)]*\)\s*/g, '');

/** What warms and cools the home. */
export function HomeEnergySection({ sectionId }: FactSectionProps<'heatingAndCooling'>) {
  const heatingSystem = useHomeSettingsFormContext().getFormFields(sectionId)?.heatingSystem;
  const choiceRow = useChoiceRows(sectionId);
  const system = choiceRow('heatingSystem');

  const rows = [
    { ...system, value: withoutExplanation(String(system.value)) },
    ...(Object.keys(KINDS) as (keyof typeof KINDS)[]).map((field) => ({
      ...choiceRow(field, t('homeSettingsScreen.specify')),
      hidden: heatingSystem !== KINDS[field],
    })),
    choiceRow('coolingSystem'),
  ];
  return <RowsList layoutType="list" data={[{ content: rows }]} />;
}
