/*
 * Shows a date as precisely as it is known and lets it be picked anew in an overlay. The date and
 * its granularity go to onSave together, and the caller decides where they are kept.
 */
import { getTimeString, YEAR } from '@/core/dates/dates';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { ApproximateDate } from '@/data/homes/facts';
import type { PlainItem } from '@/ui/rows/listTypes';
import { useHomeSettingsFormContext } from '../../form/formContext';
import type { FactSection } from '../../form/types';

type Options = {
  field: string;
  section: FactSection;
  stored?: ApproximateDate | null;
  onSave: (date: ApproximateDate) => void;
};

/** The row of a date that may be known to the month or the year only. */
export function useRoughDateRow({ field, section, stored, onSave }: Options): PlainItem {
  const { showNumericPickerOverlay } = useHomeSettingsFormContext();
  // Without a stored date both are undefined: the row shows its prompt and the picker starts with
  // the precision of a year.
  const { date, granularity } = stored ?? {};
  return {
    type: 'value',
    chevron: true,
    title: t(`homeSettingsScreen.${section}.${field}` as TextKey),
    value: date ? getTimeString(date, granularity, true) : '',
    noValueText: t('homeSettingsScreen.enterDate'),
    // A removed date is saved without a granularity, so that no old precision stays beside the
    // null.
    onPress: () =>
      showNumericPickerOverlay(
        field,
        section,
        { numericPicker: false, value: date ?? undefined, timeGranularity: granularity ?? YEAR },
        (chosen, precision) =>
          onSave(chosen ? { date: chosen as string, granularity: precision } : { date: null }),
      ),
  };
}
