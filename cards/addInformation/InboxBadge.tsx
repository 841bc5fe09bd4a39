/*
 * Draws a small pill with the inbox icon and a number beside it. It shows whatever number it gets,
 * even zero, so the caller has to leave it out when nothing waits.
 */
import { Image, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/** How many items wait in the inbox. */
export const InboxBadge = ({
  counter,
  containerStyle,
}: {
  counter: number;
  /**
   * Applied after the pill's own style, so it wins where both set the same property.
   */
  containerStyle?: StyleProp<ViewStyle>;
}) => (
  <View style={[styles.pill, containerStyle]}>
    <Image aria-hidden source={AppIcons.INBOX.white} style={styles.icon} />
    <Text allowFontScaling={false} style={styles.counter}>
      {counter}
    </Text>
  </View>
);

/**
 * The corner radius is half of this, 10 for a height of 20, which makes the ends of the pill
 * round.
 */
const HEIGHT = 20;

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    paddingHorizontal: Padding.SMALL,
    gap: Padding.TINY,
    backgroundColor: Color.INBOX_BADGE,
  },
  icon: { width: 16, height: 16 },
  counter: { ...FontStyle.TITLE_MICRO, color: Color.WHITE },
});
