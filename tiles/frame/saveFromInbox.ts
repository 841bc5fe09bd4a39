import { showNotSavedAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { whatsNew } from '@/data/quickStart/actions';
import type { NewItem } from '@/data/quickStart/records';
import { whatsNewSelector } from '@/data/quickStart/selectors';
import { ButtonColors } from '@/ui/components/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import type { TileNavigation, TileRecord } from './types';

type Navigation = Pick<TileNavigation, 'navigate'>;

const showMoveCompleted = (type: string, navigation: Navigation) =>
  getPopup().showOverlay({
    type: PopupType.CONFIRM,
    icon: AppIcons.SWAP.free,
    headerText: t('movePionScreen.moveCompletedTitle'),
    description: t('movePionScreen.moveCompletedDescription'),
    firstButtonText: t('movePionScreen.goThereButtonLabel'),
    firstButtonColor: ButtonColors.GREY,
    onPressFirstButton: () => navigation.navigate(RouteNames.INFORMATION, { subTab: type }),
    secondButtonText: t('movePionScreen.stayButtonLabel'),
    secondButtonColor: ButtonColors.BLUE,
  });

/**
 * Keeps an item of the inbox as information that lies in no folder. It leaves What's new at once, and comes back when
 * the server did not take the change.
 */
export async function saveFromInbox(item: TileRecord & { id: string; type: string }, navigation: Navigation) {
  const { id, type, payload } = item;
  const homeId = (item.home as string | null | undefined) ?? null;
  const wasNew = whatsNewSelector(getState(), homeId)?.some((entry) => entry.get('id') === id);
  dispatch(whatsNew.remove({ id, homeId }));
  const change = { id, type, payload: { ...payload, source: null } };
  try {
    await outcomeOf(updatePion.fetch(change, undefined, makeUID()), PionsActionTypes.UPDATE_PION);
    showMoveCompleted(type, navigation);
  } catch (error) {
    if (wasNew) dispatch(whatsNew.addNewItem({ item: item as NewItem, homeId }));
    showNotSavedAlert(error);
  }
}
