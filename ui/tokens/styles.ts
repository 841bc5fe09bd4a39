/*
 * Joins colours, distances and type steps into the styles that components share: shadows, plates,
 * tag chips, tabs and micro tags. The last three each have a main record and a partner record that
 * spreads it and replaces entries, and `isKavloApp` decides at load which one goes to
 * `StyleSheet.create`. A replaced entry is replaced whole, so one that should keep its base fields
 * has to spread the base entry itself. Shadows come from `shadow`, which in a browser works from
 * the elevation: `shadow(8, 0.3, 8, 12)` gives an offset of 6, a radius of 18 and an opacity of
 * 0.2.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { isKavloApp, isWeb } from '@/core/config';
import { Color } from './colors';
import { Padding } from './dimensions';
import { FontStyle } from './fonts';
import { CENTRED, CENTRED_ROW } from './looks';

/** Android's shadows are never darker than this, whatever their opacity says. */
const DARKEST_SHADOW = 0.2;

/** iOS draws the first three measures and Android the `elevation`. A browser is given what Android would draw. */
export const shadow = (down: number, opacity: number, radius: number, elevation: number) => ({
  shadowOffset: { width: 0, height: isWeb ? elevation / 2 : down },
  shadowOpacity: isWeb ? Math.min(opacity, DARKEST_SHADOW) : opacity,
  shadowRadius: isWeb ? 1.5 * elevation : radius,
  shadowColor: Color.BLACK(100),
  elevation,
});

/** Plain records, which components merge into their own styles. */
export const ShadowStyles = {
  SHADOW_4: shadow(2, 0.23, 2.6, 4),
  SHADOW_8: shadow(4, 0.3, 4.6, 8),
  SHADOW_16: shadow(8, 0.44, 10.3, 16),
  SHADOW_STANDARD: shadow(8, 0.1, 8, 8),
};

/** The soft shadow of white words over a picture, which may be light. */
export const WORDS_OVER_PICTURE = { textShadowColor: Color.BLACK(80), textShadowRadius: 8 };

/** The white plate behind a pion or a card tile. */
export const PionsStyles = StyleSheet.create({
  container: {
    marginHorizontal: Padding.SMALL,
    marginVertical: Padding.TINY,
    backgroundColor: Color.WHITE,
  },
  platePassive: { backgroundColor: Color.WHISPER },
  shadowsPlateNormal: shadow(8, 0.1, 8, 8),
  shadowsPlateElevated: shadow(8, 0.3, 8, 12),
  shadowPlateSelected: shadow(8, 0.5, 8, 16),
});

/** A navigation header with neither a line nor a shadow. */
export const CommonStyles = StyleSheet.create({
  headerStyle: { borderBottomWidth: 0, shadowColor: Color.TRANSPARENT },
});

/**
 * Shared by tag chips and tabs. The partner edition takes half of it, 14, as corner radius, which
 * makes the ends half circles; deriving the radius keeps them so when the height changes.
 */
const CHIP_HEIGHT = 28;
/**
 * Comes to "rgba(102, 82, 24, 0.1)", so the ground beneath shows through. The same object stands
 * in chips, tabs and micro tags: a change here reaches all three.
 */
const sandTint = { backgroundColor: Color.KAVLO_DARK_SAND_OPACITY(10) };
/**
 * Must be spread after a style that has a colour of its own, such as `tagText`, or the 70 percent
 * black there would win.
 */
const fullBlack = { color: Color.BLACK(100) };

/**
 * The type step brings no colour, so it is added here. Its face already follows the edition
 * through `FontStyle`. Light and dark chips share this text and differ in their plates.
 */
const tagText: TextStyle = { ...FontStyle.CARD_TAG_FAT, color: Color.BLACK(70) };
/**
 * The colour token has already chosen between "#007AFF" and "#1E37A0", which is why the partner's
 * record has no entry for this text.
 */
const editTagText: TextStyle = { ...FontStyle.CARD_TAG_FAT, color: Color.DEFAULT_BUTTON_TEXT_COLOR };

/**
 * `container` holds the measures of a plain chip, and the Default and Dark entries add only a
 * ground. Zero margins in other entries cancel those of `container` when laid over it. Where
 * `CENTRED_ROW` is spread, `justifyContent` has to come after it, or the content would stay
 * centred. `flexShrink: 1` lets a long text give way inside its row, which React Native doesn't do
 * by default. The casts widen each entry to a general style, so that the partner's record may put
 * other fields in its place.
 */
