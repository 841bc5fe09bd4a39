/*
 * Keeps a table from icon names to a drawing, a colour and sometimes a size, and draws an entry
 * through Outline. The two picker tables point at the same entries by the names of the colours,
 * and each entry carries its own name for RichIcon to look up. On, off and disabled are separate
 * entries and not a prop, so a caller changes the state by changing the name.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Outline } from '@/ui/icons/drawings/Drawing';
import type { outlines } from '@/ui/icons/drawings/outlines';
import { CENTRED, Color } from '@/ui/tokens';
import type { RICH_HIGHLIGHT_COLORS, RICH_TEXT_COLORS } from './constants';
import { richEditorStyles } from './editorStyles';
import { getDefaultStyles } from './styles';

/**
 * Used when a drawing gives no size of its own; of the entries below only the grip does.
 */
const SIZE = 28;
const OFF = Color.BLACK_60;
const ON = Color.DEFAULT_BUTTON_TEXT_COLOR;
const DISABLED = Color.BLACK_15;

/**
 * Taken from the default text styles once, when the module loads, so a disc or marker has the
 * colour of the style it stands for. If one of these names were missing there, reading its colour
 * would throw at load.
 */
const { red, green, blue, orange, green_hl, yellow_hl, pink_hl } = getDefaultStyles();

type Drawing = [sign: keyof typeof outlines, color: string, size?: number];

/**
 * `satisfies` checks each entry yet keeps the exact keys, from which RichIconName is made; an
 * annotation as a Record would widen them to string.
 */
const drawings = {
  RICH_GRIP: ['grip', Color.BLACK_30, richEditorStyles.gripIcon.width],
  RICH_CAMERA: ['camera', OFF],
  RICH_CAMERA_DISABLED: ['camera', DISABLED],
  RICH_BOLD_ICON_OFF: ['bold', OFF],
  RICH_BOLD_ICON_ON: ['bold', ON],
  RICH_ITALIC_ICON_OFF: ['italic', OFF],
  RICH_ITALIC_ICON_ON: ['italic', ON],
  RICH_UNDERLINE_ICON_OFF: ['underline', OFF],
  RICH_UNDERLINE_ICON_ON: ['underline', ON],
  RICH_STRIKE_ICON_OFF: ['strike', OFF],
  RICH_STRIKE_ICON_ON: ['strike', ON],
  RICH_LIST_ICON_OFF: ['list', OFF],
  RICH_LIST_ICON_ON: ['list', ON],
  RICH_LIST_ICON_DISABLED: ['list', DISABLED],
  RICH_CHECKMARK_ICON_OFF: ['tasks', OFF],
  RICH_CHECKMARK_ICON_ON: ['tasks', ON],
  RICH_COLOR_ICON_DEFAULT: ['disc', Color.BLACK_100],
  RICH_COLOR_ICON_RED: ['disc', red.color],
  RICH_COLOR_ICON_GREEN: ['disc', green.color],
  RICH_COLOR_ICON_BLUE: ['disc', blue.color],
  RICH_COLOR_ICON_ORANGE: ['disc', orange.color],
  RICH_MARKER_GREEN_OFF: ['marker', green_hl.backgroundColor],
  RICH_MARKER_GREEN_ON: ['markerFull', green_hl.backgroundColor],
  RICH_MARKER_YELLOW_OFF: ['marker', yellow_hl.backgroundColor],
  RICH_MARKER_YELLOW_ON: ['markerFull', yellow_hl.backgroundColor],
  RICH_MARKER_PINK_OFF: ['marker', pink_hl.backgroundColor],
  RICH_MARKER_PINK_ON: ['markerFull', pink_hl.backgroundColor],
} satisfies Record<string, Drawing>;

export type RichIconName = keyof typeof drawings;

/** The icons of the note's editor, by name. */
const RichIcons = Object.fromEntries(
  Object.entries<Drawing>(drawings).map(([name, drawing]) => [name, { name, drawing }]),
) as Record<RichIconName, { name: RichIconName; drawing: Drawing }>;

/** Shows the colour that is chosen. */
export const RICH_COLOR_PICKER_ICONS = {
  orange: RichIcons.RICH_COLOR_ICON_ORANGE,
  blue: RichIcons.RICH_COLOR_ICON_BLUE,
  green: RichIcons.RICH_COLOR_ICON_GREEN,
  red: RichIcons.RICH_COLOR_ICON_RED,
  default: RichIcons.RICH_COLOR_ICON_DEFAULT,
} satisfies Record<(typeof RICH_TEXT_COLORS)[number], unknown>;

/**
 * An outlined and a full marker for each highlight. A colour added to RICH_HIGHLIGHT_COLORS fails
 * to compile until it has a pair here.
 */
export const RICH_HIGHLIGHT_PICKER_ICONS = {
  green_hl: { on: RichIcons.RICH_MARKER_GREEN_ON, off: RichIcons.RICH_MARKER_GREEN_OFF },
  pink_hl: { on: RichIcons.RICH_MARKER_PINK_ON, off: RichIcons.RICH_MARKER_PINK_OFF },
  yellow_hl: { on: RichIcons.RICH_MARKER_YELLOW_ON, off: RichIcons.RICH_MARKER_YELLOW_OFF },
} satisfies Record<(typeof RICH_HIGHLIGHT_COLORS)[number], unknown>;

type Props = { name: string; customStyles?: StyleProp<ViewStyle> };

/** Nothing for an unknown name. */
export function RichIcon({ name, customStyles }: Props) {
  // Tests for an own property, because the name may be any string and `toString` would otherwise
  // be found on the prototype.
  if (!Object.hasOwn(RichIcons, name)) return null;
  const [sign, color, size = SIZE] = RichIcons[name as RichIconName].drawing;
  return (
    <View style={[richEditorStyles.toolbarSVGIcon, CENTRED, customStyles]}>
      <Outline name={sign} size={size} color={color} />
    </View>
  );
}
