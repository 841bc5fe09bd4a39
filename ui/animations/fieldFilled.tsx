import { type AnimationSource, phase } from './animation';
import { Confetti, Placed, TickDisc } from './parts/shapes';

/** A small tick that bursts into view, with room for its sparks. */
export const fieldFilled: AnimationSource = {
  frames: 36,
  draw: (progress) => (
    <>
      <Confetti progress={phase(progress, 0.3, 1)} count={9} from={14} to={34} size={3} />
      <Placed scale={0.3 * phase(progress, 0, 0.4)}>
        <TickDisc drawn={phase(progress, 0.35, 0.7)} />
      </Placed>
    </>
  ),
};
