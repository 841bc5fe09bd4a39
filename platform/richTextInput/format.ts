import type { TextStyle } from 'react-native';

// Notes are stored in this form, with the fields in this order.

/** A run of equally styled text. One that opens a line begins with its line break, unless it is the block's first. */
export type RichTextSpan = {
  id: string;
  text: string;
  /** The length of `text`, in UTF-16 units. */
  len: number;
  /** Style names, in the order they were applied. */
  stype: string[];
  styleList: TextStyle;
  /** The kind of its paragraph: one of `TAGS`. */
  tag: string;
  NewLine: boolean;
  /** A list's marker, which the user did not write. */
  readOnly?: boolean;
};

export type TextBlock = { id: string; component: 'text'; content: RichTextSpan[] };

export type ImageBlock = {
  component: 'image';
  url: string;
  imageId: string | null;
  size: { width: number; height: number };
};

export type RichTextBlock = TextBlock | ImageBlock;

export const TAGS = ['body', 'title', 'heading', 'ul', 'ol'];

/** The look of each style name and tag. */
export type StyleTable = Record<string, TextStyle>;

/** The face that is drawn for each symbolic `fontFamily` of a style table. */
export type FontTable = Record<string, { fontFamily: string; font: string | undefined }>;

/** For rows, blocks and spans. */
export const createId = () => Math.random().toString(36).slice(2, 12);

const merged = (names: string[], table: StyleTable): TextStyle =>
  Object.assign({}, ...names.map((name) => table[name]));

type Styled = Pick<RichTextSpan, 'stype' | 'tag'>;

/** What a span stores as `styleList`. The tag overrides the names here, so it is not what is drawn. */
export const storedStyleOf = ({ stype, tag }: Styled, table: StyleTable) => merged([...stype, tag], table);

export function drawnStyleOf({ stype, tag }: Styled, table: StyleTable, fonts: FontTable = {}): TextStyle {
  const has = (...names: string[]) => names.every((name) => stype.includes(name));
  const style = merged([tag, ...stype, ...(has('bold', 'italic') ? ['boldItalic'] : [])], table);
  if (has('underline', 'lineThrough')) style.textDecorationLine = 'underline line-through';
  const face = Object.values(fonts).find(({ fontFamily }) => fontFamily === style.fontFamily);
  return face ? { ...style, fontFamily: face.font } : style;
}

export function createTextBlock(table: StyleTable, text = ''): TextBlock {
  const span = {
    id: createId(),
    text,
    len: text.length,
    stype: [],
    styleList: { ...table.body },
    tag: 'body',
    NewLine: true,
  };
  return { id: createId(), component: 'text', content: [span] };
}
