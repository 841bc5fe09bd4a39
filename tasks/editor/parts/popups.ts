/*
 * Builds the options for the editor's popups: picking a due date, picking a reminder, and warning
 * of a reminder that is too late. Nothing is stored here; each choice goes to the caller's
 * callback, with null for a value that is removed.
 */
import { DATE } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { REMINDER_ITEMS } from '@/data/tasks/constants';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { type PopupOptions, PopupType } from '@/ui/popups/types';
import { iconSize } from '@/ui/tokens';
import { getReminderChoices, type Reminder, type ReminderChoice, type TaskForm } from './form';

export const dueDatePicker = (
  dueDate: string | null,
  onPick: (dueDate: string | null) => void,
): PopupOptions => ({
  type: PopupType.DATE_PICKER,
  headerText: t('datePicker.title'),
  value: dueDate,
  timeGranularity: DATE,
  // The first button takes the date away, which the editor answers by removing the reminder too.
  onPressFirstButton: () => onPick(null),
  onPressSecondButton: (day) => onPick(String(day)),
});

/**
 * The choices depend on the due date at the moment of opening. A late reminder has no item: with 3
 * days left and week selected, the items are none and day.
 */
export const reminderPicker = (
  { reminder, dueDate }: TaskForm,
  onPick: (reminder: Reminder | null) => void,
): PopupOptions => ({
  type: PopupType.PICKER,
  headerText: t('reminderPicker.title'),
  fullScreen: true,
  selected: [reminder ?? REMINDER_ITEMS.NONE],
  pickerItems: getReminderChoices(dueDate).map((id) => ({
    id,
    title: t(`reminderPicker.items.${id}`),
    icon: id === REMINDER_ITEMS.NONE ? AppIcons.EMPTY.free : undefined,
    iconSize: iconSize.normal,
  })),
  // Turns none back into null, the form's value for no reminder.
  onItemPressed: (id: ReminderChoice) => onPick(id === REMINDER_ITEMS.NONE ? null : id),
});

export const reminderWarning = (onRemove: () => void, onEdit: () => void): PopupOptions => ({
  icon: AppIcons.ATTENTION.free,
  headerText: t('saveWarningOverlay.header.reminder'),
  description: t('saveWarningOverlay.description.reminder'),
  firstButtonText: t('saveWarningOverlay.remove'),
  firstButtonColor: ButtonColors.RED,
  onPressFirstButton: onRemove,
  secondButtonText: t('saveWarningOverlay.edit'),
  secondButtonColor: ButtonColors.BLUE,
  onPressSecondButton: onEdit,
});
