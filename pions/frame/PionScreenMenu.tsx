import type { ComponentProps } from 'react';
import { toPlain } from '@/core/immutable';
import type { ImmutablePion } from '@/data/records';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { getPopup } from '@/ui/popups/context';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';
import { PionMenu } from './PionMenu';
import { getPionTypeName } from './pionTexts';

type Props = Pick<ComponentProps<typeof PionMenu>, 'ellipsisColor' | 'onOpenMenu'> & {
  pion: ImmutablePion;
  /** Asked for at each opening. The last one deletes. */
  getItems: () => readonly PionMenuItem[];
};

/** The menu in the header of an item's screen. */
export function PionScreenMenu({ pion, getItems, ...button }: Props) {
  const renderMenu = () => {
    const { type, title, createdBy, createdAt } = toPlain(pion);
    getPopup().showOverlay({
      type: PopupType.PION_MENU,
      pickerItems: getItems(),
      headerText: title || getPionTypeName(type),
      headerIcon: PION_ICONS[type]?.squared,
      createdBy: createdBy?.firstName || createdBy?.lastName,
      createdAt,
    });
  };
  return <PionMenu unified renderCustomMenu={renderMenu} {...button} />;
}
