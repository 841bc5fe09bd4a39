import { PionTypes } from '@/core/constants/pions';
import { openInAppBrowser } from '@/core/links';
import type { RouteParams, ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { showHome } from '@/data/homes/showHome';
import { isPionWithCard, selectScreenForPionWithoutCard } from '@/data/pionHelpers';
import type { ImmutablePion } from '@/data/records';

type Folder = Pick<NonNullable<RouteParams['Card']>, 'title' | 'home' | 'parentTitle'>;

/** A link that lies in no folder has no screen to show it on. */
export const opensWebPage = (pion: ImmutablePion): boolean =>
  !isPionWithCard(pion) && [PionTypes.URL, PionTypes.TIP].includes(pion.get('type') as never);

function openScreen(pion: ImmutablePion, navigation: ScreenNavigation, folder: Folder) {
  const [id, cardId, home] = [pion.get('id'), pion.get('card'), pion.get('home')];
  if (cardId) return navigation.push(RouteNames.CARD, { ...folder, id: cardId, pion });

  const { parentTitle } = folder;
  const screen = selectScreenForPionWithoutCard(pion);
  switch (screen) {
    case RouteNames.CARD:
      // Without an id the folder's screen would make a new folder. The Files tab shows one home at a time.
      if (home && home !== currentHomeId(getState())) showHome(home);
      return navigation.navigate(RouteNames.INFORMATION, { subTab: pion.get('type') });
    case RouteNames.CAPTURE_CONTENT_SCREEN:
      return navigation.push(screen, { pionId: id, pion, parentTitle });
    default:
      return navigation.push(screen, { id, pion, parentTitle });
  }
}

/** Shows an item where it lies: in its folder, or else on a screen of its own, on the web or in the Files tab. */
export function openPion(pion: ImmutablePion, navigation: ScreenNavigation, folder: Folder) {
  if (opensWebPage(pion)) void openInAppBrowser(pion.get('url'));
  // The press is drawn first.
  else requestAnimationFrame(() => openScreen(pion, navigation, folder));
}
