import type { ComponentProps } from 'react';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';

type Props = Pick<ComponentProps<typeof TransparentHeader>, 'title' | 'left' | 'right'>;

/** Beside the title are only an arrow and the menu. */
const SIDE_WIDTH = 60;

/** The folder's bar, which lies over its page without a ground or a shadow. */
export const CardTitleHeader = (slots: Props) => (
  <TransparentHeader {...slots} withShadow={false} sideWidth={SIDE_WIDTH} />
);
