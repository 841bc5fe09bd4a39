import type { ReactElement, Ref } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard, ImmutablePion } from '@/data/records';

export type PionListHandle = {
  scrollToTop: () => void;
  /** Offers the ways to enter brand and model. */
  openAddProductInfoOverlay: () => void;
  /** Opens the scanner for a type plate in this folder. */
  addTypePlate: (cardId: string) => void;
};

export type PionListProps = {
  navigation: ScreenNavigation;
  /** While the folder is being made, its stand-in without an id. */
  card: ImmutableCard;
  isNewCard: boolean;
  /** Stands above the sections and scrolls with them. */
  renderHeader: () => ReactElement;
  handlePionsScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** Offers titles for new folders below the list. */
  placeholders?: boolean;
  isLightMode: boolean;
  /** Comes into view and is highlighted. */
  scrollToPion?: ImmutablePion | null;
  toggleIsAddInformationPickerOpened?: () => void;
  /** A title for a new folder was pressed. */
  onCreateRelatedCard?: () => void;
  /** Called before what an action tile does. */
  onActionTileAction?: () => void;
  /** Gets the vertical place of the list's own add button. */
  handleAddInformationPosition: (y: number) => void;
  preventKeyboardDismiss: boolean;
  ref?: Ref<PionListHandle>;
};

/** All that a folder holds, in its sections. */
export const PionList = ({ renderHeader }: PionListProps) => renderHeader();
