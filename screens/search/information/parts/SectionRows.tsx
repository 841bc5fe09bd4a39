/*
 * Draws the rows that stand above the full grid of a kind. getSections describes every possible
 * row with its items, its menu and whether it is to be seen; SectionRows drops the hidden ones and
 * draws the others in the same order. The menus change nothing here: they dispatch, and a row goes
 * away once the content passed in has changed.
 */
import type { ImageSourcePropType } from 'react-native';
import type { PionType } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { INFORMATION_TAB_SECTIONS, type InformationTabSection } from '@/data/filesTab';
import { recent, removeWhatsNew } from '@/data/quickStart/actions';
import { ConditionalShowingCounts } from '@/data/quickStart/conditionalShowing';
import { isPionFromInbox } from '@/data/tiles';
import type { TileRecord } from '@/tiles/frame/types';
import { clearingItem, TileSection } from '@/tiles/rows/TileSection';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';
import type { KindContent } from './useKindContent';

const { WHATS_NEW, RECENT, UNSORTED } = INFORMATION_TAB_SECTIONS;

type Section = {
  id: InformationTabSection;
  title: string;
  icon: ImageSourcePropType;
  items: readonly TileRecord[];
  /**
   * Settled in getSections, so that the drawing code needs to know none of the limits.
   */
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

/**
 * The order of the array is the order on screen. Both limits are compared with `>`, so a count
 * equal to the limit still hides the row. For the recent row, the count is that of all items of
 * the kind, not of those opened: three opened items stay hidden while the kind itself is small.
 */
function getSections({ homeId, tabId, content }: Props): Section[] {
  // `recent` is renamed because the imported actions of that name are needed below.
  const { pions, whatsNew, recent: opened, unsorted } = content;

  const dismissWhatsNew = () => {
    // Items from the inbox are left out, so they stay new after everything else is dismissed. Of
    // two notes in a folder and one from the inbox, two ids are sent.
    const ids = whatsNew.filter((item) => !isPionFromInbox(item)).map(({ id }) => id as string);
    // If all that is new lies in the inbox, no id is left and nothing is sent.
    if (ids.length) dispatch(removeWhatsNew.fetch({ ids, homeId }));
  };
  return [
    {
      id: WHATS_NEW,
      title: t('quickStartScreen.whatsNew'),
      icon: AppIcons.STAR.free,
      items: whatsNew as TileRecord[],
      isShown: whatsNew.length > 0,
      menuItems: [clearingItem('dimissAll', dismissWhatsNew)],
    },
    {
      id: RECENT,
      title: t('quickStartScreen.recent'),
      icon: AppIcons.HISTORY.free,
      items: opened as TileRecord[],
      isShown: opened.length > 0 && pions.length > ConditionalShowingCounts.recentOnFiles,
      menuItems: [
        clearingItem('clearHistory', () => dispatch(recent.removePionType({ homeId, pionType: tabId }))),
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
  // The section id serves as key, so when the first row disappears the next one keeps its own
  // state instead of taking over that of its neighbour. Only the row of new items is given
  // `onItemDismiss`.
  return getSections(props)
    .filter(({ isShown }) => isShown)
    .map(({ id, title, icon, items, menuItems }) => (
      <TileSection
        key={id}
        id={id}
        title={title}
        icon={icon}
        menuItems={menuItems}
        data={items}
        homeId={homeId}
        pionType={tabId as PionType}
        homeTitle={content.homeTitle}
        hideTag={id === UNSORTED}
        onItemDismiss={id === WHATS_NEW ? onItemDismiss : undefined}
      />
    ));
}
