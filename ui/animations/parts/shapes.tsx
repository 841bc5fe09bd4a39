import type { ReactNode } from 'react';
import { Circle, G, Path } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { between, phase } from '../animation';

export const LINE = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

const TINTS = [
  Color.ACTION_BLUE,
  Color.ACTION_ORANGE,
  Color.DONE_GREEN,
  Color.PDF_PION_SUGGESTION,
  Color.EVENT_UTILITIES,
];

type PlacedProps = {
  x?: number;
  y?: number;
  scale?: number;
  turn?: number;
  opacity?: number;
  children: ReactNode;
};

/** Puts what is drawn around the origin somewhere on the grid: in its middle, unless told otherwise. */
export const Placed = ({ x = 50, y = 50, scale = 1, turn = 0, opacity = 1, children }: PlacedProps) =>
  scale > 0 && (
    <G transform={`translate(${x} ${y}) rotate(${turn}) scale(${scale.toFixed(4)})`} opacity={opacity}>
      {children}
    </G>
  );

const TICK_LENGTH = 63;

/** A green disc as large as the grid, on which the tick is `drawn` from 0 to 1. Its rim sets it off on any ground. */
export const TickDisc = ({ drawn }: { drawn: number }) => (
  <>
    <Circle r={46} fill={Color.DONE_GREEN} stroke={Color.WHITE} strokeWidth={6} />
    {drawn > 0 && (
      <Path
        d="M-22 2-7 17 22-13"
        stroke={Color.WHITE}
        strokeWidth={10}
        strokeDasharray={[drawn * TICK_LENGTH, 100]}
        {...LINE}
      />
    )}
  </>
);

/** In degrees; turning by it again and again spreads things evenly without a pattern. */
const GOLDEN_ANGLE = 137.5;

type ConfettiProps = { progress: number; count: number; from: number; to: number; size: number };

/** Scraps that fly outwards from the middle, between two distances, and fade. */
export const Confetti = ({ progress, count, from, to, size }: ConfettiProps) =>
  progress > 0 &&
  [...Array(count).keys()].map((index) => {
    const angle = (index * GOLDEN_ANGLE * Math.PI) / 180;
    const distance = between(
      from,
      between(from, to, 0.3 + 0.7 * Math.abs(Math.sin(index * index))),
      phase(progress, 0, 1),
    );
    return (
      <Placed
        key={index}
        x={50 + distance * Math.cos(angle)}
        y={50 + distance * Math.sin(angle)}
        turn={index * 50 + progress * 240}
        opacity={1 - phase(progress, 0.6, 1)}
      >
        <Path
          d={`M0 0h${index % 2 ? size : 0.01}`}
          stroke={TINTS[index % TINTS.length]}
          strokeWidth={size}
          {...LINE}
        />
      </Placed>
    );
  });
