import { useEffect, useRef, useState } from 'react';
import { setGoogleImageForHome, updateHomeImage } from '@/capture/homeImages/withHomeImage';
import type { CapturedImage } from '@/capture/upload/types';
import { IS_UPDATED_IMAGE } from '@/data/homes/actionTypes';
import type { ImmutableHome } from '@/data/records';
import { type LoadingOverlayHandle, showLoadingOverlay } from '@/ui/overlays/actionOverlays/actionOverlays';
import type { HomeCreation } from './HomeCreation';
import { OnboardingHomeModes } from './modes';
import type { StepLog } from './stepLog';
import type { Steps } from './useSteps';

const { SET_IMAGE } = OnboardingHomeModes;

type Options = {
  steps: Steps;
  log: StepLog;
  creation: HomeCreation;
  /** Of the street. */
  googleImageUrl: string | null;
  onFinish: (home: ImmutableHome) => void;
};

/** The last step. The chosen picture waits for the home, also when its creation has to be tried again. */
export function usePicture({ steps: { during }, log, creation, googleImageUrl, onFinish }: Options) {
  const [camera, setCamera] = useState<'closed' | 'open' | 'busy'>('closed');
  const overlay = useRef<LoadingOverlayHandle>(undefined);
  const wait = () => {
    overlay.current = showLoadingOverlay({ infiniteLoading: true, tappable: false });
  };
  const endWait = (then?: () => void) => overlay.current?.hide({ success: false }, then);
  // An invitation that is accepted meanwhile takes the screen away.
  useEffect(() => () => overlay.current?.hide({ success: false }), []);

  const finish = async (setPicture?: (homeId: string) => Promise<unknown>) => {
    if (overlay.current) return;
    if (!setPicture && creation.created) return onFinish(creation.created);
    wait();
    const home = await creation.home;
    await setPicture?.(home.get('id'));
    endWait(() => onFinish(home));
  };

  const selectGoogleImage = () =>
    finish(
      googleImageUrl
        ? (homeId) => setGoogleImageForHome({ upload: { path: googleImageUrl, mime: 'image/png' }, homeId })
        : undefined,
    );

  return {
    showCamera: camera !== 'closed',
    showCameraSpinner: camera === 'busy',
    setCameraImage: during([SET_IMAGE], () => {
      setCamera('open');
      log.pictureAnswered(true);
    }),
    setImageLater: during([SET_IMAGE], () => {
      log.pictureAnswered(false);
      return selectGoogleImage();
    }),
    closeCamera: (images?: CapturedImage[]) => {
      const photo = images?.[0];
      setCamera(photo ? 'busy' : 'closed');
      void (photo
        ? finish((id) => updateHomeImage({ id, images: [photo], caption: IS_UPDATED_IMAGE }))
        : selectGoogleImage());
    },
    /** The home was not made. */
    interrupt() {
      setCamera('closed');
      endWait();
    },
    /** It is being made once more. A picture that was chosen before goes with it. */
    resume() {
      if (overlay.current) wait();
    },
    /** It will be another home. */
    forget() {
      overlay.current = undefined;
    },
  };
}
