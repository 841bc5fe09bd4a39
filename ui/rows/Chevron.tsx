import { Image, StyleSheet } from 'react-native';
import { Padding } from '@/ui/tokens';

const CHEVRON = require('@/src/images/kavlo/assetIcons/chevron.png');

type Props = {
  /** It points down, as at the head of what is unfolded. */
  turned?: boolean;
  /** Beside a row that has no value yet. */
  faint?: boolean;
};

/** The arrow at the right end of a row. */
export const Chevron = ({ turned, faint }: Props) => (
  <Image
    source={CHEVRON}
    resizeMode="contain"
    style={[styles.chevron, turned && styles.turned, faint && styles.faint]}
  />
);

const styles = StyleSheet.create({
  chevron: { width: 7, height: 12, marginLeft: Padding.MEDIUM, marginRight: Padding.TINY },
  turned: { transform: [{ rotate: '90deg' }] },
  faint: { opacity: 0.6 },
});
