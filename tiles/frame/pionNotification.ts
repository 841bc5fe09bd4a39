/*
 * Shows one item in a popup and wires up the popup's actions. The caller supplies what a press,
 * the inbox and the folder do, while keeping, deleting and moving are settled here from the item
 * and the navigation that were passed in.
 */
import { toImmutable } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '@/data/records';
import { getPopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { askToDelete } from './askToDelete';
import { saveFromInbox } from './saveFromInbox';
import type { TileNavigation } from './types';

/**
 * The source screen is read when the move is asked for, not when the popup appears. An item
 * without `cardInfo` gives an undefined `cardTitle`.
 */
export const openMoveScreen = (pion: Pion, navigation: Pick<TileNavigation, 'navigate'>) =>
  navigation.navigate(RouteNames.MOVE_PION, {
    pion: toImmutable(pion),
    cardTitle: pion.cardInfo?.title,
    fromSourceScreen: getCurrentScreenName(),
  });

type Ways = { onPress: () => void; openInbox: () => void; openFolder: (pion: Pion) => void };

/** Shows one item in a popup, where it can be kept, put into a folder or deleted. */
export const showPionNotification = (pion: Pion, navigation: TileNavigation, ways: Ways) =>
  getPopup().showOverlay({
    type: PopupType.PION_NOTIFICATION,
    pion,
    onPionPress: ways.onPress,
    // The promise can be dropped, as `saveFromInbox` answers a refused change itself with an
    // alert.
    savePion: () => void saveFromInbox(pion, navigation),
    deletePion: () => askToDelete({ id: pion.id, type: pion.type }),
    navigateToInbox: ways.openInbox,
    navigateToMoveScreen: () => openMoveScreen(pion, navigation),
    navigateToCardScreen: ways.openFolder,
  });
