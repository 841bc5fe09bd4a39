import type { ImageSourcePropType } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { INFORMATION_TAB_SECTIONS, type InformationTabSection } from '@/data/filesTab';
import { recent, removeWhatsNew } from '@/data/quickStart/actions';
import { ConditionalShowingCounts } from '@/data/quickStart/conditionalShowing';
import { isPionFromInbox } from '@/data/tiles';
import type { TileRecord } from '@/tiles/frame/types';
import { BlockHorizontalScroll } from '@/tiles/rows/BlockHorizontalScroll';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { Padding } from '@/ui/tokens';
import type { KindContent } from './useKindContent';

const { WHATS_NEW, RECENT, UNSORTED } = INFORMATION_TAB_SECTIONS;

type Section = {
  id: InformationTabSection;
  title: string;
  icon: ImageSourcePropType;
  items: readonly TileRecord[];
  isShown: boolean;
  menuItems?: PionMenuItem[];
};

type Props = {
  homeId: string;
  /** The kind of the items. */
  tabId: string;
  content: KindContent;
  onItemDismiss: (item: TileRecord) => void;
};

function useSections({ homeId, tabId, content }: Props): Section[] {
  const dispatch = useDispatch();
  const { pions, whatsNew, recent: opened, unsorted } = content;

  const dismissWhatsNew = () => {
    const ids = whatsNew.filter((item) => !isPionFromInbox(item)).map(({ id }) => id as string);
    if (ids.length) dispatch(removeWhatsNew.fetch({ ids, homeId }));
  };
  const clear = (name: 'clearHistory' | 'dimissAll', testID: string, onPress: () => void): PionMenuItem => ({
    icon: AppIcons.CLEAR.free,
    label: t(`quickStartScreen.customizeSections.${name}.title`),
    description: t(`quickStartScreen.customizeSections.${name}.description`),
    testID,
    onPress,
  });

  return [
    {
      id: WHATS_NEW,
      title: t('quickStartScreen.whatsNew'),
      icon: AppIcons.STAR.free,
      items: whatsNew as TileRecord[],
      isShown: whatsNew.length > 0,
      menuItems: [clear('dimissAll', 'dismissAllMenuAction', dismissWhatsNew)],
    },
    {
      id: RECENT,
      title: t('quickStartScreen.recent'),
      icon: AppIcons.HISTORY.free,
      items: opened as TileRecord[],
      isShown: opened.length > 0 && pions.length > ConditionalShowingCounts.recentOnFiles,
      menuItems: [
        clear('clearHistory', 'clearRecentHistoryMenuAction', () =>
          dispatch(recent.removePionType({ homeId, pionType: tabId })),
        ),
      ],
    },
    {
      id: UNSORTED,
      title: t('informationScreen.unsorted'),
      icon: AppIcons.EMPTY.free,
      items: unsorted,
      isShown: unsorted.length > ConditionalShowingCounts.notInAnyFolder,
    },
  ];
}

/** Above all items of a kind: those that are new, were opened lately, or lie in no folder, each in a row. */
export function SectionRows(props: Props) {
  const { homeId, tabId, content, onItemDismiss } = props;
  return useSections(props)
    .filter(({ isShown }) => isShown)
    .map(({ id, title, icon, items, menuItems }) => (
      <View key={id}>
        <SectionHeader
          id={id}
          title={title}
          icon={icon}
          homeId={homeId}
          pionType={tabId}
          withChangePlateSizeOption
          menuItems={menuItems}
          containerStyle={styles.heading}
        />
        <BlockHorizontalScroll
          data={items}
          sectionId={id}
          homeId={homeId}
          pionType={tabId as PionType}
          homeTitle={content.homeTitle}
          footer={id}
          hideTag={id === UNSORTED}
          onItemDismiss={id === WHATS_NEW ? onItemDismiss : undefined}
          contentContainerStyle={styles.tiles}
        />
      </View>
    ));
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 2 * Padding.SMALL, marginBottom: Padding.SMALL },
  /** With the margin of the first tile they begin below the heading. */
  tiles: { paddingLeft: Padding.SMALL },
});
