import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';

const BOX_TIME = 300;
export const ROW_TIME = 200;

type Props = {
  collapsed: boolean;
  duration?: number;
  /** The content also fades. */
  fades?: boolean;
  /** Of the view around the content. Its margins fold away too. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * A box that folds to no height. Open, it is as high as its content, however that changes, and cuts nothing off.
 * Folded, its content stays mounted, out of reach of keyboard and screen reader.
 */
export function Collapsible({ collapsed, duration = BOX_TIME, fades = false, style, children }: Props) {
  const openness = useAnimatedValue(collapsed ? 0 : 1);
  const contentHeight = useAnimatedValue(0);
  const [height] = useState(() => Animated.multiply(openness, contentHeight));
  const [hasOpened, setHasOpened] = useState(!collapsed);
  const isOpen = hasOpened && !collapsed;

  useEffect(() => {
    if (isOpen) return;
    setHasOpened(false);
    const folding = Animated.timing(openness, {
      toValue: collapsed ? 0 : 1,
      duration,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    folding.start(({ finished }) => finished && setHasOpened(!collapsed));
    return () => folding.stop();
  }, [isOpen, collapsed, duration, openness]);

  return (
    <Animated.View
      collapsable={false}
      style={isOpen ? styles.open : [styles.folding, { height }, fades && { opacity: openness }]}
      {...(collapsed && OUT_OF_REACH)}
    >
      <View
        style={!isOpen && styles.unsqueezed}
        // On a hidden screen everything measures 0.
        onLayout={({ nativeEvent: { layout } }) => layout.width && contentHeight.setValue(layout.height)}
      >
        <View style={style}>{children}</View>
      </View>
    </Animated.View>
  );
}

export type CollapsibleRowHandle = {
  /** Resolves when the row is out of sight. From the call on it takes no press. */
  collapse: () => Promise<void>;
  /** For when what was to follow the collapse has failed. */
  expand: () => void;
};

type RowProps = Pick<Props, 'style' | 'children'> & {
  /** For a row that collapsed, was scrolled out of its list, and is now mounted again. */
  initiallyCollapsed?: boolean;
  ref?: Ref<CollapsibleRowHandle>;
};

/** A row that goes out of sight before something is done with it: `await row.collapse()`, then remove or open it. */
export function CollapsibleRow({ initiallyCollapsed = false, ref, ...box }: RowProps) {
  const [collapsed, setCollapsed] = useState(initiallyCollapsed);

  const [handle] = useState<CollapsibleRowHandle>({
    collapse() {
      setCollapsed(true);
      // By the clock, as the animation is: it would never end for a row that is unmounted on the way.
      return new Promise((resolve) => setTimeout(resolve, ROW_TIME));
    },
    expand: () => setCollapsed(false),
  });
  useImperativeHandle(ref, () => handle, [handle]);

  return <Collapsible {...box} collapsed={collapsed} duration={ROW_TIME} fades />;
}

const styles = StyleSheet.create({
  // Said outright, since a phone keeps the last value that an animation has set.
  open: { height: 'auto', opacity: 1 },
  folding: { overflow: 'hidden', pointerEvents: 'none' },
  unsqueezed: { position: 'absolute', top: 0, left: 0, right: 0 },
});
