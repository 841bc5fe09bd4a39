/*
 * Draws stored blocks in their order: a text block becomes one Text with a nested Text for each
 * span, so that the spans flow on as one text, and an image block becomes a centred picture. The
 * look of a span is worked out by styleOf from its tag, its style names and the given tables.
 * Callers adapt the view with their own image component, scale and styles.
 */
import type { ComponentType } from 'react';
import { Image, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import {
  drawnStyleOf,
  type FontTable,
  type RichTextBlock,
  type RichTextSpan,
  type StyleTable,
} from '@/platform/richTextInput/format';
import type { RichImageProps } from '@/platform/richTextInput/types';

type Props = {
  value: readonly RichTextBlock[];
  /** The look of each tag and style name. */
  styleList: StyleTable;
  /** Only the tag counts: no bold, no colours. */
  simplifyStyles?: boolean;
  ImageComponent?: ComponentType<RichImageProps>;
  imageScale?: number;
  crossPlatformFonts?: FontTable;
  style?: StyleProp<ViewStyle>;
};

const PlainImage = (props: RichImageProps) => <Image {...props} />;

/** The text and the pictures of a note's row, to read. */
export function CNRichTextView({
  value,
  styleList,
  simplifyStyles = false,
  ImageComponent = PlainImage,
  imageScale = 1,
  crossPlatformFonts,
  style,
}: Props) {
  // The span's stored styles lie under the table's entry for its tag, so the table wins where both
  // set a property: stored { fontSize: 12, color: 'red' } under { fontSize: 16 } gives 16 and red.
  // The simple mode leaves out both the stored styles and the style names.
  const styleOf = ({ tag, stype, styleList: stored }: RichTextSpan): TextStyle =>
    simplifyStyles
      ? drawnStyleOf({ tag, stype: [] }, styleList, crossPlatformFonts)
      : drawnStyleOf(
          { tag, stype },
          { ...styleList, [tag]: { ...stored, ...styleList[tag] } },
          crossPlatformFonts,
        );

  return (
    <View style={[styles.container, style]}>
      {value.map((block, position) => {
        if (block.component === 'text') {
          return (
            <Text key={block.id}>
              {block.content.map((span) => (
                <Text key={span.id} style={styleOf(span)}>
                  {span.text}
                </Text>
              ))}
            </Text>
          );
        }
        // A block of another kind draws nothing but still takes up a position, so the keys of
        // later pictures count it.
        if (block.component !== 'image') return null;
        const size = { width: block.size.width * imageScale, height: block.size.height * imageScale };
        return (
          // Pictures have no id of their own.
          // biome-ignore lint/suspicious/noArrayIndexKey: a picture is known by its place
          <View key={`image${position}`} style={styles.picture}>
            <ImageComponent source={{ uri: block.url }} style={size} />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1 },
  picture: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
