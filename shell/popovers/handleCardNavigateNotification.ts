import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { getCardByIdJs } from '@/data/cards/selectors';
import { home } from '@/data/homes/actions';
import { getHomeByIdJs, getHomeId } from '@/data/homes/selectors';
import type { ImmutablePion } from '@/data/records';
import { closeMenus } from '@/ui/layers/menus';

type Target = {
  cardId: string;
  /** Handed on to the folder's screen as it is. */
  pion?: ImmutablePion;
};

function isOpen(cardId: string) {
  const route = getCurrentRoute();
  return route?.name === RouteNames.CARD && route.params?.id === cardId;
}

function openCard({ cardId, pion }: Target) {
  const state = getState();
  const card = getCardByIdJs(state, cardId);
  if (!card?.home || isOpen(cardId)) return;
  const params = { id: cardId, pion, title: card.title };
  closeMenus();

  if (card.home === getHomeId(state))
    return NavigationService.dispatch(RouteActions.push(RouteNames.CARD, params));

  // A folder may still be stored after its home was left.
  if (!getHomeByIdJs(state, card.home)?.id) return;
  dispatch(home.set({ id: card.home }));
  NavigationService.dispatch(
    RouteActions.reset(
      { name: RouteNames.MAIN, params: { id: card.home } },
      { name: RouteNames.CARD, params },
    ),
  );
}

/** Opens a stored folder, in its own home. The app need not be in front yet: a tapped push message is bringing it. */
export function handleCardNavigateNotification(target: Target): void {
  try {
    openCard(target);
  } catch (error) {
    logError(ERRORS.PUSH_NOTIFICATION.CARD_NAVIGATE, error, { report: true });
  }
}
