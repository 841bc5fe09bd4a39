import type { PionType } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard } from '@/data/records';

export type AddInformationPickerProps = {
  card?: ImmutableCard | null;
  navigation: ScreenNavigation;
  visible: boolean;
  toggleIsAddInformationPickerOpened: () => void;
  /** Without a type the inbox picker lists all kinds. */
  openInboxPicker: (type?: PionType) => void;
  toggleVideoSource: () => void;
};

/** The sheet that lists what can be added to a folder. */
export const AddInformationPicker = (_: AddInformationPickerProps) => null;
