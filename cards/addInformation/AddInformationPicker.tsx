/*
 * Shows the bottom sheet from which a person adds something to a folder. The lines come from
 * `useAddRows`; this component hands it `closeThen`, so that what a line opens waits for the sheet
 * to close. Opening the sheet also fetches the inbox, on which the badges and the last line
 * depend.
 */
import { useEffect } from 'react';
import { showPlainAlert } from '@/core/alerts/alerts';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { inbox } from '@/data/general/actions';
import type { ImmutableCard } from '@/data/records';
import { FULL_HEADER_HEIGHT } from '@/ui/pickers/BottomPicker';
import { HOME_ITEM_HEIGHT } from '@/ui/pickers/InfoItem';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { useSheetMenu } from '@/ui/pickers/useSheetMenu';
import { PionSuggestionsList } from './PionSuggestionsList';
import { useAddRows } from './parts/useAddRows';

export type AddInformationPickerProps = {
  /**
   * Missing, or without an id, while the folder is being made. The lines are drawn even then.
   */
  card?: ImmutableCard | null;
  navigation: ScreenNavigation;
  visible: boolean;
  toggleIsAddInformationPickerOpened: () => void;
  /** Without a type the inbox picker lists all kinds. */
  openInboxPicker: (type?: PionType) => void;
  toggleVideoSource: () => void;
};

/** Half a row shows that the list goes on below. */
const SHOWN_ROWS = 5.5;
const PART_OF_SHEET = FULL_HEADER_HEIGHT + SHOWN_ROWS * HOME_ITEM_HEIGHT;

/** The sheet that lists what can be added to a folder. */
export function AddInformationPicker({
  visible,
  toggleIsAddInformationPickerOpened: toggle,
  ...others
}: AddInformationPickerProps) {
  const menu = useSheetMenu(visible, 'scrollToPartVisible');

  useEffect(() => {
    // Depends on `visible`, so a sheet that stays mounted fetches again each time it opens.
    if (visible) dispatch(inbox.fetch());
  }, [visible]);

  const closeThen = (act: () => void) => {
    // What a line creates is tied to the folder by its id. Without one `act` is dropped, not kept
    // for later, so the person has to press again.
    if (others.card?.get('id')) menu.closeThen(act);
    else showPlainAlert({ title: '', message: t('card.onHoldError') });
  };
  const suggestions = useAddRows({ ...others, closeThen });

  return (
    <ModalBottomPicker
      ref={menu.sheet}
      testID="PionSuggestions"
      visible={visible}
      squashHeight={PART_OF_SHEET}
      positionToClose={100}
      onClose={toggle}
      onRequestClose={toggle}
    >
      <PionSuggestionsList suggestions={suggestions} />
    </ModalBottomPicker>
  );
}
