/*
 * Builds one 48-frame animation for each kind of thing, differing only in sign and tint. Two eased
 * shares of the progress, one for appearing and one for sinking, drive the tile's height, size and
 * turn. The order of drawing gives the depth: back of the tray, tile, then the front that hides
 * it.
 */
import { G, Path, Rect } from 'react-native-svg';
import { outlines } from '@/ui/icons/drawings/outlines';
import { Color } from '@/ui/tokens';
import { type AnimationSource, between, phase } from './animation';
import { Placed } from './parts/shapes';

/** A tile with a sign appears and sinks into the inbox. Only the grid's rows from 22 to 78 are seen. */
const intoInbox = (sign: keyof typeof outlines, tint: string): AnimationSource => ({
  frames: 48,
  draw: (progress) => {
    const appeared = phase(progress, 0, 0.3);
    // Running `phase` backwards makes the tile start slowly and speed up, between 0.55 and 0.95.
    // At 0.75 only an eighth of the way is done. It ends 10.4 wide at height 70, wholly behind the
    // front.
    const sunk = 1 - phase(1 - progress, 0.05, 0.45);
    return (
      <>
        <Path
          d="M36 54h28l6 10H30Z"
          fill={Color.VORLA_MOLE}
          stroke={Color.VORLA_MOLE}
          strokeWidth={2}
          strokeLinejoin="round"
        />
        <Placed
          y={between(37, 70, sunk)}
          scale={appeared * between(1, 0.4, sunk)}
          turn={between(-25, 0, appeared)}
        >
          <Rect x={-13} y={-13} width={26} height={26} rx={6} fill={tint} />
          <G transform="scale(0.07) translate(-128 -128)">
            <Path d={outlines[sign].line} fill={Color.WHITE} />
          </G>
        </Placed>
        <Path d="M29 64h42v9a4 4 0 0 1-4 4H33a4 4 0 0 1-4-4Z" fill={Color.VORLA_SAND} />
        <Rect x={44} y={69} width={12} height={2.5} rx={1.25} fill={Color.WHITE} />
      </>
    );
  },
});

/** The things that can be shared with the app, one after the other. */
export const sharePreviews = [
  intoInbox('photo', Color.ACTION_BLUE),
  intoInbox('document', Color.PDF_PION_SUGGESTION),
  intoInbox('link', Color.LINK_PION_SUGGESTION),
  intoInbox('note', Color.ACTION_ORANGE),
  intoInbox('receipt', Color.DONE_GREEN),
  intoInbox('video', Color.TRASH_BIN),
  intoInbox('floorPlan', Color.EVENT_HOME_FAT),
] as const;
