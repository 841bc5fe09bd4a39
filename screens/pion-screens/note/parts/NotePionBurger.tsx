/*
 * Builds the menu of a stored note: change the title, copy, share and delete. Copying and sharing
 * call `read` at the moment of the press, so they take the text as it stands on the screen, not
 * what `pion` holds. Changing the title and deleting are handed in by the screen, which owns the
 * input and the navigation.
 */
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { ImmutablePion } from '@/data/records';
import { copyToClipboard } from '@/pions/frame/copyToClipboard';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu, logPionMenuOptionPressed } from '@/pions/frame/menuAnalytics';
import { menuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { isEmptyNote, type Note } from '@/pions/kinds/note/noteText';
import { shareText } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';

type Props = {
  pion?: ImmutablePion;
  /** Gives the note as it is on the screen. */
  read: () => Note;
  editTitle: () => void;
  deleteNote: () => void;
};

/** The menu of a note's screen. A note that was never saved has none. */
export function NotePionBurger({ pion, read, editTitle, deleteNote }: Props) {
  if (!pion) return null;

  const copy = () => {
    logPionMenuOptionPressed(PionTypes.NOTE, ACTIONS.COPY_TO_CLIPBOARD);
    const { title, text } = read();
    // The title makes the first line: "Shop" with the content "Milk" is copied as two lines.
    // Nothing here waits for the copy to end.
    void copyToClipboard(`${title}\n${text.content}`);
  };
  const share = () => {
    const note = read();
    // An empty note has nothing to share, so the press then does nothing.
    if (!isEmptyNote(note)) void shareText(note.title, note.text.content);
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
