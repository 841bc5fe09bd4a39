/*
 * Draws a menu entry as a `Row` of fixed kind and size. The entry is spread first, so the props
 * written after it win, and `isDangerStyle` is taken out and becomes a red title and text.
 */
import { Color, iconSize, rowType } from '@/ui/tokens';
import { Row } from './Row';
import type { RowProps } from './types';

export type MenuEntry = Pick<
  RowProps,
  'subtitle' | 'icon' | 'rightElement' | 'withoutTapFeedback' | 'testID'
> & {
  title: string;
  /**
   * Without it the row is not a button.
   */
  onPress?: () => void;
  /** Red, for what deletes. */
  isDangerStyle?: boolean;
};

type Props = { data: MenuEntry; underline: boolean; allowFontScaling?: boolean };

const DANGER = { color: Color.RED };

/** One entry of a menu. */
export function RowEllipsisMenu({ data: { isDangerStyle, ...entry }, ...look }: Props) {
  const danger = isDangerStyle ? DANGER : undefined;
  return (
    <Row
      {...entry}
      {...look}
      type={rowType.ellipsisMenu}
      iconSize={iconSize.normal}
      doubleRow
      maxFontSizeMultiplier={1.6}
      titleStyle={danger}
      textStyle={danger}
    />
  );
}
