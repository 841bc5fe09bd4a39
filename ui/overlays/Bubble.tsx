/*
 * Draws a box with an optional caret above it, both centred in a column as wide as the parent
 * allows. A caller's `style` comes after the box's own and can override its width or colour.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED, Color, Padding, Typography } from '@/ui/tokens';

export type BubbleLook = { style?: StyleProp<ViewStyle>; textStyle?: StyleProp<TextStyle>; caret?: boolean };

/** A speech bubble that points upwards. */
export function Bubble({ style, textStyle, caret = true, children }: BubbleLook & { children: ReactNode }) {
  // React Native draws bare text only inside a Text, so a string is wrapped here. Other children
  // are drawn as they are, and `textStyle` does not reach them.
  return (
    <View style={styles.column}>
      {caret && <GlyphIcon name="caret-up" size={20} color={Color.TURQUOISE} style={styles.caret} />}
      <View style={[styles.box, style]}>
        {typeof children === 'string' ? (
          <Text style={[Typography.SMALL_TEXT, textStyle]}>{children}</Text>
        ) : (
          children
        )}
      </View>
    </View>
  );
}

/**
 * The negative margin pulls the box up against the caret.
 */
const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', alignItems: 'center' },
  caret: { marginBottom: -(Padding.TINY + Padding.MINIMAL) },
  box: { ...CENTRED, width: 250, padding: Padding.SMALL, borderRadius: 6, backgroundColor: Color.TURQUOISE },
});
