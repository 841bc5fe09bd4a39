import { type ReactNode, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BULB_ROOM, FADE, TABS_WITHOUT_HOME, TabPill } from '@/cards/browse/homeTabs';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { TABS } from '@/data/cards/actionTypes';
import type { Shortcut } from '@/data/information/actions';
import { ConditionalShowingTypes, checkConditionalShowing } from '@/data/quickStart/conditionalShowing';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import type { Pion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import type { TileRecord } from '@/tiles/frame/types';
import { FAB } from '@/ui/buttons/FAB';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useLatest } from '@/ui/hooks/useLatest';
import type { Load } from '@/ui/hooks/useRequest';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { usePopup } from '@/ui/popups/context';
import { CollapsibleScrollTabView } from '@/ui/tabs/CollapsibleScrollTabView';
import type { Tab, TabViewHandle } from '@/ui/tabs/types';
import { Padding } from '@/ui/tokens';
import { PionInformationSectionList } from './PionInformationSectionList';
import { newFilePicker } from './parts/newFilePicker';
import type { NewPion } from './parts/useCapture';

const SCREEN = RouteNames.INFORMATION;
export type HomeInformationHandle = {
  /** Does nothing while no tab has this id. */
  moveToTabId: (id: string) => void;
  resetScroll: () => void;
};

type Props = {
  /** The home in view. */
  id: string | null;
  language: string;
  /** The kinds of items that have a tab. */
  shortcuts: readonly Shortcut[];
  load: Load;
  renderHeader: () => ReactNode;
  /** Of header and tab bar together. */
  headerMaxHeight: number;
  onEditShortcutsPress: () => void;
  onPionCreate: (pion: NewPion) => void;
  ref?: Ref<HomeInformationHandle>;
};

const dismissItem = (item: TileRecord) =>
  updatePionViewStatus({ pion: item as Pion, cardId: item.card, badge: true });
const showsEditTab = (state: RootState) => checkConditionalShowing(state, ConditionalShowingTypes.FILES_EDIT);

/** The tabs of what a home holds, one for each kind of item, and the button that adds an item. */
export function HomeInformation(props: Props) {
  const { id: homeId, language, shortcuts, load } = props;
  const { showOverlay } = usePopup();
  const showScreenMessage = useSelector((state: RootState) => hasScreenMessage(state, SCREEN));
  const showEditShortcut = useSelector(showsEditTab);
  const tabView = useRef<TabViewHandle>(null);

  const create = useLatest(props.onPionCreate);
  const edit = useLatest(props.onEditShortcutsPress);
  const retry = useLatest(load.retry);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the titles are translated anew
  const tabs = useMemo((): Tab[] => {
    if (!homeId) return TABS_WITHOUT_HOME;
    const kinds = shortcuts.map(
      ({ title: kind }): Tab => ({
        id: kind,
        key: `HOME_INFO_SHORTCUT:${homeId}:${kind}`,
        renderTitle: (active) => (
          <TabPill
            title={t(`informationScreen.pions.${kind}.title` as TextKey)}
            icon={PION_ICONS[kind]}
            active={active}
          />
        ),
        render: (scrollViewProps, distance, _index, headerMaxHeight) => (
          <PionInformationSectionList
            homeId={homeId}
            tabId={kind}
            active={distance === 0}
            load={{ status: load.status, retry }}
            scrollViewProps={scrollViewProps}
            topPadding={headerMaxHeight + (showScreenMessage ? 0 : 2 * Padding.MEDIUM)}
            onItemDismiss={dismissItem}
            onAddSuggestion={create}
          />
        ),
      }),
    );
    const editTab: Tab = {
      id: TABS.EDIT,
      key: `HOME_INFO_SHORTCUT:${homeId}:${TABS.EDIT}`,
      renderTitle: () => <TabPill title={t('informationScreen.editView')} onPress={edit} />,
    };
    return showEditShortcut ? [...kinds, editTab] : kinds;
  }, [homeId, shortcuts, language, load.status, showScreenMessage, showEditShortcut]);

  const resetScroll = () => tabView.current?.resetCurrentTabScroll(true);
  useImperativeHandle(props.ref, () => ({
    moveToTabId: (id) => tabView.current?.moveToTabId(id),
    resetScroll,
  }));

  const chooseKind = () => {
    const tabId = tabView.current?.getCurrentTabId();
    showOverlay(
      newFilePicker(tabId, (kind) => {
        // In the home in which it was asked.
        props.onPionCreate({ pionType: kind });
        if (kind === tabId) resetScroll();
      }),
    );
  };

  return (
    <View style={styles.tabs}>
      <CollapsibleScrollTabView
        key="HomeInformationScrollTabView"
        ref={tabView}
        screen={SCREEN}
        currentHomeId={homeId}
        keepTab
        tabs={tabs}
        language={language}
        renderHeader={props.renderHeader}
        renderMessageBlock={showScreenMessage && <MessageBlock screen={SCREEN} {...BULB_ROOM} />}
        headerMaxHeight={props.headerMaxHeight}
        headerShadow
        gradientColors={FADE}
      />
      {homeId && <FAB enableInnerContainer={false} onPress={chooseKind} />}
    </View>
  );
}

const styles = StyleSheet.create({ tabs: { flex: 1 } });
