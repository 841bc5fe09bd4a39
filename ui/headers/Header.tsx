/*
 * Draws a bar of three slots over a blurred image. The image is rendered into a target view, which
 * the blur view samples once loading is done, and a dark shade goes on top. The wish for the
 * unified look passes through a short delay before it reaches both the layout and the slots, so
 * the two change in the same render.
 */
import { BlurTargetView, BlurView } from 'expo-blur';
import { cloneElement, isValidElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImmutableImage } from '@/data/records';
import { CachedImage } from '@/ui/components/CachedImage';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, NAVIGATION_BAR_HEIGHT, Padding, shadow } from '@/ui/tokens';
import { OUT_OF_SIGHT, OVER_THE_TOP } from './parts/looks';
import { type BarProps, EmptySide, Middle, titleElement } from './parts/slots';

const UNIFIED_DELAY = 100;
const BLUR_AMOUNT = 50;
const BAR_MARGINS = 16;

/** Follows `wanted` once it has stayed the same for a moment. */
function useSettled(wanted: boolean) {
  // The first value counts at once; only later changes have to wait.
  const [settled, setSettled] = useState(wanted);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(wanted), UNIFIED_DELAY);
    // Each change cancels the timer of the one before. If `wanted` goes true, then false 99 ms
    // later, the true is never passed on.
    return () => clearTimeout(timer);
  }, [wanted]);
  return settled;
}

function BlurredPicture({ image }: { image?: ImmutableImage | null }) {
  const { height } = useFrame();
  const picture = useRef<View>(null);
  // Stays true once a picture has loaded, also when `image` changes later. Until then the blur
  // view gets no target and no blur method, and shows only its tint.
  const [loaded, setLoaded] = useState(false);

  return (
    <>
      <BlurTargetView ref={picture} style={styles.picture}>
        {image && (
          <CachedImage
            source={{ uri: image.get('mediumUrl') }}
            onLoad={() => setLoaded(true)}
            style={{ height }}
          />
        )}
      </BlurTargetView>
      <BlurView
        tint="light"
        intensity={BLUR_AMOUNT}
        {...(loaded && { blurTarget: picture, blurMethod: 'dimezisBlurViewSdk31Plus' })}
        style={StyleSheet.absoluteFill}
      />
      {image && <View style={styles.shade} />}
    </>
  );
}

type Props = BarProps & {
  /** A stored image with a `mediumUrl`. */
  image?: ImmutableImage | null;
  /** Draws the three slots on one dark plate, and tells what they hold. */
  unified?: boolean;
};

/** A bar over a blurred picture. */
export function Header({ title, left, right, image, unified: wanted = false, hidden = false }: Props) {
  useStatusBarStyle('light-content');
  const { width } = useFrame();
  const unified = useSettled(wanted);
  // Text, null and false cannot carry props and come back unchanged, so the `||` below can still
  // put an `EmptySide` in place of a missing side. An element is cloned with the settled value,
  // not with the wanted one.
  const told = (slot: ReactNode) =>
    isValidElement<{ unified?: boolean }>(slot) ? cloneElement(slot, { unified }) : slot;

  // Hiding only changes the style and the accessibility, so the slots stay mounted and keep their
  // state.
  return (
    <View aria-hidden={hidden} style={[styles.header, hidden && OUT_OF_SIGHT]}>
      <View style={styles.shadow} />
      <BlurredPicture image={image} />
      <View style={[styles.bar, unified ? styles.unifiedBar : { width: width - BAR_MARGINS }]}>
        <View style={unified && styles.unifiedLeft}>{told(left) || <EmptySide />}</View>
        <Middle>{told(titleElement(title))}</Middle>
        <View style={unified && styles.unifiedRight}>{told(right) || <EmptySide />}</View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...OVER_THE_TOP, height: NAVIGATION_BAR_HEIGHT },
  shadow: {
    ...shadow(4, 0.3, 4.65, 8),
    position: 'absolute',
    top: NAVIGATION_BAR_HEIGHT - 8,
    left: 0,
    right: 0,
    zIndex: -1,
    height: 4,
    borderBottomWidth: 4,
    borderBottomColor: Color.BLACK(),
  },
  picture: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK_30 },
  bar: { flexDirection: 'row', alignItems: 'center', marginTop: 2 * Padding.SMALL },
  unifiedBar: { justifyContent: 'space-between', backgroundColor: Color.BLACK_30, borderRadius: 6 },
  unifiedLeft: { width: 50, marginLeft: 8, alignItems: 'flex-start' },
  unifiedRight: { width: 50, marginRight: 8, alignItems: 'flex-end' },
});
