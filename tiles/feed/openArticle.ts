import { SuggestedActionSubTypes, SuggestedActionTypes } from '@/core/constants/lists';
import type { FeedArticle } from '@/data/records';
import { showMessagingCarousel } from '@/platform/services/messaging';
import { openAddress } from '@/ui/device/openPage';

/** Goes where a press on an article leads: to a carousel of messages, a place in the app or a page. */
export function openArticle({ actionType, subType, value, url }: FeedArticle) {
  const isCarousel =
    actionType === SuggestedActionTypes.INTERCOM && subType === SuggestedActionSubTypes.CAROUSEL;
  if (isCarousel && value) showMessagingCarousel(value);
  else if (url) openAddress(url);
}
