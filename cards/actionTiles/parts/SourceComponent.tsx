/*
 * Draws one wide, touchable card with a picture box on the left and a title above a subtitle on
 * the right. The caller sets the colour of the card and may set that of the font, which both texts
 * share. The picture is hidden from screen readers, so the texts have to carry the meaning.
 */
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CENTRED, Color, FontStyle, Padding, shadow } from '@/ui/tokens';

type Props = {
  imageSource: ImageSourcePropType;
  /**
   * Styles the picture itself; the box around it stays 111 by 100 whatever is given here.
   */
  imageStyle?: ImageStyle;
  backgroundColor: string;
  fontColor?: string;
  title: string;
  subtitle: string;
  onPress: () => void;
  testID?: string;
};

/** One way to enter something, as a large card with a picture. */
export const SourceComponent = ({
  imageSource,
  imageStyle,
  backgroundColor,
  fontColor: color = Color.BLACK_100,
  title,
  subtitle,
  onPress,
  testID = 'SourceComponent',
}: Props) => (
  <Touchable guarded testID={testID} onPress={onPress} style={[styles.card, { backgroundColor }]}>
    <View style={styles.picture}>
      <Image aria-hidden source={imageSource} style={imageStyle} />
    </View>
    <View style={styles.texts}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        allowFontScaling={false}
        style={[FontStyle.TITLE_BIG, { color }]}
      >
        {title}
      </Text>
      <Text allowFontScaling={false} style={[FontStyle.TEXT_BIG, { color }]}>
        {subtitle}
      </Text>
    </View>
  </Touchable>
);

/**
 * The card has a fixed height, so text that grew with the system's font size could run out of it.
 * Both texts switch that scaling off, and a long title shrinks to fit its one line.
 */
const styles = StyleSheet.create({
  card: {
    ...shadow(8, 0.5, 16, 16),
    flexDirection: 'row',
    alignItems: 'center',
    height: 104,
    borderRadius: 20,
    marginVertical: Padding.SMALL,
  },
  picture: { ...CENTRED, width: 111, height: 100 },
  texts: { flex: 1, paddingRight: Padding.SMALL },
});
