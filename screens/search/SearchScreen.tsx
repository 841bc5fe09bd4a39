import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Listing } from '@/cards/lists/Listing';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { type MiniCardsView, MiniCardsViewMode } from '@/core/constants/lists';
import { SearchFilterTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { getHomeTitleById } from '@/data/homes/selectors';
import { getPionDeleted, getUpdatedPion } from '@/data/pions/selectors';
import type { ImmutableCard } from '@/data/records';
import { transformSearchResultsToImageMode } from '@/data/search/imageItems';
import { type FetchSearchResults, withFetchSearchResults } from '@/data/search/requests';
import { getRecentSearchCards } from '@/data/search/selectors';
import { dismissKeyboard } from '@/platform/keyboard';
import { commonStyles } from '@/ui/components/cardLayout';
import { useDebounced } from '@/ui/hooks/useDebounced';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { usePanMode } from '@/ui/keyboard/panMode';
import { PionSearch, type PionSearchHandle } from '@/ui/pickers/PionSearch';
import { Color, Padding } from '@/ui/tokens';
import { AllList } from './parts/AllList';
import { EmptyResults } from './parts/EmptyResults';
import { FilterPicker } from './parts/FilterPicker';
import { SearchImageList } from './parts/SearchImageList';
import { SearchPionList } from './parts/SearchPionList';
import { SelectorRow } from './parts/SelectorRow';
import { countMore, getFilterGroup, SECTIONS } from './parts/sections';
import { useOpenResult } from './parts/useOpenResult';
import { useSearch } from './parts/useSearch';

/** Somebody who types without a pause is answered as often. */
const TYPING = { wait: 150, maxWait: 150 };

/** Finds the folders and items of the home in view. Before anything is typed, it lists what was found before. */
export const SearchScreen = withFetchSearchResults(function SearchScreen({
  fetchSearchResults,
  ...props
}: ScreenProps<'Search'> & FetchSearchResults) {
  const navigation = props.navigation as ScreenNavigation;
  const homeId = useSelector(currentHomeId);
  const home = useSelector((state: RootState) => getHomeTitleById(state, homeId));
  const recentCards = useSelector(getRecentSearchCards);
  const [viewMode, setViewMode] = useState<MiniCardsView>(MiniCardsViewMode.MICROCARDS);
  const [isPickerVisible, setPickerVisible] = useState(false);

  const search = useSearch({ homeId, viewMode, fetchSearchResults });
  const { filterMode, searchResults, searchLoading, selectedSections } = search;
  const open = useOpenResult(navigation, homeId);

  const bar = useRef<PionSearchHandle>(null);
  const typed = useRef('');
  const applyText = useDebounced(() => search.changeText(typed.current), TYPING);
  const type = (text: string) => {
    typed.current = text;
    applyText();
  };

  // What was found may be changed or deleted: in its folder, or in the editor of events, which lies over this screen.
  const isFocused = useIsFocused();
  const refresh = () => {
    if (isFocused) void search.refresh();
  };
  useOnChange(isFocused, refresh);
  useOnChange(useSelector(getUpdatedPion), refresh);
  useOnChange(useSelector(getPionDeleted), refresh);

  useStatusBarStyle('dark-content');
  usePanMode(isFocused);
  useFocusEffect(
    useCallback(() => {
      const timer = setTimeout(() => bar.current?.onFocus());
      return () => clearTimeout(timer);
    }, []),
  );

  const togglePicker = () => {
    dismissKeyboard();
    setPickerVisible((isVisible) => !isVisible);
  };

  const group = getFilterGroup(filterMode);
  const pions = searchResults?.pions ?? EMPTY_ARRAY;
  const files = searchResults?.files ?? EMPTY_ARRAY;
  const images = useMemo(
    () => transformSearchResultsToImageMode({ files, filter: filterMode }),
    [files, filterMode],
  );
  const sections = selectedSections.map((sectionType) => {
    const { list, more } = SECTIONS[sectionType];
    return {
      sectionType,
      title: t(`search.allFilterSections.${sectionType}`),
      data: searchResults?.[list] ?? EMPTY_ARRAY,
      total: searchResults?.[more],
      pressShowMore: search.showMore,
    };
  });
  const isEmpty = {
    recent: recentCards.isEmpty(),
    all: !sections.length,
    images: !images.length,
    pions: !pions.length,
  };

  const common = {
    renderHeader: () =>
      searchLoading ? (
        <ActivityIndicator
          size={isEmpty[group] ? 'large' : 'small'}
          color={Color.BLACK_30}
          aria-label={t('controls.loading')}
          style={styles.spinner}
        />
      ) : null,
    renderEmptyList: () =>
      searchLoading ? null : (
        <EmptyResults hasFailed={search.hasFailed} onRetry={search.retry} onAddFolder={open.addFolder} />
      ),
  };
  const paging = {
    loading: searchLoading,
    hasMore: countMore(searchResults) > 0,
    fetchMore: search.fetchMore,
  };

  return (
    <View testID="SearchScreen" style={styles.screen}>
      <PionSearch
        ref={bar}
        hostedScreen={RouteNames.SEARCH}
        placeholderText={t('search.searchIn', { home: home ?? '' })}
        triangleSize={14}
        onQueryChange={type}
        onExit={navigation.goBack}
        containerStyle={[commonStyles.searchContainer, styles.bar]}
      />
      <SelectorRow
        {...search}
        viewMode={viewMode}
        onOpenPicker={togglePicker}
        onToggleSection={search.toggleSection}
        onChangeView={setViewMode}
      />
      {group === 'recent' && (
        <Listing
          {...common}
          data={recentCards}
          viewMode={viewMode}
          isLoading={searchLoading}
          onCardPress={(card) => open.openCard(toPlain(card as ImmutableCard))}
        />
      )}
      {group === 'all' && (
        <AllList
          {...common}
          sections={sections}
          isFetchingSectionType={search.isFetchingSectionType}
          onCardPress={open.openCard}
          onPionPress={open.openPion}
          navigation={navigation}
        />
      )}
      {group === 'images' && (
        <SearchImageList
          {...common}
          {...paging}
          data={images}
          viewMode={viewMode}
          isDocumentMode={filterMode === SearchFilterTypes.PDF}
          onPressImage={open.openImage}
        />
      )}
      {group === 'pions' && (
        <SearchPionList
          {...common}
          {...paging}
          pions={pions}
          onPionPress={open.openPion}
          navigation={navigation}
        />
      )}
      <FilterPicker
        visible={isPickerVisible}
        togglePicker={togglePicker}
        onSelect={search.selectFilterType}
        showOnlyPionOptions={group === 'recent' || group === 'all'}
        homeId={homeId}
        searchText={search.searchText}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  bar: { marginTop: Padding.SMALL },
  spinner: { marginTop: 2 * Padding.SMALL },
});
