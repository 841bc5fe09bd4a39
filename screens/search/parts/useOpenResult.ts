/*
 * Decides which screen a tapped result opens. Folders, items and pictures come in through separate
 * handlers that meet in openFolder, which navigates and then records the visit under a key made
 * from the home and the user. Timeline items go to the event editor instead, and a picture without
 * a folder has its item fetched first. What is opened outside a folder is not recorded.
 */
import { useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { RouteParams, ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { fetchPion } from '@/data/pions/fetchPion';
import type { ImmutablePion, Pion } from '@/data/records';
import { recentSearches } from '@/data/search/actions';
import {
  getRecentSearchesCacheKey,
  RECENT_SEARCHES_TYPE,
  type RecentSearchType,
} from '@/data/search/actionTypes';
import type { FoundCard, FoundPion } from '@/data/search/documents';
import type { ImageItem } from '@/data/search/imageItems';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { useLatest } from '@/ui/hooks/useLatest';
import { toStoredPion } from './toStoredPion';

/**
 * The id is required here, as the folder is both opened and recorded by it; addFolder, which has
 * none, navigates by itself.
 */
type Folder = NonNullable<RouteParams['Card']> & { id: string };

/**
 * Expects an immutable record, as it reads through get. Whatever is not a receipt, a type plate or
 * a PDF lands on the photo screen, so a kind with a screen of its own needs a case here.
 */
function openAlone(pion: ImmutablePion, { navigate }: ScreenNavigation) {
  const [id, pionType] = [pion.get('id'), pion.get('type')];
  switch (pionType) {
    case PionTypes.RECEIPT:
      return navigate(RouteNames.RECEIPT, { pionId: id, pion, homeId: pion.get('home') });
    case PionTypes.TYPE_PLATE:
      return navigate(RouteNames.CAPTURE_CONTENT_SCREEN, { pionId: id, pion });
    default:
      return navigate(pionType === PionTypes.PDF ? RouteNames.PDF : RouteNames.PHOTO, { id, pion, pionType });
  }
}

/** Where a tap on a result leads: to its folder, which is remembered. What lies in none is opened by itself. */
export function useOpenResult(navigation: ScreenNavigation, homeId: string | null) {
  const user = useSelector(userId);

  function openFolder(folder: Folder, type: RecentSearchType) {
    // The fields of the folder become route params, so callers can add a pion or a cardImage. The
    // parentTitle comes last and wins over one in the folder.
    navigation.navigate(RouteNames.CARD, { ...folder, parentTitle: t('search.backToSearchTitle') });
    dispatch(
      recentSearches.addRecentSearches({
        item: { id: folder.id, timestamp: Date.now() },
        type,
        criteria: getRecentSearchesCacheKey({ homeId, userId: user }),
      }),
    );
  }

  /** A picture knows little of the item that it belongs to. */
  const openOwner = (id: string) =>
    fetchPion(id).then(
      (pion) => navigation.isFocused() && openAlone(toImmutable(pion), navigation),
      () => showPlainAlert({ message: t('request.notReached') }),
    );

  const openCard = useLatest(({ id, title, image }: Pick<FoundCard, 'id' | 'title' | 'image'>) => {
    const cardImage = image ? { uri: image.mediumUrl, averageColor: image.averageColor } : null;
    // The type keeps visits through a found folder apart from those through an item or a picture
    // inside it.
    openFolder({ id, title, cardImage }, RECENT_SEARCHES_TYPE.CARDS);
  });

  const openPion = useLatest((pion: FoundPion, card: FoundPion['cardInfo']) => {
    const stored = toStoredPion(pion);
    // Tested before the folder, because an event opens in its editor even when it lies in none;
    // cardId is then undefined.
    if (pion.type === PionTypes.TIMELINE)
      return openEventEditor({
        cardId: card?.id,
        backTitle: t('search.backToSearchTitle'),
        pion: stored,
        navigate: navigation.navigate,
      });
    // Without an id the folder's screen would make a new folder.
    if (card?.id) openFolder({ id: card.id, title: card.title, pion: stored }, RECENT_SEARCHES_TYPE.PIONS);
  });

  const openImage = useLatest(({ cardId, cardTitle, pionId, pionType }: ImageItem) => {
    // A search picture carries only the id and type of its item, so the folder's screen gets a
    // record with just these two fields.
    const pion = toImmutable({ id: pionId, type: pionType } as Pion);
    // The fetch takes time, so openOwner navigates only if this screen still has the focus when
    // the item arrives; a late answer does not pull the user away from another screen. A failed
    // fetch shows an alert.
    if (cardId) openFolder({ id: cardId, title: cardTitle, pion }, RECENT_SEARCHES_TYPE.PIONS);
    else void openOwner(pionId);
  });

  // The null id makes the folder's screen create a new folder, in the home that is being searched.
  const addFolder = () => navigation.navigate(RouteNames.CARD, { id: null, title: null, home: homeId });

  return { openCard, openPion, openImage, addFolder };
}
