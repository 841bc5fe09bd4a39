/*
 * Renders the tab of a home's folders and runs the work around it: view selectors are written to
 * the store, badges and invites fetched, events logged and links to a tab followed. Values read
 * from the store go down to HomeFolderTabs as props, and commands reach the tabs through the
 * `tabs` ref. The hooks work from the mount on, whereas the tabs are rendered after the first
 * focus. The params `subTab` and `showWelcome` are requests to be used up: they are reset on the
 * route once they have been met.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { isKavloApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { appFirstInitTime, currentHomeId, isFirstAppInit, language } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { setViewSelectors } from '@/data/cards/actions';
import { getViewSelectorsImmutable, showAllFoldersTab } from '@/data/cards/selectors';
import { badgesCount } from '@/data/general/actions';
import { shortcutTooltipVisible } from '@/data/general/selectors';
import { pendingHomeInvites } from '@/data/homes/actions';
import { getHomeTags } from '@/data/homes/selectors';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { specialCases } from '@/data/suggestions/actions';
import { getSpecialCasesTitles } from '@/data/suggestions/selectors';
import { FabMenu } from '@/partner/FabMenu';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { useTabHeader } from '@/ui/topHeader/useTabHeader';
import { type FolderTabsHandle, HomeFolderTabs } from './HomeFolderTabs';
import { useAllFoldersTab } from './parts/useAllFoldersTab';
import { useFolderActions } from './parts/useFolderActions';
import { useHomeInView } from './parts/useHomeInView';
import { useShortcutTooltip } from './parts/useShortcutTooltip';

const showsEditTab = (state: RootState) =>
  checkConditionalShowing(state, ConditionalShowingTypes.FOLDERS_EDIT);

/** The tabs that a link can name. */
const LINKED_TABS: Record<string, () => string> = {
  // Functions rather than strings, so the title is translated when the link is followed, not when
  // the module loads. The result must equal a tag's title to find its tab, since those titles are
  // the tabs' ids.
  room: () => t('cards.tabs.room'),
  item: () => t('cards.tabs.item'),
};

/** Fetches what the tab shows beside its folders. */
function useSurroundings(homeId: string | null) {
  const fetchAll = useLatest(() => {
    dispatch(badgesCount.fetch());
    dispatch(pendingHomeInvites.fetch());
    // The special cases need a home and are asked for while the store holds none, so a later round
    // does not fetch a list that is already there.
    if (homeId && getSpecialCasesTitles(getState()).isEmpty()) dispatch(specialCases.fetch({ home: homeId }));
  });
  // What afterInteractions returns becomes the effect's cleanup.
  useEffect(() => afterInteractions(fetchAll), [fetchAll]);
  useAfterGap(fetchAll);
}

function useFirstRunEvents(isFirstHome = false) {
  // Answered once, at mount, and then kept: a change of the stored flag neither starts the events
  // late nor repeats them.
  const [isFirstRun] = useState(() => isFirstHome && isFirstAppInit(getState()));
  useEffect(() => {
    if (!isFirstRun) return;
    // Without a stored start the count begins here and the logged time is near 0. The difference
    // is in milliseconds, so a start 4500 ms ago is logged as 4.5.
    const began = appFirstInitTime(getState()) ?? Date.now();
    void Analytics.logEvent(EVENTS.FS_BROWSE_SCREEN, { state: STATE.LOADED });
    void Analytics.logEvent(EVENTS.FS_TIME_COMPLETE, { timetaken: (Date.now() - began) / 1000 });
  }, [isFirstRun]);
}

