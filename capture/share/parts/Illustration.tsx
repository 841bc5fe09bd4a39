/*
 * Draws a sign on a sand-coloured plate, for links, documents and the sign-in sheet. The ground is
 * painted first, so that the line lies on top of it.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { outlines } from '@/ui/icons/drawings/outlines';
import { CENTRED, Color } from '@/ui/tokens';

/**
 * The sign is 64 wide on a plate of 120, which leaves 28 on each side.
 */
const ILLUSTRATION_SIZE = 120;
const SIGN_SIZE = 64;

/** Stands for what has no picture of its own. */
export const Illustration = ({ sign }: { sign: 'document' | 'link' | 'password' }) => (
  <View style={styles.plate}>
    <Svg width={SIGN_SIZE} height={SIGN_SIZE} viewBox="0 0 256 256">
      <Path d={outlines[sign].ground} fill={Color.WHITE} />
      <Path d={outlines[sign].line} fill={Color.DEFAULT_BUTTON_TEXT_COLOR} />
    </Svg>
  </View>
);

const styles = StyleSheet.create({
  plate: {
    ...CENTRED,
    width: ILLUSTRATION_SIZE,
    height: ILLUSTRATION_SIZE,
    borderRadius: 24,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
});
