/*
 * Small pieces of the vertical timeline that are not events: its start, the year titles, the mark
 * of today and the space at the end. Each draws its own stretch of the line, so the pieces join up
 * when stacked in a list, and isFuture picks the look of that stretch.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Shade } from '@/ui/components/Shade';
import { Padding, Typography } from '@/ui/tokens';
import { TimelineDash } from './TimelineDash';

export const LineStart = ({ isFuture }: { isFuture: boolean }) => (
  <TimelineDash isFuture={isFuture} style={styles.long} />
);

/**
 * A year ahead gets extra room below its dash; for other years the style is false, which React
 * Native ignores.
 */
export const YearHeader = ({ title, isFuture }: { title: string; isFuture: boolean }) => (
  <View style={isFuture && styles.futureYear}>
    <View style={styles.yearBox}>
      <Text role="heading" aria-level={2} style={Typography.TIMELINE_SECTION_HEADER}>
        {title}
      </Text>
    </View>
    <TimelineDash isFuture={isFuture} style={styles.short} />
  </View>
);

/** Where the future ends. */
export const NowMarker = ({ hasPastEventsInCurrentYear }: { hasPastEventsInCurrentYear: boolean }) => (
  <View>
    <View style={styles.band}>
      <Shade from="top" strength={5} />
    </View>
    <TimelineDash isFuture style={styles.long} />
    {!hasPastEventsInCurrentYear && <TimelineDash style={styles.long} />}
  </View>
);

/** Lets the last row be scrolled clear of the add button. */
export const EndSpace = () => <View style={styles.end} />;

/**
 * The band is placed absolutely, so the shade adds no height to the mark of today.
 */
const styles = StyleSheet.create({
  long: { height: 40 },
  short: { height: 16 },
  yearBox: { minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  futureYear: { paddingBottom: Padding.MINIMAL },
  band: { position: 'absolute', top: 2 * Padding.SMALL, left: 0, right: 0 },
  end: { height: 2 * Padding.BIG },
});
