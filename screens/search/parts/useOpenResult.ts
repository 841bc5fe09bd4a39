import { useDispatch, useSelector } from 'react-redux';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { RouteParams, ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import type { Pion } from '@/data/records';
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

type Folder = NonNullable<RouteParams['Card']> & { id: string };

/** Where a tap on a result leads: to its folder, which is remembered, or else to where things without a folder lie. */
export function useOpenResult(navigation: ScreenNavigation, homeId: string | null) {
  const dispatch = useDispatch();
  const user = useSelector(userId);

  function openFolder(folder: Folder, type: RecentSearchType) {
    navigation.navigate(RouteNames.CARD, { ...folder, parentTitle: t('search.backToSearchTitle') });
    dispatch(
      recentSearches.addRecentSearches({
        item: { id: folder.id, timestamp: Date.now() },
        type,
        criteria: getRecentSearchesCacheKey({ homeId, userId: user }),
      }),
    );
  }

  const openFiles = (subTab: string) => navigation.navigate(RouteNames.INFORMATION, { subTab });

  const openCard = useLatest(({ id, title, image }: Pick<FoundCard, 'id' | 'title' | 'image'>) => {
    const cardImage = image ? { uri: image.mediumUrl, averageColor: image.averageColor } : null;
    openFolder({ id, title, cardImage }, RECENT_SEARCHES_TYPE.CARDS);
  });

  const openPion = useLatest((pion: FoundPion, card: FoundPion['cardInfo']) => {
    const stored = toStoredPion(pion);
    if (pion.type === PionTypes.TIMELINE)
      return openEventEditor({
        cardId: card?.id,
        backTitle: t('search.backToSearchTitle'),
        pion: stored,
        navigate: navigation.navigate,
      });
    // Without an id the folder's screen would make a new folder.
    if (card?.id) openFolder({ id: card.id, title: card.title, pion: stored }, RECENT_SEARCHES_TYPE.PIONS);
    else openFiles(pion.type);
  });

  const openImage = useLatest(({ cardId, cardTitle, pionId, pionType }: ImageItem) => {
    const pion = toImmutable({ id: pionId, type: pionType } as Pion);
    if (cardId) openFolder({ id: cardId, title: cardTitle, pion }, RECENT_SEARCHES_TYPE.PIONS);
    else openFiles(pionType);
  });

  const addFolder = () => navigation.navigate(RouteNames.CARD, { id: null, title: null, home: homeId });

  return { openCard, openPion, openImage, addFolder };
}
