/*
 * Draws its children in a `View` that cuts off whatever reaches past the rounded corners.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NEVER_SCROLLED } from '@/platform/input/scrolling';
import { Color, Padding, ROW_MINHEIGHT } from '@/ui/tokens';

/** The white box around a section's rows, at least `height` high. */
export const BubbleWrapper = ({
  height = ROW_MINHEIGHT,
  children,
}: {
  /**
   * A minimum only: taller content stretches the box. The default replaces `undefined`, not 0.
   */
  height?: number;
  children?: ReactNode;
}) => <View style={[styles.box, NEVER_SCROLLED, { minHeight: height }]}>{children}</View>;

const styles = StyleSheet.create({
  box: {
    backgroundColor: Color.WHITE,
    borderRadius: 10,
    paddingHorizontal: Padding.MEDIUM,
    overflow: 'hidden',
  },
});
