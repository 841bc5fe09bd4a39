import { type AnimationSource, phase } from './animation';
import { Confetti, Placed, TickDisc } from './parts/shapes';

/** Drawn for a square three screens wide, of which the middle is seen, and for a short look: it is quick. */
export const celebration: AnimationSource = {
  frames: 24,
  draw: (progress) => (
    <>
      <Confetti progress={(progress - 0.2) / 0.8} count={42} from={5} to={36} size={1} />
      <Placed scale={0.12 * phase(progress, 0.15, 0.35)}>
        <TickDisc drawn={phase(progress, 0.25, 0.45)} />
      </Placed>
    </>
  ),
};
