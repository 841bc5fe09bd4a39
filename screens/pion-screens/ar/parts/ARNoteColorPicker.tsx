/*
 * Offers a strip of colour swatches that can be scrolled, and reports the one pressed. The strip
 * keeps its own mark and its own scale: a fling doubles the scale, and coming to rest at offset 0
 * resets it. The scale goes to the items and to the box around them, so both grow together.
 */
import { memo, useState } from 'react';
import {
  LayoutAnimation,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useScrollRest } from '@/ui/hooks/useScrollRest';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { COLORS_ARRAY, Color } from '@/ui/tokens';

const AREA = 26;
const SWATCH = 20;
/**
 * Has to stay below `AREA`, so that marking a swatch does not move its neighbours.
 */
const MARKED_SWATCH = 24;

type ItemProps = {
  color: string;
  index: number;
  isSelected: boolean;
  scaleFactor: number;
  onSelect: (color: string, index: number) => void;
};

function ColorItem({ color, index, isSelected, scaleFactor, onSelect }: ItemProps) {
  const area = AREA * scaleFactor;
  // At scale 2 a swatch of 20 becomes 40 in an area of 52, and the marked one 48. The radius is 2
  // less than half the side, so 24 gives 10 and not a full circle.
  const side = (isSelected ? MARKED_SWATCH : SWATCH) * scaleFactor;
  return (
    <Touchable
      role="radio"
      label={t('tasks.colorNumber', { number: index + 1 })}
      aria-checked={isSelected}
      onPress={() => onSelect(color, index)}
      style={[styles.area, { width: area, height: area }]}
    >
      <View
        style={[
          { width: side, height: side, borderRadius: side / 2 - 2, backgroundColor: color },
          isSelected && styles.marked,
        ]}
      />
    </Touchable>
  );
}

/**
 * While the colour and `onSelect` stay the same, `memo` skips the strip. The editor passes a state
 * setter, which is stable, so typing does not redraw the swatches.
 */
type Props = { defaultColor?: string; onSelect: (color: string) => void };

/** The colours of a pointer. They grow while the strip is flung, and shrink when it is back at its start. */
export const ARNoteColorPicker = memo(function ARNoteColorPicker({
  defaultColor = Color.SELECTOR,
  onSelect,
}: Props) {
  const scroll = useScrollRest({ horizontal: true });
  // A colour that is not in the list gives -1, and no swatch is marked. Later changes of
  // `defaultColor` do not move the mark.
  const [selectedIndex, setSelectedIndex] = useState(() => COLORS_ARRAY.indexOf(defaultColor));
  const [scaleFactor, setScaleFactor] = useState(1);

  const resize = (factor: number) => {
    // Returns before the animation is set up, as that would otherwise apply to whatever layout
    // change comes next.
    if (factor === scaleFactor) return;
    LayoutAnimation.easeInEaseOut();
    setScaleFactor(factor);
  };
  // Resting anywhere but at the start keeps the strip large.
  const rest = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (nativeEvent.contentOffset.x === 0) resize(1);
  };
  // The delay is 0 at scale 1, and null while the strip is large.
  useTimeout(() => scroll.ref.current?.scrollTo({ x: 0, animated: false }), scaleFactor === 1 ? 0 : null);

  // The mark moves by itself, whether or not the owner passes the new colour back.
  const select = (color: string, index: number) => {
    setSelectedIndex(index);
    onSelect(color);
  };

  // Taps must persist, since the keyboard is usually open over the editor: otherwise the first tap
  // on a colour could just close it. The colours serve as keys, so they have to differ.
  return (
    <View style={{ height: AREA * scaleFactor }}>
      <ScrollView
        {...scroll}
        showsHorizontalScrollIndicator={false}
        overScrollMode="never"
        keyboardShouldPersistTaps="always"
        onMomentumScrollBegin={() => resize(2)}
        onMomentumScrollEnd={rest}
      >
        {COLORS_ARRAY.map((color, index) => (
          <ColorItem
            key={color}
            color={color}
            index={index}
            isSelected={index === selectedIndex}
            scaleFactor={scaleFactor}
            onSelect={select}
          />
        ))}
      </ScrollView>
    </View>
  );
});

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  marked: { borderWidth: 2, borderColor: Color.WHITE },
});
