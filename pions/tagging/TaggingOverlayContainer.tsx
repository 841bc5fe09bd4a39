import type { Immutable } from '@/core/typedMap';
import type { PickedTag } from './types';

export type TaggingOverlayContainerProps = {
  visible: boolean;
  /** Gets the whole selection, or nothing when it is unchanged. */
  close: (tags?: Immutable<PickedTag[]>) => void;
  homeId: string;
  tags?: Immutable<PickedTag[]>;
  backButtonTitle?: string;
  /** The first pick closes it. */
  returnOneTagOnly?: boolean;
  /** The title of the folder that is being tagged; the suggestions follow it. */
  cardTitle?: string | null;
  fetchAsRelevant?: boolean;
};
