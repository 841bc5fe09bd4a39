/*
 * Produces the app's text styles in two sets: `FontStyle`, a scale without colours that depends on
 * the edition, and `Typography`, finished styles that are listed once for both editions. Both
 * builders look up a face by its key in `FontFamily` and pass any line height through `holdRing`,
 * so the height written in a table is a minimum and not always the result. `text` leaves out
 * whatever is null and spreads `others` last, so an extra field wins over the ones before it. The
 * sets share some names with different values: `CARD_TITLE_SMALL` has size 10 in the scale and 17
 * in `Typography`.
 */
import type { TextStyle } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { Color } from './colors';
import { Padding } from './dimensions';

/** The faces the app carries, under the names that `ui/icons/fonts.ts` registers. */
export const FontFamily = {
  SF_UI_DISPLAY_SEMI_BOLD: 'SF-UI-Display-Semibold',
  SF_UI_DISPLAY_REGULAR: 'SF-UI-Display-Regular',
  SF_UI_TEXT_REGULAR: 'SF-UI-Text-Regular',
  SF_UI_TEXT_MEDIUM: 'SF-UI-Text-Medium',
  FILSON_SOFT_MEDIUM: 'FilsonSoft-Medium',
  SF_PRO_TEXT_REGULAR: 'SF-Pro-Text-Regular',
  SF_PRO_TEXT_MEDIUM: 'SF-Pro-Text-Medium',
  SF_PRO_TEXT_SEMI_BOLD: 'SF-Pro-Text-Semibold',
  SF_PRO_DISPLAY_MEDIUM: 'SF-Pro-Display-Medium',
  SF_PRO_DISPLAY_SEMI_BOLD: 'SF-Pro-Display-Semibold',
  SF_PRO_DISPLAY_BOLD: 'SF-Pro-Display-Bold',
  SF_PRO_DISPLAY_HEAVY: 'SF-Pro-Display-Heavy',
  INTER_REGULAR: 'Inter-Regular',
  INTER_MEDIUM: 'Inter-Medium',
  INTER_SEMI_BOLD: 'Inter-SemiBold',
  INTER_BOLD: 'Inter-Bold',
  SF_PRO_DISPLAY_SEMI_BOLD_ITALIC: 'SF-Pro-Display-SemiboldItalic',
  SF_PRO_DISPLAY_BOLD_ITALIC: 'SF-Pro-Display-BoldItalic',
  LUNAR_REGULAR: 'Lunar-Regular',
};

/**
 * The keys of `FontFamily`, not the registered names: a table says 'INTER_BOLD' and the style
 * receives 'Inter-Bold'. A misspelt key thus fails at compile time, and a face must be entered in
 * `FontFamily` before a style can use it.
 */
type Face = keyof typeof FontFamily;
/**
 * Size and line height are required here, though `TextStyle` has them optional, so code that
 * calculates with a step needs no check for undefined. Face and letter spacing stay optional,
 * since `scale` leaves the spacing out when none is given.
 */
type ScaleStyle = Pick<TextStyle, 'fontFamily' | 'letterSpacing'> & { fontSize: number; lineHeight: number };

/**
 * The ring of an Å reaches above a lower line, and would be cut off there: on a phone always, in a browser wherever a
 * text ends in an ellipsis.
 */
const holdRing = (fontSize: number, lineHeight: number) => Math.max(lineHeight, Math.round(1.29 * fontSize));

/** One step of the type scale. */
const scale = (fontSize: number, lineHeight: number, key: Face, letterSpacing?: number): ScaleStyle => ({
  fontFamily: FontFamily[key],
  ...(letterSpacing !== undefined && { letterSpacing }),
  fontSize,
  lineHeight: holdRing(fontSize, lineHeight),
});

/**
 * Spacing is passed as an explicit 0, which `scale` keeps because it tests for undefined and not
 * for a falsy value. Laid over another style, such a step therefore resets the spacing, where one
 * without the field would let the earlier spacing stand. The line height still goes through
 * `holdRing`: 17 on 20 comes out as 17 on 22.
 */
