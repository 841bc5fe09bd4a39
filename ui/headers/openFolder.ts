import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { ImmutableCard } from '@/data/records';

/** Leads from the screen of an item to its folder, which lies below if the item was opened from there. */
export function openFolder(
  navigation: Pick<ScreenNavigation, 'goBack' | 'dispatch'>,
  folder: ImmutableCard,
  fromSourceScreen?: string,
) {
  if (fromSourceScreen === RouteNames.CARD) return navigation.goBack();
  const params = { id: folder.get('id'), title: folder.get('title') };
  navigation.dispatch(RouteActions.replace(RouteNames.CARD, params));
}
