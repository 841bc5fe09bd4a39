import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { isIOS } from '@/core/config';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { inbox } from '@/data/general/actions';
import type { ImmutableCard } from '@/data/records';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { type BottomPickerHandle, FULL_HEADER_HEIGHT } from '@/ui/pickers/BottomPicker';
import { HOME_ITEM_HEIGHT } from '@/ui/pickers/InfoItem';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { PionSuggestionsList } from './PionSuggestionsList';
import { useAddRows } from './parts/useAddRows';

export type AddInformationPickerProps = {
  card?: ImmutableCard | null;
  navigation: ScreenNavigation;
  visible: boolean;
  toggleIsAddInformationPickerOpened: () => void;
  /** Without a type the inbox picker lists all kinds. */
  openInboxPicker: (type?: PionType) => void;
  toggleVideoSource: () => void;
};

/** Half a row shows that the list goes on below. */
const SHOWN_ROWS = isIOS ? 3.5 : 5.5;
const PART_OF_SHEET = FULL_HEADER_HEIGHT + SHOWN_ROWS * HOME_ITEM_HEIGHT;
/** The sheet is on its way out before anything else opens. */
const CLOSING_TIME = 100;

/** The sheet that lists what can be added to a folder. */
export function AddInformationPicker({
  visible,
  toggleIsAddInformationPickerOpened: toggle,
  ...others
}: AddInformationPickerProps) {
  const dispatch = useDispatch();
  const sheet = useRef<BottomPickerHandle>(null);
  /** A row can be pressed again while the sheet slides out. */
  const hasChosen = useRef(false);

  useEffect(() => {
    if (!visible) return;
    hasChosen.current = false;
    dispatch(inbox.fetch());
  }, [visible, dispatch]);
  // A quick press may have come before the sheet has risen.
  useTimeout(() => !hasChosen.current && sheet.current?.scrollToPartVisible(), visible ? 0 : null);

  const closeThen = (act: () => void) => {
    if (!others.card?.get('id')) return showPlainAlert({ title: '', message: t('card.onHoldError') });
    if (hasChosen.current) return;
    hasChosen.current = true;
    sheet.current?.scrollToClose();
    setTimeout(act, CLOSING_TIME);
  };
  const { suggestions, overlays } = useAddRows({ ...others, closeThen });

  return (
    <>
      <ModalBottomPicker
        ref={sheet}
        testID="PionSuggestions"
        visible={visible}
        squashHeight={PART_OF_SHEET}
        positionToClose={100}
        onClose={toggle}
        onRequestClose={toggle}
      >
        <PionSuggestionsList suggestions={suggestions} />
      </ModalBottomPicker>
      {overlays}
    </>
  );
}
