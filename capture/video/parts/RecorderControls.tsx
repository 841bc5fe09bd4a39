/*
 * Draws what lies over the camera picture: notice, hint, pickers for an existing film, clocks,
 * shutter and close button. It holds no recording state itself: the recorder's `phase` and the
 * camera's `status` decide what shows and what can be pressed, and presses go back through
 * `toggle`, `choose` and `onClose`. While a film is recorded, `FilmLength` also counts its seconds
 * and calls the recorder's `stop` once the limit is passed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LONGEST_FILM_SECONDS } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { CameraStatus } from '@/platform/pictures/camera';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { Color, Padding } from '@/ui/tokens';
import { BlurIcon } from '../../camera/BlurIcon';
import { BottomShade } from '../../camera/BottomShade';
import { CameraHint } from '../../camera/CameraHint';
import { CameraNotice } from '../../camera/CameraNotice';
import { CloseButton } from '../../camera/CloseButton';
import { SHUTTER_BOTTOM, SHUTTER_SIZE, Shutter } from '../../camera/Shutter';
import { CountDownTimer, Timer } from './Timer';
import type { useRecorder } from './useRecorder';

const CAMERA_ROLL = require('@/src/images/camera/camera_roll.png');
const FILE = require('@/src/images/camera/file.png');

/**
 * The hint stands above the shutter, by the shutter's size and bottom gap plus five small
 * paddings, and the shade reaches up to the same height.
 */
const HINT_BOTTOM = 5 * Padding.SMALL + SHUTTER_SIZE + SHUTTER_BOTTOM;
/**
 * Taken from the limit, this gives the start of the countdown: with a limit of 180 seconds the
 * second clock appears at 150 and begins at 0:30, so both come to their end together.
 */
const COUNT_DOWN_SECONDS = 30;

type Props = { recorder: ReturnType<typeof useRecorder>; status: CameraStatus; onClose: () => void };

/** The time that has passed, and near the end also the time that is left. */
function FilmLength({ onLimitReach }: { onLimitReach: () => void }) {
  // `FilmLength` is mounted only while recording, so each film begins with this false and the
  // clock at zero.
  const [isNearEnd, setNearEnd] = useState(false);
  return (
    <>
      <View style={[styles.time, { left: TIME_EDGE }]}>
        <Timer
          limit={LONGEST_FILM_SECONDS}
          countDown={LONGEST_FILM_SECONDS - COUNT_DOWN_SECONDS}
          onCountDownStart={() => setNearEnd(true)}
          onLimitReach={onLimitReach}
        />
      </View>
      {isNearEnd && (
        <View style={[styles.time, { right: TIME_EDGE }]}>
          <CountDownTimer start={COUNT_DOWN_SECONDS} />
        </View>
      )}
    </>
  );
}

/** All that lies over the recorder's picture. */
export function RecorderControls({ recorder, status, onClose }: Props) {
  const { phase, choose } = recorder;
  // Once the phase is no longer 'recording', `FilmLength` unmounts and its timer ends. Until then
  // it calls `stop` again at each second past the limit, so `stop` has to bear repeated calls.
  const isRecording = phase === 'recording';
  // Without a camera the hint goes and the shutter is blocked, but in the idle phase the pickers
  // stay, so an existing film can still be chosen.
  const isUnavailable = status === 'unavailable';

  return (
    <>
      <BottomShade height={HINT_BOTTOM} />
      <View style={[styles.controls, { bottom: useSystemBar() }]}>
        <CameraNotice status={status} unavailable="video.noCamera" style={styles.notice} />
        {!isUnavailable && <CameraHint text={t('video.record')} bottom={HINT_BOTTOM} />}
        {phase === 'idle' && (
          <View style={styles.pickers}>
            <BlurIcon
              label={t('video.addFromGalleryAndroid')}
              withBlur={false}
              imagePath={CAMERA_ROLL}
              imageStyle={styles.cameraRoll}
              onPress={() => choose('library')}
            />
            <BlurIcon
              label={t('video.addFromFiles')}
              withBlur={false}
              imagePath={FILE}
              imageStyle={styles.file}
              onPress={() => choose('files')}
            />
          </View>
        )}
        {isRecording && <FilmLength onLimitReach={recorder.stop} />}
        <Shutter
          label={t(isRecording ? 'video.stop' : 'video.record')}
          testID="VideoCaptureModalRecordButton"
          dimmed={isUnavailable || phase === 'ending'}
          disabled={isUnavailable || phase === 'ending' || status === 'starting'}
          onPress={recorder.toggle}
        >
          <View style={[styles.record, isRecording && styles.stop]} />
        </Shutter>
        <CloseButton onPress={onClose} style={styles.close} />
      </View>
    </>
  );
}

const EDGE = 20;
const TIME_EDGE = 32;

const styles = StyleSheet.create({
  controls: { position: 'absolute', top: 0, left: 0, right: 0 },
  notice: { top: 0, bottom: 0 },
  pickers: { position: 'absolute', left: EDGE, bottom: EDGE, flexDirection: 'row', gap: 12 },
  cameraRoll: { width: 30, height: 30 },
  file: { width: 32, height: 24 },
  time: { position: 'absolute', bottom: 75 },
  record: { width: 44, height: 44, borderRadius: 20, backgroundColor: Color.RECORDING_RED },
  stop: { width: 32, height: 32, borderRadius: 6 },
  close: { position: 'absolute', right: EDGE, bottom: EDGE },
});
