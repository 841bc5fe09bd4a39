import { showNotSavedAlert } from '@/core/alerts/alerts';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { outcomeOf } from '@/core/request/outcome';
import { sentenceCase } from '@/core/text';
import { type DeletedPion, deletePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { getPionTypeName } from '@/pions/frame/pionTexts';
import { ButtonColors } from '@/ui/components/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';

/** Asks whether the item is to go for good, and deletes it. */
export function askToDelete(item: DeletedPion & { type: PionType }, onDelete?: () => void) {
  getPopup().showOverlay({
    type: PopupType.CONFIRM,
    icon: AppIcons.TRASH.free,
    headerText: sentenceCase(getPionTypeName(item.type)),
    description: t('pion.deleteDescription'),
    firstButtonText: t('pion.menu.cancelButtonLabel'),
    firstButtonColor: ButtonColors.GREY,
    secondButtonText: t('pion.delete'),
    secondButtonColor: ButtonColors.RED,
    onPressSecondButton: () => {
      void outcomeOf(deletePion.fetch(item), PionsActionTypes.DELETE_PION, 'id').catch(showNotSavedAlert);
      onDelete?.();
    },
  });
}
