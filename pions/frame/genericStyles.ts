import { StyleSheet } from 'react-native';
import { Color, Padding } from '@/ui/tokens';

export const PLATE_RADIUS = 13;

/** The measures of an item's frame, also for what only looks like an item. */
export const genericStyles = StyleSheet.create({
  pionContainer: { backgroundColor: Color.WHITE, borderRadius: PLATE_RADIUS, overflow: 'hidden' },
  headerView: {
    height: 46,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  headerTextWrapper: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  pionBodyContainer: { flexGrow: 1 },
  pionBodyPadding: { marginHorizontal: Padding.MEDIUM },
});
