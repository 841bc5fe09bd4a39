/*
 * Builds the options of two popups, the date picker and the question before a deletion, and leaves
 * showing them to the caller. Nothing is kept here: the picker's values are read from `dates` when
 * the options are built, and its changes go out through `change` as partial fields.
 */
import { dayjs } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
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
  // Null empties this one date; the other and the precision stay out of the change.
  onPressFirstButton: () => change({ [field]: null }),
  onPressSecondButton: (date) => change({ [field]: dayjs(date).toISOString() }),
});

/**
 * Only the second button is given a handler, so `onDelete` hangs on that one press.
 */
export const deletePopup = (title: string, onDelete: () => void): PopupOptions => ({
  icon: AppIcons.TRASH.free,
  headerText: t('card.deletePopup.title', { cardTitle: title }),
  description: t('card.deletePopup.description'),
  firstButtonText: t('card.deletePopup.leftButton'),
  firstButtonColor: ButtonColors.GREY,
  secondButtonText: t('card.deletePopup.rightButton'),
  secondButtonColor: ButtonColors.RED,
  onPressSecondButton: onDelete,
});
