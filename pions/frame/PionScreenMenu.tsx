import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { getPopup } from '@/ui/popups/context';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';
import { PionMenu, type PionMenuProps } from './PionMenu';
import { getPionTypeName } from './pionTexts';

type Props = Pick<PionMenuProps, 'onOpenMenu'> & {
  pion: ImmutablePion;
  /** The last one deletes, and is shown as a red button. */
  items: readonly PionMenuItem[];
  /** Shows the last one as a row like the others. */
  withoutDelete?: boolean;
};

/** The menu in the header of an item's screen. */
export function PionScreenMenu({ pion, items, withoutDelete, onOpenMenu }: Props) {
  const renderMenu = () => {
    const { type, title, createdBy, createdAt } = toPlain(pion);
    getPopup().showOverlay({
      type: PopupType.PION_MENU,
      pickerItems: items,
      withoutDelete,
      headerText: title || getPionTypeName(type),
      headerIcon: PION_ICONS[type]?.squared,
      createdBy: createdBy?.firstName || createdBy?.lastName,
      createdAt,
    });
  };
  return <PionMenu unified onOpenMenu={onOpenMenu} renderCustomMenu={renderMenu} />;
}
