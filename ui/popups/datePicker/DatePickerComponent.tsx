/*
 * Holds the value and the precision of the date popup as local state, starts both from the popup's
 * options, and hands them to a button's callback when it is pressed. The same value feeds either
 * one number column or the date wheels, and both write it back through `setValue`. A turned wheel
 * therefore stays inside the sheet until a button is pressed, while a change of precision is also
 * told to the opener right away. A suggestion goes past this state and is reported directly.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DatePrecision, readDate, toDay } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import { t } from '@/core/i18n/translate';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { Padding } from '@/ui/tokens';
import { usePopupBody } from '../context';
import { PopupSheet, SHEET_BOTTOM_PADDING } from '../PopupSheet';
import { ButtonPair } from '../parts/ButtonPair';
import { PickerHeading } from '../parts/headings';
import type { DatePickerOptions, DateSuggestion, PickedValue } from '../types';
import { Columns, DatePicker } from './DatePicker';
import { DateSuggestions } from './DateSuggestions';
import { LevelOfDetails } from './LevelOfDetails';
import { numberItems, ValueColumn } from './ValueColumn';

/** What the buttons hand back until a column is turned. A date that cannot be read counts as none. */
function initialValue({ value, numericPicker, minValue = 0 }: DatePickerOptions): PickedValue {
  // Zero counts as no value here, so with `minValue` 1 a given 0 starts the column at 1.
  if (numericPicker) return value || minValue;
  // A readable value is kept just as given: '2024-01-31T09:30:00' keeps its time of day for as
  // long as no wheel is turned.
  return value && dayjs(value).isValid() ? value : toDay();
}

/** Picks a date to the day, month or year, or a whole number. */
export function DatePickerComponent() {
  const popup = usePopupBody<'date_picker'>();
  // Without `maxValue` the range shrinks to its lower bound, so the column holds one number.
  const { headerText, minValue = 0, maxValue = minValue, hideOverlay, closeThen } = popup;
  const [value, setValue] = useState(() => initialValue(popup));
  const [precision, setPrecision] = useState(popup.timeGranularity);
  const numbers = useMemo(() => numberItems(minValue, maxValue), [minValue, maxValue]);

  // Changes the columns but not the value: a full day stays a full day when only its year is
  // shown.
  const changePrecision = (next: DatePrecision) => {
    setPrecision(next);
    popup.handleChangeLevelOfDetails?.(next);
  };
  // Reports first and then hides, without waiting through `closeThen`, and passes no precision.
  const takeSuggestion = (suggestion: DateSuggestion) => {
    popup.onPressSecondButton?.(suggestion.value);
    hideOverlay();
  };

  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={hideOverlay}
      haptic={popup.hasHapticFeedback}
      above={<DateSuggestions visible suggestions={popup.suggestions} onPress={takeSuggestion} />}
      label={headerText}
      style={styles.sheet}
      testID="GLobalDatePicker"
    >
      <PickerHeading>{headerText}</PickerHeading>
      {popup.numericPicker ? (
        <Columns>
          <ValueColumn label={headerText} items={numbers} value={Number(value)} onChange={setValue} />
        </Columns>
      ) : (
        <DatePicker date={readDate(value)} pickerType={precision} onChangeDate={setValue} />
      )}
      <View style={styles.footer}>
        {popup.showLevelOfDetails && (
          <View style={styles.precision}>
            <LevelOfDetails timeGranularity={precision} onChangeLevel={changePrecision} />
          </View>
        )}
        <ButtonPair
          first={{
            title: popup.firstButtonText ?? t('datePicker.removeDate'),
            buttonColor: popup.firstButtonColor ?? ButtonColors.RED,
            // The callback closes over the value and precision of the render in which the button
            // was pressed.
            onPress: () => closeThen(() => popup.onPressFirstButton?.(value, precision)),
          }}
          second={{
            title: popup.secondButtonText ?? t('datePicker.done'),
            buttonColor: popup.secondButtonColor,
            onPress: () => closeThen(() => popup.onPressSecondButton?.(value, precision)),
          }}
        />
      </View>
    </PopupSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingBottom: SHEET_BOTTOM_PADDING },
  footer: { paddingHorizontal: Padding.SMALL },
  precision: { paddingHorizontal: Padding.MEDIUM, marginBottom: Padding.SMALL },
});
