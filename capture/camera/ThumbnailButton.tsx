/*
 * Draws one cell of a photo grid, and works out its own margins from its index. The loading flag
 * switches the whole cell: label, dimming, progress circle, and what a press does. A stored photo
 * passes its photoId to onPress; one on its way opens an alert whose confirmation dispatches the
 * cancel action. Progress is read by UploadingIndicator from the store, so a step forward need not
 * render this memoised cell again.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { showCancelUploadAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { uploadPhoto } from '@/data/cards/actions';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { Color, FontStyle, THUMBNAIL_MARGIN, THUMBNAILS_PER_ROW } from '@/ui/tokens';
import { UploadingIndicator } from './UploadingIndicator';

type Props = {
  photoId: string;
  pionId: string;
  cardId: string;
  /** Its place in the grid, from 0. */
  index: number;
  /**
   * Not called while loading. Pass the same function from render to render, or memo cannot spare
   * the cell a new drawing.
   */
  onPress: (photoId: string) => void;
  width?: number;
  height?: number;
  /**
   * Without it the cell still keeps its size and shows the plain ground.
   */
  uri?: string;
  backgroundColor?: string;
  caption?: string | null;
  /** It is still being uploaded, under `requestId`. */
  loading?: boolean;
  requestId?: string;
  /** Without the progress circle. */
  smallMode?: boolean;
  testID?: string;
};

/** One photo in an album's grid. While it is being uploaded, a press offers to cancel that. */
export const ThumbnailButton = memo(function ThumbnailButton({
  photoId,
  pionId,
  cardId,
  index,
  onPress,
  width = 48,
  height = 48,
  uri,
  backgroundColor,
  caption,
  loading = false,
  requestId = '',
  smallMode = false,
  testID = 'ThumbnailButton',
}: Props) {
  const number = index + 1;
  // The requestId names the upload to be cancelled, the other two the place it was meant for.
  const cancelUpload = () => dispatch(uploadPhoto.cancel({ requestId, pionId, cardId }));
  const press = () => (loading ? showCancelUploadAlert(undefined, cancelUpload) : onPress(photoId));

  // The last cell of a row has no right margin, the first row no top margin. With rows of 4, index
  // 3 gives number 4, and 4 % 4 is 0, so no right margin; index 4 starts the second row and gets a
  // top margin.
  const place = {
    width,
    marginRight: number % THUMBNAILS_PER_ROW ? THUMBNAIL_MARGIN : 0,
    marginTop: index < THUMBNAILS_PER_ROW ? 0 : THUMBNAIL_MARGIN,
  };
  const ground = { height, backgroundColor: backgroundColor || Color.BLACK_30 };

  return (
    <Touchable
      label={loading ? t('camera.uploading', { number }) : caption || t('camera.photo', { number })}
      testID={testID}
      onPress={press}
      style={place}
    >
      <View>
        <View style={[styles.picture, ground, loading && styles.dimmed]}>
          {uri ? <CachedImage source={{ uri }} priority="low" style={StyleSheet.absoluteFill} /> : null}
        </View>
        {loading && !smallMode && (
          <UploadingIndicator requestId={requestId} style={StyleSheet.absoluteFill} />
        )}
      </View>
      {caption ? (
        <Text numberOfLines={1} style={styles.caption}>
          {caption}
        </Text>
      ) : null}
    </Touchable>
  );
});

const styles = StyleSheet.create({
  picture: { borderRadius: 12, overflow: 'hidden' },
  dimmed: { opacity: 0.5 },
  caption: { ...FontStyle.TEXT_TINY, marginTop: 7, color: Color.BLACK_100, textAlign: 'center' },
});
