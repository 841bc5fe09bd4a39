import { useRef, useState } from 'react';
import { showPlainAlert } from '@/core/alerts/alerts';
import { LONGEST_FILM_SECONDS } from '@/core/constants/pions';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { t } from '@/core/i18n/translate';
import type { PickedVideo } from '@/data/cards/actions';
import { saveToCameraRoll } from '@/data/pionHelpers';
import type { CameraHandle, CameraStatus } from '@/platform/pictures/camera';
import { HapticFeedback } from '@/ui/device/haptics';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { chooseVideo } from './chooseVideo';

/** `ending`: the film is stopped, and the device still has to finish its file. */
type Phase = 'idle' | 'recording' | 'ending';

/** What happens between the recorder's opening and its closing. `close` gets the film. */
export function useRecorder(status: CameraStatus, close: (video?: PickedVideo) => void) {
  const camera = useRef<CameraHandle>(null);
  const [phase, setPhase] = useState<Phase>('idle');
  const isOpen = useIsMounted();

  async function record() {
    const isLive = status === 'live';
    // The dialog of the device shows the recording itself.
    if (isLive) setPhase('recording');
    HapticFeedback.trigger('impactLight');
    try {
      const film = await camera.current?.record({ maxDuration: 1000 * LONGEST_FILM_SECONDS });
      if (!film) return;
      // The name is made up, and a film without one is titled by its day.
      const { name: _, ...recorded } = film;
      if (isLive) void saveToCameraRoll(film.uri, 'video');
      // It may be sent only days later.
      close({ ...recorded, recordedDate: new Date().toISOString() });
    } catch (error) {
      const name = ERRORS.VIDEO.RECORD;
      logError(name, new Error(`${name}:recordVideo:${(error as Error).message}`), { report: true });
      // Closing the recorder can end a film that had hardly begun, which is a failure too.
      if (isOpen.current) showPlainAlert({ title: t('appError.generalError') });
    } finally {
      setPhase('idle');
    }
  }

  /** `record` goes on with the film. */
  function stop() {
    setPhase('ending');
    camera.current?.stopRecording();
  }

  return {
    camera,
    phase,
    stop,
    toggle() {
      if (phase === 'idle') return void record();
      HapticFeedback.trigger('impactLight');
      stop();
    },
    choose: async (source: 'library' | 'files') => {
      const video = await chooseVideo(source);
      if (video) close(video);
    },
  };
}
