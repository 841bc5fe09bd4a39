import { CommonActions, StackActions } from '@react-navigation/native';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getCurrentRoute, NavigationService } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { getCardByIdJs } from '@/data/cards/selectors';
import { home } from '@/data/homes/actions';
import { getHomeByIdJs, getHomeId } from '@/data/homes/selectors';

type Target = {
  cardId: string;
  /** Handed on to the folder's screen as it is. */
  pion?: unknown;
};

function isOpen(cardId: string) {
  const route = getCurrentRoute();
  return route?.name === RouteNames.CARD && (route.params as { id?: string } | undefined)?.id === cardId;
}

function openCard({ cardId, pion }: Target) {
  const state = getState();
  const card = getCardByIdJs(state, cardId);
  if (!card?.home || isOpen(cardId)) return;
  const params = { id: cardId, pion, title: card.title };

  if (card.home === getHomeId(state))
    return NavigationService.dispatch(StackActions.push(RouteNames.CARD, params));

  // A folder may still be stored after its home was left.
  if (!getHomeByIdJs(state, card.home)?.id) return;
  dispatch(home.set({ id: card.home }));
  const routes = [
    { name: RouteNames.MAIN, params: { id: card.home } },
    { name: RouteNames.CARD, params },
  ];
  NavigationService.dispatch(CommonActions.reset({ index: 1, routes }));
}

/** Opens a stored folder, in its own home. The app need not be in front yet: a tapped push message is bringing it. */
export function handleCardNavigateNotification(target: Target): void {
  try {
    openCard(target);
  } catch (error) {
    logError(ERRORS.PUSH_NOTIFICATION.CARD_NAVIGATE, error, { report: true });
  }
}
