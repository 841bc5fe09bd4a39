/*
 * Makes the tile of an article: its picture in the square, its title below, and a coloured tag. A
 * press on the tile goes to `openArticle`, and one on the tag opens the articles of the start tab.
 */
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import type { FeedArticle } from '@/data/records';
import { SquarePlateTypes } from '@/data/tiles';
import { Color } from '@/ui/tokens';
import { openArticle } from '../feed/openArticle';
import { type TileBodyProps, tileOf } from '../frame/tileOf';
import { FullPicture } from './parts/pictures';

const Body = ({ item: { image }, size }: TileBodyProps<FeedArticle>) => (
  <FullPicture uri={image?.url} size={size} />
);

export const FeedSquarePlate = tileOf<FeedArticle>({
  type: SquarePlateTypes.FEED,
  name: 'FeedSquarePlate',
  caption: ({ title }) => title,
  Body,
  open: openArticle,
  openTag: (navigation) => navigation.navigate(RouteNames.HOME_START, { subTab: START_TAB_SUBTABS.ARTICLES }),
  // As a function, it asks for the translated text at each drawing, not once at module load.
  look: () => ({
    tagText: t('squarePlates.article'),
    tagContainerStyle: { backgroundColor: Color.ARTICLE },
    tagTextStyle: { color: Color.WHITE },
  }),
});
