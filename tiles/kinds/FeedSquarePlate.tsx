import { SuggestedActionSubTypes, SuggestedActionTypes } from '@/core/constants/lists';
import { canHandleDeepLink, handleDeepLink } from '@/core/deepLinks/deepLinks';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import type { FeedArticle } from '@/data/records';
import { SquarePlateTypes } from '@/data/tiles';
import { showMessagingCarousel } from '@/platform/messaging';
import { openPage } from '@/ui/components/openPage';
import { Color } from '@/ui/tokens';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture } from './parts/pictures';

const Body = ({ item: { image }, size }: TileBodyProps<FeedArticle>) => (
  <FullPicture uri={image?.url} size={size} />
);

function open({ actionType, subType, value, url }: FeedArticle) {
  const isCarousel =
    actionType === SuggestedActionTypes.INTERCOM && subType === SuggestedActionSubTypes.CAROUSEL;
  if (isCarousel && value) showMessagingCarousel(value);
  else if (url && canHandleDeepLink(url)) void handleDeepLink({ url });
  else if (url) void openPage(url);
}

export const FeedSquarePlate = tileOf<FeedArticle>({
  type: SquarePlateTypes.FEED,
  name: 'FeedSquarePlate',
  caption: ({ title }) => title,
  Body,
  open,
  openTag: (navigation) => navigation.navigate(RouteNames.HOME_START, { subTab: START_TAB_SUBTABS.ARTICLES }),
  look: () => ({
    tagText: t('squarePlates.article'),
    tagContainerStyle: { backgroundColor: Color.ARTICLE },
    tagTextStyle: { color: Color.WHITE },
  }),
});
