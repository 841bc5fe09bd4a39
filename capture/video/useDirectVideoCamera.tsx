/*
 * Keeps whether the video recorder is open and passes the film it closes with to the upload for
 * one place. `withDirectVideoCamera` wraps the hook round a screen: the screen gets the two
 * operations as props, and the recorder is drawn after it.
 */
import { type ComponentType, useCallback, useState } from 'react';
import type { PickedVideo } from '@/data/cards/actions';
import { createPionAndUpload, type VideoPlace } from './createPionAndUpload';
import { VideoCaptureModal } from './VideoCaptureModal';

export type DirectVideoCameraProps = {
  openDirectVideoCamera: () => void;
  createPionAndUpload: (video: PickedVideo) => Promise<void>;
};

/** Films for new items in this place. The caller draws `recorder`. */
export function useDirectVideoCamera(place: VideoPlace) {
  const [isOpen, setOpen] = useState(false);
  const upload = (video: PickedVideo) => createPionAndUpload(video, place);
  // The recorder goes away at once, since the upload is not waited for; closing without a film
  // uploads nothing.
  const closeWith = (video?: PickedVideo) => {
    setOpen(false);
    if (video) void upload(video);
  };
  return {
    openDirectVideoCamera: useCallback(() => setOpen(true), []),
    createPionAndUpload: upload,
    recorder: isOpen && <VideoCaptureModal visible close={closeWith} />,
  };
}

export const withDirectVideoCamera =
  <Props extends DirectVideoCameraProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectVideoCameraProps> & VideoPlace) => {
    const { recorder, ...operations } = useDirectVideoCamera(props);
    return (
      <>
        <Screen {...({ ...props, ...operations } as unknown as Props)} />
        {recorder}
      </>
    );
  };
