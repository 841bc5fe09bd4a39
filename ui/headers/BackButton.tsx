import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle, Padding, TOUCHABLE_HIT_SLOP } from '@/ui/tokens';

const ARROW_SIZE = 16;

type Props = {
  onPress: () => void;
  /** "Back", or the name of the page it returns to. */
  title?: string;
  color?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** An arrow and a word. */
export function BackButton({
  onPress,
  title = '',
  color = Color.TOP_NAVIGATION,
  containerStyle,
  testID = 'common.BackButton',
}: Props) {
  return (
    <Touchable
      label={title || t('header.back')}
      testID={testID}
      hitSlop={TOUCHABLE_HIT_SLOP}
      onPress={onPress}
      style={[styles.row, containerStyle]}
    >
      <GlyphIcon name="backarrow" size={ARROW_SIZE} color={color} style={styles.arrow} />
      <Text numberOfLines={1} allowFontScaling={false} style={[styles.title, { color }]}>
        {title}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // The side of a bar is narrow: room kept at the right would cut a word like "Tillbaka".
  row: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    marginLeft: Padding.TINY,
    paddingLeft: 2 * Padding.SMALL - Padding.TINY,
  },
  arrow: {
    height: ARROW_SIZE,
    lineHeight: ARROW_SIZE,
    marginVertical: (FontStyle.CARD_TITLE_NORMAL.lineHeight - ARROW_SIZE) / 2,
  },
  title: { ...FontStyle.CARD_TITLE_NORMAL, flexShrink: 1, marginLeft: Padding.SMALL },
});
