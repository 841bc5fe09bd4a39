import type { FontTable, StyleTable } from '@/platform/richTextInput/format';
import { Color, FontFamily, FontStyle, Typography } from '@/ui/tokens';
import { getDefaultStyles } from './html';

/** The faces behind the symbolic families that a note's styles name. Bold and italic are faces of their own. */
export const crossPlatformFonts = {
  regular: { fontFamily: 'regular', font: Typography.NOTE_PION_TEXT.fontFamily },
  bold: { fontFamily: 'bold', font: FontFamily.SF_PRO_DISPLAY_BOLD },
  italic: { fontFamily: 'italic', font: FontFamily.SF_PRO_DISPLAY_SEMI_BOLD_ITALIC },
  boldItalic: { fontFamily: 'boldItalic', font: FontFamily.SF_PRO_DISPLAY_BOLD_ITALIC },
} satisfies FontTable;

const noteText = { ...Typography.NOTE_PION_TEXT, fontFamily: 'regular' };

export const richEditorInputStyles: StyleTable = {
  ...getDefaultStyles(),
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