/** The Folders tab. It is mounted before it is first shown, since it sees to it that a home is in view. */
export function BrowseScreen({ navigation, route }: ScreenProps<'Browse'>) {
  const { id, create, subTab, showWelcome = false, isFirstHome } = route.params ?? {};
  const homeId = useSelector(currentHomeId);
  const tags = useSelector((state: RootState) => getHomeTags(state, homeId));
  const viewSelectors = useSelector(getViewSelectorsImmutable);
  // Without a home the selector is not asked and the tab for all folders stays away.
  const showAll = useSelector((state: RootState) => homeId !== null && showAllFoldersTab(state, homeId));
  const showEdit = useSelector(showsEditTab);
  const currentLanguage = useSelector(language);
  const showTooltip = useSelector(shortcutTooltipVisible);
  const suggestionsSpecialCases = useSelector(getSpecialCasesTitles);

  const tabs = useRef<FolderTabsHandle>(null);
  // Goes from false to true at the first focus and is not set back, so the tabs stay mounted, with
  // their place, when the user leaves the screen.
  const [isShown, setShown] = useState(false);
  const header = useTabHeader(t('tabbar.home'), navigation);
  const { openCard, addCard, addSuggestion, editTags } = useFolderActions(navigation);

  const endWelcome = () => {
    // The check keeps later tab changes from touching the route once the welcome is over.
    if (showWelcome) navigation.setParams({ showWelcome: false });
  };
  // Nothing is left open to go back to: without a home the tabs have nothing to show.
  useHomeInView({ id, create }, () =>
    NavigationService.dispatch(
      RouteActions.reset({ name: RouteNames.ONBOARDING_HOME, params: { isFirstHome: true } }),
    ),
  );

  // Before the tabs ask for their lists, which are kept by how they are sorted.
  const hasViewSelectors = !viewSelectors.isEmpty();
  // biome-ignore lint/correctness/useExhaustiveDependencies: another sign-in begins without any
  useLayoutEffect(() => {
    // Layout effects run before the passive effects of the same commit, so a request sent from a
    // passive effect finds the selectors in place. `hasViewSelectors` is not read here; when it
    // falls back to false it makes the effect write them again, even for the same home and tags.
    if (homeId) dispatch(setViewSelectors({ homeId, tags }));
  }, [homeId, tags, hasViewSelectors]);

  useAllFoldersTab(homeId);
  useSurroundings(homeId);
  useFirstRunEvents(isFirstHome);
  useShortcutTooltip(showWelcome);
  useStatusBarStyle('dark-content');
  useTabPress(ACTIONS.OPEN_BROWSE, { firstRunApart: true });
  // The ref is read at the press, so a press before the tabs are mounted does nothing.
  useEffect(() => navigation.addListener('tabPress', () => tabs.current?.resetScroll()), [navigation]);

  useFocusEffect(
    useCallback(() => {
      setShown(true);
      // Logged after the current work has finished. Losing focus before that clears the timer, and
      // a screen that was merely passed through is not logged.
      const timer = setTimeout(() => {
        void Analytics.logEvent(EVENTS.BROWSE_SCREEN, { state: STATE.LOADED });
      });
      return () => clearTimeout(timer);
    }, []),
  );

  // Called on a return to the screen, on a new link and when the tabs first appear. If the tabs
  // are not mounted or the screen is not focused, it leaves `subTab` on the route, so the request
  // waits for a later call.
  const openLinkedTab = useLatest(() => {
    if (!subTab || !tabs.current || !navigation.isFocused()) return;
    // Cleared so that the next return does not move the user to the linked tab again. The change
    // runs the effect below once more, which then stops at the first check.
    navigation.setParams({ subTab: undefined });
    // A name without an entry, say 'attic', gives undefined, and moveToTabId then opens the first
    // tab.
    tabs.current.moveToTabId(LINKED_TABS[subTab]?.());
  });
  useOnReturn(openLinkedTab);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a link may come while the tab is in view
  useEffect(openLinkedTab, [subTab, isShown]);

  return (
    <View testID="BrowseScreen" style={{ flex: 1 }}>
      {isShown && (
        <HomeFolderTabs
          ref={tabs}
          id={homeId}
          tags={tags}
          language={currentLanguage}
          {...header}
          showAllFoldersTab={showAll}
          showEditShortcut={showEdit}
          showShortcutTooltip={showTooltip}
          suggestionsSpecialCases={suggestionsSpecialCases}
          onCardPress={openCard}
          onAddNewPress={addCard}
          onAddSuggestion={addSuggestion}
          onTagTabLongPress={(tag) =>
            navigation.navigate(RouteNames.CARD, { id: tag.get('id'), title: tag.get('title') })
          }
          editTagsPress={editTags}
          onTabChange={(name) => {
            void Analytics.logEvent(EVENTS.BTN_SHORTCUT_TAG, { source: RouteNames.BROWSE, name });
            endWelcome();
          }}
        />
      )}
      {isKavloApp && <FabMenu />}
    </View>
  );
}