const vorlaTagStyle = {
  container: {
    ...CENTRED_ROW,
    height: CHIP_HEIGHT,
    paddingHorizontal: Padding.SMALL,
    marginHorizontal: Padding.TINY,
    marginTop: Padding.SMALL,
    borderRadius: 5,
  } as ViewStyle,
  containerDefault: { backgroundColor: Color.BLACK(5) } as ViewStyle,
  containerDark: { backgroundColor: Color.WHITE_ALPHA(70) } as ViewStyle,
  editContainerDefaut: { backgroundColor: Color.BLUE_5 } as ViewStyle,
  editContainerDark: { backgroundColor: Color.BLUE_90 } as ViewStyle,
  tagTextDefault: tagText,
  tagTextDark: tagText,
  editTagTextDefault: editTagText,
  editTagTextDark: editTagText,
  richTagContainer: {
    ...CENTRED_ROW,
    ...shadow(12, 0.1, 5, 12),
    justifyContent: 'flex-start',
    backgroundColor: Color.WHITE_ALPHA(100),
    borderRadius: 5,
    paddingLeft: 0,
    paddingRight: Padding.SMALL,
    marginLeft: 0,
    marginRight: Padding.TINY,
  } as ViewStyle,
  tagHeaderContainer: {
    ...shadow(8, 0.1, 8, 8),
    marginTop: 0,
    marginLeft: 0,
    marginRight: 0,
    borderRadius: 8,
  } as ViewStyle,
  tagPlainHeaderContainer: { paddingLeft: Padding.TINY, paddingRight: Padding.MEDIUM } as ViewStyle,
  richTagFlatContainer: {
    ...CENTRED_ROW,
    justifyContent: 'flex-start',
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    borderRadius: 5,
    elevation: 12,
    marginTop: 0,
    paddingHorizontal: 0,
    marginHorizontal: 0,
  } as ViewStyle,
  richTagText: {
    ...FontStyle.CARD_TAG_FAT,
    ...fullBlack,
    flexShrink: 1,
    marginLeft: Padding.SMALL,
  } as TextStyle,
  richTagFlatText: {
    ...FontStyle.CARD_TAG_FAT,
    ...fullBlack,
    flexShrink: 1,
    marginHorizontal: Padding.SMALL,
  } as TextStyle,
  tagInPionContainer: {
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    paddingHorizontal: 0,
    marginHorizontal: 0,
    marginTop: 0,
    borderRadius: 8,
    justifyContent: 'flex-start',
  } as ViewStyle,
  tagInPionText: {
    ...FontStyle.TITLE_TINY,
    ...fullBlack,
    flexShrink: 1,
    marginHorizontal: Padding.SMALL,
  } as TextStyle,
  linkInPionContainer: {
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    paddingHorizontal: Padding.MEDIUM,
    marginHorizontal: 0,
    marginTop: 0,
    borderRadius: 8,
  } as ViewStyle,
  linkInPionText: { ...FontStyle.TITLE_TINY, ...fullBlack, marginLeft: Padding.SMALL } as TextStyle,
};

/**
 * `container` spreads its base again, since without that the height, margins and centring would be
 * lost. The flat rich tag has only an elevation in the main record, which iOS ignores; the added
 * `shadow` gives it the other measures too.
 */
const kavloTagStyle: typeof vorlaTagStyle = {
  ...vorlaTagStyle,
  container: {
    ...vorlaTagStyle.container,
    paddingHorizontal: Padding.MEDIUM,
    borderRadius: CHIP_HEIGHT / 2,
  },
  containerDefault: sandTint,
  containerDark: sandTint,
  tagTextDefault: { ...tagText, ...fullBlack },
  tagTextDark: { ...tagText, ...fullBlack },
  richTagFlatContainer: { ...vorlaTagStyle.richTagFlatContainer, ...shadow(12, 0.1, 5, 12) },
};

/** The tag chip. */
export const TagsStyle = StyleSheet.create(isKavloApp ? kavloTagStyle : vorlaTagStyle);

/**
 * `tabText` carries the font and the state texts only a colour, so a label needs both. Likewise a
 * state's ground must be laid over `container`, whose own ground is white. The outline's border
 * lies within the height of 28, so it doesn't make the tab taller.
 */
const vorlaTabs = {
  container: {
    height: CHIP_HEIGHT,
    borderRadius: 5,
    backgroundColor: Color.WHITE,
    paddingHorizontal: Padding.MEDIUM,
    marginHorizontal: 6,
    marginVertical: Padding.TINY,
    justifyContent: 'center',
  } as ViewStyle,
  tabText: FontStyle.CARD_TAG_FAT as TextStyle,
  normalTabContainer: { backgroundColor: Color.BLACK(5) } as ViewStyle,
  normalTabText: { color: Color.BLACK(70) } as TextStyle,
  otulineTabContainer: {
    backgroundColor: Color.TRANSPARENT,
    borderColor: Color.BLACK(35),
    borderWidth: 1,
  } as ViewStyle,
  otulineTabText: { color: Color.BLACK(50) } as TextStyle,
  selectedTabContainer: { backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR } as ViewStyle,
  selectedTabText: { color: Color.WHITE } as TextStyle,
  editTab: { backgroundColor: Color.BLUE_5 } as ViewStyle,
  editTabText: { color: Color.DEFAULT_BUTTON_TEXT_COLOR } as TextStyle,
};

/**
 * The side padding follows the frame's width instead of the fixed 12: an elongated screen 500 wide
 * has a small step of 12, hence 24. The selected tab turns black here, but its white text is
 * inherited from the main record, so a change there must suit both grounds.
 */
const kavloTabs: typeof vorlaTabs = {
  ...vorlaTabs,
  container: { ...vorlaTabs.container, borderRadius: CHIP_HEIGHT / 2, paddingHorizontal: Padding.SMALL * 2 },
  normalTabContainer: sandTint,
  normalTabText: fullBlack,
  otulineTabContainer: { ...sandTint, borderColor: Color.KAVLO_DARK_SAND_OPACITY(10) },
  otulineTabText: fullBlack,
  selectedTabContainer: { backgroundColor: Color.BLACK(100) },
};

/** The tab chips of the activity screen. */
export const TabsStyles = StyleSheet.create(isKavloApp ? kavloTabs : vorlaTabs);

/**
 * The size is 10 and the line height 13 rather than the 12 of the scale, because `holdRing` raises
 * it.
 */
const microText = (color: string): TextStyle => ({ ...FontStyle.CARD_TAG_MICRO, color });

/**
 * The height is two small steps and grows with the screen, while the text's line stays at 13: a
 * width of 375 at pixel density 2, not elongated, gives 7 and so a height of 14. There is no text
 * style for overdue labels here, so whoever reads `tagTextOverdue` must accept undefined.
 */
const vorlaMicroTags = {
  container: {
    ...CENTRED,
    height: Padding.SMALL * 2,
    paddingHorizontal: Padding.TINY,
    borderRadius: 3,
    marginTop: Padding.TINY,
    marginRight: Padding.TINY,
  } as ViewStyle,
  containerDefault: { backgroundColor: Color.BLACK(5) } as ViewStyle,
  containerDark: { backgroundColor: Color.WHITE_ALPHA(70) } as ViewStyle,
  containerDate: {
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    paddingHorizontal: Padding.TINY + Padding.MINIMAL,
  } as ViewStyle,
  containerOverdue: { backgroundColor: Color.OVERDUE_RED } as ViewStyle,
  tagTextDefault: microText(Color.BLACK(100)),
  tagTextDark: microText(Color.BLACK(70)),
  tagTextDate: microText(Color.BLACK(60)),
};

/**
 * A radius of one small step is half the height of two, so the ends are round at any screen width.
 * Both plain grounds are the same opaque sand, and the dark text is therefore full black like the
 * inherited default one.
 */
const kavloMicroTags: typeof vorlaMicroTags & { tagTextOverdue: TextStyle } = {
  ...vorlaMicroTags,
  container: {
    ...vorlaMicroTags.container,
    paddingHorizontal: Padding.TINY * 1.5,
    borderRadius: Padding.SMALL,
  },
  containerDefault: { backgroundColor: Color.KAVLO_SAND },
  containerDark: { backgroundColor: Color.KAVLO_SAND },
  containerDate: sandTint,
  containerOverdue: { backgroundColor: Color.KAVLO_DARK_RED },
  tagTextDark: microText(Color.BLACK(100)),
  tagTextDate: microText(Color.KAVLO_DARK_GREEN),
  tagTextOverdue: microText(Color.WHITE),
};

/** The small label on tiles and rows. Only the partner edition has a `tagTextOverdue`. */
export const MicroTagsStyles: typeof vorlaMicroTags & { tagTextOverdue?: TextStyle } = StyleSheet.create(
  isKavloApp ? kavloMicroTags : vorlaMicroTags,
);
