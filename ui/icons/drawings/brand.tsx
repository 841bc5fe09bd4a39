/*
 * Draws the app's own signs as vectors that a caller may resize and recolour. The logo, the word
 * mark and the triangle have their own paths and view boxes, while the tick and the plus come from
 * the shared outlines.
 */
import Svg, { Path } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { type DrawingProps, Outline } from './Drawing';

/**
 * For paths that are only stroked: without `fill: 'none'` an open path would be filled as if it
 * were closed.
 */
const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/** The app's sign: a house whose door is a tick, and the tick a V. */
export const LogoSymbol = ({ width = 36, height = 36, color = Color.ARTICLE }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="14 14 228 228">
    <Path
      d="M128 40 220 112V208H36V112Z"
      fill={color}
      stroke={color}
      strokeWidth={28}
      strokeLinejoin="round"
    />
    <Path d="M84 128 120 174 174 104" stroke={Color.WHITE} strokeWidth={28} {...line} />
  </Svg>
);

/**
 * The view box equals the default size, so one unit is one point. The path keeps 1.5 units from
 * each edge, half the stroke of 3, so the round ends just touch the box and are not cut.
 */
export const WordMark = ({ width = 67, height = 17, color = Color.ARTICLE }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 67 17">
    <Path
      d="M1.5 5.5 7 15.5 12.5 5.5M18.5 10.5a5 5 0 1 0 10 0 5 5 0 1 0-10 0M35 15.5v-10M35 10.5a5 5 0 0 1 5-5h1M48 1.5v14M55.5 10.5a5 5 0 1 0 10 0 5 5 0 1 0-10 0M65.5 5.5v10"
      stroke={color}
      strokeWidth={3}
      {...line}
    />
  </Svg>
);

/**
 * `props` comes last, so a caller's values win. A `width` of 30 alone leaves the height at 20, and
 * the tick keeps its shape and its size of 20.
 */
export const CheckMark = (props: DrawingProps) => (
  <Outline name="check" size={20} color={Color.BUTTON_BLUE_TEXT_COLOR} {...props} />
);
export const PlusSign = (props: DrawingProps) => (
  <Outline name="plus" size={20} color={Color.BUTTON_BLUE_TEXT_COLOR} {...props} />
);

/** Points down; turn it with a transform. */
export const Triangle = ({ width = 12, height = 8, color = Color.WHITE }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 12 8">
    <Path d="M2 2h8L6 6Z" fill={color} stroke={color} strokeWidth={2} strokeLinejoin="round" />
  </Svg>
);
