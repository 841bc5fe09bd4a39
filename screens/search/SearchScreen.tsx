import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { type MiniCardsView, MiniCardsViewMode } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { getHomeTitle } from '@/data/homes/selectors';
import { getPionDeleted, getUpdatedPion } from '@/data/pions/selectors';
import { type FetchSearchResults, withFetchSearchResults } from '@/data/search/requests';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useDebounced } from '@/ui/hooks/useDebounced';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { usePanMode } from '@/ui/keyboard/panMode';
import { commonStyles } from '@/ui/looks/cardLayout';
import { PionSearch, type PionSearchHandle } from '@/ui/pickers/PionSearch';
import { Color, Padding } from '@/ui/tokens';
import { FilterPicker } from './parts/FilterPicker';
import { Results } from './parts/Results';
import { SelectorRow } from './parts/SelectorRow';
import { getFilterGroup } from './parts/sections';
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
  const home = useSelector(getHomeTitle);
  const [viewMode, setViewMode] = useState<MiniCardsView>(MiniCardsViewMode.MICROCARDS);
  const [isPickerVisible, setPickerVisible] = useState(false);

  const search = useSearch({ homeId, viewMode, fetchSearchResults });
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
  useAfterGap(refresh, { asksAtVisits: true });

  useStatusBarStyle('dark-content');
  usePanMode(isFocused);
  useTimeout(() => bar.current?.onFocus(), isFocused ? 0 : null);

  const togglePicker = () => {
    dismissKeyboard();
    setPickerVisible((isVisible) => !isVisible);
  };

  const view = useKeyboardFocus(navigation.goBack);
  const group = getFilterGroup(search.filterMode);
  return (
    <View ref={view} testID="SearchScreen" style={styles.screen}>
      <PionSearch
        ref={bar}
        hostedScreen={RouteNames.SEARCH}
        placeholderText={t('search.searchIn', { home })}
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
      <Results search={search} viewMode={viewMode} homeId={homeId} navigation={navigation} />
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
});
