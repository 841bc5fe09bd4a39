/*
 * Shows the home's pictures as a scrolling row of small square tiles with a note below. It holds
 * no state: the pictures, the press handler and the navigation come in as props, and the section's
 * id goes on to the scroll as its footer as well.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { SMALL_SQUARE_PLATE_SIZE } from '@/data/tiles';
import type { TileRecord } from '@/tiles/frame/types';
import { BlockHorizontalScroll } from '@/tiles/rows/BlockHorizontalScroll';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import type { HomeImageEntry } from '../homeImageEntries';

type Props = {
  sectionId: string;
  homeId: string;
  homeImages: readonly HomeImageEntry[];
  /**
   * The pictures are cast to tile records on their way into the scroll and back again here. The
   * compiler checks neither cast, so a change to HomeImageEntry must still fit what the tiles
   * read.
   */
  onItemPress: (image: HomeImageEntry) => void;
  navigation: ScreenNavigation;
};

/** The home's pictures in a row. The last tile takes a new one by itself. */
export const HomePhotosSection = ({ sectionId, homeId, homeImages, onItemPress, navigation }: Props) => (
  <View>
    <BlockHorizontalScroll
      data={homeImages as readonly TileRecord[]}
      sectionId={sectionId}
      homeId={homeId}
      size={SMALL_SQUARE_PLATE_SIZE}
      footer={sectionId}
      onItemPress={(image) => onItemPress(image as HomeImageEntry)}
      navigation={navigation}
      contentContainerStyle={styles.row}
    />
    <Text style={styles.footer}>{t('homeSettingsScreen.photos.footer')}</Text>
  </View>
);

/**
 * Created once when the module loads. The component above can use it because it reads styles only
 * when it renders.
 */
const styles = StyleSheet.create({
  // With the margin of a tile, the row begins below the section's title.
  row: { paddingLeft: Padding.SMALL },
  footer: {
    ...FontStyle.TEXT_SMALL,
    color: Color.BLACK_60,
    marginTop: Padding.SMALL,
    marginBottom: 2 * Padding.MEDIUM,
    marginHorizontal: 2 * Padding.SMALL,
  },
});
