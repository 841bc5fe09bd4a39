import { useNavigation } from '@react-navigation/native';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { deleteItem } from '@/pions/frame/deleteItem';
import { deleteMenuItem } from '@/pions/frame/deleteQuestion';
import { logOpenPionMenu } from '@/pions/frame/menuAnalytics';
import { pictureMenuItem } from '@/pions/frame/menuItem';
import { PionScreenMenu } from '@/pions/frame/PionScreenMenu';
import { saveToDevice } from '@/pions/frame/saveToDevice';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { AppIcons } from '@/ui/icons/registry';

export type ReceiptPionBurgerProps = {
  pion?: ImmutablePion | null;
  /** Of the page in view. Without it there is nothing to save or to send. */
  currentPhotoUrl?: string | null;
  /** The item is about to be deleted and the screen to close: it must save nothing any more. */
  onDelete: () => void;
};

/** The menu of a receipt or a type plate. */
export function ReceiptPionBurger({ pion, currentPhotoUrl, onDelete }: ReceiptPionBurgerProps) {
  const { goBack } = useNavigation();
  if (!pion) return null;
  const { id, type, card: cardId, title } = toPlain(pion);

  const send = () => {
    const name = title || t('pion.photo.defaultTitle');
    if (currentPhotoUrl) void shareFile(currentPhotoUrl, SHAREABLE_FILE_TYPES.IMAGE, { name });
  };
  const remove = () => {
    onDelete();
    goBack();
    deleteItem({ id, cardId, type });
  };

  const items = [
    pictureMenuItem(AppIcons.DOWNLOAD, 'save', () => void saveToDevice(currentPhotoUrl)),
    pictureMenuItem(AppIcons.SHARE, 'send', send),
    deleteMenuItem(type, remove),
  ];

  return <PionScreenMenu pion={pion} items={items} onOpenMenu={() => logOpenPionMenu(type)} />;
}
