import type { Suggestion } from '@/data/suggestions/actions';
import type { PickedTag } from '../types';

/** A folder or a suggested title with all that it has, as a tag. */
export const offeredTag = (offer: Omit<Suggestion, 'title'> & { title?: string | null }): PickedTag => ({
  ...offer,
  id: offer.id ?? null,
  title: offer.title ?? '',
  backgroundColor: offer.backgroundColor ?? undefined,
  placeholderImage: offer.placeholderImage ?? undefined,
});
