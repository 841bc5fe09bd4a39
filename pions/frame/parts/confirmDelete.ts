import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { ButtonColors } from '@/ui/components/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import type { KindRules } from '../kindRules';
import { getPionTypeName } from '../pionTexts';

/** Asks whether the item is to go for good. */
export function confirmDelete(pion: ImmutablePion, rules: KindRules, onConfirm: () => void) {
  if (rules.confirmsWithAlert) {
    showAlert(
      t('pion.menu.deletePionButtonLabel'),
      t('pion.menu.deletePionConfirmationMessage', { title: pion.get('title') ?? '' }),
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Delete', style: 'destructive', onPress: onConfirm },
      ],
      { cancelable: false },
    );
    return;
  }
  getPopup().showOverlay({
    type: PopupType.CONFIRM,
    icon: AppIcons.TRASH.free,
    headerText: rules.confirmationHeader ?? getPionTypeName(pion.get('type')),
    description: t('pion.deleteDescription'),
    firstButtonText: t('pion.menu.cancelButtonLabel'),
    firstButtonColor: ButtonColors.GREY,
    secondButtonText: t('pion.delete'),
    secondButtonColor: ButtonColors.RED,
    onPressSecondButton: onConfirm,
  });
}