const lunar = (fontSize: number, lineHeight: number) => scale(fontSize, lineHeight, 'LUNAR_REGULAR', 0);

/**
 * The arguments are size, wished line height, face and letter spacing. `holdRing` raises a line
 * that is lower than 1.29 times the size: `TITLE_HUGE` asks for 41, but 1.29 times 34 is 43.86, so
 * it gets 44, while `TITLE_SMALL` keeps its 24 because 17 needs only 22. Anything laid out around
 * a step should read `lineHeight` from the finished style. `ID_TITLE` is empty in this edition, so
 * spreading it changes nothing. Its partial type lets the partner's scale fill it, and makes
 * readers allow for missing fields.
 */
const mainScale = {
  TITLE_ENORMOUS: scale(50, 60, 'INTER_BOLD', -1.15),
  TITLE_HUGE: scale(34, 41, 'INTER_BOLD', -0.82),
  TITLE_BIG: scale(28, 34, 'INTER_SEMI_BOLD', -0.9),
  TITLE_MEDIUM: scale(23, 29, 'INTER_SEMI_BOLD', -1),
  TITLE_NORMAL: scale(19, 24, 'INTER_SEMI_BOLD', -0.3),
  TITLE_SMALL: scale(17, 24, 'INTER_SEMI_BOLD', -0.2),
  TITLE_TINY: scale(15, 20, 'INTER_SEMI_BOLD', -0.1),
  TITLE_MICRO: scale(12, 16, 'INTER_SEMI_BOLD', -0.1),
  TEXT_BIG: scale(17, 22, 'INTER_REGULAR', -0.41),
  TEXT_NORMAL: scale(15, 18, 'INTER_REGULAR', -0.24),
  TEXT_SMALL: scale(12, 16, 'INTER_REGULAR'),
  TEXT_TINY: scale(8, 9, 'INTER_REGULAR'),
  CARD_TITLE_BIG: scale(23, 29, 'INTER_BOLD', -0.9),
  CARD_TITLE_NORMAL: scale(17, 20, 'INTER_BOLD', -0.3),
  CARD_TITLE_SMALL: scale(10, 12, 'INTER_BOLD', -0.22),
  CARD_TAG_FAT: scale(16, 20, 'INTER_SEMI_BOLD', -0.35),
  CARD_TAG_THIN: scale(16, 20, 'INTER_MEDIUM', -0.65),
  CARD_TAG_MICRO: scale(10, 12, 'INTER_MEDIUM', 0),
  MINICARD_SUBTITLE: scale(12, 16, 'INTER_MEDIUM', -0.25),
  PION_TITLE: scale(13, 16, 'INTER_REGULAR', -0.31),
  PION_TITLE_FAT: scale(13, 16, 'INTER_SEMI_BOLD', 0.12),
  CAPS_SMALL: scale(10, 12, 'INTER_SEMI_BOLD', 0.45),
  CAPS_BIG: scale(12, 14, 'INTER_SEMI_BOLD', 0.5),
  ID_TITLE: {} as Partial<ScaleStyle>,
};

/**
 * The whole main scale is copied first and the entries after it replace single steps, so the
 * spread has to stay on top. Steps that aren't named here keep their Inter face, and a change to
 * them in `mainScale` reaches both editions. The four Lunar steps repeat the sizes and line
 * heights of the main scale, so only face and spacing differ, and a new size must be entered in
 * both places. `ID_TITLE` gets its content here: 24 on 29 becomes 24 on 31. The type annotation
 * keeps the two scales alike in their keys, so `FontStyle` can be read without asking for the
 * edition.
 */
const partnerScale: typeof mainScale = {
  ...mainScale,
  TITLE_HUGE: lunar(34, 41),
  CARD_TITLE_NORMAL: lunar(17, 20),
  CARD_TAG_FAT: lunar(16, 20),
  CARD_TAG_MICRO: lunar(10, 12),
  ID_TITLE: scale(24, 29, 'INTER_REGULAR', -0.82),
};

