import type { ComponentProps } from 'react';
import { Listing } from '@/cards/lists/Listing';
import { useListWidth } from '@/ui/layers/useFrame';
import { getContentContainerStyle } from '@/ui/looks/cardLayout';
import { Padding } from '@/ui/tokens';

type ListingProps = ComponentProps<typeof Listing>;

/** What the screen gives to each of its lists: how it is laid out, and the folder that was chosen. */
export type Choice = Pick<
  ListingProps,
  | 'viewMode'
  | 'onCardPress'
  | 'selectedCard'
  | 'onPressCardPreviewCancel'
  | 'onPressCardPreviewConfirm'
  | 'copyPion'
> & {
  /** The item is on its way into a folder. */
  isFiling: boolean;
};

/** So that the last folders can be scrolled out from under the picture of the item. */
const ROOM_FOR_PICTURE = 100;

/** Folders to choose from. */
export function DestinationList({ isFiling, isLoading, ...props }: ListingProps & Choice) {
  const content = getContentContainerStyle(props.viewMode, useListWidth());
  return (
    <Listing
      {...props}
      isLoading={isLoading || isFiling}
      showSpinner={isFiling}
      contentContainerStyle={{ ...content, paddingTop: Padding.TINY, paddingBottom: ROOM_FOR_PICTURE }}
    />
  );
}
