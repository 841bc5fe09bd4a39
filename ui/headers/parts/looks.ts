import type { ViewStyle } from 'react-native';

/** Where every bar lies. */
export const OVER_THE_TOP: ViewStyle = { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 100 };

/** A hidden bar is moved away, so that what it holds keeps its state. */
export const OUT_OF_SIGHT: ViewStyle = { transform: [{ translateY: -1000 }, { translateX: -1000 }] };

export const SLOTS_APART: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
};

/** The white button of a pion's bar, and the room that is kept for it. */
export const BACK_SIZE = { width: 44, height: 28 };
