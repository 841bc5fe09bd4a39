/*
 * Lists the countries by name, narrows them by a search text and reports the one that is pressed.
 * The prop is sorted first, then filtered, and the letters at the side are taken from what is
 * left, so they follow the search. Rows, letters and the button to the top move the same list
 * through one ref. A choice goes to `onSelect` and is followed by `onClose`; leaving the search
 * calls `onClose` alone.
 */
import { useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isSwedish, t } from '@/core/i18n/translate';
import { compareTexts, getSortingKey } from '@/core/text';
import type { countriesData } from '@/data/countries';
import { IconButton } from '@/ui/buttons/IconButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SlidingIn } from '@/ui/layers/SlidingIn';
import { LongList } from '@/ui/lists/LongList';
import type { LongListHandle } from '@/ui/lists/types';
import { PionSearch } from '@/ui/pickers/PionSearch';
import { Color, FontStyle, Padding, ShadowStyles, SMALLEST_TOUCH_AREA } from '@/ui/tokens';

/**
 * Derived from the data function, so the type follows when its entries change.
 */
type CountryEntry = ReturnType<typeof countriesData>[number];

/**
 * Also part of the right padding of the rows, so that long names end before the letters begin.
 */
const INDEX_WIDTH = 28;
const TOP_BUTTON_SIZE = 44;
/** So far down the way back is worth a button. */
const FAR = 600;

/**
 * These keys are also what `scrollToItem` is given, so the two must stay the same value.
 */
const byId = ({ Id }: CountryEntry) => Id;

/** Accents make no letter of their own, but "Å", "Ä" and "Ö" do in Swedish. */
const letterOf = ({ Name }: CountryEntry) =>
  (isSwedish() ? Name : getSortingKey(Name, 'en')).charAt(0).toUpperCase();

type Props = {
  countries: readonly CountryEntry[];
  /**
   * The name is enough, because the choice may come from a stored home and not from an entry of
   * the list.
   */
  selected?: Pick<CountryEntry, 'Name'>;
  /** Nothing: the choice was taken back. */
  onSelect: (country?: CountryEntry) => void;
  /**
   * Runs after a choice as well, so the caller needs no closing of its own in `onSelect`.
   */
  onClose: () => void;
};

