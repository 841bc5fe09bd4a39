/*
 * Keeps the open or closed state of the sheets over a folder and draws them from it. The screen
 * calls the hook and hands its result to the component, which passes the switches on to the sheets
 * so that they can close themselves or open one another.
 */
import { useState } from 'react';
import { VideoSourcePicker } from '@/capture/video/VideoSourcePicker';
import type { PionType } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { PickerModes } from '@/ui/looks/cardLook';
import { AddInformationPicker } from '../../addInformation/AddInformationPicker';
import { InboxItemPicker } from '../../inbox/InboxItemPicker';
import { MoveCardPicker } from '../../menu/MoveCardPicker';

/** Which of the sheets over a folder are open. A sheet may open another as it closes, so each has its own switch. */
export function useSheets() {
  const [isAdding, setAdding] = useState(false);
  const [isChoosingVideo, setChoosingVideo] = useState(false);
  const [isMoving, setMoving] = useState(false);
  // Mode and type are set together, so a type from an earlier opening never lingers. Without a
  // `mode` the picker is closed, which is why `hidePicker` sets an empty object.
  const [picker, setPicker] = useState<{ mode?: keyof typeof PickerModes; pionType?: PionType }>({});

  // Returns a handler for one switch. The updater form reads the newest value, so a handler kept
  // from an earlier render still flips correctly.
  const flip = (set: typeof setAdding) => () => {
    dismissKeyboard();
    set((isOpen) => !isOpen);
  };
  return {
    isAdding,
    isChoosingVideo,
    isMoving,
    picker,
    toggleIsAddInformationPickerOpened: flip(setAdding),
    toggleVideoSource: flip(setChoosingVideo),
    toggleHomePicker: () => setMoving((isOpen) => !isOpen),
    // `pionType` is optional; without it the picker opens in inbox mode with no type given.
    openInboxPicker: (pionType?: PionType) => setPicker({ mode: PickerModes.INBOX_PICKER, pionType }),
    openSharePicker: () => setPicker({ mode: PickerModes.SHARE_MODE }),
    hidePicker: () => {
      dismissKeyboard();
      setPicker({});
    },
  };
}

type Props = {
  sheets: ReturnType<typeof useSheets>;
  /** The folder has been deleted, so no sheet opens any more. */
  isGone: boolean;
  card: ImmutableCard;
  navigation: ScreenNavigation;
  /** Gets the last of the items that were moved in. */
  addHighlightPion: (pion: ImmutablePion) => void;
};

/**
 * The sheets stay mounted and are only told whether they are visible. `isGone` overrides the
 * switches without resetting them: with `isAdding` true and `isGone` true, the first sheet gets
 * `visible` false.
 */
export const Sheets = ({ sheets, isGone, card, navigation, addHighlightPion }: Props) => (
  <>
    <AddInformationPicker
      card={card}
      navigation={navigation}
      visible={sheets.isAdding && !isGone}
      toggleIsAddInformationPickerOpened={sheets.toggleIsAddInformationPickerOpened}
      openInboxPicker={sheets.openInboxPicker}
      toggleVideoSource={sheets.toggleVideoSource}
    />
    <VideoSourcePicker
      cardId={card.get('id')}
      visible={sheets.isChoosingVideo && !isGone}
      toggleVideoSource={sheets.toggleVideoSource}
    />
    <InboxItemPicker
      card={card}
      visible={Boolean(sheets.picker.mode) && !isGone}
      pickerMode={sheets.picker.mode}
      pionType={sheets.picker.pionType}
      toggleInboxPickerOpened={sheets.hidePicker}
      addHighlightPion={addHighlightPion}
    />
    <MoveCardPicker
      visible={sheets.isMoving && !isGone}
      card={card}
      onClose={sheets.toggleHomePicker}
      goBack={() => navigation.navigate(RouteNames.MAIN, undefined, { pop: true })}
    />
  </>
);
