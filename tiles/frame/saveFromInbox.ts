import { showNotSavedAlert } from '@/core/alerts/alerts';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { changePion } from '@/data/pions/changePion';
import { whatsNew } from '@/data/quickStart/actions';
import type { NewItem } from '@/data/quickStart/records';
import { whatsNewSelector } from '@/data/quickStart/selectors';
import { viewPion } from '@/pions/status/viewStatus';
import { getPopup } from '@/ui/popups/context';
import { moveCompletedPopup } from '@/ui/popups/moveCompleted';
import type { TileNavigation, TileRecord } from './types';

type Navigation = Pick<TileNavigation, 'navigate'>;

/**
 * Keeps an item of the inbox as information that lies in no folder. It leaves What's new at once, and comes back when
 * the server did not take the change.
 */
export async function saveFromInbox(item: TileRecord & { id: string; type: string }, navigation: Navigation) {
  const { id, type } = item;
  const homeId = (item.home as string | null | undefined) ?? null;
  const wasNew = whatsNewSelector(getState(), homeId)?.some((entry) => entry.get('id') === id);
  dispatch(whatsNew.remove({ id, homeId }));
  try {
    await changePion({ id, payload: { source: null } });
    // Whoever has kept it knows of it. To the others it is new.
    void viewPion({ id });
    const onGoThere = () => navigation.navigate(RouteNames.INFORMATION, { subTab: type });
    getPopup().showOverlayInTurn(moveCompletedPopup({ onGoThere }));
  } catch (error) {
    if (wasNew) dispatch(whatsNew.addNewItem({ item: item as NewItem, homeId }));
    showNotSavedAlert(error);
  }
}
