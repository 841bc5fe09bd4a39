/*
 * Gives a video's screen its menu, with deletion as the one entry. The item's plain fields feed
 * both the analytics calls and the question asked before deleting.
 */
import { ACTIONS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { askToDelete } from '../frame/askToDelete';

/** The menu of a video's screen, which can only delete it. */
export function YouTubePionBurger({ pion }: { pion: ImmutablePion }) {
  const { hideModalScreen } = usePopup();
  const { id, type, card: cardId } = toPlain(pion);

  // The press is logged before the question is put, so it counts whatever the answer.
  // `hideModalScreen` is handed over rather than called here, which leaves the moment of closing
  // to `askToDelete`.
  const remove = () => {
    logPionMenuOptionPressed(type, ACTIONS.DELETE_PION);
    askToDelete({ id, type, cardId }, hideModalScreen);
  };

  const items = [
    {
      icon: AppIcons.TRASH.free,
      isDangerStyle: true,
      label: t('pion.menu.deletePionButtonLabel'),
      description: t('pion.menu.deletePionButtonDescription'),
      onPress: remove,
    },
  ];

  return <PionScreenMenu withoutDelete pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(type)} />;
}
