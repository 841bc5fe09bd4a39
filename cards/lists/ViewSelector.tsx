/*
 * Draws a row of icon buttons that act as one radio group. The checked layout comes from the
 * parent as `selected`, and a press only gives a light haptic and reports its mode through
 * `onPress`. No choice is kept here, so the highlight moves only when the parent passes a new
 * `selected`.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MiniCardsView } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { IconButton } from '@/ui/buttons/IconButton';
import { withHaptic } from '@/ui/device/haptics';
import { Color, getHitSlopN, Padding } from '@/ui/tokens';
import { ALL_MODES, type ViewMode } from './viewModes';

const ICON_SIZE = 16;
const HIT_SLOP = getHitSlopN(5);

export type ViewSelectorProps = {
  /**
   * Plain text rather than `MiniCardsView`: a value that matches no offered mode leaves all the
   * radios unchecked.
   */
  selected: string;
  onPress: (mode: MiniCardsView) => void;
  modes?: readonly ViewMode[];
  /** Of each icon's box. */
  iconContainer?: StyleProp<ViewStyle>;
};

/** The layouts that a list can be shown in. */
export const ViewSelector = memo(function ViewSelector({
  selected,
  onPress,
  modes = ALL_MODES,
  iconContainer,
}: ViewSelectorProps) {
  return (
    <View role="radiogroup" aria-label={t('controls.layout')} style={styles.modes}>
      {modes.map(({ mode, source }, index) => (
        <IconButton
          key={mode}
          role="radio"
          aria-checked={mode === selected}
          accessibilityLabel={t(`controls.layouts.${mode}`)}
          iconName={source}
          iconSize={ICON_SIZE}
          color={mode === selected ? Color.CLEAR_BLUE : Color.BLACK(10)}
          hitSlop={HIT_SLOP}
          onPress={withHaptic('impactLight', () => onPress(mode))}
          containerStyle={[styles.icon, index === modes.length - 1 && styles.last, iconContainer]}
        />
      ))}
    </View>
  );
});

/**
 * `last` follows `icon` in the style array, so the final icon loses its right padding;
 * `iconContainer` follows both and can override either.
 */
const styles = StyleSheet.create({
  modes: { flexDirection: 'row', alignItems: 'center' },
  icon: { padding: Padding.SMALL },
  last: { paddingRight: 0 },
});
