/*
 * Connects the store's list of homes or rooms to a modal sheet of selectable lines. While enabled,
 * it scrolls the sheet into view by its ref; a choice slides the sheet out and is reported to the
 * owner after a delay. The owner holds the visibility: closing only calls closeModal, and the
 * sheet is hidden when enabled turns false.
 */
import { useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { isVorlaApp } from '@/core/config';
import type { RootState } from '@/core/store/types';
import { getLocationsList } from '@/data/cards/selectors';
import { getHomesJs } from '@/data/homes/selectors';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { ALL_HOMES_ITEM } from '@/ui/rows/pseudoItems';
import { BOTTOM_PADDING, type BottomPickerHandle, FULL_HEADER_HEIGHT } from './BottomPicker';
import { ModalBottomPicker } from './ModalBottomPicker';
import { type LocationItem, PickerList } from './PickerList';

/** The sheet is gone before its owner asks anything about the choice. */
const REPORT_DELAY = 500;
const LINE = 48;
const MOST_LINES_SHOWN = 5;

/**
 * Picked once when the module loads, so useSelector gets the same function on each render.
 */
const getLocations: (state: RootState) => Iterable<LocationItem> = isVorlaApp ? getHomesJs : getLocationsList;

/**
 * The heights come from counts, not from measuring, so LINE has to agree with the rows as drawn.
 * Three locations with a current one give (3 + 1) * 48 = 192 plus BOTTOM_PADDING and the header;
 * six give 5 * 48 = 240 plus the header.
 */
function measures(count: number, hasCurrent: boolean) {
  if (!hasCurrent) {
    const oneLine = LINE + BOTTOM_PADDING;
    return { squashHeight: oneLine + FULL_HEADER_HEIGHT, positionToClose: oneLine + FULL_HEADER_HEIGHT / 2 };
  }
  const lines = count > MOST_LINES_SHOWN ? MOST_LINES_SHOWN * LINE : (count + 1) * LINE + BOTTOM_PADDING;
  return { squashHeight: lines + FULL_HEADER_HEIGHT, positionToClose: 2 * LINE + FULL_HEADER_HEIGHT };
}

type Props = {
  enabled: boolean;
  closeModal?: () => void;
  onChangeLocation: (location: LocationItem) => void;
  currentLocationId?: string | null;
  showAllHomes?: boolean;
  title?: string;
  iconContainerStyle?: StyleProp<ViewStyle>;
  underline?: boolean;
};

/** A sheet for choosing one of the homes, or in the partner edition one of the rooms. */
export function LocationsPicker({
  enabled,
  closeModal,
  onChangeLocation,
  currentLocationId,
  showAllHomes = false,
  ...look
}: Props) {
  // The selector may return any iterable, while the code below needs a length and an array to hand
  // on.
  const locations = Array.from(useSelector(getLocations));
  const sheet = useRef<BottomPickerHandle>(null);
  const report = useRef<ReturnType<typeof setTimeout>>(undefined);
  useTimeout(() => sheet.current?.scrollToPartVisible(), enabled ? 0 : null);

  const close = () => closeModal?.();
  const choose = (location: LocationItem) => {
    sheet.current?.scrollToClose();
    // Outlives the picker on purpose. Of two presses while the sheet slides out, the last one counts.
    clearTimeout(report.current);
    report.current = setTimeout(() => onChangeLocation(location), REPORT_DELAY);
  };

  return (
    <ModalBottomPicker
      ref={sheet}
      visible={enabled}
      onClose={close}
      onRequestClose={close}
      {...measures(locations.length, Boolean(currentLocationId))}
    >
      <PickerList
        {...look}
        list={locations}
        allItem={showAllHomes ? ALL_HOMES_ITEM : undefined}
        currentItemId={currentLocationId}
        checkBoxEnabled
        selectItem={choose}
      />
    </ModalBottomPicker>
  );
}
