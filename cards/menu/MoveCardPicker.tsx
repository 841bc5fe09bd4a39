/*
 * Moves a folder to another home in two steps: a picker of homes, then an alert that has to be
 * confirmed. Only the confirming button dispatches the move, and the page is left right after
 * that, without waiting for the outcome.
 */
import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { moveCard } from '@/data/cards/actions';
import type { ImmutableCard } from '@/data/records';
import { LocationsPicker } from '@/ui/pickers/LocationsPicker';
import type { LocationItem } from '@/ui/pickers/PickerList';

type Props = {
  visible: boolean;
  card: ImmutableCard;
  onClose: () => void;
  /** The move has begun, and the folder has no place here any more. */
  goBack: () => void;
};

/** Asks for the home that the folder moves to, and whether that is really meant. */
export function MoveCardPicker({ visible, card, onClose, goBack }: Props) {
  const oldHomeId = card.get('home') as string;
  const cardTitle = card.get('title') ?? '';

  // The old home is sent along with the new one, as it was when this render took place.
  const move = (newHomeId: string) => {
    dispatch(moveCard.fetch({ cardId: card.get('id'), oldHomeId, newHomeId }));
    goBack();
  };

  const confirm = ({ id, title }: LocationItem) => {
    // Picking the home that the folder is already in asks nothing and moves nothing.
    if (id === oldHomeId) return;
    const homeTitle = title ?? '';
    // The alert cannot be dismissed by a tap outside, so one of the buttons must be pressed; the
    // cancelling one has no handler.
    showAlert(
      t('card.menu.moveLabel', { homeTitle }),
      t('card.menu.moveConfirmation', { cardTitle, homeTitle }),
      [
        { text: t('card.menu.cancelLabel') },
        { text: t('card.menu.moveCardTitle'), style: 'destructive', onPress: () => move(id) },
      ],
      { cancelable: false },
    );
  };

  return (
    <LocationsPicker
      enabled={visible}
      closeModal={onClose}
      onChangeLocation={confirm}
      currentLocationId={oldHomeId}
      title={t('settings.chooseHome')}
    />
  );
}
