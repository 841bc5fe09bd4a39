import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { PionMenu } from '@/pions/frame/PionMenu';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { PopupType } from '@/ui/popups/types';
import { askToDelete } from '../frame/askToDelete';

/** The menu of a video's screen, which can only delete it. */
export function YouTubePionBurger({ pion }: { pion: ImmutablePion }) {
  const { showOverlay, hideModalScreen } = usePopup();
  const { id, type, card: cardId, title, createdBy, createdAt } = toPlain(pion);

  const remove = () => {
    logPionMenuOptionPressed(type, ACTIONS.DELETE_PION);
    askToDelete({ id, type, cardId }, hideModalScreen);
  };

  const openMenu = () =>
    showOverlay({
      type: PopupType.PION_MENU,
      pickerItems: [
        {
          icon: AppIcons.TRASH.free,
          isDangerStyle: true,
          label: t('pion.menu.deletePionButtonLabel'),
          description: t('pion.menu.deletePionButtonDescription'),
          onPress: remove,
        },
      ],
      withoutDelete: true,
      headerText: title || t('pion.pionHeaderTitles.youtube'),
      headerIcon: PION_ICONS[type]?.squared,
      createdBy: createdBy?.firstName || createdBy?.lastName,
      createdAt,
    });

  return <PionMenu unified onOpenMenu={() => logOpenPionMenu(type)} renderCustomMenu={openMenu} />;
}
