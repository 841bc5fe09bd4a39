/*
 * Opens the video recorder in a window of its own and makes a new item from the film it gives,
 * either called directly or through props handed to a screen.
 */
import type { ComponentType } from 'react';
import type { PickedVideo } from '@/data/cards/actions';
import { openWindow } from '@/ui/layers/layers';
import { createPionAndUpload, type VideoPlace } from './createPionAndUpload';
import { VideoCaptureModal } from './VideoCaptureModal';

type DirectVideoCameraProps = {
  openDirectVideoCamera: () => void;
  createPionAndUpload: (video: PickedVideo) => Promise<void>;
};

/** A film for a new item in this place. */
export const openDirectVideoCamera = (place: VideoPlace) =>
  openWindow((remove) => {
    const close = (video?: PickedVideo) => {
      // The window goes first, since the upload needs nothing from it.
      remove();
      if (video) void createPionAndUpload(video, place);
    };
    return <VideoCaptureModal visible close={close} />;
  });

export const withDirectVideoCamera =
  <Props extends DirectVideoCameraProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof DirectVideoCameraProps> & VideoPlace) => {
    const operations = {
      // The screen's own props serve as the place, so its `cardId` and `homeId` decide where the
      // film goes.
      openDirectVideoCamera: () => openDirectVideoCamera(props),
      createPionAndUpload: (video: PickedVideo) => createPionAndUpload(video, props),
    };
    return <Screen {...({ ...props, ...operations } as unknown as Props)} />;
  };
