import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ImageFile } from '@/data/records';
import { Blur } from '@/ui/components/Blur';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressiveCachedImage } from '@/ui/components/ProgressiveCachedImage';
import { ZoomView } from './ZoomView';

const BLUR_STRENGTH = 50;

type Props = {
  photo: ImageFile;
  /** Of the whole screen. While a keyboard is up the page may be lower, and then shows the upper part. */
  width: number;
  height: number;
  /** What is shown, for a screen reader. */
  label: string;
  onTap: () => void;
  /** Each step of a zoom, with its scale. */
  onMove: (scale: number) => void;
  /** What lies over the picture, and keeps its place while that is zoomed. */
  children?: ReactNode;
};

/** One page of pictures over the whole screen: the picture, which can be zoomed, over a blurred copy of itself. */
export const PicturePage = ({ photo, width, height, label, onTap, onMove, children }: Props) => (
  <View style={[styles.page, { width, maxHeight: height }]}>
    <View style={[styles.ground, { width, height }]}>
      <CachedImage
        source={photo.tinyUrl ? { uri: photo.tinyUrl } : null}
        contentFit="cover"
        style={StyleSheet.absoluteFill}
      />
      <Blur tint="dark" strength={BLUR_STRENGTH} />
      <ZoomView width={width} height={height} label={label} onTap={onTap} onMove={onMove}>
        <ProgressiveCachedImage
          uri={photo.largeUrl || photo.mediumUrl || photo.url}
          placeholderUrl={photo.tinyUrl}
          placeholderColor={photo.averageColor}
          // Zoomed, its print must be legible. One without these may be too large for the phone's memory.
          allowDownscaling={!(photo.largeUrl && photo.width)}
          resizeMode="contain"
          style={StyleSheet.absoluteFill}
        />
      </ZoomView>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  ground: { position: 'absolute', top: 0, left: 0 },
});
