import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { ImmutablePion } from '@/data/records';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { menuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { shareText } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';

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

  const items = [
    {
      ...menuItem(AppIcons.TITLE, 'changeTitleButtonLabel', 'changeTitleButtonDescription', editTitle),
      testID: 'NotePionMenuChangeTitleAction',
    },
    menuItem(AppIcons.DUPLICATE, 'copyToClipboardLabel', 'copyToClipboardDescription', copy),
    menuItem(AppIcons.SHARE, 'shareButtonLabel', 'shareNoteButtonDescription', share),
    deleteMenuItem(PionTypes.NOTE, deleteNote),
  ];

  return <PionScreenMenu pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(PionTypes.NOTE)} />;
}
