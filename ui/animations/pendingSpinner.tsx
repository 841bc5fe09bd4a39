import { Circle, G } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import type { AnimationSource } from './animation';

const RADIUS = 40;
const ROUND = 2 * Math.PI * RADIUS;

/** Three quarters of a white ring, turning once. It is short, to be played slowly. */
export const pendingSpinner: AnimationSource = {
  frames: 8,
  draw: (progress) => (
    <G transform={`rotate(${360 * progress} 50 50)`}>
      <Circle
        cx={50}
        cy={50}
        r={RADIUS}
        fill="none"
        stroke={Color.WHITE}
        strokeWidth={16}
        strokeLinecap="round"
        strokeDasharray={[0.75 * ROUND, ROUND]}
      />
    </G>
  ),
};
