import { View } from 'react-native';
import { AddPhotosPage } from '@/capture/camera/AddPhotosPage';
import { ALL_ORIENTATIONS, openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { CapturedImage } from '@/capture/upload/types';
import { FontStyle, Padding } from '@/ui/tokens';
import { ExplainComponent } from './ExplainComponent';

type Props = {
  style: { width: number; height: number };
  home?: string;
  /** Gets the pictures, or nothing when there are none. Without it the page takes no press. */
  onCaptureComplete?: (files?: CapturedImage[]) => void;
  isExplanationVisible?: boolean;
  /** Closes the explanation. */
  closeModal?: () => void;
};

/** The last page of a home's pictures, which adds more. */
export function CaptureView({
  style,
  home,
  onCaptureComplete,
  isExplanationVisible = false,
  closeModal,
}: Props) {
  const openCamera = () =>
    openFullScreenCamera({
      multicapture: true,
      returnImagesOnly: true,
      galleryOf: home,
      supportedOrientations: ALL_ORIENTATIONS,
      close: onCaptureComplete,
    });

  return (
    <View style={style}>
      <AddPhotosPage
        onPress={openCamera}
        disabled={!onCaptureComplete}
        textStyle={FontStyle.TITLE_MEDIUM}
        style={PAGE}
        testID="HomeImageCaptureButton"
      />
      {isExplanationVisible && closeModal && (
        <ExplainComponent isExplanationVisible closeModal={closeModal} />
      )}
    </View>
  );
}

const PAGE = { paddingBottom: 6 * Padding.SMALL };
