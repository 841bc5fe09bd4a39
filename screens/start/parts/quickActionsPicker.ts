/*
 * Builds the options of a popup that lists the quick actions of one home, with a button below for
 * arranging them. It only describes the popup: nothing happens until an item or the button is
 * pressed.
 */
import type { QuickAction } from '@/core/constants/guidance';
import { t } from '@/core/i18n/translate';
import { returnToHome } from '@/data/homes/showHome';
import { openAddress } from '@/ui/device/openPage';
import { AppIcons } from '@/ui/icons/registry';
import { Alignment, type PopupOptions, PopupType } from '@/ui/popups/types';

/** What can be begun at once in a home, in the person's order, and a way to change that. */
export const quickActionsPicker = (
  homeId: string,
  quickActions: readonly QuickAction[],
  onEditQuickActionsPress: (quickActions: readonly QuickAction[]) => void,
): PopupOptions => ({
  type: PopupType.DYNAMIC,
  headerIcon: AppIcons.QUICK.free,
  headerText: t('dynamicPicker.quickActions.title'),
  data: {
    type: Alignment.VERTICAL,
    items: quickActions.map((item) => ({
      ...item,
      // The home comes first, so that the address opens with that home in view. Standing after the
      // spread, this handler also replaces any onPress of the item.
      onPress: () => {
        returnToHome(homeId);
        openAddress(item.action);
      },
    })),
  },
  bottomButtonText: t('dynamicPicker.quickActions.edit'),
  // Hands over the same list that the popup shows, so arranging starts from the order the person
  // has just seen.
  bottomButtonPress: () => onEditQuickActionsPress(quickActions),
});
