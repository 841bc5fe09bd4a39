import { Path } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import type { AnimationSource } from './animation';
import { LINE } from './parts/shapes';

/** A beam passes down a receipt and up again; it ends as it began, for a loop. */
export const scanReceipt: AnimationSource = {
  frames: 60,
  draw: (progress) => (
    <>
      <Path
        d="M22 8h56v84l-9.3-7-9.4 7-9.3-7-9.3 7-9.4-7-9.3 7Z"
        stroke={Color.GRAY_5}
        strokeWidth={4}
        {...LINE}
      />
      <Path
        d="M34 26h32M34 40h18M62 40h4M34 54h14M60 54h6M54 68h12"
        stroke={Color.VORLA_MOLE}
        strokeWidth={4}
        {...LINE}
      />
      <Path
        d={`M10 ${48 - 32 * Math.cos(2 * Math.PI * progress)}h80`}
        stroke={Color.DONE_GREEN}
        strokeWidth={5}
        {...LINE}
      />
    </>
  ),
};
