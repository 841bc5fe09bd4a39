import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import type { PopupOptions } from './types';

/** Asks whether a folder or an event is to go for good. */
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
