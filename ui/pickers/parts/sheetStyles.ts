import { StyleSheet } from 'react-native';
import { Color } from '@/ui/tokens';

/** What the sheets to drag have in common: a white panel, and the bar of its handle. */
export const sheetStyles = StyleSheet.create({
  panel: {
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Color.WHITE,
    // Nothing dims the screen, so the shadow alone sets the sheet off from it.
    boxShadow: `0 0 32px ${Color.BLACK_50}`,
  },
  bar: { alignSelf: 'center', width: 24, height: 4, borderRadius: 2, backgroundColor: Color.BLACK(30) },
});
