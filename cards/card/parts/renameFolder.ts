import { showNotSavedAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { t } from '@/core/i18n/translate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteParams } from '@/core/navigation/types';
import { serverError } from '@/core/request/failure';
import { outcomeOf } from '@/core/request/outcome';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { card as cardActions, updateCardTitle } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';
import { currentTab, getViewSelectorByTagIdJS } from '@/data/cards/selectors';
import { actionPions } from '@/data/pions/actions';
import type { Card } from '@/data/records';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { AppIcons } from '@/ui/icons/registry';
import { getPopup } from '@/ui/popups/context';
import { MODAL_ANIMATION_DURATION } from '@/ui/tokens';

const openFolder = (params: RouteParams['Card']) =>
  NavigationService.dispatch(RouteActions.push(RouteNames.CARD, params));

type TakenTitle = { id: string; title: string; otherId: string } & Pick<Renaming, 'editTitle'>;

const tellTitleIsTaken = ({ id, title, otherId, editTitle }: TakenTitle) =>
  getPopup().showOverlayInTurn({
    icon: AppIcons.TITLE.free,
    headerText: t('card.cardExistError.title'),
    description: t('card.cardExistError.description', { title }),
    firstButtonText: t('card.cardExistError.go'),
    firstButtonColor: ButtonColors.GREY,
    onPressFirstButton: () => openFolder({ id: otherId, title }),
    secondButtonText: t('card.cardExistError.edit'),
    secondButtonColor: ButtonColors.BLUE,
    // The field cannot take the focus until the popup has gone.
    onPressSecondButton: () =>
      setTimeout(() => editTitle(title) || openFolder({ id, refusedTitle: title }), MODAL_ANIMATION_DURATION),
    allowFontScaling: false,
  });

type Renaming = {
  card: Pick<Card, 'id' | 'home'>;
  title: string;
  /** Offered when another folder of the home has the title, with what was typed. False if its screen is not in view any more. */
  editTitle: (typed: string) => boolean;
};

/** The title shows at once. If the server refuses it, the old one returns and the person is told. */
export async function renameFolder({ card: { id, home }, title, editTitle }: Renaming) {
  const send = (requestId: string) => {
    const state = getState();
    const tab = currentTab(state);
    const viewSelector = getViewSelectorByTagIdJS(state, { homeId: home, tagTitle: tab.get('id') });
    const request = updateCardTitle.fetch({
      cardId: id,
      title,
      viewSelector,
      criteria: tab.get('criteria'),
      requestId,
    });
    return outcomeOf(request, CardsActionTypes.UPDATE_CARD_TITLE, 'cardId');
  };
  const tell = (error: unknown) => {
    const { existingCardId } = serverError(error).details ?? {};
    if (existingCardId) tellTitleIsTaken({ id, title, otherId: existingCardId, editTitle });
    else showNotSavedAlert(error);
  };
  // The answer to the newest title also ends the wait for the older ones, which then keep still.
  if ((await saveWithRetry(`title of ${id}`, send, tell)) === 'saved') {
    // What is suggested for a folder follows its title.
    dispatch(actionPions.fetch({ card: id }));
    dispatch(cardActions.fetch({ id }));
  }
  dispatch(updateCardTitle.reset());
}
