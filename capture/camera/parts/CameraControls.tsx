/*
 * Lays the controls over a live camera picture and wires them to a PhotoSession, which holds the
 * photos and does the work. Whether the series is empty decides the layout: without photos there
 * are a library button and a plain close button, with photos a column of them, a discard button
 * and a done button. The camera's status and the session's isWorking flag decide which of these
 * can be pressed. The component keeps no photos of its own.
 */
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { CameraStatus } from '@/platform/pictures/camera';
import { Strip } from '@/ui/components/Strip';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, Padding } from '@/ui/tokens';
import { BlurIcon } from '../BlurIcon';
import { BottomShade } from '../BottomShade';
import { CameraHint } from '../CameraHint';
import { CameraNotice } from '../CameraNotice';
import { CloseButton } from '../CloseButton';
import { Shutter, ShutterGlass } from '../Shutter';
import { CameraRollThumbnail } from './CameraRollThumbnail';
import { CapturedList } from './CapturedList';
import type { PhotoSession } from './usePhotoSession';
import { useRecentPhotos } from './useRecentPhotos';

const CAMERA_ROLL = require('@/src/images/camera/camera_roll.png');

/**
 * The least height of the darkened areas, for windows that are not much taller than wide.
 */
const LOWEST_BOX = 218;
const EDGE = 20;
/** The strip begins near the right edge, as a share of the width. */
const STRIP_START = 0.8;

type Props = {
  session: PhotoSession;
  status: CameraStatus;
  multicapture: boolean;
  /** The last photo fills the window. */
  disabled: boolean;
  /**
   * Reached by the close button while the series is empty. Once there are photos, the same button
   * discards the series instead.
   */
  onClose: () => void;
  testID?: string;
};

/** All that lies over the camera's picture. */
export function CameraControls({ session, status, multicapture, disabled, onClose, testID }: Props) {
  const { width, height } = useFrame();
  // The controls end this far above the bottom edge, so CapturedList is given the height less the
  // same amount.
  const systemBar = useSystemBar();
  const recentPhotos = useRecentPhotos();
  const { series, isWorking } = session;
  const hasSeries = series.length > 0;
  // With multicapture the next photo may be started while the last one is still in work; otherwise
  // the shutter and the recent photos wait for it. The library and done buttons wait in both
  // modes.
  const isLocked = disabled || (isWorking && !multicapture);
  const isUnavailable = status === 'unavailable';
  // Leaves a square of the window's width clear between two equal bands: 400 by 900 gives (900 -
  // 400) / 2 = 250. A window of 400 by 700 would give 150, so LOWEST_BOX wins and the clear part
  // is lower than a square.
  const boxHeight = Math.max(LOWEST_BOX, (height - width) / 2);

  // Order matters here, as later siblings lie over earlier ones: the shades come first, the
  // buttons last. The strip's bottom is set so that a thumbnail of Padding.BIG with its padding
  // above and below ends one Padding.SMALL under boxHeight.
  return (
    <>
      <View style={[styles.box, { height: boxHeight }]} />
      <BottomShade height={boxHeight} />
      <View style={[styles.controls, { bottom: systemBar }]}>
        {!disabled && <CameraNotice status={status} style={styles.notice} />}
        {!isUnavailable && (
          <CameraHint
            text={t(multicapture ? 'capture.takePhotos' : 'capture.takePhoto')}
            bottom={boxHeight + 5 * Padding.SMALL}
          />
        )}

        {recentPhotos.length > 0 && (
          <Strip
            testID={testID}
            style={[styles.strip, { bottom: boxHeight - Padding.BIG - 3 * Padding.SMALL }]}
            contentContainerStyle={{ paddingLeft: STRIP_START * width, paddingVertical: Padding.SMALL }}
          >
            {recentPhotos.map((photo, index) => (
              <CameraRollThumbnail
                key={photo.uri}
                image={photo}
                index={index}
                disabled={isLocked}
                onPress={session.selectPickerImage}
              />
            ))}
          </Strip>
        )}

        {hasSeries ? (
          <CapturedList photos={series} onRemove={session.removePhoto} height={height - systemBar} />
        ) : (
          <BlurIcon
            label={t('capture.cameraRoll')}
            withBlur={false}
            imagePath={CAMERA_ROLL}
            imageStyle={styles.cameraRoll}
            disabled={disabled || isWorking}
            onPress={session.openImagesPicker}
            style={[styles.button, { left: EDGE }]}
          />
        )}
        <Shutter
          label={t('capture.takePhoto')}
          testID="CardHeader.FullScreenCamera.FullScreenCameraTakePhotoButton"
          dimmed={isUnavailable}
          disabled={isLocked || isUnavailable || status === 'starting'}
          onPress={session.takePicture}
        >
          <ShutterGlass />
        </Shutter>
        <CloseButton
          label={hasSeries ? t('camera.discard') : undefined}
          onPress={hasSeries ? session.discardSeries : onClose}
          style={[styles.button, hasSeries ? styles.besideDone : { right: EDGE }]}
        />
        {hasSeries && (
          <BlurIcon
            guarded
            label={t('camera.done')}
            testID="SnapDoneButton"
            withBlur={false}
            iconName="check-bold"
            // A photo that is still being taken would be left behind.
            disabled={disabled || isWorking}
            onPress={session.completeSeries}
            style={[styles.button, { right: EDGE }, isWorking && styles.dimmed]}
          />
        )}
      </View>
    </>
  );
}

/**
 * The const assertion keeps 'absolute' a literal type, which the style types demand once the
 * object is spread.
 */
const ACROSS = { position: 'absolute', left: 0, right: 0 } as const;

/**
 * The done button takes the right edge when there is a series, and besideDone moves the close
 * button inwards to make room for it.
 */
const styles = StyleSheet.create({
  box: { ...ACROSS, top: 0, backgroundColor: Color.BLACK_5 },
  controls: { ...ACROSS, top: 0 },
  notice: { top: 0, bottom: 0 },
  strip: ACROSS,
  dimmed: { opacity: 0.3 },
  button: { position: 'absolute', bottom: EDGE },
  besideDone: { right: 90 },
  cameraRoll: { width: 30, height: 30 },
});
