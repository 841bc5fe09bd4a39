import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { glyphMap } from './glyphMap';

export type GlyphName = keyof typeof glyphMap;

export type GlyphIconProps = {
  name: GlyphName;
  size?: number;
  color?: TextStyle['color'];
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** One glyph of the app's icon font. `style` is laid over `size` and `color`, so it has the last word. */
export const GlyphIcon = ({ name, size = 12, color = 'black', style, testID }: GlyphIconProps) => (
  <Text
    allowFontScaling={false}
    selectable={false}
    aria-hidden
    testID={testID}
    style={[styles.glyph, { fontSize: size, color }, style]}
  >
    {String.fromCodePoint(glyphMap[name])}
  </Text>
);

const styles = StyleSheet.create({
  // A letter of this font is as high as its size; Android would add room for accents.
  glyph: { fontFamily: 'Rarivoduz', includeFontPadding: false },
});
