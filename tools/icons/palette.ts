/** The tints of the pictures, taken from the app's colour table. */
const TINTS = {
  blue: '#007AFF',
  navy: '#0058B3',
  sea: '#246989',
  teal: '#2D7B7E',
  mint: '#5EC2C7',
  sky: '#42B0DB',
  periwinkle: '#A9B7EA',
  green: '#00BE7C',
  leaf: '#82CD8C',
  sage: '#89C595',
  amber: '#F5A623',
  orange: '#F57623',
  rust: '#EC553B',
  red: '#D52842',
  rose: '#F62A58',
  blush: '#E8919F',
  stone: '#A28A8E',
  mole: '#B2B0A9',
  grey: '#8E8E93',
} as const;

export type Tint = keyof typeof TINTS;

const channels = (hex: string) => [1, 3, 5].map((at) => Number.parseInt(hex.slice(at, at + 2), 16));

const luminance = (rgb: number[]) => {
  const [r = 0, g = 0, b = 0] = rgb.map((value) => {
    const part = value / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
};

/** Contrast with white that a sign needs to be seen by everybody, whichever of the two is the ground. */
const LEGIBLE = 3;

/** Light tints are taken down until a white glyph can be read on them; the weak channels go first, so they stay clear. */
const legible = (hex: string) => {
  let rgb = channels(hex);
  const strongest = Math.max(...rgb);
  while (1.05 / (luminance(rgb) + 0.05) < LEGIBLE) {
    rgb = rgb.map((value) => Math.max(0, value - 1 - (strongest - value) / 100));
  }
  return `#${rgb.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;
};

export const tints = Object.fromEntries(
  Object.entries(TINTS).map(([name, hex]) => [name, legible(hex)]),
) as Record<Tint, string>;

export const WHITE = '#FFFFFF';
export const PAPER = '#F7F6F2';
export const SAND = '#DAD8D0';
export const INK = '#333333';
export const CHOSEN = '#007AFF';
export const RESTING = '#8E8E93';
