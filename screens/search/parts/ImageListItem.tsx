/*
 * Draws one tappable tile of the image results, either in a narrow microcard column or in the
 * wider centred layout. The title, or the text that replaces a missing one, doubles as the
 * accessibility label, even where no title is drawn. Documents take their own path through the
 * sizes, with one frame for each orientation. The tile is memoized, so a redraw of the list passes
 * it by as long as its props keep their identity.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardItemTitle } from '@/cards/lists/CardItemTitle';
import type { ImageItem } from '@/data/search/imageItems';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { useCardMeasures } from '@/ui/hooks/useCardMeasures';
import { type ImageSizeSource, isMicrocardsGrid } from '@/ui/looks/cardLayout';
import { getCardTitleOrPlaceholder } from '@/ui/looks/cardLook';
import { CardImage } from '@/ui/media/CardImage';
import { Padding, Typography } from '@/ui/tokens';

type Props = {
  item: ImageItem;
  viewMode: string;
  imageSizeSource: ImageSizeSource;
  isDocument?: boolean;
  /**
   * Receives the whole item, so one handler can serve all the tiles of a list.
   */
  onPress: (item: ImageItem) => void;
};

/** A page is shown whole in a frame of one height, as its size is not known before it has come. */
function getFrames({ SQUARE }: ImageSizeSource): ImageSizeSource {
  const frame = { width: SQUARE.width, height: SQUARE.height - 2 * Padding.SMALL };
  // The same frame stands under each orientation, so it does not matter which one is picked. With
  // a square of 180 by 180 and a small padding of 8, each would be 180 by 164.
  return { LANDSCAPE: frame, SQUARE: frame, PORTRAIT: frame };
}

/** A found picture or page, with a line below it. */
export const ImageListItem = memo(function ImageListItem({
  item,
  viewMode,
  imageSizeSource,
  isDocument = false,
  onPress,
}: Props) {
  const { microCardWidth, microCardGap, miniCardWidth, belowMicroImage } = useCardMeasures();
  const { image, showTitle, createdAt } = item;
  // Needed even when showTitle is false, because the label uses it. Whether the text looks like a
  // placeholder is decided by the raw item.title, as this one is already filled in.
  const title = getCardTitleOrPlaceholder(item.title, createdAt);
  const isMicro = isMicrocardsGrid(viewMode);

  return (
    <View style={isMicro ? { width: microCardWidth, marginRight: microCardGap } : styles.mini}>
      <AnimatedPion role="button" label={title} testID={`Item#${item.fileId}`} onPress={() => onPress(item)}>
        <CardImage
          allHeight={!isDocument}
          imageUrl={image.mediumUrl}
          imageWidth={image.width}
          imageHeight={image.height}
          imageSizeSource={isDocument ? getFrames(imageSizeSource) : imageSizeSource}
          isDocument={isDocument}
          containerStyle={isMicro && [styles.microImage, showTitle && styles.titled]}
        />
        {showTitle && (
          <View
            style={isMicro ? { minHeight: belowMicroImage } : [styles.miniTitle, { width: miniCardWidth }]}
          >
            <CardItemTitle
              title={title}
              isPlaceholder={!item.title}
              titleStyle={isMicro && styles.microTitle}
              placeholderStyle={isMicro && [styles.microTitle, styles.microDate]}
            />
          </View>
        )}
      </AnimatedPion>
    </View>
  );
});

/**
 * Later styles win: microDate follows microTitle for a placeholder, so its top margin of 1
 * replaces Padding.MINIMAL, and titled takes away the bottom margin of a micro picture that has a
 * title below it.
 */
const styles = StyleSheet.create({
  mini: { alignItems: 'center', paddingBottom: Padding.SMALL },
  microImage: { borderRadius: 6 },
  titled: { marginBottom: 0 },
  miniTitle: { height: 32 },
  microTitle: { ...Typography.MICRO_CARD_ITEM_TITLE, marginTop: Padding.MINIMAL, paddingLeft: 1 },
  microDate: { marginTop: 1 },
});
