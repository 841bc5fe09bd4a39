import { Rect } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { type AnimationSource, between, phase } from './animation';

const SHEET = {
  width: 49,
  height: 49,
  rx: 3,
  fill: Color.WHITE,
  stroke: Color.BUTTON_BLUE_TEXT_COLOR,
  strokeWidth: 10,
};
const BEHIND = { x: 36, y: 15.5 };
const IN_FRONT = { x: 15.5, y: 34 };

/** A sheet slides out of the one behind it, and they end as the icon that this plays in place of. */
export const copying: AnimationSource = {
  frames: 18,
  draw: (progress) => {
    const moved = phase(progress, 0.1, 1);
    return (
      <>
        <Rect {...SHEET} {...BEHIND} />
        <Rect {...SHEET} x={between(BEHIND.x, IN_FRONT.x, moved)} y={between(BEHIND.y, IN_FRONT.y, moved)} />
      </>
    );
  },
};
