import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { FittedText } from '@/ui/components/FittedText';
import { getGenericPlateStyle } from '@/ui/looks/tileSizes';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { Layer } from './pictures';

/** A whole date takes a tenth of the size at which two letters fill the tile. */
const SMALLEST_SCALE = 0.1;
const GLOSS = [Color.WHITE_ALPHA(20), Color.WHITE_ALPHA(0)] as const;

/** One line in white, as large as the tile's width allows, on a ground that is lighter at the top. */
export const BigText = ({ size, children }: { size: number; children: string }) => (
  <Layer size={size}>
    <LinearGradient colors={GLOSS} style={[styles.gloss, getGenericPlateStyle(size)]} />
    <View style={styles.line}>
      <FittedText
        minimumFontScale={SMALLEST_SCALE}
        style={[styles.text, { fontSize: size - 2 * Padding.MEDIUM }]}
      >
        {children}
      </FittedText>
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  gloss: { position: 'absolute' },
  line: { width: '100%', alignItems: 'center', paddingHorizontal: Padding.SMALL },
  text: { ...FontStyle.TITLE_HUGE, lineHeight: undefined, color: Color.WHITE },
});
