/*
 * Draws two plates that shimmer in place of rows. In each, an outer `ShimmerView` pulses behind
 * the content, while two inner ones sweep a band across an icon block and a text block. The
 * wrapping view makes one accessible element of it all.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { PLATE_RADIUS } from '@/pions/frame/genericStyles';
import { Color } from '@/ui/tokens';
import { ShimmerView } from './ShimmerView';

/** The two rows take different times, so that they drift out of step. */
function PionPlaceholder({ shortText = false }: { shortText?: boolean }) {
  // Shared by all three shimmers of a row. Started together, the two rows are in step again only
  // after 20.8 seconds: 13 runs of 1600 or 16 of 1300.
  const duration = shortText ? 1600 : 1300;
  return (
    <ShimmerView animationType="fade" duration={duration} itemStyle={styles.row}>
      <View style={styles.content}>
        <ShimmerView duration={duration} itemStyle={[styles.block, styles.icon]} />
        <ShimmerView
          duration={duration}
          itemStyle={[styles.block, styles.text, shortText && styles.shortText]}
        />
      </View>
    </ShimmerView>
  );
}

/** Stands for the items of a folder while they are on their way. */
export const Placeholders = () => (
  <View accessible role="progressbar" aria-label={t('controls.loading')}>
    <PionPlaceholder />
    <PionPlaceholder shortText />
  </View>
);

/**
 * `overflow: 'hidden'` on a block cuts off the band while it lies outside.
 */
const styles = StyleSheet.create({
  row: {
    height: 56,
    marginHorizontal: 8,
    marginVertical: 4,
    borderRadius: PLATE_RADIUS,
    backgroundColor: Color.VORLA_SAND_MEDIUM,
    overflow: 'hidden',
  },
  content: { flexDirection: 'row' },
  block: { height: 20, borderRadius: 4, backgroundColor: '#DFDED9', overflow: 'hidden' },
  icon: { width: 20, margin: 10 },
  text: { width: 140, marginTop: 10 },
  shortText: { width: 120 },
});
