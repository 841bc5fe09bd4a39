import { t } from '@/core/i18n/translate';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import { type DateField, type EventDates, pickerStart } from './dates';

/** The level of detail is changed at once, and stays also when the picker is dismissed. */
export const datePicker = (
  dates: EventDates,
  field: DateField,
  change: (fields: Partial<EventDates>) => void,
): PopupOptions => ({
  type: PopupType.DATE_PICKER,
  headerText: t('datePicker.event'),
  value: pickerStart(dates, field, new Date()),
  timeGranularity: dates.timeGranularity,
  showLevelOfDetails: true,
  handleChangeLevelOfDetails: (timeGranularity) => change({ timeGranularity }),
  onPressFirstButton: () => change({ [field]: null }),
  onPressSecondButton: (date) => change({ [field]: String(date) }),
});
