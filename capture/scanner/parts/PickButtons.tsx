/*
 * Offers two buttons that bring in pictures or files from the device. Either press calls `onOpen`
 * first and then starts its picker, whose result goes to `onPick`. The caller can therefore pause
 * its own work between the two calls, and should count on an empty list as an answer.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { relativeSize } from '@/ui/tokens';
import { BlurIcon } from '../../camera/BlurIcon';
import { BUTTON_SIZE, CompressionTypes } from '../../constants';
import { selectFiles } from '../../files/selectFiles';
import { captureService, Options } from '../../upload/captureService';
import type { CapturedImage } from '../../upload/types';

type Props = {
  /** Only pictures, which need little detail. */
  isPlate: boolean;
  disabled: boolean;
  onOpen: () => void;
  /** Gets an empty list when nothing was picked. */
  onPick: (files: CapturedImage[]) => void;
};

/** Takes a photo of the library or files of the device in place of a scan. */
export function PickButtons({ isPlate, disabled, onOpen, onPick }: Props) {
  function pickPhoto() {
    onOpen();
    // A plate is compressed strongly in both ways of picking. For other types a photo gets no
    // compression setting here, while files get the medium one.
    const compression = isPlate ? CompressionTypes.HIGH : null;
    // A missing result becomes an empty list, so that `onPick` still runs and the caller learns
    // that the picking is over.
    captureService
      .captureWithOptions(Options.CAMERA_ROLL, false, compression)
      .then((photos) => onPick(photos ?? []));
  }
  function pickFiles() {
    onOpen();
    const compression = isPlate ? CompressionTypes.HIGH : CompressionTypes.MEDIUM;
    // For a plate the choice is limited to images.
    selectFiles({ onAdd: onPick, imageOnly: isPlate, compression });
  }

  const button = { disabled, withBlur: false, style: styles.button };
  return (
    <View style={styles.row}>
      <BlurIcon
        {...button}
        label={t('capture.cameraRoll')}
        imagePath={require('@/src/images/camera/camera_roll.png')}
        imageStyle={styles.photos}
        onPress={pickPhoto}
      />
      <BlurIcon
        {...button}
        label={t('capture.files')}
        imagePath={require('@/src/images/camera/file.png')}
        imageStyle={styles.files}
        onPress={pickFiles}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: relativeSize(20) },
  button: { width: BUTTON_SIZE, height: BUTTON_SIZE },
  photos: { width: 30, height: 30 },
  files: { width: 32, height: 24, marginLeft: 2 },
});
