/*
 * Draws one entry of a plain list, either as a heading or as a row, from a flat `Line` object. A
 * heading uses nothing but its title; a row shows a chevron only if it can be pressed.
 */
import { StyleSheet, Text } from 'react-native';
import { Row } from '@/ui/rows/Row';
import type { RowIconSource } from '@/ui/rows/types';
import { Color, FontStyle, iconSize, Padding, rowType } from '@/ui/tokens';

export type Line = {
  id: string;
  title: string;
  /** A heading stands over the lines that follow it. */
  isHeading?: boolean;
  value?: string | null;
  icon?: RowIconSource | null;
  onPress?: () => void;
};

/**
 * The list takes its keys from `id`, so two headings with the same title in one list need an `id`
 * of their own.
 */
export const heading = (title: string, id = `heading:${title}`): Line => ({ id, title, isHeading: true });

export function PlainLine({ title, isHeading, value, icon, onPress }: Line) {
  if (isHeading) {
    return (
      <Text role="heading" aria-level={2} style={styles.heading}>
        {title}
      </Text>
    );
  }
  return (
    <Row
      type={rowType.value}
      title={title}
      value={value}
      icon={icon}
      iconSize={icon ? iconSize.normal : undefined}
      chevron={Boolean(onPress)}
      onPress={onPress}
      allowFontScaling
      underline
    />
  );
}

const styles = StyleSheet.create({
  heading: {
    ...FontStyle.TITLE_TINY,
    color: Color.BLACK_60,
    marginTop: 3 * Padding.SMALL,
    marginBottom: Padding.TINY,
  },
});
