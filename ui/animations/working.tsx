import { Circle } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import type { AnimationSource } from './animation';

const HOP = 14;

/** Three dots that hop one after the other; it ends as it began, for a loop. */
export const working: AnimationSource = {
  frames: 36,
  draw: (progress) =>
    [0, 1, 2].map((dot) => {
      const height = Math.max(0, Math.sin(2 * Math.PI * (progress - dot / 6)));
      return (
        <Circle
          key={dot}
          cx={22 + 28 * dot}
          cy={54 - HOP * height}
          r={9}
          fill={Color.DEFAULT_BUTTON_TEXT_COLOR}
          opacity={0.4 + 0.6 * height}
        />
      );
    }),
};
