import type { FontTable, StyleTable } from '@/platform/richTextInput/format';
import { Color, FontFamily, FontStyle, Typography } from '@/ui/tokens';

// It does not stand with the converters in `html.ts`: whoever draws a note would load an XML parser with it.
const defaultCNStyles = {
  bold: { fontWeight: 'bold' },
  italic: { fontStyle: 'italic' },
  underline: { textDecorationLine: 'underline' },
  lineThrough: { textDecorationLine: 'line-through' },
  heading: { fontSize: 25 },
  body: { fontSize: 20 },
  title: { fontSize: 30 },
  ul: { fontSize: 20 },
  ol: { fontSize: 20 },
  red: { color: '#D52842' },
  green: { color: '#00BE7C' },
  blue: { color: '#007AFF' },
  orange: { color: '#F5A623' },
  black: { color: '#33363d' },
  blue_hl: { backgroundColor: '#34f3f4' },
  green_hl: { backgroundColor: '#00FFA7' },
  pink_hl: { backgroundColor: '#FFA394' },
  yellow_hl: { backgroundColor: '#F5D523' },
  orange_hl: { backgroundColor: '#f07725' },
  purple_hl: { backgroundColor: '#c925f2' },
} satisfies StyleTable;

export const getDefaultStyles = () => defaultCNStyles;

/** The faces behind the symbolic families that a note's styles name. Bold and italic are faces of their own. */
export const crossPlatformFonts = {
  regular: { fontFamily: 'regular', font: Typography.NOTE_PION_TEXT.fontFamily },
  bold: { fontFamily: 'bold', font: FontFamily.SF_PRO_DISPLAY_BOLD },
  italic: { fontFamily: 'italic', font: FontFamily.SF_PRO_DISPLAY_SEMI_BOLD_ITALIC },
  boldItalic: { fontFamily: 'boldItalic', font: FontFamily.SF_PRO_DISPLAY_BOLD_ITALIC },
} satisfies FontTable;

const noteText = { ...Typography.NOTE_PION_TEXT, fontFamily: 'regular' };

export const richEditorInputStyles: StyleTable = {
  ...defaultCNStyles,
  body: noteText,
  ul: noteText,
  bold: { fontFamily: 'bold' },
  italic: { fontFamily: 'italic' },
  boldItalic: { fontFamily: 'boldItalic' },
};

const black = { color: Color.BLACK() };
export const previewText = { ...FontStyle.TEXT_NORMAL, ...black };

/** Used with simplified styles, so that only the entries of the tags count. */
export const textPreviewStyles: StyleTable = {
  ...richEditorInputStyles,
  body: previewText,
  ul: previewText,
  bold: black,
  italic: black,
  boldItalic: black,
};
