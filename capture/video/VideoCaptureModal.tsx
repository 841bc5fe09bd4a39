import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { PermissionsList } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import type { PickedVideo } from '@/data/cards/actions';
import { Camera, type CameraStatus } from '@/platform/pictures/camera';
import { lockAsDrawn, unlockAllOrientations } from '@/platform/system/orientation';
import { useAllOrientations } from '@/ui/hooks/useAllOrientations';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { useFrame } from '@/ui/layers/useFrame';
import { CENTRED, Color } from '@/ui/tokens';
import { PermissionNotAuthorizedView } from '../camera/PermissionNotAuthorizedView';
import { RecorderControls } from './parts/RecorderControls';
import { useRecorder } from './parts/useRecorder';

/** Of the picture: its long side by its short one. */
const PICTURE_RATIO = 1920 / 1280;

type Props = {
  visible: boolean;
  /** Gets the film, or nothing when the person leaves. The opener hides the recorder here. */
  close: (video?: PickedVideo) => void;
};

/** The window turns with the phone, but not in the middle of a film. */
function useTurningUntil(isHeld: boolean) {
  useEffect(() => {
    if (!isHeld) return;
    lockAsDrawn();
    return unlockAllOrientations;
  }, [isHeld]);
  useAllOrientations();
}

function RecorderWindow({ close }: Pick<Props, 'close'>) {
  const { width, height } = useFrame();
  const [status, setStatus] = useState<CameraStatus>('starting');
  const recorder = useRecorder(status, close);
  useTurningUntil(recorder.phase !== 'idle');

  const leave = () => close();
  const isUpright = height > width;
  const picture = isUpright
    ? { width, height: PICTURE_RATIO * width }
    : { width: PICTURE_RATIO * height, height };

  return (
    <View style={styles.window}>
      <StatusBar hidden />
      <Camera ref={recorder.camera} mode="video" onStatus={setStatus} style={picture} />
      {status === 'refused' ? (
        <PermissionNotAuthorizedView
          title={t('moduleNotAuthorizedMessage.camera')}
          permissionType={PermissionsList.CAMERA}
          closeView={leave}
        />
      ) : (
        <RecorderControls recorder={recorder} status={status} onClose={leave} />
      )}
    </View>
  );
}

/** Records a film of at most three minutes, over the whole frame. Closing it in the middle of a film drops that. */
export const VideoCaptureModal = ({ visible, close }: Props) => (
  <ModalLayer visible={visible} label={t('camera.setting.camera')} onRequestClose={() => close()}>
    <RecorderWindow close={close} />
  </ModalLayer>
);

const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, ...CENTRED, overflow: 'hidden', backgroundColor: Color.BLACK_100 },
});
