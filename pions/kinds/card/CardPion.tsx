/*
 * Shows a folder inside another as a plate with its picture, title and tags, and the badges on
 * top. The plate and the title open the folder, a tag opens the folder it stands for, and both end
 * in `open`, which builds the target for the folder screen. An item without its `cardReference`
 * renders nothing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import { toPlain } from '@/core/immutable';
import { RouteNames } from '@/core/routeNames';
import type { Card, ImmutableTag, Tag } from '@/data/records';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { Badges } from '@/pions/status/Badges';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useListWidth } from '@/ui/layers/useFrame';
import { CardPicture } from '@/ui/media/CardPicture';
import { MiniTags } from '@/ui/tags/MiniTags';
import { Color, FontStyle, Padding, PionsStyles } from '@/ui/tokens';

/**
 * Also the side of the square picture and part of `BESIDE_TAGS`, so a change here alters the room
 * left for the tags.
 */
const HEIGHT = 64;
const RADIUS = 13;
/** What stands beside the tags: the margins of the plate, the picture and the padding. */
const BESIDE_TAGS = 2 * Padding.SMALL + HEIGHT + 2 * Padding.MEDIUM;

/** A folder that lies in another, as a row that opens it. */
export function CardPion({ pion, card, navigate }: PionKindProps) {
  // A hook, so it must run before the early return.
  const width = useListWidth();
  const folder = pion.get('cardReference');
  if (!folder) return null;

  // Takes a folder or a tag, since both have an id, a title and an image. `parentTitle` is that of
  // the folder being looked at, not of the one pressed. Without an image, `cardImage` is null.
  const open = ({ id, title, image: cover }: Pick<Card, 'id' | 'title'> & Pick<Tag, 'image'>) =>
    navigate?.(RouteNames.CARD, {
      id,
      title,
      parentTitle: card?.get('title'),
      cardImage: cover ? { uri: cover.mediumUrl, averageColor: cover.averageColor } : null,
    });
  const openFolder = () => open(toPlain(folder));
  // A nested folder may carry the tag of the folder that is open; pressing that one would open the
  // same screen again, so it is ignored.
  const openTag = (tag: ImmutableTag) => {
    if (tag.get('id') !== card?.get('id')) open(toPlain(tag));
  };

  // The badges are a sibling of the plate and not inside it, because the plate clips what reaches
  // over its edge. The tags get the width of the list less what `BESIDE_TAGS` adds up, and a
  // folder without tags passes the shared empty list rather than a new one on each render.
  return (
    <View>
      <AnimatedPion
        label={folder.get('title') ?? undefined}
        testID={`CardPion#${pion.get('id')}`}
        onPress={openFolder}
        shadowStyle={[PionsStyles.container, PionsStyles.shadowsPlateNormal]}
        style={styles.row}
      >
        <CardPicture card={folder} containerStyle={styles.picture} imageStyle={styles.filling} />
        <View style={styles.body}>
          <Touchable guarded feedback="none" onPress={openFolder}>
            <Text numberOfLines={1} style={styles.title}>
              {folder.get('title')}
            </Text>
          </Touchable>
          <MiniTags
            tags={folder.get('tags') ?? IMMUTABLE_EMPTY_ARRAY}
            parentWidth={width - BESIDE_TAGS}
            onPressMiniTag={openTag}
          />
        </View>
      </AnimatedPion>
      <Badges card={folder} offsetStyle={styles.badges} />
    </View>
  );
}

/**
 * The picture gives up its margin and its own rounding: it fills the plate's full height, and the
 * plate's clipping rounds its outer corners.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: HEIGHT,
    borderRadius: RADIUS,
    overflow: 'hidden',
    backgroundColor: Color.WHITE,
  },
  picture: { width: HEIGHT, height: HEIGHT, marginBottom: 0, borderRadius: 0 },
  filling: { width: HEIGHT, height: HEIGHT },
  body: { flex: 1, justifyContent: 'center', padding: Padding.MEDIUM },
  title: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.BLACK_80 },
  // Beyond the plate's corner, but not beyond the screen.
  badges: { top: Padding.TINY - Padding.MEDIUM, right: 0 },
});
