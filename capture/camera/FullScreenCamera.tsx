import { useState } from 'react';
import { Animated, StatusBar, StyleSheet, View } from 'react-native';
import { PermissionsList } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { Camera, type CameraStatus } from '@/platform/pictures/camera';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { CachedImage } from '@/ui/components/CachedImage';
import { useFade } from '@/ui/hooks/animatedValues';
import { useAllOrientations } from '@/ui/hooks/useAllOrientations';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { waitingTile } from '@/ui/icons/overlayPictures';
import { openWindow } from '@/ui/layers/layers';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { useFrame } from '@/ui/layers/useFrame';
import { LoadingActionOverlay } from '@/ui/overlays/actionOverlays/LoadingActionOverlay';
import { Color, Padding } from '@/ui/tokens';
import type { CapturedImage } from '../upload/types';
import { PermissionNotAuthorizedView } from './PermissionNotAuthorizedView';
import { CameraControls } from './parts/CameraControls';
import { usePhotoSession } from './parts/usePhotoSession';
import { useDiscardQuestion } from './useDiscardQuestion';

const SLIDE_TIME = 300;
const SPINNER_TIMINGS = { delayIn: 100, fadeIn: 300, delayOut: 300, fadeOut: 400 };

/** For `supportedOrientations`: the window turns with the phone. */
export const ALL_ORIENTATIONS = ['portrait', 'landscape', 'landscape-left', 'landscape-right'] as const;

export type FullScreenCameraProps = {
  visible: boolean;
  /** Gets the photos, or nothing when there are none. The opener hides the camera here. */
  close: (images?: CapturedImage[]) => void;
  /** Where the photos go: into this photo pion, else a new one in this folder, else a new one in this home. */
  pion?: ImmutablePion | null;
  card?: ImmutableCard | null;
  homeId?: string | null;
  /** A series, which ends with the done button. */
  multicapture?: boolean;
  /** The photos go to `close` only, and nothing is uploaded. */
  returnImagesOnly?: boolean;
  /** The home whose gallery the opener adds them to. They join it also if the app ends behind the open camera. */
  galleryOf?: string | null;
  /** The opener is busy with the last photo, which fills the window meanwhile. */
  showSpinner?: boolean;
  animationType?: 'slide' | 'none';
  /** With any but `portrait` the window turns with the phone. */
  supportedOrientations?: readonly (typeof ALL_ORIENTATIONS)[number][];
  /** Names the opener. The camera is the same for all. */
  screen?: string;
  /** Of the strip of recent photos. */
  testID?: string;
};

function CameraWindow({
  close,
  pion,
  card,
  homeId = null,
  multicapture = false,
  returnImagesOnly = false,
  galleryOf,
  showSpinner = false,
  animationType = 'slide',
  supportedOrientations = ['portrait'],
  testID,
}: FullScreenCameraProps) {
  const { height } = useFrame();
  const [status, setStatus] = useState<CameraStatus>('starting');
  const target = { cardId: card?.get('id'), pionId: pion?.get('id'), homeId };
  const session = usePhotoSession({ target, multicapture, returnImagesOnly, galleryOf, close });
  const translateY = useFade(0, { from: animationType === 'slide' ? height : 0, duration: SLIDE_TIME });
  useAllOrientations(supportedOrientations.some((orientation) => orientation !== 'portrait'));

  const closeCamera = () => close();
  const leave = useDiscardQuestion({ hasPictures: session.series.length > 0, leave: closeCamera });
  const window = useKeyboardFocus(leave);

  return (
    <Animated.View ref={window} style={[styles.black, { transform: [{ translateY }] }]}>
      <StatusBar hidden />
      <Camera ref={session.camera} onStatus={setStatus} style={StyleSheet.absoluteFill} />
      {showSpinner && (
        <View style={styles.black}>
          <CachedImage source={session.lastPhoto} style={StyleSheet.absoluteFill} />
        </View>
      )}
      {status === 'refused' ? (
        !showSpinner && (
          <PermissionNotAuthorizedView
            title={t('moduleNotAuthorizedMessage.camera')}
            permissionType={PermissionsList.CAMERA}
            closeView={closeCamera}
          >
            <ActionButton
              title={t('capture.cameraRoll')}
              type={ACTION_BUTTON_TYPES.CANCEL}
              size={ACTION_BUTTON_SIZE.LARGE}
              containerStyle={styles.library}
              onPress={session.openImagesPicker}
            />
          </PermissionNotAuthorizedView>
        )
      ) : (
        <CameraControls
          session={session}
          status={status}
          multicapture={multicapture}
          disabled={showSpinner}
          onClose={closeCamera}
          testID={testID}
        />
      )}
      {showSpinner && (
        <LoadingActionOverlay {...SPINNER_TIMINGS} image={waitingTile} infiniteLoading tappable={false} />
      )}
    </Animated.View>
  );
}

/** The app's own camera, over the whole frame. Each time it is shown it starts afresh; its uploads go on without it. */
export const FullScreenCamera = (props: FullScreenCameraProps) => (
  <ModalLayer visible={props.visible} label={t('camera.setting.camera')} onRequestClose={() => props.close()}>
    <CameraWindow {...props} />
  </ModalLayer>
);

type Opening = Omit<FullScreenCameraProps, 'visible' | 'showSpinner' | 'close'> &
  Partial<Pick<FullScreenCameraProps, 'close'>>;

/** The same on its own: the photos taken outlast the opener, which others may delete meanwhile. */
export const openFullScreenCamera = ({ close, ...props }: Opening) =>
  openWindow((remove) => (
    <FullScreenCamera
      {...props}
      visible
      close={(images) => {
        remove();
        close?.(images);
      }}
    />
  ));

const styles = StyleSheet.create({
  black: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK_100 },
  library: { paddingHorizontal: 3 * Padding.SMALL },
});
