/*
 * Draws two 32 by 32 icon buttons for header bars, labelled from the translations; the styles at
 * the end set how far they stand from their neighbours.
 */
import { StyleSheet } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { IconButton } from '@/ui/buttons/IconButton';
import { Color, Padding } from '@/ui/tokens';

const SIZE = { width: 32, height: 32 };

export function Cog({ onPress, testID = 'Cog' }: { onPress: () => void; testID?: string }) {
  return (
    <IconButton
      {...SIZE}
      accessibilityLabel={t('controls.settings')}
      testID={testID}
      iconName="cog"
      iconSize={16}
      color={Color.WHITE}
      onPress={onPress}
      style={styles.apart}
    />
  );
}

/**
 * With `unified` the `style` comes out as false, so neither the side margins nor the 2 of right
 * padding apply. Without `onPress` a press does nothing.
 */
type BurgerProps = { onPress?: () => void; color?: string; unified?: boolean; testID?: string };

export function Burger({
  onPress = EMPTY_FUNCTION,
  color = Color.WHITE_60,
  unified,
  testID = 'Burger',
}: BurgerProps) {
  return (
    <IconButton
      {...SIZE}
      accessibilityLabel={t('controls.menu')}
      testID={testID}
      iconName="ellipsis-h"
      iconSize={18}
      color={color}
      onPress={onPress}
      style={!unified && [styles.apart, styles.burger]}
    />
  );
}

const styles = StyleSheet.create({
  apart: { marginHorizontal: Padding.SMALL },
  burger: { paddingRight: 2 },
});
