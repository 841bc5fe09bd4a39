import type { ImageProgressEventData, ImageProps } from 'expo-image';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CENTRED } from '@/ui/tokens';
import { Blur } from './Blur';
import { CachedImage } from './CachedImage';
import { ProgressCircle } from './ProgressCircle';

const FITS = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

type Props = {
  uri?: string | null;
  /** The tiny version of the same image. Without it nothing covers the image while it loads. */
  placeholderUrl?: string | null;
  placeholderColor?: string | null;
  priority?: ImageProps['priority'];
  /** By default true: a phone then loads it no finer than its place on the screen. */
  allowDownscaling?: boolean;
  resizeMode?: keyof typeof FITS;
  style?: StyleProp<ViewStyle>;
  onLoadStart?: () => void;
  onLoad?: ImageProps['onLoad'];
  children?: ReactNode;
  testID?: string;
};

/** A large image from the cache. While it downloads, its tiny version and a progress circle cover it. */
export function ProgressiveCachedImage({
  uri,
  placeholderUrl,
  placeholderColor,
  priority = 'normal',
  allowDownscaling,
  resizeMode = 'cover',
  style,
  onLoadStart,
  onLoad,
  children,
  testID = 'ProgressiveCachedImage',
}: Props) {
  // Kept with its address, so that a row which is given another image does not show the last one's progress.
  const [download, setDownload] = useState<{ uri: Props['uri']; progress: number }>();

  const handleProgress = ({ loaded, total }: ImageProgressEventData) =>
    setDownload({ uri, progress: total > 0 ? loaded / total : 0 });

  return (
    <View style={[styles.box, style]}>
      <CachedImage
        testID={testID}
        source={uri ? { uri } : null}
        priority={priority}
        allowDownscaling={allowDownscaling}
        contentFit={FITS[resizeMode]}
        onLoadStart={onLoadStart}
        onLoad={onLoad}
        onProgress={handleProgress}
        onLoadEnd={() => setDownload(undefined)}
        style={StyleSheet.absoluteFill}
      />
      {children}
      {download && download.uri === uri && placeholderUrl ? (
        <View style={[styles.cover, { backgroundColor: placeholderColor ?? undefined }]}>
          <Blur tint="dark" strength={50} />
          <CachedImage
            source={{ uri: placeholderUrl }}
            priority="high"
            blurRadius={2}
            style={StyleSheet.absoluteFill}
          />
          <ProgressCircle showsText progress={download.progress} />
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  cover: { ...StyleSheet.absoluteFill, ...CENTRED, pointerEvents: 'none' },
});
