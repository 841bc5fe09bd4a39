/*
 * Fills the screen with the camera's picture and lays a square frame, a hint and two buttons over
 * it. The places are worked out from the window's size and counted from the bottom edge upwards,
 * so the hint and the button for typing follow the frame. The camera reports its status, and the
 * frame and the hint show only while it is live.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurIcon } from '@/capture/camera/BlurIcon';
import { CameraHint } from '@/capture/camera/CameraHint';
import { CameraNotice } from '@/capture/camera/CameraNotice';
import { MARGIN_BOTTOM } from '@/capture/constants';
import { ScanFrame } from '@/capture/scanner/ScanFrame';
import { t } from '@/core/i18n/translate';
import { Camera, type CameraStatus } from '@/platform/pictures/camera';
import { ActionButton } from '@/ui/buttons/ActionButton';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, Padding, relativeSize, STATUS_BAR_HEIGHT } from '@/ui/tokens';

const FRAME_TOP = STATUS_BAR_HEIGHT + relativeSize(50);
const HINT_HEIGHT = 28;
const BUTTON_HEIGHT = 40;
/**
 * The gaps from the frame to the hint and from the hint to the button. With the two heights they
 * add up to 60 + 28 + 58 + 40 = 186.
 */
const BELOW_FRAME = { hint: 60, button: 58 };
/** A browser window may be so low that the frame must make way for what stands below it. */
const LEAST_ROOM_BELOW = BELOW_FRAME.hint + HINT_HEIGHT + BELOW_FRAME.button + BUTTON_HEIGHT;

type Props = {
  /**
   * Only shows the circle. The camera stays connected to onCode meanwhile, so whoever takes the
   * codes must cope with more of them during a search.
   */
  isSearching: boolean;
  onCode: (text: string) => void;
  onType: () => void;
  onClose: () => void;
};

/** Reads the code that is held before the camera. */
export function CodeCamera({ isSearching, onCode, onType, onClose }: Props) {
  const { width, height } = useFrame();
  const [status, setStatus] = useState<CameraStatus>('starting');
  const bottom = MARGIN_BOTTOM + useSystemBar();

  // A window of 400 by 800 leaves 200 below the frame. One of 800 by 500 would give -150, so the
  // least room of 186 is used.
  const below = Math.max((height - width) / 2, LEAST_ROOM_BELOW);
  // The frame is as wide as the margins allow, unless the height between FRAME_TOP and the room
  // below is smaller.
  const side = Math.min(width - 4 * Padding.SMALL, height - bottom - below - FRAME_TOP);
  // With 200 below, the hint stands at bottom + 112 and the button at bottom + 14. With the least
  // room of 186 the button stands exactly at bottom.
  const hintBottom = bottom + below - BELOW_FRAME.hint - HINT_HEIGHT;

  return (
    <View style={styles.black}>
      <Camera onCode={onCode} onStatus={setStatus} style={StyleSheet.absoluteFill} />
      {status === 'live' && (
        <>
          <ScanFrame
            style={{ bottom: bottom + below, left: (width - side) / 2, width: side, height: side }}
          />
          <CameraHint text={t('capture.scanCode')} bottom={hintBottom} />
        </>
      )}
      {/* The device's own camera, which a browser may open instead, reads no codes. */}
      <CameraNotice
        status={status === 'dialog' ? 'unavailable' : status}
        unavailable="assetScreen.noCamera"
        style={{ top: FRAME_TOP, bottom: bottom + below }}
      />
      {isSearching && (
        <View style={styles.busy}>
          <ProgressCircle />
        </View>
      )}
      <View style={[styles.type, { bottom: hintBottom - BELOW_FRAME.button - BUTTON_HEIGHT }]}>
        <ActionButton
          title={t('assetScreen.qrManualButton')}
          onPress={onType}
          containerStyle={{ width: width / 2, height: BUTTON_HEIGHT, borderRadius: BUTTON_HEIGHT / 2 }}
        />
      </View>
      <BlurIcon
        label={t('controls.close')}
        testID="QRScannerCloseButton"
        withBlur={false}
        iconName="close-camera"
        onPress={onClose}
        style={[styles.close, { bottom }]}
      />
    </View>
  );
}

/**
 * The busy layer covers the whole screen but takes no touches, so a person can still close the
 * scanner or go over to typing during a search.
 */
const styles = StyleSheet.create({
  black: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK_100 },
  busy: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  type: { position: 'absolute', alignSelf: 'center' },
  close: { position: 'absolute', right: 0 },
});
