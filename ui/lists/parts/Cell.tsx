import {
  createContext,
  type ReactNode,
  type Ref,
  use,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { type LayoutChangeEvent, View, type ViewStyle } from 'react-native';
import { useLatest } from '@/ui/hooks/useLatest';

type Shared = {
  /** Each mounted cell enters its index here. */
  mounted: Map<View, number>;
  heights?: readonly number[];
  earlierOnTop: boolean;
};

export const ListContext = createContext<Shared>({ mounted: new Map(), earlierOnTop: false });

/** A cell can change its column while its item stays the same, so the content hears of it by this way. */
export const ColumnContext = createContext(0);

type Props = {
  index: number;
  style: ViewStyle & { left: number; width?: number };
  onLayout: (event: LayoutChangeEvent) => void;
  children: ReactNode;
  ref: Ref<View>;
};

/** The box that the list places and measures. Boxes are reused in any order, so each says itself how it stacks. */
export function Cell({ index, style, onLayout, children, ref }: Props) {
  const { mounted, heights, earlierOnTop } = use(ListContext);
  const view = useRef<View>(null);
  useImperativeHandle(ref, () => view.current as View, []);

  useLayoutEffect(() => {
    const cell = view.current;
    if (!cell) return;
    mounted.set(cell, index);
    return () => void mounted.delete(cell);
  }, [mounted, index]);

  // A browser tells a size late. The list throws if the cell has gone by then.
  const tellSize = useLatest((event: LayoutChangeEvent) => {
    if (view.current) onLayout(event);
  });

  return (
    <View
      ref={view}
      onLayout={tellSize}
      style={[style, { height: heights?.[index], zIndex: earlierOnTop ? -index : index }]}
    >
      <ColumnContext value={style.width ? Math.round(style.left / style.width) : 0}>{children}</ColumnContext>
    </View>
  );
}
