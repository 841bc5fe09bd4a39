import { StyleSheet, View } from 'react-native';
import { CENTRED, Color, Padding } from '@/ui/tokens';
import { CachedImage } from './CachedImage';
import { ProgressCircle } from './ProgressCircle';

const ALMOST_UPLOADED = 0.97;

type Props = {
  uri: string;
  hasLeftMargin?: boolean;
  progress?: number;
  /** Of the progress circle. */
  size?: number;
  showUploading?: boolean;
  /** The circle stays a little open, for an upload that the server has yet to confirm. */
  showAlmostUploaded?: boolean;
};

/** A square thumbnail that fills its place and can show how far its upload has come. */
export function UploadingImage({
  uri,
  hasLeftMargin = false,
  progress = 0,
  size,
  showUploading = false,
  showAlmostUploaded = false,
}: Props) {
  return (
    <View style={[styles.box, hasLeftMargin && styles.leftMargin]}>
      <CachedImage source={{ uri }} style={[StyleSheet.absoluteFill, showUploading && styles.dimmed]} />
      {showUploading && (
        <ProgressCircle
          width={size}
          height={size}
          color={Color.BLACK(100)}
          progress={showAlmostUploaded ? Math.min(progress, ALMOST_UPLOADED) : progress}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...CENTRED, flex: 1, aspectRatio: 1, borderRadius: 8, overflow: 'hidden' },
  leftMargin: { marginLeft: Padding.SMALL },
  dimmed: { opacity: 0.3 },
});
