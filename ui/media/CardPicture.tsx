/*
 * Maps a folder's record onto the props of `CardImage`, so that callers need not care which form
 * they hold. `fieldsOf` reads either form into the same four fields, and the component then
 * unpacks the image.
 */
import type { ComponentProps } from 'react';
import { toPlain } from '@/core/immutable';
import type { Card, ImmutableCard } from '@/data/records';
import { isDocumentCard, isDocumentCardJS } from '@/ui/looks/cardLook';
import { CardImage } from './CardImage';

type PlainCard = Pick<Card, 'image' | 'placeholderImageSvg' | 'backgroundColor' | 'pions'>;

/**
 * Only an Immutable record has `toJS`, so its presence tells the two forms apart.
 */
const fieldsOf = (card: ImmutableCard | PlainCard) =>
  'toJS' in card
    ? {
        image: toPlain(card.get('image')),
        placeholder: card.get('placeholderImageSvg'),
        backgroundColor: card.get('backgroundColor'),
        isDocument: isDocumentCard(card),
      }
    : {
        image: card.image,
        placeholder: card.placeholderImageSvg,
        backgroundColor: card.backgroundColor,
        isDocument: isDocumentCardJS(card),
      };

type Props = Pick<
  ComponentProps<typeof CardImage>,
  'imageSizeSource' | 'scaleOption' | 'withAndroidShadow' | 'containerStyle' | 'imageStyle'
> & { card: ImmutableCard | PlainCard };

/** The `CardImage` of a folder, from the store or from an answer of the server. */
export function CardPicture({ card, ...look }: Props) {
  // The image may be missing. Its address is then undefined, and `CardImage` turns to the
  // placeholder. The image's average colour goes before the folder's own.
  const { image, backgroundColor, ...others } = fieldsOf(card);
  return (
    <CardImage
      {...others}
      {...look}
      imageUrl={image?.mediumUrl}
      imageWidth={image?.width}
      imageHeight={image?.height}
      backgroundColor={image?.averageColor || backgroundColor}
    />
  );
}
