import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { AppIcons } from '@/ui/icons/registry';
import type { PionMenuItem } from '@/ui/popups/types';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { Padding } from '@/ui/tokens';
import { BlockHorizontalScroll, type BlockHorizontalScrollProps } from './BlockHorizontalScroll';

const TEST_IDS = { clearHistory: 'clearRecentHistoryMenuAction', dimissAll: 'dismissAllMenuAction' };

/** The line of a section's menu that empties it. */
export const clearingItem = (name: keyof typeof TEST_IDS, onPress: () => void): PionMenuItem => ({
  icon: AppIcons.CLEAR.free,
  label: t(`quickStartScreen.customizeSections.${name}.title`),
  description: t(`quickStartScreen.customizeSections.${name}.description`),
  testID: TEST_IDS[name],
  onPress,
});

type Props = Omit<BlockHorizontalScrollProps, 'sectionId' | 'footer' | 'contentContainerStyle'> &
  Pick<ComponentProps<typeof SectionHeader>, 'id' | 'title' | 'icon' | 'menuItems'> & { homeId: string };

/** A row of tiles below its title, with a menu in which the tiles can be made larger. */
export const TileSection = ({ id, title, icon, menuItems, ...row }: Props) => (
  <View>
    <SectionHeader
      id={id}
      title={title}
      icon={icon}
      homeId={row.homeId}
      pionType={row.pionType}
      withChangePlateSizeOption
      menuItems={menuItems}
      containerStyle={styles.heading}
    />
    <BlockHorizontalScroll {...row} sectionId={id} footer={id} contentContainerStyle={styles.tiles} />
  </View>
);

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 2 * Padding.SMALL },
  /** With the margin of the first tile they begin below the heading. */
  tiles: { paddingLeft: Padding.SMALL },
});
