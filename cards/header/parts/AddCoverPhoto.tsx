/*
 * Draws one large button in place of a folder's pictures. It probes the folder's drawing first: if
 * that can be loaded, the drawing fills the page with a blurred camera badge on top, else a plain
 * page shows a camera and a text. Both share the same press, which makes the page bounce and calls
 * `onPress`. The two differ in height, so the button may change its size once the probe has
 * answered.
 */
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { NATIVE_DRIVER, useAnimatedValue } from '@/ui/hooks/animatedValues';
import { useProbe } from '@/ui/hooks/useProbe';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { checkSVGExist } from '@/ui/icons/remoteImages';
import { CENTRED, Color, circle, FontStyle, scaleValueToScreen } from '@/ui/tokens';
import { PICTURE_RADIUS } from './pictureSize';

const BOUNCE_TIME = 100;
/**
 * Both sizes are scaled to the screen, so the glyph keeps to about half of its badge.
 */
const BADGE_SIZE = scaleValueToScreen(64);
const GLYPH_SIZE = scaleValueToScreen(32);

/** A drawing is square and has a wide margin. Of that, a low picture may cut off this much, and nothing else. */
const MOST_OF_DRAWING = 1.5;

type Props = {
  card: ImmutableCard;
  width: number;
  /** Without the folder's drawing, and with it. */
  emptyHeight: number;
  /**
   * Also limits the size of the drawing, which may be at most 1.5 times as high as this.
   */
  placeholderHeight: number;
  onPress: () => void;
};

/** Stands for the pictures of a folder that has none: its drawing, or a plain page, and a camera to press. */
export function AddCoverPhoto({ card, width, emptyHeight, placeholderHeight, onPress }: Props) {
  const drawing = card.get('placeholderImageSvg');
  // Until this is true the plain page is drawn, so a missing or broken drawing never leaves an
  // empty frame.
  const isLoadable = useProbe(drawing, checkSVGExist);
  const scale = useAnimatedValue(1);
  // Side of the square drawing: wide enough for the page, but at most 1.5 times its height. A page
  // of 300 by 200 gets 300, of which 100 are cut off in height. One of 400 by 200 gets 300 as
  // well, and the background colour shows beside it. A narrow one of 100 by 200 gets 200 and loses
  // some of its sides.
  const drawingSize = Math.min(Math.max(width, placeholderHeight), MOST_OF_DRAWING * placeholderHeight);

  const press = () => {
    // Jumps to the smaller size at once, and the animation then brings it back to 1. A second
    // press in the meantime starts again from 0.9.
    scale.setValue(0.9);
    Animated.timing(scale, {
      toValue: 1,
      duration: BOUNCE_TIME,
      easing: Easing.bounce,
      ...NATIVE_DRIVER,
    }).start();
    // Doesn't wait for the bounce to end.
    onPress();
  };

  return (
    <Touchable label={t('card.addImage')} testID="CardScreen.AddCoverPhoto" onPress={press}>
      {isLoadable ? (
        <Animated.View
          style={[
            styles.page,
            {
              width,
              height: placeholderHeight,
              backgroundColor: card.get('backgroundColor') || Color.WHITE,
              transform: [{ scale }],
            },
          ]}
        >
          <CachedImage
            source={{ uri: drawing }}
            style={[styles.drawing, { width: drawingSize, height: drawingSize }]}
          />
          <View style={styles.badge}>
            <Blur tint="dark" strength={6} />
            <GlyphIcon name="camera" size={GLYPH_SIZE} color={Color.WHITE} />
          </View>
        </Animated.View>
      ) : (
        <Animated.View
          style={[styles.page, styles.plain, { width, height: emptyHeight, transform: [{ scale }] }]}
        >
          <GlyphIcon name="camera" size={GLYPH_SIZE} color={Color.BLACK()} />
          <Text allowFontScaling={false} style={styles.text}>
            {t('card.addImage')}
          </Text>
        </Animated.View>
      )}
    </Touchable>
  );
}

/**
 * The page clips the drawing, which may be larger than it, and the badge clips its blur to a
 * circle. The drawing is positioned absolutely so that it takes no room from the badge in the
 * centre.
 */
const styles = StyleSheet.create({
  page: { ...CENTRED, borderRadius: PICTURE_RADIUS, overflow: 'hidden' },
  drawing: { position: 'absolute' },
  plain: { backgroundColor: Color.WHITE },
  badge: { ...CENTRED, ...circle(BADGE_SIZE), overflow: 'hidden', backgroundColor: Color.BLACK_40 },
  text: {
    ...FontStyle.TITLE_MEDIUM,
    fontSize: scaleValueToScreen(FontStyle.TITLE_MEDIUM.fontSize),
    marginTop: scaleValueToScreen(5),
    color: Color.BLACK(),
  },
});
