import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { Blur } from '@/ui/components/Blur';
import { Color, circle, Padding } from '@/ui/tokens';

const RING = require('@/src/images/camera/snap.png');
export const SHUTTER_SIZE = 9 * Padding.SMALL;
export const SHUTTER_BOTTOM = 58;
const GLASS_SIZE = 44;

/** The frosted disc in the ring of a shutter that takes stills. */
export const ShutterGlass = () => (
  <View style={styles.glass}>
    <Blur tint="light" strength={3} />
  </View>
);

type Props = {
  label: string;
  testID: string;
  onPress: () => void;
  disabled?: boolean;
  dimmed?: boolean;
  /** Inside the ring. */
  children: ReactNode;
};

/** The round button of a camera, in its place. */
export const Shutter = ({ dimmed, children, ...button }: Props) => (
  <View style={[styles.shutter, dimmed && styles.dimmed]}>
    <ImageButton {...button} source={RING} width={SHUTTER_SIZE}>
      {children}
    </ImageButton>
  </View>
);

const styles = StyleSheet.create({
  shutter: { position: 'absolute', alignSelf: 'center', bottom: SHUTTER_BOTTOM },
  dimmed: { opacity: 0.3 },
  glass: { ...circle(GLASS_SIZE), overflow: 'hidden', backgroundColor: Color.BLACK_50 },
});
