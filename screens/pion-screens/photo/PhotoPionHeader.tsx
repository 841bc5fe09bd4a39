import type { ComponentProps, ReactNode } from 'react';
import type { ScreenProps } from '@/core/navigation/types';
import { EditHeader } from '@/ui/headers/EditHeader';
import { PhotoPionBurger, type PhotoPionBurgerProps } from './PhotoPionBurger';

type Props = PhotoPionBurgerProps &
  Pick<
    ComponentProps<typeof EditHeader>,
    'pion' | 'card' | 'hidden' | 'fromSourceScreen' | 'onMovePionComplete'
  > & {
    navigation: ScreenProps<'Photo' | 'ARCarousel'>['navigation'];
    /** Leaves the right side empty. */
    hideRight?: boolean;
    /** Takes the place of the menu. */
    right?: ReactNode;
  };

/** The header of an item's pictures: back, its folder, and the menu of the picture in view. */
export function PhotoPionHeader({ hideRight, right, ...props }: Props) {
  const menu = right || <PhotoPionBurger {...props} />;
  return <EditHeader {...props} right={hideRight ? null : menu} />;
}
