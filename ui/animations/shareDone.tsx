import { type AnimationSource, phase } from './animation';
import { Confetti, Placed, TickDisc } from './parts/shapes';

/** What was shared has arrived. It ends on the tick, which stays. */
export const shareDone: AnimationSource = {
  frames: 36,
  draw: (progress) => (
    <>
      <Confetti progress={(progress - 0.2) / 0.8} count={20} from={16} to={40} size={2} />
      <Placed scale={0.34 * phase(progress, 0, 0.35)}>
        <TickDisc drawn={phase(progress, 0.25, 0.65)} />
      </Placed>
    </>
  ),
};
