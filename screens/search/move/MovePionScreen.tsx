/*
 * Lets a person find a folder, by tab or by search, look at it in a preview and confirm it as the
 * place for an item. The screen holds the search text, the view mode and the selected folder, and
 * bundles them with their handlers into one `choice` that both lists share; useFiling does the
 * actual filing. A new search text, home or tab clears the selection, so that no folder can be
 * confirmed that has gone from view.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ViewSelector } from '@/cards/lists/ViewSelector';
import { MOVE_PION_MODES } from '@/cards/lists/viewModes';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { MiniCardsViewMode } from '@/core/constants/lists';
import { setDeepLinkInAction } from '@/core/deepLinks/deepLinks';
import { t } from '@/core/i18n/translate';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { watchActions } from '@/core/store/actionLog';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getHomeTags, getHomeTitle } from '@/data/homes/selectors';
import { returnToHome } from '@/data/homes/showHome';
import { GONE } from '@/data/quickStart/actions';
import type { ImmutableCard } from '@/data/records';
import { searchTagsBeginWith, searchTagsContain } from '@/data/suggestions/actions';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Unreachable } from '@/ui/layers/Unreachable';
import { commonStyles } from '@/ui/looks/cardLayout';
import { HomeSwitcherHeader } from '@/ui/pickers/HomeSwitcherHeader';
import { PionSearch } from '@/ui/pickers/PionSearch';
import { Color } from '@/ui/tokens';
import type { Choice } from './parts/DestinationList';
import { FloatingPion } from './parts/FloatingPion';
import { MovePionScrollList } from './parts/MovePionScrollList';
import { SEARCH_TEXT_SIZE_FOR_FULL_SEARCH_RESULTS, SearchContainer } from './parts/SearchContainer';
import { logChoice, useFiling } from './parts/useFiling';

/** Logs that the screen was opened, and lets the news of other items take the screen again once it is left. */
function useVisit({ params: { pion, fromSourceScreen } }: ScreenProps<'MovePion'>['route']) {
  // An effect event reads the current params without being a dependency, so the effect below can
  // run once and still use them.
  const log = useEffectEvent(() =>
    Analytics.logEvent(EVENTS.SCR_PION_MOVE, {
      source: getCurrentScreenName(),
      pion_type: pion?.get('type'),
      fromSourceScreen,
    }),
  );
  // With no dependencies, this logs once per mount, and the cleanup runs when the screen is
  // removed, not when another one merely covers it.
  useEffect(() => {
    void log();
    return () => setDeepLinkInAction(false);
  }, []);
}

/**
 * Who only looked for a folder in another home is back in their own once they leave, or what they add next would lie in the
 * other. What takes the place of this screen, such as that folder, is in the home in view.
 */
function useOtherHome({ navigation }: ScreenProps<'MovePion'>) {
  // The initialiser runs on the first render only, so this remains the home of the start however
  // often the home is switched here.
  const [cameFrom] = useState(() => currentHomeId(getState()));
  // Shared by the returned function, which writes it, and the listener, which reads it on leaving.
  // A ref is enough, as nothing drawn depends on it.
  const chosen = useRef<string>(undefined);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data }) => {
        // Any other action counts as going back, such as GO_BACK or POP.
        const isBack = !['REPLACE', 'NAVIGATE'].includes(data.action.type);
        // Came from home A, picked B here, then went back: B is still the current home, so A is
        // restored. If the current home has become C in some other way, it differs from the one
        // picked and is left alone.
        if (isBack && chosen.current === currentHomeId(getState())) returnToHome(cameFrom);
      }),
    [navigation, cameFrom],
  );
  return (id: string) => {
    chosen.current = id;
  };
}

const logSearch = () =>
  void Analytics.logEvent(EVENTS.SEARCH_PION_MOVE_DESTINATION, { action: ACTIONS.PRESSED_ON_SEARCH });

