import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/components/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';

/** Asks whether an item is to go for good. */
export const showDeleteQuestion = (headerText: string, onConfirm: () => void) =>
  getPopup().showOverlay({
    type: PopupType.CONFIRM,
    icon: AppIcons.TRASH.free,
    headerText,
    description: t('pion.deleteDescription'),
    firstButtonText: t('pion.menu.cancelButtonLabel'),
    firstButtonColor: ButtonColors.GREY,
    secondButtonText: t('pion.delete'),
    secondButtonColor: ButtonColors.RED,
    onPressSecondButton: onConfirm,
  });
