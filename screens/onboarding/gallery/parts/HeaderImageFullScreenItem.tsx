/*
 * Draws one picture at the size of the page it is given, with its caption, description and folder
 * chip on top. Taps and moves go up to the gallery, which answers with a new `fullScreen`, and
 * that takes the texts and the chip away. Being memoised, a page draws again when one of its props
 * changes, so the gallery's state reaches it through these.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { getHomeImageCaption } from '@/data/homes/selectors';
import type { ImageFile } from '@/data/records';
import { Veil } from '@/ui/components/Veil';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { PicturePage } from '@/ui/media/PicturePage';
import { MiniTag } from '@/ui/tags/MiniTag';
import { Color, FontStyle, hasNotch, Padding } from '@/ui/tokens';

/**
 * Padding below the texts, to which the system bar is added: with a bar of 20 it comes to 108 with
 * a notch and 84 without. The chip and the gallery's page count lie along the same bottom edge.
 */
const BELOW_TEXTS = hasNotch ? 88 : 64;

type Props = {
  photo: ImageFile;
  index: number;
  width: number;
  height: number;
  fullScreen: boolean;
  isPortrait: boolean;
  onPress: () => void;
  /**
   * Gets the present scale of the picture while it is moved.
   */
  handleMove: (scale: number) => void;
  onTagPress: (photo: ImageFile) => void;
};

/** One picture over the whole screen, with what was written about it. */
export const HeaderImageFullScreenItem = memo(function HeaderImageFullScreenItem({
  photo,
  index,
  width,
  height,
  fullScreen,
  isPortrait,
  onPress,
  handleMove,
  onTagPress,
}: Props) {
  const { description, card } = photo;
  // May be empty. The label then falls back to the numbered name, counted from 1, so index 0 is
  // photo 1.
  const caption = getHomeImageCaption(photo);
  const systemBar = useSystemBar();
  // The texts need portrait, but the chip stays in landscape too, and both go in full screen.
  return (
    <PicturePage
      photo={photo}
      width={width}
      height={height}
      label={caption || t('camera.photo', { number: index + 1 })}
      onTap={onPress}
      onMove={handleMove}
    >
      {isPortrait && !fullScreen && (
        <View style={[styles.texts, { paddingBottom: BELOW_TEXTS + systemBar }]}>
          <Veil />
          {caption ? <Text style={styles.caption}>{caption}</Text> : null}
          {description ? <Text style={styles.description}>{description}</Text> : null}
        </View>
      )}
      {card?.title && !fullScreen && (
        <MiniTag
          theme="dark"
          title={card.title}
          onPress={() => onTagPress(photo)}
          style={[styles.tag, { bottom: 3 * Padding.SMALL + systemBar }]}
        />
      )}
    </PicturePage>
  );
});

/**
 * `texts` spans the full width and would swallow taps meant for the picture, so it takes none. The
 * chip lies outside that view and can still be pressed.
 */
const styles = StyleSheet.create({
  texts: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingHorizontal: 2 * Padding.SMALL,
    pointerEvents: 'none',
  },
  caption: { ...FontStyle.TITLE_BIG, color: Color.WHITE },
  description: { ...FontStyle.TITLE_MEDIUM, color: Color.WHITE },
  tag: { position: 'absolute', right: 3 * Padding.SMALL },
});
