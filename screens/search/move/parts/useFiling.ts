import { useState } from 'react';
import { getMovedPionCriteria, movePion } from '@/cards/inbox/movePion';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Card, ImmutablePion, Tag } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { usePopup } from '@/ui/popups/context';
import { moveCompletedPopup } from '@/ui/popups/moveCompleted';
import { copyPion } from '../copyPion';
import { RECENT_SORTING } from './useFolderPages';
import { useNewFolders } from './useNewFolders';

export const logChoice = (action: string) =>
  void Analytics.logEvent(EVENTS.DESTINATION_CARD_PION_MOVE, { action, source: getCurrentScreenName() });

type Folder = Pick<Card, 'id' | 'title'>;

/**
 * Puts the item of the route into a folder. Until it lies there the screen stays as it is, so that the person can try
 * again; what was begun goes on when the screen is left.
 */
export function useFiling({ navigation, route: { params } }: ScreenProps<'MovePion'>, homeId: string | null) {
  const { pion, cardTitle, onGoBack } = params;
  const { showOverlay } = usePopup();
  const isOpen = useIsMounted();
  const [isFiling, setIsFiling] = useState(false);
  const fillNewFolder = useNewFolders();

  const target = (item: ImmutablePion, cardId: string) => ({
    cardId,
    pionIds: [item.get('id')],
    criteria: getMovedPionCriteria({ homeId, ...RECENT_SORTING }),
    tell: (message: string) => showPlainAlert({ message }),
  });

  async function move(item: ImmutablePion, { id: cardId, title }: Folder) {
    logChoice(ACTIONS.MOVE);
    const moved = await movePion(target(item, cardId));
    if (moved) updatePionViewStatus({ cardId, pion: { ...toPlain(moved), cardInfo: { id: cardId, title } } });
    return moved;
  }

  /** Shows that something is under way. Gives null when it has failed, and when the screen was left. */
  async function run<Result>(task: () => Promise<Result | null>) {
    setIsFiling(true);
    const result = await task();
    setIsFiling(false);
    return isOpen.current ? result : null;
  }

  const openFolder = ({ id, title }: Folder, moved?: ImmutablePion) =>
    navigation.replace(RouteNames.CARD, { id, title, pion: moved, parentTitle: cardTitle });

  async function moveTo(folder: Folder) {
    // Two moves at a time would leave it in two folders here.
    if (!pion || isFiling) return;
    const moved = await run(() => move(pion, folder));
    if (!moved) return;
    setDeepLinkInAction(false);
    navigation.setParams({ pion: null });
    showOverlay(
      moveCompletedPopup({
        onGoThere: () => openFolder(folder, moved),
        onStay: () => {
          onGoBack?.({ id: folder.id, title: folder.title ?? undefined, pion: moved });
          navigation.goBack();
        },
      }),
    );
  }

  /** The screen closes at once, so a second press finds nothing to copy. */
  function copyTo({ id }: Folder) {
    if (!pion || !navigation.isFocused()) return;
    void run(() => copyPion(target(pion, id)));
    navigation.goBack();
  }

  async function addFolder({ tags }: { tags: Pick<Tag, 'title'>[] }) {
    if (!pion || !homeId || isFiling) return;
    const made = await run(() =>
      fillNewFolder({ home: homeId, tags }, async (folder) => {
        if (params.copyPion) return (await copyPion(target(pion, folder.id))) && {};
        const moved = await move(pion, folder);
        return moved && { moved };
      }),
    );
    if (made) openFolder(made.folder, made.content.moved);
  }

  return { isFiling, fileIn: params.copyPion ? copyTo : moveTo, addFolder };
}
