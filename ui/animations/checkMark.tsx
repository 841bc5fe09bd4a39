import { type AnimationSource, phase } from './animation';
import { Placed, TickDisc } from './parts/shapes';

/** The disc has grown by 0.6; then the tick is drawn. */
export const checkMark: AnimationSource = {
  frames: 30,
  draw: (progress) => (
    <Placed scale={phase(progress, 0, 0.6)}>
      <TickDisc drawn={phase(progress, 0.64, 0.9)} />
    </Placed>
  ),
};
