/*
 * Shows the receipt's fields as rows in a sheet that snaps to fixed heights, the last of which is
 * measured from the rows themselves. Values, target and typing all belong to the form passed in,
 * and the rows report back to it; the only state here is the measured height. Opening the sheet
 * moves the target to the first empty field before the parent is told.
 */
import { type Ref, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { AppButtons } from '@/ui/icons/registry';
import { SHEET_HANDLE_HEIGHT, SnapSheet, type SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { DateSuggestions } from '@/ui/popups/datePicker/DateSuggestions';
import { Padding } from '@/ui/tokens';
import type { getDatesSuggestions } from './pickers';
import { ReceiptFieldItem, ROW_HEIGHT, type RowName } from './ReceiptFieldItem';
import { RECEIPT_FIELD_ORDER } from './receiptFields';
import type { ReceiptTag } from './useReceiptFolder';
import type { useReceiptForm } from './useReceiptForm';

/**
 * The currency gets no row of its own; it is changed through `onChangeCurrency` of the rows. The
 * type guard narrows the names to those a row accepts.
 */
const ROWS = RECEIPT_FIELD_ORDER.filter((name): name is RowName => name !== 'currency');
const DONE_BUTTON = 40;
/** Closed, and three heights that it can be dragged to. The last is that of its rows. */
const RESTING_HEIGHTS = [0, 160, 210, 260];
export const CLOSED = 0;
/**
 * The measured height is appended after the resting ones, so its index equals their count: four
 * heights take 0 to 3, and this is 4. It stays right if a height is added.
 */
export const OPEN = RESTING_HEIGHTS.length;

type Props = {
  ref: Ref<SnapSheetHandle>;
  form: ReturnType<typeof useReceiptForm>;
  tag?: ReceiptTag | null;
  dates: ReturnType<typeof getDatesSuggestions>;
  /** Sends it down. */
  close: () => void;
  /**
   * Called when opening starts, whereas `onClose` waits until closing has ended, so the parent
   * regards the sheet as open throughout its travel.
   */
  onOpen: () => void;
  onClose: () => void;
};

/** The facts of the receipt. It is open at first. */
export function FieldSheet({ ref, form, tag, dates, close, onOpen, onClose }: Props) {
  const { values, target, typing, change, toFirstEmptyField } = form;
  // An estimate for the first drawing, replaced once the layout has been measured.
  const [height, setHeight] = useState(ROWS.length * ROW_HEIGHT);
  // On a browser's hidden screen everything measures nothing.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Differences of up to 1 are ignored, so that rounding does not cause further renders: from
    // 300, a height of 300.5 changes nothing, while 302 is taken over.
    if (layout.height > 0 && Math.abs(layout.height - height) > 1) setHeight(layout.height);
  };

  // Typing ends before the target moves on, so the next row is not chosen while the last one is
  // still being typed in.
  const finishRow = () => {
    form.endTyping();
    toFirstEmptyField();
  };

  // Gone while typing. The date suggestions show only when the purchase date is the target.
  const above = !typing && (
    <>
      <DateSuggestions
        visible={target === 'purchased_at'}
        suggestions={dates}
        onPress={({ value }) => change({ purchased_at: value })}
      />
      <ImageButton
        label={t('header.done')}
        source={AppButtons.DONE.medium.blue}
        width={DONE_BUTTON}
        withShadow
        onPress={close}
        style={styles.done}
        testID="GlobalPickerCloseButton"
      />
    </>
  );

  return (
    <SnapSheet
      ref={ref}
      snapPoints={[...RESTING_HEIGHTS, height + SHEET_HANDLE_HEIGHT]}
      initialIndex={OPEN}
      onOpenStart={() => {
        toFirstEmptyField();
        onOpen();
      }}
      onCloseEnd={onClose}
      above={above}
    >
      <View onLayout={measure} style={styles.rows}>
        {ROWS.map((name, index) => (
          <ReceiptFieldItem
            key={name}
            name={name}
            values={values}
            homeId={form.homeId}
            tag={tag}
            active={name === target}
            underlined={index < ROWS.length - 1}
            onPress={form.pressRow}
            onPressEnter={form.enter}
            onDone={finishRow}
            onChangeCurrency={(currency) => change({ currency })}
          />
        ))}
      </View>
    </SnapSheet>
  );
}

/**
 * The padding below the rows is part of the height that `onLayout` reports, so the highest snap
 * point leaves room for it.
 */
const styles = StyleSheet.create({
  rows: { paddingBottom: Padding.SMALL },
  done: { alignSelf: 'flex-end', marginBottom: Padding.SMALL, marginRight: 2 * Padding.SMALL },
});
