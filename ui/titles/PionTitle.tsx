/*
 * Draws a one-line title in the column of `TitleFrame`, which also handles the presses and the
 * role.
 */
import { StyleSheet, Text } from 'react-native';
import { Typography } from '@/ui/tokens';
import { TitleFrame, type TitleProps } from './parts/TitleFrame';
import { titleWidth } from './titleWidth';

type Props = TitleProps & { unified?: boolean };

/** A small title that keeps its case. */
export function PionTitle({ title, unified, testID = 'PionTitle', ...frame }: Props) {
  // The width is fixed by `titleWidth`, so a long title is cut off instead of pushing the sides of
  // the bar.
  return (
    <TitleFrame {...frame} testID={testID} style={{ width: titleWidth(unified) }}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </TitleFrame>
  );
}

const styles = StyleSheet.create({
  title: { ...Typography.CARD_TITLE_SMALL, textAlign: 'center', verticalAlign: 'middle' },
});
