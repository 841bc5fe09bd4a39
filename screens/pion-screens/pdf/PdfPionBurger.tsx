/*
 * Builds the menu of a document's screen, with one entry to share the file and one to delete the
 * document. Opening the menu and choosing to share are both logged as events of the PDF type.
 */
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutablePion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { menuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';

type Props = { pion: ImmutablePion; navigation: Pick<ScreenNavigation, 'goBack'> };

/** The menu of a document's screen. */
export function PdfPionBurger({ pion, navigation }: Props) {
  const { id, type, card: cardId, documentName, file } = toPlain(pion);
  // Stands in as the file's name when the document has none, or an empty one.
  const kind = t('pion.pionHeaderTitles.pdf');

  // The choice is logged first, so it counts even when there is no URL and nothing is shared.
  const share = () => {
    logPionMenuOptionPressed(PionTypes.PDF, ACTIONS.SHARE);
    if (file?.url) void shareFile(file.url, SHAREABLE_FILE_TYPES.PDF, { name: documentName || kind });
  };

  // The screen is left right after the deletion is started, without waiting for its outcome.
  const remove = () => {
    deleteItem({ id, cardId, type });
    navigation.goBack();
  };

  const items = [
    menuItem(AppIcons.SHARE, 'shareButtonLabel', 'sharePDFButtonDescription', share),
    deleteMenuItem(PionTypes.PDF, remove),
  ];

  return <PionScreenMenu pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(PionTypes.PDF)} />;
}
