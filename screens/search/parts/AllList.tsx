/*
 * Shows search results in sections, each with a title, its rows and, where there is more to get, a
 * footer. The type of a section runs through it all: it is the list's key for the section, picks
 * the kind of row, tells which footer shows a spinner, and goes back to the caller when more is
 * asked for. Nothing is fetched or stored here; the caller passes in new sections.
 */
import { type ReactElement, useCallback } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { FoundCard, FoundPion } from '@/data/search/documents';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useFrame } from '@/ui/layers/useFrame';
import { SectionedList } from '@/ui/lists/SectionedList';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { SearchCard } from './SearchCard';
import { SearchPion } from './SearchPion';
import { SEARCH_ALL_FILTER_TYPES, type SectionType } from './sections';

type ResultSection = {
  sectionType: SectionType;
  title: string;
  /** Items in the section "content", and folders in the others. */
  data: readonly (FoundCard | FoundPion)[];
  /** How many more there are. */
  total?: number;
  pressShowMore: (type: SectionType) => void;
};

type Props = {
  sections: readonly ResultSection[];
  /**
   * The section whose next results are on their way. Null matches no section, so no spinner is
   * shown.
   */
  isFetchingSectionType: SectionType | null;
  onCardPress: (card: FoundCard) => void;
  onPionPress: (pion: FoundPion, card: FoundPion['cardInfo']) => void;
  navigation: Pick<ScreenNavigation, 'navigate'>;
  renderHeader?: () => ReactElement | null;
  renderEmptyList?: () => ReactElement | null;
};

const SectionHeader = ({ title }: { title: string }) => (
  <View style={styles.header}>
    <Text role="heading" allowFontScaling={false} style={styles.title}>
      {title}
    </Text>
  </View>
);

function SectionFooter({ section, isFetching }: { section: ResultSection; isFetching: boolean }) {
  const { total, sectionType, pressShowMore } = section;
  // The spinner takes the place of the button, so more of the same section cannot be asked for
  // while a request runs.
  if (isFetching)
    return (
      <View style={styles.footer}>
        <ActivityIndicator color={Color.BLACK_30} aria-label={t('controls.loading')} />
      </View>
    );
  return (
    <View style={styles.footer}>
      <Touchable onPress={() => pressShowMore(sectionType)} style={styles.showMore}>
        <Text allowFontScaling={false} style={styles.showMoreText}>
          {t('search.showMore', { total })}
        </Text>
      </Touchable>
    </View>
  );
}

/** One folder may stand in two sections. */
const keyOf = ({ id }: { id: string }, sectionType: string) => `${sectionType}:${id}`;

/** Folders by title, items, and folders by tag. */
export function AllList({
  sections,
  isFetchingSectionType,
  onCardPress,
  onPionPress,
  navigation: { navigate },
  renderHeader,
  renderEmptyList,
}: Props) {
  // A third of the height is left free below the last row, so with a height of 800 that is 267.
  const { height } = useFrame();
  // The casts check nothing: the section's type alone decides, so a folder in the content section
  // would be drawn as an item. The function stays the same until a handler changes. `navigate` is
  // taken out of `navigation` so that a new object around the same function does not count as a
  // change.
  const renderItem = useCallback(
    ({ item, sectionKey }: { item: FoundCard | FoundPion; sectionKey: string }) =>
      sectionKey === SEARCH_ALL_FILTER_TYPES.CONTENT ? (
        <SearchPion pion={item as FoundPion} onPress={onPionPress} navigate={navigate} />
      ) : (
        <SearchCard card={item as FoundCard} onPress={onCardPress} />
      ),
    [onCardPress, onPionPress, navigate],
  );

  return (
    <SectionedList
      testID="SearchAllList"
      sections={sections.map((section) => {
        const isFetching = section.sectionType === isFetchingSectionType;
        // With a total of 12 the footer offers more; with 0 or none it is false and left out.
        // `Boolean` keeps a bare 0 from being handed on as the footer. A section being fetched
        // gets its footer whatever the total, or the spinner would have no place.
        return {
          key: section.sectionType,
          data: section.data,
          header: <SectionHeader title={section.title} />,
          footer: (isFetching || Boolean(section.total)) && (
            <SectionFooter section={section} isFetching={isFetching} />
          ),
        };
      })}
      keyExtractor={keyOf}
      renderItem={renderItem}
      ListHeaderComponent={renderHeader?.()}
      ListEmptyComponent={renderEmptyList?.()}
      keyboardDismissMode="on-drag"
      contentContainerStyle={{ paddingBottom: Math.round(height / 3) }}
    />
  );
}

/**
 * Shared by the footer and its button, so that swapping the button for the spinner does not shift
 * the rows below. Half of it, 15, as the radius makes the button's ends fully round.
 */
const FOOTER_HEIGHT = 30;

const styles = StyleSheet.create({
  header: { height: 56, paddingTop: 30, paddingLeft: Padding.MEDIUM, paddingBottom: Padding.MEDIUM },
  title: { ...FontStyle.CAPS_BIG, color: Color.BLACK(100), textTransform: 'uppercase' },
  footer: {
    height: FOOTER_HEIGHT,
    marginTop: 2 * Padding.SMALL,
    alignItems: 'center',
    justifyContent: 'center',
  },
  showMore: {
    height: FOOTER_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: 2 * Padding.SMALL,
    borderRadius: FOOTER_HEIGHT / 2,
    backgroundColor: Color.ATHENS_GREY,
  },
  showMoreText: { ...FontStyle.TITLE_TINY, color: Color.BLACK(80) },
});
