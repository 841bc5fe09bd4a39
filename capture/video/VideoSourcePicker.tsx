import type { Ref } from 'react';

export type VideoSourcePickerHandle = {
  /** Opens the recorder at once, without the sheet. */
  openDirectVideo: () => void;
};

export type VideoSourcePickerProps = {
  /** The folder that takes the film; else it goes to the inbox of the home. */
  cardId?: string | null;
  homeId?: string | null;
  visible: boolean;
  /** Asks to be closed. */
  toggleVideoSource: () => void;
  hasLinkOptions?: boolean;
  ref?: Ref<VideoSourcePickerHandle>;
};

/** The sheet of ways to add a video. */
export const VideoSourcePicker = (_: VideoSourcePickerProps) => null;
