import { memo, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { isWeb } from '@/core/config';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Outline } from '@/ui/icons/drawings/Drawing';
import { Color } from '@/ui/tokens';

const SIZE = 22;
const HIT_SLOP = { left: 64, right: 64, top: 4, bottom: 4 };
/** On Android the finger need not leave the box again. */
const SWITCHES_ON_TOUCH = !isWeb;

type Props = {
  /** What a screen reader calls it. */
  label?: string;
  initialStatus?: boolean;
  onSwitch?: (status: boolean) => void;
  style?: StyleProp<ViewStyle>;
  scale?: number;
};

/** The box of a task in a note. It keeps its own status: to show another one, give it another `key`. */
export const RichCheckBox = memo(function RichCheckBox({
  label,
  initialStatus = false,
  onSwitch,
  style,
  scale = 1,
}: Props) {
  const [status, setStatus] = useState(initialStatus);
  const isTouched = useRef(false);

  const flip = () => {
    setStatus(!status);
    onSwitch?.(!status);
  };
  const touch = () => {
    isTouched.current = true;
    flip();
  };
  // A screen reader presses without a touch.
  const press = () => {
    if (!isTouched.current) flip();
    isTouched.current = false;
  };

  return (
    <Touchable
      role="checkbox"
      label={label}
      aria-checked={status}
      hitSlop={HIT_SLOP}
      // Or a touch on the line above would switch it.
      isTight
      onPressIn={SWITCHES_ON_TOUCH ? touch : undefined}
      onPress={press}
      style={[styles.box, { transform: [{ scale }] }, style]}
    >
      <Outline
        name={status ? 'boxTicked' : 'boxEmpty'}
        size={SIZE}
        color={status ? Color.DEFAULT_BUTTON_TEXT_COLOR : Color.BLACK_40}
      />
    </Touchable>
  );
});

const styles = StyleSheet.create({
  box: { width: SIZE, height: SIZE, alignItems: 'flex-start', justifyContent: 'flex-end' },
});
