/*
 * Turns the known precisions into labelled segments, in the order of `DATE_PICKER_TYPES`, and
 * passes a chosen one straight to its owner.
 */
import { StyleSheet, View } from 'react-native';
import { DATE, DATE_PICKER_TYPES, type DatePrecision } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { Padding } from '@/ui/tokens';
import { SegmentedSwitch } from './SegmentedSwitch';

/**
 * The precision itself is the last part of the translation key, so a new precision needs a text of
 * its own.
 */
export const precisionLabel = (precision: DatePrecision) =>
  t(`pion.placeholders.timeline.details.${precision}`);

type Props = { timeGranularity?: string | null; onChangeLevel: (precision: DatePrecision) => void };

/** Chooses how exactly a date is known. */
export function LevelOfDetails({ timeGranularity = DATE, onChangeLevel }: Props) {
  // The default replaces only undefined. With null or an unknown name `findIndex` gives -1, and no
  // segment is marked.
  const options = DATE_PICKER_TYPES.map((value) => ({ value, label: precisionLabel(value) }));
  return (
    <View style={styles.block}>
      <SegmentedSwitch
        options={options}
        initial={options.findIndex(({ value }) => value === timeGranularity)}
        onPress={onChangeLevel}
      />
    </View>
  );
}

const styles = StyleSheet.create({ block: { alignSelf: 'stretch', marginBottom: Padding.SMALL } });
