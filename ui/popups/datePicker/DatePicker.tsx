/*
 * Shows a date as columns for day, month and year, and reports a whole new day whenever one of
 * them changes. It keeps no state, so the parent must pass the new date back for the columns to
 * follow.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DATE, getDaysInMonth, MONTH, toDay, YEAR } from '@/core/dates/dates';
import type { dayjs } from '@/core/dates/dayjs';
import { t, tList } from '@/core/i18n/translate';
import { Padding } from '@/ui/tokens';
import { precisionLabel } from './LevelOfDetails';
import { type ColumnItem, numberItems, ValueColumn } from './ValueColumn';

const YEARS = numberItems(1000, 2100);

/**
 * A function, so that the names are looked up at each draw. The index serves as value because
 * dayjs counts months from 0.
 */
const GET_MONTHS = (): ColumnItem[] =>
  tList('pion.placeholders.timeline.months').map((label, value) => ({ value, label }));

/** The row that one to three columns stand in. */
export const Columns = ({ children }: { children: ReactNode }) => (
  <View style={styles.columns}>{children}</View>
);

type Props = {
  date: dayjs.Dayjs;
  /** Month and year have fewer columns; anything else has all three. */
  pickerType?: string | null;
  onChangeDate: (day: string) => void;
};

/** A day that the new month lacks becomes its last. */
export function DatePicker({ date, pickerType = DATE, onChangeDate }: Props) {
  const column = (unit: 'date' | 'month' | 'year') => ({
    value: date.get(unit),
    // Units without a column keep their value from `date`: choosing 1950 in a year picker leaves
    // month and day as they were, where that day exists.
    onChange: (value: number) => onChangeDate(toDay(date.set(unit, value))),
  });
  // Also the key of the day column, which is therefore mounted anew when the length changes, as
  // from January's 31 to April's 30, but not between July and August.
  const days = getDaysInMonth(date.month(), date.year());

  return (
    <Columns>
      {pickerType !== YEAR && pickerType !== MONTH && (
        <ValueColumn key={days} label={t('controls.day')} items={numberItems(1, days)} {...column(DATE)} />
      )}
      {pickerType !== YEAR && (
        <ValueColumn label={precisionLabel(MONTH)} items={GET_MONTHS()} {...column(MONTH)} />
      )}
      <ValueColumn label={precisionLabel(YEAR)} items={YEARS} {...column(YEAR)} />
    </Columns>
  );
}

const styles = StyleSheet.create({
  columns: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginHorizontal: 2 * Padding.SMALL,
    marginBottom: Padding.SMALL,
  },
});
