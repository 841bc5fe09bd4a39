import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { shareText } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';

type Props = {
  /** As it was last saved. What is being typed is not in the menu yet. */
  pion?: ImmutablePion;
  editTitle: () => void;
  deleteNote: () => void;
};

/** The menu of a note's screen. A note that was never saved has none. */
export function NotePionBurger({ pion, editTitle, deleteNote }: Props) {
  if (!pion) return null;
  const title = pion.get('title') ?? '';
  const content = pion.get('content') ?? '';

  const copy = () => {
    logPionMenuOptionPressed(PionTypes.NOTE, ACTIONS.COPY_TO_CLIPBOARD);
    void copyToClipboard(`${title}\n${content}`);
  };
  const share = () => {
    if (title || content) void shareText(title, content);
  };

  const items: PionMenuItem[] = [
    {
      icon: AppIcons.TITLE.free,
      label: t('pion.menu.changeTitleButtonLabel'),
      description: t('pion.menu.changeTitleButtonDescription'),
      onPress: editTitle,
      testID: 'NotePionMenuChangeTitleAction',
    },
    {
      icon: AppIcons.DUPLICATE.free,
      label: t('pion.menu.copyToClipboardLabel'),
      description: t('pion.menu.copyToClipboardDescription'),
      onPress: copy,
    },
    {
      icon: AppIcons.SHARE.free,
      label: t('pion.menu.shareButtonLabel'),
      description: t('pion.menu.shareNoteButtonDescription'),
      onPress: share,
    },
    deleteMenuItem(PionTypes.NOTE, deleteNote),
  ];

  return <PionScreenMenu pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(PionTypes.NOTE)} />;
}
