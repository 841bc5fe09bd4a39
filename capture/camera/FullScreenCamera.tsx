import type { ModalProps } from 'react-native';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import type { FileDescriptor } from '../upload/types';

export type CapturedImage = FileDescriptor & { uri?: string; width?: number; height?: number; size?: number };

export type FullScreenCameraProps = Pick<ModalProps, 'animationType' | 'supportedOrientations'> & {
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
  /** The opener is busy with the last photo, which fills the window meanwhile. */
  showSpinner?: boolean;
  testID?: string;
};
