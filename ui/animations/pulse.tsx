import { Circle } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { type AnimationSource, between } from './animation';

const [CORE, RIM] = [10, 48];

/** Rings that spread from a dot, as if it were calling; it ends as it began, for a loop. */
export const pulse: AnimationSource = {
  frames: 60,
  draw: (progress) => [
    ...[0, 1, 2].map((ring) => {
      const spread = (progress + ring / 3) % 1;
      return (
        <Circle
          key={ring}
          cx={50}
          cy={50}
          r={between(CORE, RIM, spread)}
          fill={Color.DONE_GREEN}
          opacity={0.5 * (1 - spread)}
        />
      );
    }),
    <Circle key="core" cx={50} cy={50} r={CORE} fill={Color.DONE_GREEN} />,
  ],
};
