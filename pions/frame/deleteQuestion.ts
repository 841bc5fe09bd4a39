/*
 * Builds the delete line of a menu and the question that stands between it and the deletion.
 * Pressing the line logs the choice and opens a confirm popup over whatever is shown; the caller's
 * `remove` runs only from the red second button. Nothing is deleted here, so the caller decides
 * what removal means.
 */
import { ACTIONS } from '@/core/analytics/events';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';
import { logPionMenuOptionPressed } from './menuAnalytics';
import { menuItem } from './menuItem';
import { getPionTypeName } from './pionTexts';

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

/** The last item of a `PionScreenMenu`: asks, and then deletes. */
export const deleteMenuItem = (type: PionType, remove: () => void): PionMenuItem => ({
  ...menuItem(AppIcons.TRASH, 'deletePionButtonLabel', 'deletePionButtonDescription', () => {
    // Logged before the question is answered, so a deletion that is then cancelled counts too.
    logPionMenuOptionPressed(type, ACTIONS.DELETE_PION);
    showDeleteQuestion(getPionTypeName(type), remove);
  }),
  isDangerStyle: true,
});
