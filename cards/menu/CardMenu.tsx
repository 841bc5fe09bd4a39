/*
 * Builds the menu of an open folder and carries out what is chosen in it. Most choices go through
 * `select`, which logs, tells the parent and then acts; the parent owns the title field and the
 * pickers, while sharing everything and deleting are dispatched from here. Results come back
 * through the store: a new link is picked up by `useSharedLink`, and a deleted id closes the
 * screens of that folder. Those watchers run even while there is no folder to draw a menu for.
 */
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { SoundPath } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName, NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { userId as getUserId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { createTemporaryCardAccess, deleteCard } from '@/data/cards/actions';
import { getDeletedCardId } from '@/data/cards/selectors';
import { hasMultipleHomes } from '@/data/homes/selectors';
import type { ImmutableCard } from '@/data/records';
import { SquarePlateTypes } from '@/data/tiles';
import { favoriteItem } from '@/pions/frame/favoriteItem';
import { PionMenu } from '@/pions/frame/PionMenu';
import { playSound } from '@/pions/playSound';
import { ButtonColors } from '@/ui/buttons/RoundedButton';
import { ColorType, HeightType } from '@/ui/buttons/touchables/Tappable';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { AppIcons } from '@/ui/icons/registry';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { usePopup } from '@/ui/popups/context';
import { deletePopup } from '@/ui/popups/deletePopup';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';
import { Color } from '@/ui/tokens';
import { useSharedLink } from './parts/useSharedLink';

type Props = {
  /** Stays when the folder itself is gone. */
  id?: string | null;
  /**
   * Without it no menu is drawn, yet the hooks go on watching for the deletion.
   */
  card?: ImmutableCard | null;
  /**
   * Results in the store reach each mounted menu, so focus decides which one of them responds.
   */
  navigation: Pick<ScreenNavigation, 'isFocused'>;
  /** Called before what was chosen, but for a favourite. */
  onPress: () => void;
  onEditTitlePress: () => void;
  openSharePicker: () => void;
  /**
   * Opens or closes the choice of another home; the move itself is not made here.
   */
  toggleHomePicker: () => void;
  ellipsisColor?: string;
};

/** The menu of the open folder. It also leaves the page once the folder is deleted. */
export function CardMenu({
  id,
  card,
  navigation,
  onPress,
  onEditTitlePress,
  openSharePicker,
  toggleHomePicker,
  ellipsisColor = Color.WHITE,
}: Props) {
  const { showOverlay } = usePopup();
  const canMove = useSelector(hasMultipleHomes);
  const userId = useSelector(getUserId);
  const homeId = card?.get('home') ?? null;
  // The store holds a single deleted id, whichever folder it belonged to, hence the comparison
  // with `id` below.
  const deletedCardId = useSelector(getDeletedCardId);
  const title = card?.get('title') ?? '';
  useSharedLink({ id, title }, navigation);

  // Depends on `id` and not on `card`, since the folder may have left the store by the time its
  // deletion is known.
  useOnChange(deletedCardId, () => {
    // The folder may be open further down as well.
    if (!id || deletedCardId !== id || !navigation.isFocused()) return;
    // Matches screens that hold the folder under either parameter name, so none is left showing
    // what no longer exists. The notice comes after the screens have been closed.
    NavigationService.closeScreens((params) => params.id === id || params.cardId === id);
    actionOverlays.cardDeleted();
  });
  // The effect does nothing on mount; its cleanup dispatches the reset once, when the menu
  // unmounts.
  useEffect(() => () => void dispatch(deleteCard.reset()), []);

  // Has to stay below all the hooks, because React needs the same hooks in the same order on each
  // render, with or without a folder.
  if (!card || !id) return null;

  // The order counts: `onPress` lets the parent react before the action opens an overlay or a
  // picker of its own.
  const select = (action: string, carryOut: () => void) => {
    void Analytics.logEvent(EVENTS.MENU_CARD_ACTION, { source: getCurrentScreenName(), action });
    onPress();
    carryOut();
  };

  // Asks for access to all items, so the list of ids stays empty. The link is not returned here
  // but arrives in the store, where `useSharedLink` takes it up.
  const shareAll = () =>
    dispatch(createTemporaryCardAccess.fetch({ cardId: id, entries: { pions: { all: true, ids: [] } } }));

  // A second overlay with two ways on: the first button leaves the choice of items to the parent's
  // picker, the second shares the whole folder at once.
  const askWhatToShare = () =>
    showOverlay({
      icon: AppIcons.SHARE.free,
      headerText: t('card.sharePopup.title'),
      description: t('card.sharePopup.description', { cardTitle: title }),
      boldDescriptionWord: title,
      firstButtonText: t('card.sharePopup.shareSelected'),
      firstButtonColor: ButtonColors.GREY,
      onPressFirstButton: openSharePicker,
      secondButtonText: t('card.sharePopup.shareAll'),
      onPressSecondButton: shareAll,
      bottomButtonText: t('card.sharePopup.cancel'),
    });

  const remove = () => {
    // Outside the Vorla app only the person who created the folder may delete it; others get an
    // alert, and neither the sound nor the request follows.
    const mayDelete = isVorlaApp || card.getIn(['createdBy', 'id']) === userId;
    if (!mayDelete) return showPlainAlert({ title: '', message: t('card.menu.deletePermission') });
    playSound(SoundPath.delete);
    // An empty title is sent as undefined. The page stays open for now and is left only when the
    // deleted id shows up in the store.
    dispatch(deleteCard.fetch({ id, title: title || undefined, home: homeId }));
  };

  // `select` wraps the confirmation and not the menu item, so opening this popup and backing out
  // logs no action and does not call `onPress`.
  const askToDelete = () =>
    showOverlay(deletePopup(title, () => select(t('card.menu.deleteCardTitle').toLowerCase(), remove)));

  // Kept apart because it is listed only for a person with several homes.
  const moving: PionMenuItem = {
    icon: AppIcons.SWAP.free,
    label: t('card.menu.moveCardTitle'),
    description: t('card.menu.moveCardSubtitle', { cardTitle: title }),
    onPress: () => select('move', toggleHomePicker),
    testID: 'CardMenuMoveAction',
  };
  // A function, so the items are built, and the folder converted to a plain object, when the menu
  // opens and not on each render.
  const menuItems = (): PionMenuItem[] => [
    {
      icon: AppIcons.TITLE.free,
      label: t('card.menu.editTitleTitle'),
      description: t('card.menu.editTitleSubtitle'),
      // The field cannot take the focus until the menu has gone.
      onPress: () => select('change_title', () => requestAnimationFrame(onEditTitlePress)),
      testID: 'CardMenu.CardMenuEditTitleAction',
    },
    ...(canMove ? [moving] : []),
    {
      icon: AppIcons.SHARE.free,
      label: t('card.menu.shareCardTitle'),
      description: t('card.menu.shareCardSubtitle', { title }),
      onPress: () => select('share_card', askWhatToShare),
      testID: 'CardMenuShareAction',
    },
    favoriteItem({ item: { ...toPlain(card), type: SquarePlateTypes.CARD }, homeId }),
    {
      icon: AppIcons.DELETE.free,
      label: t('card.menu.deleteCardTitle'),
      description: t('card.menu.deleteCardSubtitle', { title }),
      isDangerStyle: true,
      onPress: askToDelete,
      testID: 'CardMenu.CardMenuDeleteAction',
    },
  ];

  // The creator's last name is used only when the first name is missing or empty.
  const openMenu = () =>
    showOverlay({
      type: PopupType.PION_MENU,
      pickerItems: menuItems(),
      headerText: title,
      createdBy: card.getIn(['createdBy', 'firstName']) || card.getIn(['createdBy', 'lastName']),
      createdAt: card.get('createdAt'),
    });

  return (
    <PionMenu
      testID="CardScreen.CardMenu"
      colorType={ColorType.DARK}
      heightType={HeightType.TALL}
      ellipsisColor={ellipsisColor}
      onOpenMenu={() => void Analytics.logEvent(EVENTS.MENU_CARD_VIEWED, { source: getCurrentScreenName() })}
      renderCustomMenu={openMenu}
    />
  );
}
