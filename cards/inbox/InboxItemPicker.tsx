import type { PionType } from '@/core/constants/pions';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import type { PickerModes } from '@/ui/components/cardLook';

export type InboxItemPickerProps = {
  card?: ImmutableCard | null;
  visible: boolean;
  /** Moves items of the inbox into the folder, or shares some of the folder's own. */
  pickerMode?: keyof typeof PickerModes;
  /** Lists the inbox's items of this kind only. */
  pionType?: PionType;
  toggleInboxPickerOpened: () => void;
  addHighlightPion?: (pion: ImmutablePion) => void;
};

/** The sheet on which items are ticked off. */
export const InboxItemPicker = (_: InboxItemPickerProps) => null;
