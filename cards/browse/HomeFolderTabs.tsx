/*
 * Turns the tags of a home into tabs whose pages are CardListings, and places the button for a new
 * folder over them. The tab descriptions are memoized, and the callbacks inside them pass through
 * useLatest so that they need not be dependencies. A tab is known by its id, which is the tag's
 * title or a constant from TABS; the parent uses it through the handle to move to a tab. Scroll
 * resets take the same way, from the handle to the tab view.
 */
import type { List } from 'immutable';
import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { TABS } from '@/data/cards/actionTypes';
import type { ImmutableTag } from '@/data/records';
import { FAB } from '@/ui/buttons/FAB';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { CollapsibleScrollTabView } from '@/ui/tabs/CollapsibleScrollTabView';
import { getTagTabTitle } from '@/ui/tabs/tagTabTitle';
import type { Tab, TabViewHandle } from '@/ui/tabs/types';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { CardListing, type NewFolder } from './CardListing';
import { FADE, TABS_WITHOUT_HOME, TabPill } from './homeTabs';
import { newFolderPicker } from './parts/newFolderPicker';
import { getCurrentTagTitle, getShortcutIcon } from './parts/shortcuts';

type FolderTab = Tab<ImmutableTag>;
type ListProps = Parameters<typeof CardListing>[0];

export type FolderTabsHandle = {
  /** The first tab, when none has this id. */
  moveToTabId: (id?: string) => void;
  resetScroll: () => void;
};

type Props = {
  /** The home in view. */
  id: string | null;
  /** The folders that the home has as tabs. */
  tags: List<ImmutableTag>;
  language: string;
  renderHeader: () => ReactNode;
  /** Of header and tab bar together. */
  headerMaxHeight: number;
  showAllFoldersTab: boolean;
  showEditShortcut: boolean;
  showShortcutTooltip?: boolean;
  suggestionsSpecialCases: List<string>;
  onCardPress: ListProps['onCardPress'];
  onAddNewPress: (folder: NewFolder) => void;
  onAddSuggestion: (folder: NewFolder) => void;
  onTagTabLongPress: (tag: ImmutableTag) => void;
  editTagsPress: () => void;
  onTabChange: (id?: string) => void;
  ref?: Ref<FolderTabsHandle>;
};

const EditButton = ({ onPress }: { onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.edit}>
    <Text allowFontScaling={false} style={styles.editText}>
      {t('informationScreen.editView')}
    </Text>
  </Touchable>
);

