/*
 * Lets the user pick an emoji from a grid under tabs, or by searching. The chosen tab and the
 * typed text are local state, and decide together with the loaded catalogue what the grid shows: a
 * text that is not blank wins over the tab, and choosing a tab clears the text. A pick is reported
 * to the parent as a bare sign and, as a rule, noted in the history. Until the catalogue is there,
 * a spinner or a retry button stands in place of the grid.
 */
import { useCallback, useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePageWidth } from '@/ui/layers/useFrame';
import { MasonryList } from '@/ui/lists/MasonryList';
import { Color, FontStyle, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';
import {
  CATEGORY_SIGNS,
  type Category,
  type Emoji,
  nameOf,
  searchEmoji,
  useEmojiCatalog,
} from './emojiCatalog';

/**
 * The cell size and the list both use this number; if they differed, the cells would not fit their
 * columns.
 */
const COLUMNS = 6;
/** How much of its cell an emoji fills. */
const SIGN_SHARE = 0.6;

/**
 * It also yields the keys of the grid, so a sign should occur only once among the emoji shown
 * together.
 */
const signOf = ([sign]: Emoji) => sign;

/**
 * The tabs follow the order of the keys in `CATEGORY_SIGNS`. When `chosen` is undefined, as during
 * a search, none is marked.
 */
const Tabs = ({ chosen, onChoose }: { chosen?: Category; onChoose: (category: Category) => void }) => (
  <View role="tablist" style={styles.tabs}>
    {(Object.keys(CATEGORY_SIGNS) as Category[]).map((category) => (
      <Touchable
        key={category}
        role="tab"
        aria-selected={category === chosen}
        label={t(`emoji.categories.${category}`)}
        onPress={() => onChoose(category)}
        style={[styles.tab, category === chosen && styles.chosenTab]}
      >
        <Text allowFontScaling={false} style={styles.tabSign}>
          {CATEGORY_SIGNS[category]}
        </Text>
      </Touchable>
    ))}
  </View>
);

export type EmojiPickerProps = {
  onEmojiSelected: (emoji: string) => void;
  /** The search field was submitted. */
  onClose: () => void;
};

/** A grid of emoji, by category or by what is searched for. */
export function EmojiPicker({ onEmojiSelected, onClose }: EmojiPickerProps) {
  const { data, hasFailed, retry, remember } = useEmojiCatalog();
  // The category is kept during a search, so emptying the field leads back to the same tab.
  const [category, setCategory] = useState<Category>('emotion');
  const [text, setText] = useState('');
  // Rounding down keeps a row within the page: a width of 400 gives cells of 66, and six of them
  // take 396.
  const cellSize = Math.floor(usePageWidth() / COLUMNS);
  // A text of blanks alone counts as no search, and the tab stays in force.
  const query = text.trim();

  // Undefined means that there is no data yet, and brings the spinner or the retry button. A
  // search without matches gives an empty array, which is truthy, so it shows an empty grid
  // instead.
  const shown = useMemo(() => {
    if (!data) return undefined;
    if (query) return searchEmoji(data.catalog, query);
    return category === 'history' ? data.history : data.catalog[category];
  }, [data, query, category]);

  const showCategory = (chosen: Category) => {
    setCategory(chosen);
    setText('');
  };
  // `query` is tested first because a search may run while the history tab lies beneath it; what
  // is picked then is still remembered.
  const choose = useLatest((emoji: Emoji) => {
    // The history is not reshuffled under the finger that picks from it.
    if (query || category !== 'history') remember(emoji);
    onEmojiSelected(signOf(emoji));
  });

  // Cells are as high as they are wide, and both change with the page width.
  const getItemHeight = useCallback(() => cellSize, [cellSize]);
  // At a cell size of 65 the sign is drawn at 39. `cellSize` is a dependency, so that signs are
  // resized when the page width changes.
  const renderItem = useCallback(
    ({ item }: { item: Emoji }) => (
      <Touchable label={nameOf(item)} onPress={() => choose(item)} style={styles.cell}>
        <Text allowFontScaling={false} style={[styles.sign, { fontSize: cellSize * SIGN_SHARE }]}>
          {signOf(item)}
        </Text>
      </Touchable>
    ),
    [choose, cellSize],
  );

  // A new key mounts the list afresh, which resets its scrolling. The prefix keeps a search for
  // "food" apart from the category of that name, so going from one to the other also starts at the
  // top.
  return (
    <>
      <Tabs chosen={query ? undefined : category} onChoose={showCategory} />
      <TextInput
        aria-label={t('emoji.search')}
        placeholder={t('emoji.search')}
        placeholderTextColor={Color.EMOJI_SECTION_HEADER}
        value={text}
        onChangeText={setText}
        onSubmitEditing={onClose}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="done"
        style={[styles.search, NO_FOCUS_RING]}
      />
      <Text role="heading" style={styles.heading}>
        {t(query ? 'emoji.searchResults' : `emoji.categories.${category}`)}
      </Text>
      {shown ? (
        <MasonryList
          // Each selection begins at its top.
          key={query ? `search ${query}` : category}
          data={shown}
          numColumns={COLUMNS}
          keyExtractor={signOf}
          {...{ renderItem, getItemHeight }}
        />
      ) : (
        <View style={styles.cell}>
          {hasFailed ? (
            <RoundedButton title={t('media.retry')} onPress={retry} />
          ) : (
            <ActivityIndicator aria-label={t('controls.loading')} size="large" color={Color.EMOJI_THEME} />
          )}
        </View>
      )}
    </>
  );
}

/**
 * Each tab has the same bottom border and the chosen one changes only its colour, so nothing
 * shifts. `cell` also centres the spinner and the retry button.
 */
const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    height: SMALLEST_TOUCH_AREA,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: Color.EMOJI_SEARCH,
  },
  chosenTab: { borderBottomColor: Color.EMOJI_THEME },
  tabSign: { fontSize: 20, color: Color.BLACK_100 },
  search: {
    ...FontStyle.TEXT_BIG,
    height: 36,
    margin: Padding.SMALL,
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: 0,
    borderRadius: 10,
    color: Color.BLACK_100,
    backgroundColor: Color.EMOJI_SEARCH,
  },
  heading: {
    ...FontStyle.TEXT_NORMAL,
    marginHorizontal: Padding.MEDIUM,
    marginBottom: Padding.TINY,
    color: Color.EMOJI_SECTION_HEADER,
  },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  sign: { color: Color.BLACK_100, includeFontPadding: false },
});
