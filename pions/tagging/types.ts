import type { Card } from '@/data/records';

/** A tag is a folder of the same home. Without an id it is a title whose folder is still to be made. */
export type PickedTag = Pick<Card, 'backgroundColor' | 'placeholderImage'> & {
  id: string | null;
  title: string;
  image?: { mediumUrl?: string } | null;
};
