import type { ComponentType } from 'react';
import { dispatch } from '@/core/store/storeRef';
import { updateCardCoverPhoto } from '@/data/cards/actions';
import type { ImmutableCard } from '@/data/records';
import { useCoverWatch } from './useCoverWatch';

/** Makes a picture that is on the server the folder's cover. */
export const setCoverPhoto = ({ cardId, imageId }: { cardId: string; imageId: string }) =>
  void dispatch(updateCardCoverPhoto.fetch({ id: cardId, image: imageId }));

export type SetCoverPhotoProps = { setCoverPhoto: typeof setCoverPhoto };

/** Gives a component `setCoverPhoto`, and says when the cover of its `card` has changed. */
export const withSetCoverPhoto =
  <Props extends SetCoverPhotoProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof SetCoverPhotoProps> & { card?: ImmutableCard | null }) => {
    useCoverWatch(props.card);
    return <Screen {...({ ...props, setCoverPhoto } as unknown as Props)} />;
  };