/** Where the folder is chosen that takes an item, or a copy of it. */
export function MovePionScreen(props: ScreenProps<'MovePion'>) {
  const { navigation, route } = props;
  const { pion, copyPion } = route.params;
  const homeId = useSelector(currentHomeId);
  const homeTitle = useSelector(getHomeTitle);
  const tags = useSelector((state: RootState) => getHomeTags(state, homeId));
  const [viewMode, setViewMode] = useState<string>(MiniCardsViewMode.MICROCARDS);
  const [searchText, setSearchText] = useState('');
  // Null means that no preview is open.
  const [selectedCard, setSelectedCard] = useState<ImmutableCard | null>(null);
  const { isFiling, fileIn, addFolder } = useFiling(props, homeId);
  useVisit(route);
  const noteHome = useOtherHome(props);
  useStatusBarStyle('dark-content');

  // Also serves to start over: the home change and the deletion of a folder call it with the text
  // unchanged, to drop the selection and fetch again.
  const search = (text: string) => {
    setSearchText(text);
    setSelectedCard(null);
    // An emptied field has cleared text and selection by now, and there is nothing to ask for.
    if (!text) return;
    const wanted = { home: homeId, query: text };
    dispatch(searchTagsBeginWith.fetch(wanted));
    // Short texts look only for titles that begin with them. If the limit were 3, "ki" would send
    // one request and "kit" both.
    if (text.length >= SEARCH_TEXT_SIZE_FOR_FULL_SEARCH_RESULTS) dispatch(searchTagsContain.fetch(wanted));
  };
  // What was found and chosen lies in the other home.
  useOnChange(homeId, () => search(searchText));
  // Others may delete the chosen folder meanwhile.
  const forget = useLatest((id: string) => selectedCard?.get('id') === id && search(searchText));
  // What watchActions returns is the cleanup of the effect. News of other items passes by, as
  // `forget` compares the id with that of the selected folder before it searches again.
  useEffect(() => watchActions(({ type, payload }) => type === GONE && forget(payload.id)), [forget]);

  // Made anew on each render, so its handlers see the current selection.
  const choice: Choice = {
    viewMode,
    // Once the item has moved there is nothing left to decide.
    selectedCard: pion && selectedCard,
    copyPion,
    isFiling,
    // Only selects the folder, which opens the preview; nothing is filed before the confirmation.
    onCardPress: (card) => {
      logChoice(ACTIONS.VIEWED);
      // A tag is a folder too, and has no more than its title and perhaps a picture.
      setSelectedCard(card as ImmutableCard);
    },
    // The search text stays, so the person returns to the same results.
    onPressCardPreviewCancel: () => {
      logChoice(ACTIONS.CANCEL);
      setSelectedCard(null);
    },
    // Does nothing without a selection. Only id and title are handed on, which a tag has as well.
    onPressCardPreviewConfirm: () =>
      selectedCard && fileIn({ id: selectedCard.get('id'), title: selectedCard.get('title') }),
  };

  // While there is a search text, the tabs get a `choice` without a selected folder, so the
  // preview belongs to the search results alone. Without a current home, neither list is drawn.
  // The floating item is there only as long as no folder is selected.
  return (
    <View testID="MovePionScreen" style={styles.screen}>
      <PionSearch
        hostedScreen={RouteNames.MOVE_PION}
        placeholderText={t('movePionScreen.searchPlaceholder')}
        onQueryChange={search}
        onFocusChange={(focused) => focused && logSearch()}
        onExit={() => navigation.goBack()}
        containerStyle={commonStyles.searchContainer}
      />
      <View style={commonStyles.titleViewSelectorContainer}>
        <HomeSwitcherHeader
          title={homeTitle}
          color={Color.BLACK()}
          triangleSize={12}
          showShadow={false}
          onChangeHome={noteHome}
          textStyle={commonStyles.titleStyle}
          containerStyle={commonStyles.titleContainer}
          triangleStyle={commonStyles.triangle}
        />
        <ViewSelector modes={MOVE_PION_MODES} selected={viewMode} onPress={setViewMode} />
      </View>
      {homeId && (
        <View style={styles.lists}>
          <Unreachable when={searchText !== ''}>
            <MovePionScrollList
              homeId={homeId}
              tags={tags}
              choice={searchText ? { ...choice, selectedCard: null } : choice}
              onAddNewPress={addFolder}
              onTabChange={(_, tagName) => {
                // The selected folder belonged to the tab just left, so its preview must not stay
                // open over the new one.
                setSelectedCard(null);
                void Analytics.logEvent(EVENTS.SCR_PION_MOVE_TAG, {
                  source: getCurrentScreenName(),
                  tagName,
                });
              }}
            />
          </Unreachable>
          <SearchContainer searchText={searchText} choice={choice} searchAgain={() => search(searchText)} />
        </View>
      )}
      {pion && !selectedCard && <FloatingPion pion={pion} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  lists: { flex: 1 },
});
