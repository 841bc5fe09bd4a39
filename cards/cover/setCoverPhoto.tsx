import type { ComponentType } from 'react';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { outcomeOf } from '@/core/request/outcome';
import { updateCardCoverPhoto } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import type { ImmutableCard } from '@/data/records';
import { useCoverWatch } from './useCoverWatch';

type Cover = { cardId: string; imageId: string };

/**
 * Makes a picture that is on the server the folder's cover. It may lie nowhere else, so it is offered again on a failure.
 * `tell` gets one that is final.
 */
export const setCoverPhoto = ({ cardId, imageId }: Cover, tell?: (error: unknown) => void) =>
  void saveWithRetry(
    `cover of ${cardId}`,
    (requestId) =>
      outcomeOf(
        updateCardCoverPhoto.fetch({ id: cardId, image: imageId, requestId }),
        CardsActionTypes.UPDATE_CARD_COVER_PHOTO,
        'id',
      ),
    tell,
  );

export type SetCoverPhotoProps = { setCoverPhoto: typeof setCoverPhoto };

/** Gives a component `setCoverPhoto`, and says when the cover of its `card` has changed. */
export const withSetCoverPhoto =
  <Props extends SetCoverPhotoProps>(Screen: ComponentType<Props>) =>
  (props: Omit<Props, keyof SetCoverPhotoProps> & { card?: ImmutableCard | null }) => {
    useCoverWatch(props.card);
    return <Screen {...({ ...props, setCoverPhoto } as unknown as Props)} />;
  };
