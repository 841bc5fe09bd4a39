/*
 * Lays out suggestions as chips in a strip that scrolls sideways as one. `suggestionRows` filters
 * them and deals them into rows, and each chip is then drawn by `renderChip` or, without it, by
 * `Chip`. The rows are worked out only when the `suggestions` array changes, so other props take
 * effect with the next array.
 */
import { type ReactNode, useMemo } from 'react';
import {
  Image,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { SuggestionsMode } from '@/core/constants/lists';
import type { Suggestion } from '@/data/suggestions/actions';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Strip } from '@/ui/components/Strip';
import { Color, Padding, TagsStyle, Typography } from '@/ui/tokens';
import { suggestionRows } from './suggestionRows';

const SHADOWS = {
  left: require('@/src/images/elements/inner_shadow_left.png'),
  right: require('@/src/images/elements/inner_shadow_right.png'),
};

type Props = {
  suggestions: readonly Suggestion[];
  /**
   * Called by the built-in chip alone; a `renderChip` has to handle the press itself.
   */
  onSelect: (suggestion: Suggestion) => void;
  /** What is typed. It counts anew when other suggestions come, so that no chip moves under the finger. */
  query?: string;
  maxRows?: 1 | 2;
  /**
   * Titles to leave out, compared with their letter case. A change here shows only once another
   * `suggestions` array arrives.
   */
  exclude?: readonly Pick<Suggestion, 'title'>[];
  persistTaps?: ScrollViewProps['keyboardShouldPersistTaps'];
  mode?: (typeof SuggestionsMode)[keyof typeof SuggestionsMode];
  /** In place of the chips' own look. */
  renderChip?: (suggestion: Suggestion, textStyle?: TextStyle) => ReactNode;
  style?: StyleProp<ViewStyle>;
};

type ChipProps = Pick<Props, 'mode' | 'onSelect'> & { suggestion: Suggestion; textStyle?: TextStyle };

function Chip({ suggestion, mode, onSelect, textStyle }: ChipProps) {
  const { id, title } = suggestion;
  // Tags take their look from the shared tag styles, the other modes from the styles below.
  const isTag = mode === SuggestionsMode.TAGGING;
  // In title mode a suggestion that has an id looks pressed in: the hollow with its two shadows
  // lies behind, and the chip over it turns transparent to let it show. Without an id it stays a
  // plain white chip.
  const isSunken = mode === SuggestionsMode.TITLE && Boolean(id);
  return (
    <Touchable testID={`Suggestion#${title}`} onPress={() => onSelect(suggestion)}>
      {isSunken && (
        <View style={styles.hollow}>
          <Image aria-hidden source={SHADOWS.left} style={styles.shadow} />
          <Image aria-hidden source={SHADOWS.right} style={styles.shadow} />
        </View>
      )}
      <View
        style={
          isTag ? [TagsStyle.container, TagsStyle.containerDefault] : [styles.chip, isSunken && styles.clear]
        }
      >
        <Text
          allowFontScaling={false}
          style={[isTag ? TagsStyle.tagTextDark : styles.text, isSunken && styles.faint, textStyle]}
        >
          {title}
        </Text>
      </View>
    </Touchable>
  );
}

/** Chips to complete what is typed, in one or two rows that scroll together. */
export function BrandSuggestions({
  suggestions,
  onSelect,
  query = '',
  maxRows = 2,
  exclude = EMPTY_ARRAY,
  persistTaps = 'handled',
  mode,
  renderChip,
  style,
}: Props) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only other suggestions draw the chips anew
  const rows = useMemo(() => suggestionRows(suggestions, { query, exclude, maxRows }), [suggestions]);
  // Has to stay below `useMemo`, since hooks must run in every render. Empty rows are already
  // dropped, so no rows means that nothing fits.
  if (!rows.length) return null;

  const chip = (suggestion: Suggestion) => {
    // The star gets a top padding of its own. It is passed to `renderChip` too, which may ignore
    // it.
    const textStyle = suggestion.title === '★' ? styles.star : undefined;
    return renderChip ? (
      renderChip(suggestion, textStyle)
    ) : (
      <Chip {...{ suggestion, mode, onSelect, textStyle }} />
    );
  };
  // A row is keyed by its first title and a chip by its id, or by its title when it has none, so
  // titles without an id must differ within a row.
  return (
    <Strip nestedScrollEnabled keyboardShouldPersistTaps={persistTaps} style={style}>
      <View style={styles.rows}>
        {rows.map((row) => (
          <View key={row[0]?.title} style={styles.row}>
            {row.map((suggestion) => (
              <View key={suggestion.id ?? suggestion.title}>{chip(suggestion)}</View>
            ))}
          </View>
        ))}
      </View>
    </Strip>
  );
}

/**
 * Shared by the chip, its hollow and the shadow images, which must be equally high to cover one
 * another.
 */
const CHIP_HEIGHT = 32;

/**
 * The hollow fills the touchable, which includes the chip's right margin; its `right` takes that
 * margin off again, so both end at the same edge.
 */
const styles = StyleSheet.create({
  rows: { paddingLeft: Padding.SMALL },
  row: { flexDirection: 'row', alignItems: 'center', height: 5 * Padding.SMALL },
  chip: {
    height: CHIP_HEIGHT,
    justifyContent: 'center',
    marginRight: Padding.SMALL,
    marginBottom: Padding.SMALL,
    paddingHorizontal: Padding.SMALL + Padding.TINY,
    borderRadius: 8,
    backgroundColor: Color.WHITE,
  },
  clear: { backgroundColor: Color.TRANSPARENT },
  text: Typography.SUGGESTIONS,
  faint: { color: Color.WHITE_50 },
  star: { paddingTop: Padding.MINIMAL },
  hollow: {
    ...StyleSheet.absoluteFill,
    right: Padding.SMALL,
    height: CHIP_HEIGHT,
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: Color.BLACK_5,
  },
  shadow: { height: CHIP_HEIGHT },
});