/** The type scale: styles without a colour. */
export const FontStyle = isVorlaApp ? mainScale : partnerScale;

/** A text style with its colour; `null` leaves a field to the platform. */
const text = (
  key: Face | null,
  fontSize: number,
  lineHeight: number | null,
  letterSpacing: number | null,
  color?: string,
  others?: TextStyle,
): TextStyle => ({
  ...(key && { fontFamily: FontFamily[key] }),
  fontSize,
  ...(lineHeight !== null && { lineHeight: holdRing(fontSize, lineHeight) }),
  ...(letterSpacing !== null && { letterSpacing }),
  ...(color && { color }),
  ...others,
});

/** Complete text styles, most with a colour. */
export const Typography = {
  CARD_TAG: text('SF_PRO_TEXT_REGULAR', 15, 20, -0.24, Color.WHITE_80),
  TITLE: text('FILSON_SOFT_MEDIUM', 16, 16, 2, Color.WHITE),
  SUBTITLE: text('SF_UI_TEXT_REGULAR', 12, null, 0.3, Color.WHITE_70),
  BOLD_TEXT: { fontWeight: 'bold' } as TextStyle,
  ACCEPT_TEXT: text('SF_PRO_DISPLAY_BOLD', 28, 34, 0.34, Color.WHITE),
  DECLINE_TEXT: text('SF_PRO_TEXT_SEMI_BOLD', 20, 24, 0, Color.WHITE_80),
  CARD_TITLE_SMALL: text('SF_PRO_TEXT_SEMI_BOLD', 17, 22, -0.41, Color.WHITE),
  HEADER_TEXT: text('SF_UI_DISPLAY_SEMI_BOLD', 20, null, null, '#4A4A4A'),
  PION_BUTTON_TITLE: text('SF_UI_TEXT_REGULAR', 13, 15, -0.31, Color.BLACK_70),
  CAPTION_WHITE: text('SF_UI_DISPLAY_SEMI_BOLD', 11, null, null, Color.WHITE),
  BACK_TEXT: text('SF_PRO_TEXT_REGULAR', 17, 20, -0.41, Color.TOP_NAVIGATION),
  PION_HEADER_TEXT: text('SF_PRO_TEXT_SEMI_BOLD', 13, 18, -0.08, Color.WHITE),
  PION_LINK_TEXT: text('SF_PRO_TEXT_REGULAR', 12, 16, 0, Color.BLACK_60),
  SUGGESTIONS: text('SF_UI_TEXT_REGULAR', 16, 24, null, '#4A4A4A'),
  BRAND_TEXT: text('SF_UI_TEXT_MEDIUM', 16, 24, 2, Color.GRAY_5),
  LARGE_TITLE: text('SF_PRO_DISPLAY_BOLD', 34, 40, 0.41, Color.WHITE),
  SMALL_TITLE: text('SF_UI_DISPLAY_SEMI_BOLD', 16, 24, null, Color.WHITE),
  SMALL_TEXT: text('SF_PRO_TEXT_REGULAR', 12, 16, null, Color.WHITE),
  FAT_BIG_TEXT: text('SF_PRO_DISPLAY_BOLD', 23, 29, 0.37, Color.WHITE),
  FAT_MEDIUM_TEXT: text('SF_PRO_TEXT_SEMI_BOLD', 19, 24, -0.49, Color.WHITE),
  FAT_SMALL_TEXT: text('SF_PRO_DISPLAY_SEMI_BOLD', 23, 29, 0.37, Color.WHITE),
  CARD_PLACEHOLDER_TITLE: text('SF_UI_DISPLAY_REGULAR', 16, 16, 0.3, Color.WHITE_70),
  MINICARD_PLACEHOLDER_TITLE_2_SMALL: text('SF_PRO_TEXT_MEDIUM', 9, 10, 0.05, Color.BLACK(60)),
  MINICARD_PLACEHOLDER_SUBTITLE_2_SMALL: text('SF_PRO_TEXT_REGULAR', 12.5, 14, -0.2, Color.BLACK(100), {
    marginTop: Padding.TINY,
  }),
  NORMAL_TEXT: text('SF_UI_TEXT_REGULAR', 16, 24, null),
  SEARCH_INPUT_TEXT: text('SF_PRO_TEXT_REGULAR', 17, null, -0.41, Color.BLACK(100)),
  INVITE_OVERLAY_PRE_TITLE: text('SF_PRO_TEXT_SEMI_BOLD', 13, 19, -0.13, Color.WHITE, { textAlign: 'left' }),
  INVITE_OVERLAY: text('SF_PRO_DISPLAY_SEMI_BOLD', 23, 29, 0.37, Color.WHITE, { textAlign: 'left' }),
  SMALL_GREY_TEXT: text('SF_UI_TEXT_REGULAR', 10, 16, null, Color.WHITE),
  FIELD_ERROR: text(null, 12, 16, null, Color.WHITE_70),
  FAB_ITEM: text('SF_UI_DISPLAY_SEMI_BOLD', 14, 16, 0.3, Color.WHITE, { maxWidth: 110, textAlign: 'center' }),
  MEDIUM_TITLE: text('SF_PRO_DISPLAY_SEMI_BOLD', 28, 34, 0.34, Color.WHITE),
  GUIDE_TYPE_PLATE_TEXT: text('SF_PRO_DISPLAY_SEMI_BOLD', 28, 34, 0.34, Color.WHITE),
  GUIDE_TYPE_PLATE_TEXT_BUTTON: text('SF_PRO_TEXT_SEMI_BOLD', 15, 20, -0.24, Color.WHITE),
  TYPE_PLATE_AUTO_FILL_TEXT_TITLE: text('SF_PRO_TEXT_SEMI_BOLD', 19, 24, -0.49, Color.WHITE_50),
  FEED_CARD_SMALL_TITLE: text('SF_PRO_TEXT_SEMI_BOLD', 19, 24, -0.49, Color.WHITE_80),
  SLIDE_TEXT: text('SF_PRO_DISPLAY_BOLD', 34, 41, 0.41, Color.WHITE),
  MICRO_CARD_ITEM_TITLE: text('SF_PRO_DISPLAY_BOLD', 10, 12, 0.15, Color.GRAY_5),
  CARD_ITEM_SUBTITLE: text('SF_PRO_TEXT_SEMI_BOLD', 12, 14, -0.22, Color.BLACK(50)),
  TIMELINE_SECTION_HEADER: text('SF_PRO_DISPLAY_HEAVY', 23, 29, 1, Color.BLACK(15)),
  HOME_TIMELINE_INFO_DESCRIPTION: text('SF_PRO_TEXT_REGULAR', 17, 20, -0.46, Color.BLACK(100)),
  TIMELINE_CARD: text('SF_PRO_DISPLAY_SEMI_BOLD', 16, 19, 0.47, Color.GRAY_5),
  BM_INPUT_PLACEHOLDER: text('SF_PRO_TEXT_REGULAR', 17, 22, -0.46, Color.BLACK(50)),
  MOVE_PION_HOME_TITLE: text('SF_PRO_DISPLAY_BOLD', 24, 28.7, 0.3, Color.BLACK(100)),
  MOVE_PION_CARD_TITLE_SCALED: text('SF_PRO_DISPLAY_BOLD', 18, 18.44, 0.26, Color.BLACK(80)),
  NOTE_PION_TEXT: text('SF_PRO_DISPLAY_SEMI_BOLD', 23, 29, -0.1, Color.BLACK_100),
  BOTTOM_TEXT: text('SF_PRO_TEXT_SEMI_BOLD', 12, 16, -0.22, Color.LIGHT_DARK_GREY),
  BRAND_SCAN_INVITE: text('SF_PRO_TEXT_SEMI_BOLD', 10, 12, 0.32, Color.WHITE),
  CAPTION: text('SF_PRO_TEXT_REGULAR', 12, 16, null, Color.BLACK_100),
};
