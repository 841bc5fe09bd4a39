/*
 * Lets the user choose from rows while keeping a working copy of the selection. With one choice, a
 * press closes the sheet and reports the id. With several, `toggle` changes the copy and `close`
 * hands the whole list to `onClose`. The rest height is computed from the number of rows, so it
 * must agree with the styles used below.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { getFrame } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { HapticFeedback } from '@/ui/device/haptics';
import { useHandingBack } from '@/ui/forms/useHandingBack';
import { AppButtons, AppIcons } from '@/ui/icons/registry';
import { SELECT_ALL_ITEM } from '@/ui/rows/pseudoItems';
import { Row } from '@/ui/rows/Row';
import { ICON_NORMAL_MARGIN, ICON_NORMAL_SIZE, iconSize, Padding, ROW_MINHEIGHT, rowType } from '@/ui/tokens';
import { usePopupBody } from './context';
import { HEADING_HEIGHT, PopupSheet, SHEET_BOTTOM_PADDING } from './PopupSheet';
import { PickerHeading } from './parts/headings';
import type { PickerId, PickerOptions, PopupPickerItem } from './types';

/**
 * Width of the button, and also the room that `restOffset` adds for it above the sheet.
 */
const CLOSE_BUTTON = 40;
const MOST_OF_THE_FRAME = 0.8;

/** Settings hand over their stored value as it is: a list, one id, or none. */
const toSelection = (selected: PickerOptions['selected']): PickerId[] =>
  selected == null || selected === '' ? [] : [selected].flat();

/** Counted in rows and not measured, so that an opener can have the sheet show only the first few. */
function restOffset({ pickerItems, fullScreen, itemsToShow, showSelectAll, showCloseButton }: PickerOptions) {
  // `fullScreen` overrules `itemsToShow`.
  const fitsRows = fullScreen || itemsToShow === undefined;
  // The row for selecting all comes on top of `itemsToShow`: a value of 4 with that row counts 5.
  const rows = (fitsRows ? (pickerItems?.length ?? 0) : itemsToShow) + (showSelectAll ? 1 : 0);
  const height = HEADING_HEIGHT + rows * ROW_MINHEIGHT + SHEET_BOTTOM_PADDING;
  const most = MOST_OF_THE_FRAME * getFrame().height;
  // A list that is to show all its rows stops at 0.8 of the frame, 640 of 800, with no room added
  // for the close button. An explicit `itemsToShow` is not capped.
  if (fitsRows && height >= most) return most;
  return height + (showCloseButton ? CLOSE_BUTTON + Padding.SMALL : 0);
}

/**
 * Lower case is for the log alone; a numeric id is logged as it is. The call is not awaited, so a
 * choice does not wait for it.
 */
function logChoice(id: PickerId, type: string = EVENTS.GLOBAL_POPUP_ACTION) {
  const action = typeof id === 'string' ? id.toLowerCase() : id;
  void Analytics.logEvent(type, { source: getCurrentScreenName(), type, action });
}

/**
 * With several choices an unchecked row has an icon too. With one, it has none.
 */
function checkIcon(checked: boolean, multiSelect?: boolean) {
  if (multiSelect) return checked ? AppIcons.MULTI_SELECT.free : AppIcons.MULTI_UNSELECT.free;
  return checked ? AppIcons.CHECKMARK.free : undefined;
}

type ChoiceProps = Pick<PickerOptions, 'multiSelect' | 'categoryContent'> & {
  item: PopupPickerItem;
  checked: boolean;
  underline: boolean;
  onPress: () => void;
};

/**
 * A category row shows its state by `active` and has no check icon or underline. A value row
 * leaves out the subtitle. The row for selecting all is recognised by identity, so it must be
 * passed on uncopied.
 */
function Choice({ item, checked, multiSelect, categoryContent, underline, onPress }: ChoiceProps) {
  const row = {
    title: typeof item.title === 'function' ? item.title() : item.title,
    icon: item.icon,
    iconSize: item.iconSize ?? iconSize.normal,
    choice: { role: multiSelect ? 'checkbox' : 'radio', checked } as const,
    onPress,
  };
  return categoryContent ? (
    <Row
      {...row}
      type={rowType.category}
      subtitle={item.subtitle}
      doubleRow
      active={checked}
      rowStyle={item.rowStyle}
      activeStyle={item.activeStyle}
    />
  ) : (
    <Row
      {...row}
      type={rowType.value}
      rightIcon={checkIcon(checked, multiSelect)}
      rightIconSize={multiSelect ? iconSize.normal : iconSize.small}
      rightIconStyle={item.rightIconStyle}
      leftContainerStyle={item === SELECT_ALL_ITEM && styles.selectAll}
      underline={underline}
    />
  );
}

