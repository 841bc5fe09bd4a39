/*
 * Maps each type of list that can be reordered to a way of naming its items and a way of drawing
 * them. Lists of plain rows share one factory, homeImages and favorites share the tile kind, and
 * shortcuts and quickActions draw their own controls. Drawing changes nothing by itself: an edit
 * goes back through onChange as a new item.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { ReorderItemType } from '@/core/constants/lists';
import type { PionType } from '@/core/constants/pions';
import type { TextKey } from '@/core/i18n/keys';
import { isEnglish, t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { isShortcutShown } from '@/data/information/selectors';
import { getSquarePlatePionType } from '@/data/tiles';
import { getPionTypeName } from '@/pions/frame/pionTexts';
import { SquarePlateComponentsByType } from '@/tiles/componentTable';
import type { TileRecord } from '@/tiles/frame/types';
import { SelectorButton, SelectorButtonSize } from '@/ui/buttons/SelectorButton';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { getTagIconPath } from '@/ui/icons/tagIcons';
import { SquarePlateSizes } from '@/ui/looks/tileSizes';
import { DEFAULT_HOME_PICTURE, RowHomePicker } from '@/ui/popups/homePicker/RowHomePicker';
import { RowSwitch } from '@/ui/rows/RowSwitch';
import type { RowProps } from '@/ui/rows/types';
import { getTagTabTitle } from '@/ui/tabs/tagTabTitle';
import { Color, iconSize, Padding } from '@/ui/tokens';
import type { ReorderItems } from './confirmReorder';

/**
 * What one item needs to be drawn. Only the switch of shortcuts calls onChange, and only the tiles
 * use navigation.
 */
type Drawn<Item> = {
  item: Item;
  /** The item is edited in place. */
  onChange: (item: Item) => void;
  navigation: ScreenNavigation;
};

type Kind<Item> = {
  /** Tells the item apart, also one that has no id yet. */
  getName: (item: Item) => string;
  draw: (drawn: Drawn<Item>) => ReactNode;
  /** Its items are tiles, which stand side by side. */
  isGrid?: boolean;
};

type Line = Pick<RowProps, 'icon' | 'color'>;

/** A row with an icon and a title. */
const rows = <Item extends { id: string; title?: string }>(
  lineOf: (item: Item) => Line,
  getName = ({ title = '' }: Item) => title,
): Kind<Item> => ({
  getName,
  // The values of lineOf are spread last, so they would win over the ones above if Line ever came
  // to share a key with them.
  draw: ({ item }) => (
    <RowHomePicker
      data={{
        title: getName(item),
        testID: `ItemHome#${item.id}`,
        withoutTapFeedback: true,
        rowStyle: styles.row,
        ...lineOf(item),
      }}
    />
  ),
});

/**
 * The lookup may give no component, so callers have to check the result: hasTile turns it into a
 * boolean, and draw returns null.
 */
const tileOf = (item: TileRecord) => SquarePlateComponentsByType[getSquarePlatePionType(item) ?? ''];

/** Some kinds of items have no tile. They keep their place unseen. */
export const hasTile = (item: object) => Boolean(tileOf(item as TileRecord));

/** What is shown of an untitled item is mostly a picture, so its kind has to do. */
function getTileName({ title, type, eventTitle }: TileRecord & { eventTitle?: string }) {
  // A title can be a function, whose result is then used without a look at eventTitle. An empty
  // title string falls through to eventTitle.
  const ownTitle = typeof title === 'function' ? title() : title || eventTitle;
  // The type is checked against PION_ICONS because only then can it be treated as a PionType in
  // the cast below. Any other type ends up with the general "untitled" text.
  const hasKindName = type && type in PION_ICONS;
  return ownTitle || (hasKindName ? getPionTypeName(type as PionType) : t('squarePlates.untitled'));
}

const tiles: Kind<TileRecord> = {
  isGrid: true,
  getName: getTileName,
  // The tile is drawn view-only and at a third size, the size that the cover backdrop is measured
  // for.
  draw: ({ item, navigation }) => {
    const Tile = tileOf(item);
    return Tile ? <Tile data={item} size={SquarePlateSizes.THIRD} navigation={navigation} viewOnly /> : null;
  },
};

type Shortcut = ReorderItems['shortcuts'];

/**
 * The title of a shortcut is a key and not a text to show: 'pdf' looks up
 * informationScreen.pions.pdf.title. The cast is needed because the checker sees the built key as
 * a plain string.
 */
const getShortcutTitle = ({ title }: Shortcut) => t(`informationScreen.pions.${title}.title` as TextKey);

/**
 * The mapped type demands an entry for each ReorderItemType, so a new type does not compile until
 * it is given a kind here.
 */
export const REORDER_KINDS: { [Type in ReorderItemType]: Kind<ReorderItems[Type]> } = {
  homes: rows(({ image }) => ({ icon: image?.mediumUrl ? { uri: image.mediumUrl } : DEFAULT_HOME_PICTURE })),
  homeShortcuts: rows(
    (tag) => ({ icon: getTagIconPath(tag) }),
    ({ title }) => getTagTabTitle(title),
  ),
  blocks: rows(({ icon }) => ({ icon })),
  taskLists: rows(({ image, icon, color }) =>
    image?.smallUrl ? { icon: { uri: image.smallUrl } } : { icon, color },
  ),
  shortcuts: {
    getName: getShortcutTitle,
    draw: ({ item, onChange }) => (
      <RowSwitch
        data={{
          title: getShortcutTitle(item),
          icon: PION_ICONS[item.title]?.free,
          iconSize: iconSize.normal,
          value: isShortcutShown(item),
          // Hands over a copy with active set. An item whose switch is never touched keeps the
          // shape it came with and gets no active key.
          onValueChange: (active) => onChange({ ...item, active }),
          withoutTapFeedback: true,
          rowStyle: styles.row,
        }}
      />
    ),
  },
  quickActions: {
    // The title holds both languages, and whatever is not English falls back to Swedish.
    getName: ({ title }) => title[isEnglish() ? 'en' : 'sv'],
    draw: ({ item }) => (
      <SelectorButton
        title={item.title[isEnglish() ? 'en' : 'sv']}
        icon={item.icon}
        size={SelectorButtonSize.LARGE}
        containerStyle={styles.fromStart}
      />
    ),
  },
  homeImages: tiles as Kind<ReorderItems['homeImages']>,
  favorites: tiles as Kind<ReorderItems['favorites']>,
};

const styles = StyleSheet.create({
  row: {
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    borderRadius: 12,
    paddingHorizontal: Padding.MEDIUM,
  },
  fromStart: { justifyContent: 'flex-start' },
});