function Countries({ countries, selected, onSelect, onClose }: Props) {
  const list = useRef<LongListHandle>(null);
  const [text, setText] = useState('');
  const [isFarDown, setFarDown] = useState(false);
  useStatusBarStyle('dark-content');

  // `sort` works in place, so it gets a copy and the caller's list keeps its order. Typing in the
  // search does not sort again.
  const sorted = useMemo(() => [...countries].sort((a, b) => compareTexts(a.Name, b.Name)), [countries]);
  // The text may stand anywhere in the name, in either case and with spaces around it: " LAND"
  // finds "Iceland". An empty text is part of every name and so shows them all.
  const shown = sorted.filter(({ Name }) => Name.toLowerCase().includes(text.trim().toLowerCase()));
  // Keeps the first country of each run with the same letter. Albania, Algeria and Belgium leave
  // Albania and Belgium, shown as A and B. The first row has none before it and is always kept.
  // This needs the sorted order, since a letter whose countries were apart would be listed twice.
  const letters = shown.filter(
    (country, index) => !shown[index - 1] || letterOf(country) !== letterOf(shown[index - 1] as CountryEntry),
  );

  // Called without a country by the control that clears the choice. The choice is reported before
  // the picker closes.
  const choose = useLatest((country?: CountryEntry) => {
    onSelect(country);
    onClose();
  });
  // Stays the same function as long as `choose` does, so a new search text alone does not hand the
  // list a new way to draw its rows.
  const drawRow = useCallback(
    ({ item }: { item: CountryEntry }) => (
      <Touchable onPress={() => choose(item)} style={styles.row}>
        <Text style={styles.name}>{item.Name}</Text>
      </Touchable>
    ),
    [choose],
  );

  // The row with the current choice stands outside the list and stays put while it scrolls. One
  // letter alone would lead nowhere new, so the index needs at least two. Pressing a letter jumps
  // to its first country without animation. `onScroll` reports often, but setting the same boolean
  // again changes nothing, so the button appears or goes only when 600 is crossed.
  return (
    <SlidingIn style={styles.page}>
      <View style={styles.page}>
        <PionSearch
          hostedScreen={undefined}
          placeholderText={t('tabbar.search')}
          onQueryChange={setText}
          onExit={onClose}
          containerStyle={styles.search}
        />
        {selected && (
          <View style={[styles.row, styles.selected]}>
            <Text numberOfLines={1} style={[styles.name, styles.selectedName]}>
              {selected.Name}
            </Text>
            <Touchable onPress={() => choose()}>
              <Text style={[styles.name, styles.clear]}>{t('header.clear')}</Text>
            </Touchable>
          </View>
        )}
        <View style={styles.list}>
          <LongList
            ref={list}
            data={shown}
            keyExtractor={byId}
            renderItem={drawRow}
            showsVerticalScrollIndicator={false}
            onScroll={({ nativeEvent }) => setFarDown(nativeEvent.contentOffset.y > FAR)}
          />
          {letters.length > 1 && (
            <View style={styles.index}>
              {letters.map((first) => (
                <Touchable
                  key={first.Id}
                  isTight
                  onPress={() => list.current?.scrollToItem(first.Id, { animated: false })}
                  style={styles.letter}
                >
                  <Text allowFontScaling={false} style={styles.letterText}>
                    {letterOf(first)}
                  </Text>
                </Touchable>
              ))}
            </View>
          )}
          {isFarDown && (
            <IconButton
              iconName="arrow-up"
              iconSize={16}
              color={Color.BLACK_100}
              accessibilityLabel={t('controls.toTop')}
              diameter={TOP_BUTTON_SIZE}
              backgroundColor={Color.WHITE}
              onPress={() => list.current?.scrollToOffset({ offset: 0 })}
              style={ShadowStyles.SHADOW_8}
              containerStyle={styles.toTop}
            />
          )}
        </View>
      </View>
    </SlidingIn>
  );
}

/** A whole screen for choosing a country, or none. Back and "Cancel" leave the choice as it was. */
export const CountryPicker = ({ visible, ...props }: Props & { visible: boolean }) => (
  <ModalLayer level="list" visible={visible} onRequestClose={props.onClose}>
    <Countries {...props} />
  </ModalLayer>
);

/**
 * The letters share the height of the index evenly, up to 28 each, so a short list of them stays
 * together at the top. `selected` comes after `row` and narrows its right padding, as no letters
 * lie beside that row. The button to the top stands clear of the index by the same sum as the
 * rows.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.WHITE },
  search: { marginHorizontal: Padding.MEDIUM, paddingBottom: Padding.MEDIUM },
  list: { flex: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: SMALLEST_TOUCH_AREA,
    paddingVertical: Padding.SMALL,
    paddingLeft: 2 * Padding.MEDIUM,
    paddingRight: INDEX_WIDTH + Padding.MEDIUM,
  },
  selected: {
    justifyContent: 'space-between',
    gap: Padding.MEDIUM,
    paddingRight: 2 * Padding.MEDIUM,
    backgroundColor: Color.GRAY_1,
  },
  name: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  selectedName: { flexShrink: 1 },
  clear: { color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  index: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: INDEX_WIDTH,
    paddingVertical: Padding.SMALL,
  },
  letter: { flex: 1, maxHeight: INDEX_WIDTH, alignItems: 'center', justifyContent: 'center' },
  letterText: { ...FontStyle.TITLE_MICRO, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
  toTop: { position: 'absolute', right: INDEX_WIDTH + Padding.MEDIUM, bottom: 2 * Padding.MEDIUM },
});
