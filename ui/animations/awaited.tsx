import { Circle } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { type AnimationSource, between } from './animation';

const [INNER, OUTER] = [16, 46];

/** Rings that spread from the middle and fade, as if something called. It is short, to be played slowly. */
export const awaited: AnimationSource = {
  frames: 16,
  draw: (progress) =>
    [0, 1 / 3, 2 / 3].map((start) => {
      const share = (progress + start) % 1;
      return (
        <Circle
          key={start}
          cx={50}
          cy={50}
          r={between(INNER, OUTER, share)}
          fill="none"
          stroke={Color.BUTTON_BLUE_TEXT_COLOR}
          strokeWidth={2.5}
          opacity={0.5 * (1 - share)}
        />
      );
    }),
};
