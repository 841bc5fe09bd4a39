/*
 * Shows the document plate and, during an upload, lays a progress circle with text over the whole
 * of it.
 */
import { StyleSheet, View } from 'react-native';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { CENTRED, Color } from '@/ui/tokens';
import { Illustration } from './Illustration';

/**
 * Progress runs from 0 to 1. Left out, it counts as 0, so the circle can appear before the first
 * report.
 */
type Props = { progress?: number; size?: number; showUploading?: boolean };

/** A document, and how far its upload has come. */
export const UploadingDocument = ({ progress = 0, size, showUploading = false }: Props) => (
  <View style={styles.box}>
    <Illustration sign="document" />
    {showUploading && (
      <View style={styles.progress}>
        <ProgressCircle showsText width={size} height={size} color={Color.BLACK(100)} progress={progress} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { borderRadius: 8, overflow: 'hidden' },
  progress: { ...StyleSheet.absoluteFill, ...CENTRED },
});
