import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { ZoomView } from './ZoomView';

const BLUR_STRENGTH = 50;

type Props = {
  /** Of the whole screen. While a keyboard is up the page may be lower, and then shows the upper part. */
  width: number;
  height: number;
  /** What is shown, for a screen reader. */
  label: string;
  /** The tiny version of the picture, which covers the ground behind it. */
  tinyUrl?: string | null;
  onTap: () => void;
  /** Each step of a zoom, with its scale. */
  onMove: (scale: number) => void;
  /** What can be zoomed. It fills the page. */
  picture: ReactNode;
  /** What lies over it and keeps its place. */
  children?: ReactNode;
};

/** One page of pictures over the whole screen: the picture, over a blurred copy of itself. */
export const PicturePage = ({ width, height, label, tinyUrl, onTap, onMove, picture, children }: Props) => (
  <View style={[styles.page, { width, maxHeight: height }]}>
    <View style={[styles.ground, { width, height }]}>
      <CachedImage
        source={tinyUrl ? { uri: tinyUrl } : null}
        contentFit="cover"
        style={StyleSheet.absoluteFill}
      />
      <Blur tint="dark" strength={BLUR_STRENGTH} />
      <ZoomView width={width} height={height} label={label} onTap={onTap} onMove={onMove}>
        {picture}
      </ZoomView>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0 },
});