/** The tabs of the home's folders, and the button that adds one. */
export function HomeFolderTabs(props: Props) {
  const { id: homeId, tags, language, showAllFoldersTab, showEditShortcut } = props;
  const { showOverlay } = usePopup();
  const tabView = useRef<TabViewHandle>(null);

  // The prop may be missing, so it is wrapped: useLatest gets a function in either case, and a
  // press without a handler does nothing.
  const pressCard = useLatest((...pressed: Parameters<NonNullable<ListProps['onCardPress']>>) =>
    props.onCardPress?.(...pressed),
  );
  const addNew = useLatest(props.onAddNewPress);
  const addSuggestion = useLatest(props.onAddSuggestion);
  const edit = useLatest(props.editTagsPress);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the titles are translated anew
  const tabs = useMemo((): FolderTab[] => {
    // A listing needs a home's id, so without one a single placeholder page stands in.
    if (!homeId) return TABS_WITHOUT_HOME;

    // Takes the tag first and returns the function that the tab view calls for the page. Called
    // without a tag it lists all folders. A page is active at distance 0, and that is what lets a
    // CardListing show itself for the first time.
    const listOf =
      (tag?: ImmutableTag): FolderTab['render'] =>
      (scrollViewProps, distance, tabIndex, headerMaxHeight, _, onScrollEnd) => (
        <CardListing
          homeId={homeId}
          tabId={tag ? getCurrentTagTitle(tag) : TABS.HOME_ALL}
          shortcutTag={tag}
          active={distance === 0}
          tabIndex={tabIndex}
          headerMaxHeight={headerMaxHeight}
          scrollViewProps={scrollViewProps}
          onCardPress={pressCard}
          onAddNewPress={addNew}
          onAddSuggestion={addSuggestion}
          onScrollEnd={onScrollEnd}
        />
      );
    // A tag without a title gets the id ''. The key also holds the home, so 'Kitchen' in two homes
    // gives two different keys and React does not carry a page over from one to the other.
    const shortcuts = tags.toArray().map((tag): FolderTab => {
      const id = tag.get('title') ?? '';
      return {
        id,
        key: `${homeId}:${id}`,
        tag,
        renderTitle: (active) => (
          <TabPill title={getTagTabTitle(tag.get('title'))} icon={getShortcutIcon(tag)} active={active} />
        ),
        render: listOf(tag),
      };
    });
    const all: FolderTab = {
      id: TABS.HOME_ALL,
      key: `${homeId}:${TABS.HOME_ALL}`,
      renderTitle: (active) => <TabPill title={t('cards.tabs.homeAll')} active={active} />,
      render: listOf(),
    };
    // It has no `render`, as it is a button in the bar and not a page.
    const editTab: FolderTab = {
      id: TABS.EDIT,
      key: `${homeId}:${TABS.EDIT}`,
      renderTitle: () => <EditButton onPress={edit} />,
    };
    // The order counts: index 0 is where moveToTabId falls back to, which is the tab for all
    // folders if that is shown. With three tags and both extras there are five entries.
    return [...(showAllFoldersTab ? [all] : []), ...shortcuts, ...(showEditShortcut ? [editTab] : [])];
  }, [homeId, tags, language, showAllFoldersTab, showEditShortcut]);

  // Without a dependency list the handle is renewed on each render, so it searches the tabs as
  // they are now.
  useImperativeHandle(props.ref, () => ({
    // No match gives -1, which becomes 0. Among 'all', 'Room' and 'Bath', the id 'Bath' gives 2
    // and 'Attic' gives 0. If an id occurs twice, the later tab wins.
    moveToTabId: (id) =>
      tabView.current?.handleTabPress(
        Math.max(
          0,
          tabs.findLastIndex((tab) => tab.id === id),
        ),
      ),
    resetScroll: () => tabView.current?.resetCurrentTabScroll(false),
  }));

  // The current tab is read at the press, from the tab view. The picker gets the prop itself and
  // not `addNew`, which would follow the screen to another home while the picker is open.
  const pickTag = () =>
    showOverlay(
      newFolderPicker({
        tags,
        tabId: tabs.length ? tabView.current?.getCurrentTabId() : undefined,
        specialCases: props.suggestionsSpecialCases,
        // In the home in which it was asked.
        onAddNew: props.onAddNewPress,
      }),
    );

  // The home's id is part of the tab view's key, so a change of home mounts a new one, and the
  // selected tab and scroll positions of the old one are not kept.
  return (
    <View style={styles.tabs}>
      <CollapsibleScrollTabView
        key={`HomeScrollTabView_${homeId}`}
        ref={tabView}
        screen={RouteNames.BROWSE}
        currentHomeId={homeId}
        tabs={tabs}
        language={language}
        renderHeader={props.renderHeader}
        headerMaxHeight={props.headerMaxHeight}
        headerShadow
        gradientColors={FADE}
        showShortcutTooltip={props.showShortcutTooltip}
        onTabChange={props.onTabChange}
        onTagTabLongPress={props.onTagTabLongPress}
      />
      {/* In the partner edition its own menu stands there. */}
      {isVorlaApp && <FAB enableInnerContainer={false} onPress={pickTag} />}
    </View>
  );
}

const styles = StyleSheet.create({
  tabs: { flex: 1 },
  edit: { paddingHorizontal: Padding.MEDIUM },
  editText: { ...FontStyle.TITLE_TINY, color: Color.BUTTON_BLUE_TEXT_COLOR },
});
