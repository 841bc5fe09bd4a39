/*
 * Builds the pictures of suggested documents from three choices: a paper, a sign laid on it and
 * the sign's tint. A table names these for each suggestion, and `SuggestionDrawing` puts them
 * together in one square view box. The elements are made once, when the module loads, and are then
 * shared by whoever looks them up by key.
 */
import type { ReactElement, ReactNode } from 'react';
import Svg, { G, Path, Rect } from 'react-native-svg';
import { Color } from '@/ui/tokens';
import { outlines } from './outlines';

/**
 * A new kind of paper also needs an entry in `papers` and in `signTop`; the `Record` types make
 * the compiler insist on both.
 */
type Papers = 'sheet' | 'receipt' | 'plan' | 'booklet';
/**
 * Read by position, so the order matters.
 */
type Row = [paper: Papers, sign: keyof typeof outlines, tint: string];

const SAND = Color.VORLA_SAND;

/**
 * The top right corner is cut off from (70, 18) to (84, 32); the fold drawn after it in `papers`
 * fills that gap.
 */
const sheet = (
  <Path
    d="M28 18h42l14 14v56a5 5 0 0 1-5 5H30a5 5 0 0 1-5-5V21a3 3 0 0 1 3-3Z"
    fill={Color.WHITE}
    stroke={SAND}
  />
);

/** What the document is written on; each leaves the same room for its sign. */
const papers: Record<Papers, ReactNode> = {
  sheet: (
    <>
      {sheet}
      <Path d="M70 18v11a3 3 0 0 0 3 3h11Z" fill={SAND} />
      <Path d="M36 74h37M36 82h24" stroke={SAND} strokeWidth={4} strokeLinecap="round" />
    </>
  ),
  receipt: (
    <>
      <Path
        d="M28 18h53a3 3 0 0 1 3 3v71l-7.4-5-7.3 5-7.4-5-7.4 5-7.4-5-7.3 5-7.4-5-7.4 5V21a3 3 0 0 1 3-3Z"
        fill={Color.WHITE}
        stroke={SAND}
      />
      <Path d="M36 71h24M70 71h4M36 79h16M66 79h8" stroke={SAND} strokeWidth={4} strokeLinecap="round" />
    </>
  ),
  plan: (
    <>
      <Rect x={16} y={22} width={77} height={66} rx={5} fill={Color.EVENT_KEY} />
      <Path
        d="M16 38.5h77M16 55h77M16 71.5h77M35 22v66M54.5 22v66M74 22v66"
        stroke={Color.WHITE}
        opacity={0.14}
      />
    </>
  ),
  booklet: (
    <>
      <Rect x={25} y={18} width={59} height={75} rx={6} fill={Color.ARTICLE} />
      <Path d="M43 80h23" stroke={Color.WHITE} strokeWidth={4} strokeLinecap="round" opacity={0.7} />
    </>
  ),
};

/**
 * Sheets and receipts are white and need a coloured tint, while plans and booklets are coloured
 * and take a white one. A white sign on a sheet would vanish.
 */
const drawings: Record<string, Row> = {
  files_bathroomrenovation: ['sheet', 'bath', Color.EVENT_RECEIPT],
  files_blueprints: ['plan', 'compass', Color.WHITE],
  files_computerreceipt: ['receipt', 'computer', Color.EVENT_KEY],
  files_easement: ['sheet', 'signpost', Color.EVENT_HOME_FAT],
  files_floorplan: ['plan', 'floorPlan', Color.WHITE],
  files_homeinspectionreport: ['sheet', 'lens', Color.EVENT_HOME_FAT],
  files_homeinsurancepolicy: ['sheet', 'umbrella', Color.ARTICLE],
  files_kitchenrenovation: ['sheet', 'pot', Color.PDF_PION_SUGGESTION],
  files_mortgageagreement: ['sheet', 'bank', Color.ARTICLE],
  files_passport: ['booklet', 'web', Color.WHITE],
  files_phonereceipt: ['receipt', 'phone', Color.EVENT_KEY],
  files_propertyplan: ['plan', 'map', Color.WHITE],
  files_prospectus: ['sheet', 'house', Color.EVENT_HOME_FAT],
  files_purchaseagreement: ['sheet', 'handshake', Color.EVENT_KEY],
  files_tvreceipt: ['receipt', 'television', Color.EVENT_KEY],
  files_vaccinationcertificate: ['sheet', 'syringe', Color.TRASH_BIN],
  files_valuationcertificate: ['sheet', 'chart', Color.ACTION_PLATE_TOP_GREEN],
  files_weddingringreceipt: ['receipt', 'ring', Color.EVENT_RENOVATION],
  files_will: ['sheet', 'feather', Color.EVENT_INSURANCE],
};

/**
 * The side of the view box, in the units that the paper paths use. The papers are centred across
 * it: a plan runs from 16 to 93, with its middle at 54.5.
 */
const SIZE = 109;
/**
 * The side of a sign in the same units. On a sheet it reaches from 27 to 67, clear of the first
 * line, whose stroke begins at 72.
 */
const SIGN = 40;
/** Plans and booklets carry their sign in the middle, the others above their lines. */
const signTop: Record<Papers, number> = { sheet: 27, receipt: 24, plan: (SIZE - SIGN) / 2, booklet: 27 };

/**
 * The outlines are drawn on a grid of 256, so they shrink by 40 / 256, about 0.156, and then move
 * 34.5 to the right, which centres them. The scale applies before the shift, so `signTop` is in
 * view box units. `fill="none"` on the root keeps the papers' stroked lines from being filled, and
 * the group's tint colours both layers of the sign, the faint ground below the line.
 */
const SuggestionDrawing = ({ row: [paper, sign, tint] }: { row: Row }) => (
  <Svg width="100%" height="100%" viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none">
    {papers[paper]}
    <G transform={`translate(${(SIZE - SIGN) / 2} ${signTop[paper]}) scale(${SIGN / 256})`} fill={tint}>
      <Path d={outlines[sign].ground} opacity={0.3} />
      <Path d={outlines[sign].line} />
    </G>
  </Svg>
);

/** The built-in pictures of suggested documents, by "files_" and the suggestion's key; each fills its box. */
export const SUGGESTION_DRAWINGS: Record<string, ReactElement> = Object.fromEntries(
  Object.entries(drawings).map(([key, row]) => [key, <SuggestionDrawing key={key} row={row} />]),
);
