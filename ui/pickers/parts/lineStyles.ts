import { StyleSheet } from 'react-native';
import { CENTRED, Color, FontStyle, Padding, ROW_MINHEIGHT } from '@/ui/tokens';

/** What the lines of a bottom picker have in common: a box for a picture, and one line of text. */
export const lineStyles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ROW_MINHEIGHT,
    paddingLeft: Padding.MEDIUM + Padding.SMALL,
  },
  picture: { ...CENTRED, width: 40, height: 40, marginRight: Padding.MEDIUM, borderRadius: 10 },
  textBlock: { flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
  text: { ...FontStyle.TEXT_BIG, flex: 1, marginRight: Padding.SMALL, color: Color.BLACK(80) },
});

export const ONE_UNSCALED_LINE = { numberOfLines: 1, allowFontScaling: false };