/** A list to choose from. One choice closes it; several are toggled in place and handed back when it closes. */
export function PickerComponent() {
  const popup = usePopupBody<'picker'>();
  const { multiSelect, categoryContent, underlineItems = true, onItemPressed, onClose, closeThen } = popup;
  // Fixed at mounting: a later change of `popup.selected` has no effect. The resolver keys this
  // component by opening, so each showing starts afresh.
  const [opened] = useState(() => toSelection(popup.selected));
  const [selection, setSelection] = useState(opened);

  const items = popup.pickerItems ?? [];
  const rows = popup.showSelectAll && items.length ? [SELECT_ALL_ITEM, ...items] : items;
  // A full selection checks every row, and that is how the row for selecting all gets its check,
  // as its id is never stored. Only lengths are compared, so the selection must hold ids of these
  // items without repeats.
  const isChecked = (id: PickerId) => selection.includes(id) || selection.length === items.length;

  const toggle = (id: PickerId) => {
    // Read before the change. With items a, b, c and a, b selected, pressing c makes the selection
    // full and checks the top row too; pressing that row then empties it.
    const on = !isChecked(id);
    if (id === SELECT_ALL_ITEM.id) {
      HapticFeedback.trigger(on ? 'notificationSuccess' : 'notificationWarning');
      setSelection(on ? items.map((item) => item.id) : []);
    } else {
      HapticFeedback.trigger('impactHeavy');
      // A new id goes to the end, so the list is in the order of the presses, not of the rows.
      setSelection(on ? [...selection, id] : selection.filter((other) => other !== id));
    }
    // Called at once and for each toggle, also with the id of the row for selecting all.
    onItemPressed?.(id);
  };
  const choose = (id: PickerId) => {
    // Stands before the branch so that both modes are logged, including a press that unchecks.
    logChoice(id, popup.eventType);
    if (multiSelect) return toggle(id);
    // Here `onClose` gets the single id, whereas `close` gives it a list.
    closeThen(() => {
      onItemPressed?.(id);
      onClose?.(id);
    });
  };
  const close = () => closeThen(() => onClose?.(selection));
  // Compares arrays by identity. Each toggle sets a new one, so switching a row on and off again
  // still counts as changed.
  useHandingBack(close, Boolean(onClose) && selection !== opened);

  const closeButton = popup.showCloseButton && (
    <ImageButton
      label={t(categoryContent ? 'header.done' : 'controls.close')}
      source={(categoryContent ? AppButtons.DONE : AppButtons.CLOSE).medium.blue}
      width={CLOSE_BUTTON}
      withShadow
      onPress={close}
      style={styles.closeButton}
      testID="GlobalPickerCloseButton"
    />
  );

  // The measured height that the sheet offers to `restOffset` is ignored in favour of the counted
  // one.
  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={close}
      restOffset={() => restOffset(popup)}
      haptic={popup.hasHapticFeedback}
      above={closeButton}
      label={popup.headerText}
      style={[styles.sheet, categoryContent && styles.categorySheet]}
      testID="GLobalPicker"
    >
      <PickerHeading>{popup.headerText}</PickerHeading>
      {rows.map((item, index) => (
        <Choice
          key={String(item.id)}
          item={item}
          checked={isChecked(item.id)}
          multiSelect={multiSelect}
          categoryContent={categoryContent}
          underline={underlineItems && index < rows.length - 1}
          onPress={() => choose(item.id)}
        />
      ))}
    </PopupSheet>
  );
}

/**
 * `overflow` clips the rows at the sheet's round corners. `selectAll` indents by an icon and its
 * margin, which lines its title up with those that have an icon.
 */
const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 3 * Padding.SMALL, paddingBottom: SHEET_BOTTOM_PADDING, overflow: 'hidden' },
  categorySheet: { paddingHorizontal: 2 * Padding.SMALL },
  closeButton: {
    alignSelf: 'flex-end',
    marginBottom: Padding.SMALL,
    marginRight: 2 * Padding.SMALL + Padding.MINIMAL,
  },
  selectAll: { marginLeft: ICON_NORMAL_SIZE + ICON_NORMAL_MARGIN },
});
