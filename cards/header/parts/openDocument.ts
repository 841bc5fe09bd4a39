/*
 * Finds the PDF item for a file and shows it from page 1.
 */
import { PionTypes } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { getState } from '@/core/store/storeRef';
import { getFirstDocumentPionInCard } from '@/data/cards/pionSelectors';
import type { ImmutableCard } from '@/data/records';

/** Opens the document that this file belongs to, else the folder's first. */
export function openDocument(
  navigation: Pick<ScreenNavigation, 'navigate'>,
  card: ImmutableCard,
  fileId?: string | null,
) {
  // The folder's own items are searched first; if they are absent or none has this file, the store
  // is asked at the time of the press.
  const pion =
    card
      .get('pions')
      ?.find((one) => one.get('type') === PionTypes.PDF && one.getIn(['file', 'id']) === fileId) ??
    getFirstDocumentPionInCard(getState(), card);
  // A folder without a document opens nothing.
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
