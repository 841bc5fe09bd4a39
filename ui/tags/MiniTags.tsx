import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { Padding } from '@/ui/tokens';
import { MiniTag } from './MiniTag';

/** Kept free for the chip that counts the hidden tags. */
const COUNTER_WIDTH = 28;

type TagRecord = { get(key: 'id' | 'title'): string | null | undefined };

type Props<T> = {
  tags: Iterable<T>;
  /** Without it the chips are only labels. */
  onPressMiniTag?: (tag: T) => void;
  /** The room that the line has. Nothing is shown until it is known. */
  parentWidth?: number | null;
  highlightMinitagId?: string | null;
  highlightedColor?: string;
  style?: StyleProp<ViewStyle>;
};

const titleOf = (tag: TagRecord) => tag.get('title') ?? '';

/** A tag that is too wide is passed over, and a later, narrower one may still fit. */
function fitTags<T extends TagRecord>(tags: T[], widths: ReadonlyMap<string, number>, room: number) {
  let used = 0;
  return tags.filter((tag) => {
    const width = (widths.get(titleOf(tag)) ?? 0) + Padding.TINY;
    const fits = used + width < room;
    if (fits) used += width;
    return fits;
  });
}

/** One line of the tags that fit, and a count of the rest. Each title is first laid out unseen, to learn its width. */
export function MiniTags<T extends TagRecord>({
  tags,
  onPressMiniTag,
  parentWidth,
  highlightMinitagId,
  highlightedColor,
  style,
}: Props<T>) {
  const [widths, setWidths] = useState<ReadonlyMap<string, number>>(new Map());
  if (!parentWidth) return <View style={[styles.line, style]} />;

  const all = [...tags];
  const unmeasured = [...new Set(all.map(titleOf))].filter((title) => !widths.has(title));

  const keepWidth = (title: string, width: number) => {
    // On a hidden screen of a browser everything measures nothing, and is measured again when it shows.
    if (width > 0) setWidths((known) => new Map(known).set(title, width));
  };

  if (unmeasured.length > 0) {
    return (
      <View style={[styles.line, style]}>
        <View aria-hidden style={[styles.line, styles.unseen, { width: parentWidth }]}>
          {unmeasured.map((title) => (
            <MiniTag
              key={title}
              title={title}
              onLayout={({ nativeEvent }) => keepWidth(title, nativeEvent.layout.width)}
            />
          ))}
        </View>
      </View>
    );
  }

  const shown = fitTags(all, widths, parentWidth - COUNTER_WIDTH);
  const hidden = all.length - shown.length;
  const highlight = highlightedColor ? { backgroundColor: highlightedColor } : null;

  return (
    <View style={[styles.line, style]}>
      {shown.map((tag) => (
        <MiniTag
          key={tag.get('id') ?? titleOf(tag)}
          title={titleOf(tag)}
          onPress={onPressMiniTag && (() => onPressMiniTag(tag))}
          containerStyle={highlightMinitagId && tag.get('id') === highlightMinitagId ? highlight : null}
        />
      ))}
      {hidden > 0 && <MiniTag title={`+${hidden}`} onPress={onPressMiniTag && EMPTY_FUNCTION} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignSelf: 'flex-start',
    pointerEvents: 'box-none',
  },
  unseen: { position: 'absolute', opacity: 0, pointerEvents: 'none' },
});
