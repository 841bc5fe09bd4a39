/*
 * Draws a tag as a chip with one line of text, preceded in the rich and header forms by a picture,
 * and hands the tag back to the caller on a press. Words and picture address are read from the tag
 * by path, with fallbacks for what is empty, and the results decide which parts are drawn. It
 * holds no state of its own.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { CachedImage } from '@/ui/components/CachedImage';
import { SearchHighlighter } from '@/ui/components/SearchHighlighter';
import { CHIP_REACH, Color, TagsStyle } from '@/ui/tokens';
import { Touchable } from './touchables/Touchable';

/** The edge of the chip's image, and the chip's height. */
export const ICON_SIZE = 28;

/** A card, or a suggestion built like one: `title`, and perhaps `image`, `placeholderImage` and `backgroundColor`. */
export type TagMap = { getIn(path: string[]): unknown };

type Props<T extends TagMap> = {
  tag?: T | null;
  isLightMode?: boolean;
  isRichTag?: boolean;
  /** The title of a pion's screen. It has an image box only when the tag has an image. */
  isHeaderTag?: boolean;
  onPress?: (tag: T) => void;
  /**
   * Colours the border, and the title too unless the highlighter draws it.
   */
  customColor?: string;
  customStyle?: StyleProp<ViewStyle>;
  highlighterEnabled?: boolean;
  searchWords?: string;
  highlightStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/**
 * A missing or null value becomes an empty string, so callers can chain fallbacks with `||`. The
 * names form one path: 'image', 'mediumUrl' asks for `getIn(['image', 'mediumUrl'])`.
 */
const textAt = (tag: TagMap, ...path: string[]) => String(tag.getIn(path) ?? '');

/** The chip that shows one tag. */
export function Tag<T extends TagMap>({
  tag,
  isLightMode = false,
  isRichTag = false,
  isHeaderTag = false,
  onPress,
  customColor,
  customStyle,
  highlighterEnabled = false,
  searchWords = '',
  highlightStyle,
  testID = 'Tag',
}: Props<T>) {
  // Everything below reads the tag unchecked. A hook added to this component must stand above this
  // return.
  if (!tag) return null;

  const title = textAt(tag, 'title');
  const shownTitle = title || t('squarePlates.untitled');
  const uri = textAt(tag, 'image', 'mediumUrl') || textAt(tag, 'placeholderImage');
  const rich = isRichTag || isHeaderTag;
  // The header form decides first, even if `isRichTag` is set too. With no address a header drops
  // the box, while a rich tag keeps it as a plain square in its own background colour or the
  // default one.
  const hasImageBox = isHeaderTag ? Boolean(uri) : isRichTag;

  // Without `onPress` the chip still shows but is disabled. In the style list later entries win,
  // so `customStyle` overrides the rest.
  return (
    <Touchable
      guarded
      {...(!isHeaderTag && CHIP_REACH)}
      label={shownTitle}
      testID={testID}
      disabled={!onPress}
      onPress={() => onPress?.(tag)}
      style={styles.shrinking}
    >
      <View
        style={[
          TagsStyle.container,
          isLightMode ? TagsStyle.containerDefault : TagsStyle.containerDark,
          customColor ? { borderColor: customColor } : null,
          rich && TagsStyle.richTagContainer,
          isHeaderTag && TagsStyle.tagHeaderContainer,
          isHeaderTag && !uri && TagsStyle.tagPlainHeaderContainer,
          customStyle,
        ]}
      >
        {hasImageBox && (
          <View
            style={[styles.imageBox, { backgroundColor: textAt(tag, 'backgroundColor') || Color.WHISPER }]}
          >
            {uri ? <CachedImage source={{ uri }} style={StyleSheet.absoluteFill} /> : null}
          </View>
        )}
        {highlighterEnabled ? (
          <SearchHighlighter
            numberOfLines={1}
            allowFontScaling={false}
            searchWords={[searchWords]}
            textToHighlight={title}
            highlightStyle={highlightStyle}
            textStyle={[styles.shrinking, TagsStyle.tagTextDefault, rich && TagsStyle.richTagText]}
          />
        ) : (
          <Text
            numberOfLines={1}
            allowFontScaling={false}
            style={[
              styles.shrinking,
              isLightMode ? TagsStyle.tagTextDefault : TagsStyle.tagTextDark,
              customColor ? { color: customColor } : null,
              rich && TagsStyle.richTagText,
            ]}
          >
            {shownTitle}
          </Text>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  imageBox: {
    width: ICON_SIZE,
    height: ICON_SIZE,
    borderTopLeftRadius: 5,
    borderBottomLeftRadius: 5,
    overflow: 'hidden',
  },
});
