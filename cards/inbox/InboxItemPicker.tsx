/*
 * A bottom sheet on which items are ticked and then accepted. In share mode it lists the folder's
 * own items, all ticked at first, and accepting requests a temporary access for the chosen ones.
 * Otherwise it lists the inbox with nothing ticked, and accepting moves the choice into the
 * folder. `Sheet` holds the selection and is mounted only while `visible` is true, which is why no
 * selection outlives a closing.
 */
import { List } from 'immutable';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { createTemporaryCardAccess } from '@/data/cards/actions';
import { getInfoPionsByCard } from '@/data/cards/pionSelectors';
import { hasId } from '@/data/entries';
import { getInboxActivityByTypeJS } from '@/data/general/activitySelectors';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { useFrame } from '@/ui/layers/useFrame';
import { PickerModes } from '@/ui/looks/cardLook';
import { ModalBottomPicker } from '@/ui/pickers/ModalBottomPicker';
import { useSheetMenu } from '@/ui/pickers/useSheetMenu';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { InboxListItem, isPionValid } from './InboxListItem';
import { movePion } from './movePion';

export type InboxItemPickerProps = {
  card?: ImmutableCard | null;
  visible: boolean;
  /** Moves items of the inbox into the folder, or shares some of the folder's own. */
  pickerMode?: keyof typeof PickerModes;
  /** Lists the inbox's items of this kind only. */
  pionType?: PionType;
  toggleInboxPickerOpened: () => void;
  /**
   * Gets the item ticked last, and only after a move was started, not when sharing.
   */
  addHighlightPion?: (pion: ImmutablePion) => void;
};

/**
 * These set the sheet's height. Two rows want 2 * 127 + 200 = 454. Three want 581, but in a frame
 * 800 high the share of 0.67 caps them at 536.
 */
const ROW_HEIGHT = 127;
const AROUND_ROWS = 200;
const LARGEST_SHARE = 0.67;

/** What the sheet lists: only what it can draw, as nobody could untick the rest. */
function useListed({ card, pickerMode, pionType }: InboxItemPickerProps): List<ImmutablePion> {
  // Both lists are read in either mode, since hooks may not be called conditionally.
  const own = useSelector((state: RootState) => getInfoPionsByCard(state, card));
  const inbox = useSelector((state: RootState) => getInboxActivityByTypeJS(state, pionType));
  // Conversion and filtering build a new list, so the result is kept until the mode or a source
  // changes.
  return useMemo(() => {
    const all = pickerMode === PickerModes.SHARE_MODE ? own : List(inbox.map((pion) => toImmutable(pion)));
    return all.filter(isPionValid);
  }, [pickerMode, own, inbox]);
}

/** Names what was not moved, since the rest was. */
const tellOf = (chosen: List<ImmutablePion>) => (message: string, left: readonly string[]) => {
  // Titles follow the order of choosing, one per line; items without a title are dropped from the
  // text.
  const titles = chosen.filter((pion) => left.includes(pion.get('id'))).map((pion) => pion.get('title'));
  showPlainAlert({ title: message, message: titles.filter(Boolean).join('\n') });
};

function Sheet(props: InboxItemPickerProps) {
  const { card, pickerMode, toggleInboxPickerOpened, addHighlightPion } = props;
  const isSharing = pickerMode === PickerModes.SHARE_MODE;
  const { height } = useFrame();
  const { sheet, close } = useSheetMenu(true, 'scrollToPartVisible');

  const listed = useListed(props);
  /** In the order in which they were pressed. */
  const [selected, setSelected] = useState(() => (isSharing ? listed : listed.clear()));
  // The updater form reads the latest selection, so the callback needs no dependencies and stays
  // the same for the memoised rows. An item ticked again goes to the end: pressing A, B, A, A
  // leaves B, A.
  const toggle = useCallback((pion: ImmutablePion) => {
    const isSame = hasId(pion.get('id'));
    setSelected((before) => (before.some(isSame) ? before.filterNot(isSame) : before.push(pion)));
  }, []);

  const accept = () => {
    const cardId = card?.get('id');
    // The id is checked first, so without a folder the sheet isn't even asked to close. A falsy
    // result of `close` also ends it here, before anything is sent.
    if (!cardId || !close()) return;
    const ids = selected.map((pion) => pion.get('id')).toArray();
    const last = selected.last();
    if (isSharing) {
      dispatch(createTemporaryCardAccess.fetch({ cardId, entries: { pions: { all: false, ids } } }));
    } else if (last) {
      // The move isn't awaited, so the highlight is requested before the answer is known. `tellOf`
      // keeps this selection to put names to the ids that were left behind. With nothing ticked,
      // neither happens.
      void movePion({ cardId, pionIds: ids, selectedInCard: true, fromInbox: true, tell: tellOf(selected) });
      addHighlightPion?.(last);
    }
  };

  return (
    <ModalBottomPicker
      ref={sheet}
      visible
      withButtons
      testID="PionSuggestions"
      squashHeight={Math.min(ROW_HEIGHT * listed.size + AROUND_ROWS, LARGEST_SHARE * height)}
      positionToClose={100}
      onClose={toggleInboxPickerOpened}
      onRequestClose={toggleInboxPickerOpened}
      inboxPickerClose={close}
      acceptSelectedInboxPions={accept}
    >
      <Text role="heading" style={styles.title}>
        {t(isSharing ? 'card.sharePopupTitle' : 'inboxAddInfoPicker.header')}
      </Text>
      {listed.toArray().map((pion) => (
        <InboxListItem
          key={pion.get('id')}
          pion={pion}
          onPress={toggle}
          isActivityInboxTab={false}
          isCardInboxTab
          isSelected={selected.some(hasId(pion.get('id')))}
        />
      ))}
    </ModalBottomPicker>
  );
}

/** The sheet on which items are ticked off. Each opening begins with a selection of its own. */
export const InboxItemPicker = (props: InboxItemPickerProps) => props.visible && <Sheet {...props} />;

const styles = StyleSheet.create({
  title: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100, textAlign: 'center', margin: 2 * Padding.SMALL },
});
