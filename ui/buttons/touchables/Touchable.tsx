import { type ReactNode, type Ref, useRef } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type View,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/core/config';
import { tellPressed } from '@/ui/layers/doubleTap';
import { Color, SAME_CONTROL_GUARD } from '@/ui/tokens';
import { useHitArea } from './parts/useHitArea';
import { webHandlers } from './parts/webHandlers';

const HAS_RIPPLE = !isWeb;
const RIPPLE = { color: Color.BLACK_10, foreground: true };

export type TouchableProps = Omit<PressableProps, 'children' | 'style' | 'onPress'> & {
  /** Its name for a screen reader, translated. Without one, the texts inside are read. */
  label?: string;
  onPress?: () => void;
  /** Where there is no ripple, the content fades. */
  feedback?: 'opacity' | 'ripple' | 'none';
  activeOpacity?: number;
  /** A press that follows another within half a second is ignored. */
  guarded?: boolean;
  /** For one that lies on another control or right below its words: its touch area grows by `hitSlop` alone. */
  isTight?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<View>;
};

/** What every control is made of: it has a name, answers to touch, mouse and keyboard, and is never too small to hit. */
export function Touchable({
  label,
  role = 'button',
  testID,
  onPress,
  feedback = 'opacity',
  activeOpacity = 0.4,
  guarded = false,
  isTight = false,
  disabled,
  hitSlop,
  onLayout,
  style,
  children,
  ...others
}: TouchableProps) {
  const lastPress = useRef(Number.NEGATIVE_INFINITY);
  const hitArea = useHitArea({ hitSlop, onLayout, style, isTight });
  const ripples = feedback === 'ripple' && HAS_RIPPLE;
  const fades = feedback !== 'none' && !ripples;

  const press = (event?: GestureResponderEvent) => {
    tellPressed(event?.currentTarget);
    // The clock may be set back, which must not lock the control.
    if (guarded && Math.abs(Date.now() - lastPress.current) < SAME_CONTROL_GUARD) return;
    lastPress.current = Date.now();
    onPress?.();
  };

  return (
    <Pressable
      role={role}
      // Not `testProps`: on Android that would have a screen reader say the identifier in place of the name.
      testID={testID || undefined}
      aria-label={label || undefined}
      disabled={disabled}
      onPress={press}
      android_ripple={ripples ? RIPPLE : undefined}
      style={({ pressed }) => [hitArea.style, style, pressed && fades && { opacity: activeOpacity }]}
      {...hitArea.props}
      {...(isWeb && !disabled && webHandlers(role, press))}
      {...others}
    >
      {!disabled && hitArea.area}
      {children}
    </Pressable>
  );
}
