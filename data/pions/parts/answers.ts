import { Analytics, type EventParams } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteParams } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Pion } from '../../records';

const brandAndModel = ({ brand, model }: Pion): EventParams => ({ brand, model });

const ANALYTIC_FIELDS: Record<string, (pion: Pion) => EventParams> = {
  [PionTypes.URL]: ({ url }) => ({ link: url }),
  [PionTypes.BRAND]: brandAndModel,
  [PionTypes.TYPE_PLATE]: brandAndModel,
  [PionTypes.RECEIPT]: brandAndModel,
  [PionTypes.YOUTUBE]: ({ url }) => ({ video_url: url }),
};

export const getAnalyticFieldsFromPion = (pion: Pion): EventParams =>
  ANALYTIC_FIELDS[pion.type]?.(pion) ?? {};

export const logPion = (action: string, pion: Pion) => {
  void Analytics.logEvent(EVENTS.PION, { action, type: pion.type, ...getAnalyticFieldsFromPion(pion) });
};

/**
 * The photo that was chosen for a product shows until the server has made its own sizes of it. One that was uploaded is
 * named by its id, which is no address to show.
 */
export const withChosenPhoto = (pion: Pion, chosen?: string | null): Pion =>
  pion.type === PionTypes.BRAND && pion.productPhoto && !pion.productPhoto.smallUrl && chosen?.includes('/')
    ? { ...pion, productPhoto: { ...pion.productPhoto, smallUrl: chosen } }
    : pion;

/** The screen of this name that is open now, to be told of the answer. */
export const openScreen = (name: 'Note' | 'Photo'): string | null => {
  const route = getCurrentRoute();
  return route?.name === name ? route.key : null;
};

type ScreenParams = Pick<NonNullable<RouteParams['Note' | 'Photo']>, 'id' | 'pion'>;

/**
 * Hands the answer to the screen that was open when the change was sent. Another screen, or the same one showing
 * another pion by now, must not take it for its own: it would go on to overwrite the wrong pion.
 */
export const tellScreen = (screen: string | null, params: ScreenParams, shownId: string | null = null) => {
  const route = getCurrentRoute();
  if (route?.name !== RouteNames.NOTE && route?.name !== RouteNames.PHOTO) return;
  if (route.key !== screen || (route.params?.id ?? null) !== shownId) return;
  NavigationService.dispatch(RouteActions.setParams(route, params));
};
