/*
 * Keeps the Start tab ready from launch while putting off its heavy content until the tab is first
 * seen. The home in view comes from the store; if there is none, the first home of the list is
 * chosen, which changes the store and brings the screen round with that home. The header is drawn
 * here but placed by HomeActions, so its measured height goes back down as a prop, while scrolling
 * and tab changes go through the imperative handle in the actions ref. Full screen is shared
 * between local state for the header and a route parameter for the tab bar, and both change
 * together.
 */
import { useEffect, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import type { QuickAction } from '@/core/constants/guidance';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { getHomeByIdJs, getHomeId, getHomes, hasAtLeastOneHome } from '@/data/homes/selectors';
import { showHome } from '@/data/homes/showHome';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import { HomeImageHeader } from '@/screens/onboarding/gallery/HomeImageHeader';
import { useHasFocus } from '@/ui/hooks/useHasFocus';
import { useLatest } from '@/ui/hooks/useLatest';
import { Color, HEADER_HEIGHT } from '@/ui/tokens';
import { HomeActions, type HomeActionsHandle } from './HomeActions';
import { HomeLinkingHandler } from './HomeLinkingHandler';
import { dismissItem, dismissWhatsNew } from './parts/dismiss';
import { useHomeNews, useHomes } from './parts/useStartFetches';

/** Puts the first home in view while there is none, as after a first sign-in. */
function useSomeHome() {
  // Both selectors must give an id for a home to count as in view. With no homes at all first()
  // gives undefined, and nothing is chosen until the list fills.
  const firstId = useSelector((state: RootState) =>
    currentHomeId(state) && getHomeId(state) ? undefined : getHomes(state).first()?.get('id'),
  );
  // The effect follows the id alone. Once the store has a home in view the selector gives
  // undefined, so the choice of the person is not overridden.
  useEffect(() => {
    if (firstId) showHome(firstId);
  }, [firstId]);
}

/** A page that has been in view stays, and one that has not is not drawn: the app may start on another tab. */
function useHasBeenShown() {
  // The state only goes from false to true. Setting it while rendering makes React render again at
  // once, before children are drawn, and the check of isShown keeps that from repeating endlessly.
  const hasFocus = useHasFocus();
  const [isShown, setShown] = useState(hasFocus);
  if (hasFocus && !isShown) setShown(true);
  return isShown;
}

/**
 * The Start tab: the pictures of the home in view, and below them what matters now. It is mounted from the beginning,
 * since links reach the settings pages through its parameters.
 */
export function HomeStartScreen({ navigation, route }: ScreenProps<'HomeStart'>) {
  const homeId = useSelector(currentHomeId);
  const shownHome = useSelector((state: RootState) => getHomeByIdJs(state, homeId));
  const hasHomes = useSelector(hasAtLeastOneHome);
  // A starting guess, so that the list below has a height to work with before the first layout is
  // measured.
  const [headerMaxHeight, setHeaderMaxHeight] = useState(HEADER_HEIGHT - 2);
  const [isFullScreenHeader, setFullScreenHeader] = useState(false);
  const actions = useRef<HomeActionsHandle>(null);
  const isShown = useHasBeenShown();
  const homesLoad = useHomes();
  useHomeNews(homeId);
  useSomeHome();

  // Until HomeActions has been drawn the ref is null and the call does nothing.
  const moveToTabId = useLatest((id: string) => actions.current?.moveToTabId(id));

  // The scroll is reset first, and the change of sub-tab waits for running interactions to end.
  // This serves a press on the tab as well as entering and leaving full screen, so all three log
  // the same event.
  const goToStart = useLatest(() => {
    actions.current?.resetScroll();
    void Analytics.logEvent(EVENTS.TAB, { action: ACTIONS.OPEN_HOME_START });
    afterInteractions(() => moveToTabId(START_TAB_SUBTABS.START));
  });
  // addListener returns its own unsubscribe function, which React runs as the cleanup of the
  // effect.
  useEffect(() => navigation.addListener('tabPress', goToStart), [navigation, goToStart]);

  // Only an explicit false is changed. A missing parameter is left alone, which spares a needless
  // update of the route.
  const showTabBar = useLatest(() => {
    if (route.params?.tabBarVisible === false) navigation.setParams({ tabBarVisible: true });
  });
  // It may have been hidden when the screen was last left.
  useEffect(showTabBar, [showTabBar]);
  // The void makes the effect return undefined: React would take a returned promise for a cleanup
  // function. It logs on mounting, whether or not the tab is in view.
  useEffect(() => void Analytics.logEvent(EVENTS.HOME_START_SCREEN, { state: STATE.LOADED }), []);

  // The bar is hidden exactly when the header is full screen, so the parameter is the opposite of
  // the state.
  const toggleFullScreen = useLatest((on: boolean) => {
    navigation.setParams({ tabBarVisible: !on });
    setFullScreenHeader(on);
    goToStart();
  });

  // The height in full screen is not taken over, so on the way back the list still has the
  // ordinary one.
  const measureHeader = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // On a hidden screen of a browser everything measures nothing.
    if (isFullScreenHeader || !layout.height) return;
    // Differences of one point or less are ignored, since a new height renders the header again
    // and rounding could keep that going. With 300 held, 300.6 changes nothing and 302 is taken
    // over.
    if (Math.abs(layout.height - headerMaxHeight) > 1) setHeaderMaxHeight(layout.height);
  };

  // Homes that are already in the store win over a running load. After a failed load the
  // placeholder goes too, and the title becomes the one for adding a home.
  const showPlaceholder = homesLoad.status === 'loading' && !hasHomes;
  const withoutHome = t(showPlaceholder ? 'startScreen.title' : 'browseScreen.addHomeLabel');
  const renderHeader = () => (
    <View onLayout={measureHeader}>
      <HomeImageHeader
        title={shownHome ? shownHome.title : withoutHome}
        home={shownHome}
        showPlaceholder={showPlaceholder}
        toggleFullScreen={toggleFullScreen}
      />
    </View>
  );

  // No known ids are sent along, so the reorder screen has to take them from the data.
  const arrangeQuickActions = (data: readonly QuickAction[]) =>
    navigation.push(RouteNames.REORDER, {
      type: REORDER_ITEM_TYPES.QUICK_ACTIONS,
      data,
      homeId,
      headerTitle: t('reorderScreen.quickActions'),
    });

  // The link handler stands outside the condition, so it is mounted even while the page itself has
  // not been drawn.
  return (
    <View testID="HomeStartScreen" style={styles.screen}>
      {isShown && (
        <HomeActions
          ref={actions}
          id={homeId}
          homesLoad={homesLoad}
          renderHeader={renderHeader}
          headerMaxHeight={headerMaxHeight}
          isFullScreenHeader={isFullScreenHeader}
          onPionDismiss={dismissItem}
          onWhatsNewDismiss={dismissWhatsNew}
          onEditQuickActionsPress={arrangeQuickActions}
        />
      )}
      <HomeLinkingHandler navigation={navigation} route={route} moveToTabId={moveToTabId} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND } });
