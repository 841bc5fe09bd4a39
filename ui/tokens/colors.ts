/*
 * Builds the app's palette as one object of strings, put together once when the module loads.
 * Three entries are functions made by `shade`, which holds the opening of an rgba text until a
 * percentage closes it: `BLACK(5)` gives "rgba(0,0,0,0.05)". Where editions differ, `isVorlaApp`
 * picks the value during that load, so readers get a plain string and need no test of their own.
 * `PERSPECTIVE_COLORS` is spread in midway: it replaces an entry of the same name above it, and
 * one below replaces it. `BLACK(100)` ends in "1)" and `BLACK_100` in "1.0)", so the two paint
 * alike but are unequal as text.
 */
import { isVorlaApp } from '@/core/config';
import { PERSPECTIVE_COLORS } from '@/data/tasks/constants';

/** A colour at a whole percentage of its strength. */
const shade =
  (prefix: string) =>
  (percentage = 100) =>
    `${prefix}${percentage / 100})`;

/** Colours are compared as text here and there, so each value keeps its exact spelling. */
export const Color = {
  BLACK: shade('rgba(0,0,0,'),
  WHITE_ALPHA: shade('rgba(255,255,255,'),
  KAVLO_DARK_SAND_OPACITY: shade('rgba(102, 82, 24, '),

  // Black, white and clear
  BLACK_3: 'rgba(0,0,0,0.03)',
  BLACK_5: 'rgba(0,0,0,0.05)',
  BLACK_10: 'rgba(0,0,0,0.1)',
  BLACK_15: 'rgba(0,0,0,0.15)',
  BLACK_20: 'rgba(0,0,0,0.2)',
  BLACK_30: 'rgba(0,0,0,0.3)',
  BLACK_40: 'rgba(0,0,0,0.4)',
  BLACK_50: 'rgba(0,0,0,0.5)',
  BLACK_60: 'rgba(0,0,0,0.6)',
  BLACK_70: 'rgba(0,0,0,0.7)',
  BLACK_80: 'rgba(0,0,0,0.8)',
  BLACK_100: 'rgba(0,0,0,1.0)',
  WHITE: '#fff',
  WHITE_10: 'rgba(255,255,255,0.1)',
  WHITE_30: 'rgba(255,255,255,0.3)',
  WHITE_50: 'rgba(255,255,255,0.5)',
  WHITE_60: 'rgba(255,255,255,0.6)',
  WHITE_70: 'rgba(255,255,255,0.7)',
  WHITE_80: 'rgba(255,255,255,0.8)',
  /** Between a picture and white words, which have a contrast of 4.5 to 1 even on a white picture. */
  VEIL: 'rgba(0,0,0,0.55)',
  TRANSPARENT: 'transparent',
  TRANSPARENT_GRADIENT: '#ffffff00',
  TRANSPARENT_BLACK: '#00000000',

  // Greys and neutral surfaces
  DARK_GREY: '#666666',
  ALTO: '#DEDEDE',
  GRAY_1: '#F7F7F7',
  GRAY_5: '#4A4A4A',
  GRAY_6: '#808080',
  GRAY_7: '#DDDDDD',
  LIGHT_GREY: '#CCCCCC',
  LIGHT_DARK_GREY: '#9B9B9B',
  ELLIPSIS_GRAY_50: 'rgba(63,63,63,0.5)',
  PLACEHOLDER: '#BBBBBB',
  DEFAULT_BACKGROUND_2: '#F2F2F2',
  TABBAR_INACTIVE: '#8E8E93',
  BIANCA: '#fbfaf2',
  ATHENS_GREY: '#EFEFF4',
  ACTION_GREY: '#C5C5C5',
  WHISPER: '#E6E6E6',
  GREY: '#333333',
  INTERNAL_NOTIFICATION: '#D8D8D8',
  MERCURY_5: 'rgba(230, 230, 230, 0.05)',
  MERCURY_LIGHT: '#e5e5e5',
  DEEP_DARK: '#1A1A1A',
  CHECKBOX_GRAY: '#C4C3C8',
  BUTTON_GRAY: '#EDEDED',
  HEADER_ELLIPSIS: '#D3D1C5',
  ROW_WHITE: '#F0EEE7',
  PAGINATION_DOT: '#7F7F7F',
  KEYBOARD_CELL: '#FCFCFB',
  TIMELINE_INPUT_BORDER: '#E8E8E8',

  // The app's own palette
  VORLA_BACKGROUND_GREY: '#F8F8F6',
  VORLA_SAND: '#DAD8D0',
  VORLA_SAND_MEDIUM: '#EDECE8',
  VORLA_BRIGHT_SAND: '#F7F6F2',
  VORLA_MOLE: '#B2B0A9',
  VORLA_DARK_BLUE: '#0257B3',
  ACTION_VORLA: '#043043',
  ACTION_GREEN: '#01CE87',
  ACTION_GREEN_5: 'rgba(1, 206, 135, 0.05)',
  ACTION_ORANGE: '#FFA400',
  ACTION_BLUE: '#388FE9',
  SELECTOR: '#01CE87',
  DONE_GREEN: '#00BE7C',
  SPRING_GREEN: '#00FFA7',
  NUCLEAR_GREEN_50: 'rgba(0, 255, 198, 0.5)',
  NUCLEAR_GREEN_5: 'rgba(0, 255, 198, 0.05)',
  TURQUOISE: '#009999',
  TURQUOISE_2: '#00AF8F',
  BUTTON_BLUE_TEXT_COLOR: '#007AFF',
  DEFAULT_CURSOR_COLOR: '#426BF2',
  BRAND_CURSOR: '#0076FF',
  BLUE_5: 'rgba(0, 122, 255, 0.05)',
  BLUE_90: 'rgba(204, 228, 255, 0.9)',
  BRIGHT_BLUE: '#EDF6FF',
  BLUE_ARROW: '#75A3FF',
  TOOLTIP: '#5890FF',

  // By edition
  CLEAR_BLUE: isVorlaApp ? '#4A90E2' : '#1E37A0',
  DEFAULT_BUTTON_TEXT_COLOR: isVorlaApp ? '#007AFF' : '#1E37A0',
  IOS_BLUE: isVorlaApp ? '#037AFF' : '#1E37A0',
  TOP_NAVIGATION: isVorlaApp ? '#0058B3' : 'rgba(0,0,0,0.6)',
  NEW_CARD_BACKGROUND: isVorlaApp ? '#F7F7F7' : '#F8F7F2',

  // The partner edition's palette
  KAVLO_BLUE: '#1E37A0',
  KAVLO_SAND: '#F1EFE9',
  KAVLO_OFF_WHITE: '#F8F7F2',
  KAVLO_DARK_GREEN: '#455039',
  KAVLO_DARK_RED: '#A1412D',

  // Signals
  RED: 'red',
  PLACEHOLDER_RED: '#FFAAAA',
  ALERT_YELLOW: '#F59D23',
  ALERT_ORANGE: '#F56023',
  ALERT_RED: '#C21111',
  TIMER_RED: '#FF4864',
  RECORDING_RED: '#FF0027',
  OVERDUE_RED: '#D92B46',
  TRASH_BIN: '#D52842',
  TIMELINE_DATE: '#D0021B',
  BADGE: '#FF7F7F',

  // Single features
  MINICARD_PLACEHOLDER: '#C3D2CF',
  PDF_PION_SUGGESTION: '#EC553B',
  LINK_PION_SUGGESTION: '#006CB3',
  INBOX: '#FF8800',
  INBOX_BADGE: '#F4A625',
  SLIDE_TOP: '#0A4766',
  SLIDE_BOTTOM: '#052433',
  SLIDE_BOLD_TEXT: '#FF9F00',
  SLIDER_REPLAY: '#07344A',
  SHORTCUT_TIPS: '#F5A623',
  GOOGLE: '#EA4335',
  FACEBOOK: '#3C5A99',
  ...PERSPECTIVE_COLORS,
  ACTION_PLATE_TOP_GREEN: '#00AA6F',
  ACTION_PLATE_BOTTOM_GREEN: '#006A45',
  TIPS_BACKGROUND: '#FFEACE',
  ARTICLE: '#0058B3',
  QUICK_ACTIONS: '#48E1AC',
  HOME_IMAGES_BACKGROUND: '#C4DBF3',
  EMOJI_THEME: '#007AFF',
  EMOJI_SEARCH: '#E5E8E9',
  EMOJI_SECTION_HEADER: '#8F8F8F',

  // Categories of events
  EVENT_HOME_FAT: '#2D7B7E',
  EVENT_KEY: '#246989',
  EVENT_REMINDER: '#F62A58',
  EVENT_RECEIPT: '#42B0DB',
  EVENT_UTILITIES: '#A9B7EA',
  EVENT_SERVICES: '#5EC2C7',
  EVENT_CONSTRUCTION_RENOVATION: '#82CD8C',
  EVENT_RENOVATION: '#E8919F',
  EVENT_SERVICE: '#F5A623',
  EVENT_INSURANCE: '#A28A8E',
  EVENT_FINANCIALS: '#89C595',
  EVENT_ATTENTION: '#F57623',

  // The badge of an asset, by its state
  STATUS_COLOR: {
    ok: '#1E9F55',
    attention: '#FFC451',
    broken: '#F25D2D',
    replace: '#D0021B',
    other: '#707070',
  },
} as const;

/**
 * The main edition lets whatever lies behind the activity show through, and otherwise the ground
 * is the opaque "#F8F7F2". The choice is made once, at load, like the edition colours in the
 * palette. In the first case the value is the word "transparent" and not a hex colour, so it can't
 * be passed to `getHexColorWithOpacity`, which would read its letters as digits and put NaN into
 * the result.
 */
export const ACTIVITY_BACKGROUND = isVorlaApp ? Color.TRANSPARENT : Color.KAVLO_OFF_WHITE;

/** "#48E1AC" and 0.3 give "rgba(72,225,172,0.3)". */
export const getHexColorWithOpacity = (color?: string | null, opacity = 1) => {
  // Null, undefined and the empty string all end here with "rgba(0,0,0,0.3)", and the opacity
  // asked for plays no part. Past this point the text must be "#" and six hex digits, because the
  // pairs are cut at the fixed places 1, 3 and 5: "48", "E1" and "AC" become 72, 225 and 172. The
  // short "#fff" of `Color.WHITE` has no digits for the third pair, and an rgba text doesn't fit
  // either. Opacity runs from 0 to 1 here, while the `shade` functions count in percent: 0.3 here
  // is 30 there.
  if (!color) return Color.BLACK(30);
  const channels = [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));
  return `rgba(${channels.join(',')},${opacity})`;
};

/** The colours of task lists and of the pointers in a photo note, in the order in which they are offered. */
export const COLORS_ARRAY: readonly string[] = [
  '#051B3C',
  '#0A4460',
  '#0257B3',
  '#007AFF',
  '#005135',
  '#02774E',
  '#07BE7C',
  '#8D2509',
  '#EC543B',
  '#FF991F',
  '#0A4651',
  '#037487',
  '#02A3BF',
  '#19097F',
  '#5244AA',
  '#7F72D1',
  '#AD0034',
  '#EB0046',
  '#FF3370',
  '#42526E',
  '#7A869A',
];
