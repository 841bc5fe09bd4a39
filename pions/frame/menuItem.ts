import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { PionMenuItem } from '@/ui/popups/types';

type Icon = { free?: PionMenuItem['icon'] };
export type MenuText = TextKeyIn<'pion.menu'>;

/** An item of a menu, in the words that the menus of all kinds share. */
export const menuItem = (
  { free: icon }: Icon,
  label: MenuText,
  description: MenuText,
  onPress: () => void,
): PionMenuItem => ({
  icon,
  label: t(`pion.menu.${label}`),
  description: t(`pion.menu.${description}`),
  onPress,
});

type PictureAction = 'save' | 'send' | 'cover' | 'rotate' | 'delete' | 'removeHomeImage';

/** What can be done with the picture in view. */
export const pictureMenuItem = (
  { free: icon }: Icon,
  name: PictureAction,
  onPress: () => void,
): PionMenuItem => ({
  icon,
  label: t(`card.photoPionBurger.${name}`),
  description: t(`card.photoPionBurger.${name}Description`),
  onPress,
});
