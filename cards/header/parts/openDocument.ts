import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { getState } from '@/core/store/storeRef';
import { getFirstDocumentPionInCard, getPionByIdFromCard } from '@/data/cards/pionSelectors';
import type { ImmutableCard } from '@/data/records';

/** Opens the document whose first page was pressed, else the folder's first. */
export function openDocument(
  navigation: Pick<ScreenNavigation, 'navigate'>,
  card: ImmutableCard,
  pionId?: string | null,
) {
  const state = getState();
  const pion = getPionByIdFromCard(state, card.get('id'), pionId) ?? getFirstDocumentPionInCard(state, card);
  if (!pion) return;
  const title = pion.get('title');
  navigation.navigate(RouteNames.PDF, {
    cardId: pion.get('card'),
    title,
    id: pion.get('id'),
    subtitle: title,
    pion,
    page: 1,
  });
}
