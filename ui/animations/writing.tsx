import { Path } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { type AnimationSource, between, phase } from './animation';

/** Where each line begins and ends, and its share of the time. */
const LINES = [
  { y: 34, length: 56, from: 0, to: 0.24 },
  { y: 50, length: 48, from: 0.26, to: 0.5 },
  { y: 66, length: 30, from: 0.52, to: 0.72 },
];
const LEFT = 22;
const FADE_FROM = 0.84;

/** An answer is being written, line by line; then it fades, for a loop. */
export const writing: AnimationSource = {
  frames: 72,
  draw: (progress) => {
    const opacity = between(1, 0, phase(progress, FADE_FROM, 1));
    return LINES.map(({ y, length, from, to }) => {
      const written = phase(progress, from, to) * length;
      return written ? (
        <Path
          key={y}
          d={`M${LEFT} ${y}h${written}`}
          stroke={Color.DEFAULT_BUTTON_TEXT_COLOR}
          strokeWidth={7}
          strokeLinecap="round"
          opacity={opacity}
        />
      ) : null;
    });
  },
};
