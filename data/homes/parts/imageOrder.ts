import { List } from 'immutable';
import { DEFAULT_TAB_NAMES } from '../../cards/actionTypes';
import { firstThose } from '../../entries';
import type { ImmutableImage } from '../../records';

const createdAt = (image: ImmutableImage) => Date.parse(image.getIn(['card', 'createdAt']) ?? '');
const isCover = (image: ImmutableImage) => image.getIn(['card', 'image', 'id']) === image.get('id');
const isOfRoom = ([image]: Iterable<ImmutableImage>) => {
  const tags = image?.getIn(['card', 'tags']);
  return Boolean(tags?.some((tag) => DEFAULT_TAB_NAMES.includes(tag.get('title'))));
};

/** Images that nobody has put in order: rooms first, each folder's together, newer folders before older ones. */
const byFolder = (images: ImmutableImage[]) => {
  const sorted = firstThose(images, (image) => Boolean(image.get('card'))).sort(
    (a, b) => createdAt(b) - createdAt(a) || 0,
  );
  const folders = List(sorted).groupBy((image) => image.getIn(['card', 'id']));
  return firstThose([...folders.values()], isOfRoom).flatMap((folder) => firstThose([...folder], isCover));
};

/** A home's images as they are shown: those that the household has put in order, then the others by folder. */
export const inDisplayOrder = (images: List<ImmutableImage>): List<ImmutableImage> => {
  const known = images.toArray().filter((image) => image?.get('id'));
  const isPlaced = (image: ImmutableImage) => typeof image.get('orderInHome') === 'number';
  return List([
    ...known.filter(isPlaced).sort((a, b) => Number(a.get('orderInHome')) - Number(b.get('orderInHome'))),
    ...byFolder(known.filter((image) => !isPlaced(image))),
  ]);
};
