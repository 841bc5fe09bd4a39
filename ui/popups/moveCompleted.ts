import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import type { PopupOptions } from './types';

type Ways = { onGoThere: () => void; onStay?: () => void };

/** Says that an item lies in its new place, and asks where to go from here. */
export const moveCompletedPopup = ({ onGoThere, onStay }: Ways): PopupOptions => ({
  icon: AppIcons.SWAP.free,
  headerText: t('movePionScreen.moveCompletedTitle'),
  description: t('movePionScreen.moveCompletedDescription'),
  firstButtonText: t('movePionScreen.goThereButtonLabel'),
  firstButtonColor: ButtonColors.GREY,
  onPressFirstButton: onGoThere,
  secondButtonText: t('movePionScreen.stayButtonLabel'),
  secondButtonColor: ButtonColors.BLUE,
  onPressSecondButton: onStay,
});
