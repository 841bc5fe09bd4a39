/*
 * Shows a strip of colour swatches and passes the pressed colour to `onSelect`; it keeps no choice
 * itself. Each colour is also its swatch's key, so `COLORS_ARRAY` must not repeat one. Screen
 * readers get a number, counted from 1.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Strip } from '@/ui/components/Strip';
import { COLORS_ARRAY, Padding } from '@/ui/tokens';

/**
 * `Math.random()` stays below 1, so the index never reaches the length: with 8 colours, 0.99 gives
 * 7.92 and so 7, the last one.
 */
export const getRandomColor = () => COLORS_ARRAY[Math.floor(Math.random() * COLORS_ARRAY.length)] as string;

type Props = {
  onSelect: (color: string) => void;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** The colours that a list can have. It marks none of them. */
export const ColorPicker = ({ onSelect, style, contentContainerStyle }: Props) => (
  <Strip style={style} contentContainerStyle={[styles.swatches, contentContainerStyle]}>
    {COLORS_ARRAY.map((color, index) => (
      <Touchable
        key={color}
        label={t('tasks.colorNumber', { number: index + 1 })}
        onPress={() => onSelect(color)}
        style={[styles.swatch, { backgroundColor: color }]}
      />
    ))}
  </Strip>
);

const styles = StyleSheet.create({
  swatches: { gap: Padding.SMALL, alignItems: 'center' },
  swatch: { width: 4 * Padding.SMALL, height: 4 * Padding.SMALL, borderRadius: 5 },
});
