/*
 * Gives the titles their common column, with an optional subtitle below the children. Whether
 * there is an `onPress` decides between a pressable and a plain view, and both get the same
 * content and styles.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Padding, Typography } from '@/ui/tokens';

export type TitleProps = {
  title?: string | null;
  onPress?: () => void;
  /** Counts only beside an `onPress`. */
  onLongPress?: () => void;
  testID?: string;
};

/** Any case but "regular" is upper case. */
export const applyTitleCase = (title: TitleProps['title'], titleCase?: string) =>
  (titleCase === 'regular' ? title : title?.toUpperCase()) ?? '';

type Props = Omit<TitleProps, 'title'> & {
  subtitle?: string;
  /**
   * Handed on as `delayLongPress`, so it too has no effect without an `onPress`.
   */
  longPressDelay?: number;
  /**
   * Comes after the column's own style, so a caller can override `maxWidth`.
   */
  style: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** The column around a title: a button if it can be pressed, else a heading. */
export function TitleFrame({
  onPress,
  onLongPress,
  longPressDelay,
  subtitle,
  style,
  testID,
  children,
}: Props) {
  const content = (
    <>
      {children}
      {subtitle ? (
        <Text numberOfLines={1} style={styles.subtitle}>
          {subtitle}
        </Text>
      ) : null}
    </>
  );

  // In the plain view `accessible` joins title and subtitle into one element, which a screen
  // reader announces as a single heading.
  return onPress ? (
    <Touchable
      testID={testID}
      onPress={onPress}
      onLongPress={onLongPress}
      delayLongPress={longPressDelay}
      style={[styles.column, style]}
    >
      {content}
    </Touchable>
  ) : (
    <View accessible role="heading" testID={testID} style={[styles.column, style]}>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { justifyContent: 'center', maxWidth: '100%' },
  subtitle: { ...Typography.SUBTITLE, textAlign: 'center', marginTop: Padding.TINY },
});
