/*
 * Draws a section's heading in one of two bars: behind an image, or plain with an optional text to
 * press at the right. The title decides whether there is a bar at all, then `withIcon` picks
 * which. Both bars share the same title style.
 */
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, maxFontSizeMultiplier, Padding, type TableHeaderSize } from '@/ui/tokens';
import { ICON_SLOTS } from './RowIcon';

type Props = {
  title?: string;
  size?: TableHeaderSize;
  titleRight?: string;
  onPressRightTitle?: () => void;
  /** The image `icon`, or the one at that address, stands before the title, and there is no right text. */
  withIcon?: boolean;
  icon?: string | ImageSourcePropType | null;
  headerStyle?: StyleProp<ViewStyle>;
  headerTextStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ImageStyle>;
};

/** The rows begin right below the link, so a finger gets its room above it. */
const UPWARDS = { top: 22 };

/** The line above a section. Without a title there is none. */
export function TableHeader({
  title,
  size = 'big',
  titleRight,
  onPressRightTitle,
  withIcon,
  icon,
  headerStyle,
  headerTextStyle,
  iconStyle,
}: Props) {
  // An empty title counts as none, and the icon and the right text go with it.
  if (!title) return null;
  // `size` is looked up by name, so each `TableHeaderSize` needs an entry of that name in
  // `styles`. The caller's style comes last and wins.
  const titleStyle = [styles.title, styles[size], headerTextStyle];

  // A string becomes `{ uri: icon }` and other image sources pass unchanged, while an empty string
  // or a missing icon becomes `null`. This bar cuts its title to one line.
  if (withIcon) {
    return (
      <View style={[styles.iconBar, headerStyle]}>
        <CachedImage
          source={icon && typeof icon === 'string' ? { uri: icon } : icon || null}
          style={[styles.icon, iconStyle]}
        />
        <Text role="heading" numberOfLines={1} style={titleStyle}>
          {title}
        </Text>
      </View>
    );
  }
  // Here a long title may wrap, and the right text stays level with the bottom of the bar.
  return (
    <View style={[styles.bar, headerStyle]}>
      <Text role="heading" maxFontSizeMultiplier={maxFontSizeMultiplier} style={titleStyle}>
        {title}
      </Text>
      {titleRight ? (
        <Touchable onPress={onPressRightTitle} hitSlop={UPWARDS}>
          <Text style={styles.right}>{titleRight}</Text>
        </Touchable>
      ) : null}
    </View>
  );
}

/**
 * The icon takes its measurements from the slot of a normal row icon, so a change to that slot
 * changes this header too.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    paddingHorizontal: Padding.SMALL,
    marginBottom: 5,
  },
  iconBar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 30,
    paddingHorizontal: 1.5 * Padding.SMALL,
    marginTop: 5,
    marginBottom: 1.5 * Padding.SMALL,
  },
  icon: { ...ICON_SLOTS.normal, backgroundColor: Color.BLACK(3) },
  title: { flexShrink: 1 },
  big: { ...FontStyle.TITLE_NORMAL, color: Color.BLACK_80 },
  small: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50 },
  right: { ...FontStyle.TEXT_SMALL, color: Color.BUTTON_BLUE_TEXT_COLOR, marginBottom: Padding.MINIMAL },
});
