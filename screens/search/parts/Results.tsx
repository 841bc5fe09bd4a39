/*
 * Turns the state of the search into props for one of four lists, chosen by the group that the
 * filter belongs to. The lists share a header, which is a spinner while loading, and a view for
 * the case of no rows; the lists of images and of items share their paging too. Taps go to the
 * handlers of useOpenResult. The sectioned list gets no paging and grows through showMore instead.
 */
import { useMemo } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { Listing } from '@/cards/lists/Listing';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import type { MiniCardsView } from '@/core/constants/lists';
import { SearchFilterTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard } from '@/data/records';
import { transformSearchResultsToImageMode } from '@/data/search/imageItems';
import { getRecentSearchCards } from '@/data/search/selectors';
import { Color, Padding } from '@/ui/tokens';
import { AllList } from './AllList';
import { EmptyResults } from './EmptyResults';
import { SearchImageList } from './SearchImageList';
import { SearchPionList } from './SearchPionList';
import { countMore, getFilterGroup, SECTIONS } from './sections';
import { useOpenResult } from './useOpenResult';
import type { useSearch } from './useSearch';

type Props = {
  search: ReturnType<typeof useSearch>;
  viewMode: MiniCardsView;
  homeId: string | null;
  navigation: ScreenNavigation;
};

/** What was found, in the list that suits it. Before anything is typed, the folders that were found before. */
export function Results({ search, viewMode, homeId, navigation }: Props) {
  const { filterMode, searchResults, searchLoading } = search;
  const recentCards = useSelector(getRecentSearchCards);
  const open = useOpenResult(navigation, homeId);

  const group = getFilterGroup(filterMode);
  // EMPTY_ARRAY is one shared constant, so without results the lists and the memo below see the
  // same reference at each render, which a fresh [] would not give them.
  const pions = searchResults?.pions ?? EMPTY_ARRAY;
  const files = searchResults?.files ?? EMPTY_ARRAY;
  // The transformation builds the data of a list, so it is repeated only when the files or the
  // filter change, and not at each change of the loading state.
  const images = useMemo(
    () => transformSearchResultsToImageMode({ files, filter: filterMode }),
    [files, filterMode],
  );
  // Follows the order of selectedSections. Here total is what lies beyond the rows held, not the
  // full count: by withCounts, 12 matches with 5 held give 7. It is undefined as long as the
  // counts are not known.
  const sections = search.selectedSections.map((sectionType) => {
    const { list, more } = SECTIONS[sectionType];
    return {
      sectionType,
      title: t(`search.allFilterSections.${sectionType}`),
      data: searchResults?.[list] ?? EMPTY_ARRAY,
      total: searchResults?.[more],
      pressShowMore: search.showMore,
    };
  });
  // The keys are the names of the groups, so counts[group] finds the right one. For the group of
  // all sections it counts the chosen sections, not their rows.
  const counts = {
    recent: recentCards.size,
    all: sections.length,
    images: images.length,
    pions: pions.length,
  };

  const common = {
    // The spinner is large while the group has nothing to show and small above rows that are
    // already there.
    renderHeader: () =>
      searchLoading ? (
        <ActivityIndicator
          size={counts[group] ? 'small' : 'large'}
          color={Color.BLACK_30}
          aria-label={t('controls.loading')}
          style={styles.spinner}
        />
      ) : null,
    // Gives nothing while loading, as it is not known before the answer whether something was
    // found.
    renderEmptyList: () =>
      searchLoading ? null : (
        <EmptyResults hasFailed={search.hasFailed} onRetry={search.retry} onAddFolder={open.addFolder} />
      ),
  };
  // countMore looks at the files first and then at the items, so one number serves both paged
  // lists. Without results it gives 0, and no page is asked for.
  const paging = {
    loading: searchLoading,
    hasMore: countMore(searchResults) > 0,
    fetchMore: search.fetchMore,
  };

  // Each group has its case and there is no default, so a new member of FilterGroup needs a branch
  // here or nothing is drawn for it.
  switch (group) {
    // These cards come from the store as immutable records, while openCard reads plain fields,
    // hence the conversion at the press.
    case 'recent':
      return (
        <Listing
          {...common}
          data={recentCards}
          viewMode={viewMode}
          isLoading={searchLoading}
          onCardPress={(card) => open.openCard(toPlain(card as ImmutableCard))}
        />
      );
    case 'all':
      return (
        <AllList
          {...common}
          sections={sections}
          isFetchingSectionType={search.isFetchingSectionType}
          onCardPress={open.openCard}
          onPionPress={open.openPion}
          navigation={navigation}
        />
      );
    case 'images':
      return (
        <SearchImageList
          {...common}
          {...paging}
          data={images}
          viewMode={viewMode}
          isDocumentMode={filterMode === SearchFilterTypes.PDF}
          onPressImage={open.openImage}
        />
      );
    case 'pions':
      return (
        <SearchPionList
          {...common}
          {...paging}
          pions={pions}
          onPionPress={open.openPion}
          navigation={navigation}
        />
      );
  }
}

const styles = StyleSheet.create({ spinner: { marginTop: 2 * Padding.SMALL } });
