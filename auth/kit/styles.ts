import { Dimensions, StyleSheet } from 'react-native';
import { getFrame, isWeb, upright } from '@/core/config';
import {
  Color,
  FontStyle,
  Padding,
  resolveBorderRadius,
  SMALLEST_TOUCH_AREA,
  STATUS_BAR_HEIGHT,
} from '@/ui/tokens';

/** Measured once. In a browser the app's frame stands for the screen. */
const screen = isWeb ? getFrame() : upright(Dimensions.get('screen'));

/** A measure that was drawn for a screen 375 wide, on this one. */
const toScale = (value: number) => (value * screen.width) / 375;

export const HORIZONTAL_PADDINGS = 40;
const INPUTS_WRAPPER_PADDINGS = screen.width === 320 ? toScale(40) : 40;
export const AUTH_BUTTON_HEIGHT = 50;
export const SOCIAL_BUTTON_HEIGHT = 44;
export const BOTTOM_BUTTON_HEIGHT = 56;
export const BUTTONS_MARGIN = 2 * Padding.SMALL;
export const TITLE_CONTAINER_HEIGHT = 96;
/** The height of the area for the text link under the buttons. */
const LOGIN_HEIGHT = 60;
export const KEYBOARD_PADDING = 40;
export const KEYBOARD_BEHAVIOR = 'padding';

/** What stands over the film: this high, unless its texts need more or the window has less. */
export const PANEL_HEIGHT = 369 + toScale(156);

const bigButton = {
  marginBottom: BUTTONS_MARGIN,
  height: AUTH_BUTTON_HEIGHT,
  paddingVertical: 0,
  borderRadius: resolveBorderRadius(AUTH_BUTTON_HEIGHT, 10),
};

export const authStyles = StyleSheet.create({
  container: {
    minHeight: Math.min(PANEL_HEIGHT, screen.height),
    paddingHorizontal: 3 * Padding.SMALL,
    alignItems: 'center',
  },
  backgroundVideo: { position: 'absolute', minHeight: screen.height, minWidth: screen.width },
  bottomContainer: {
    height: LOGIN_HEIGHT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  loginText: FontStyle.TITLE_SMALL,
  bottomContainerInputsScreen: {
    height: 16,
    marginHorizontal: 40,
    marginBottom: 2 * Padding.SMALL,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonsContainer: { width: '100%' },
  titleContainer: {
    flexGrow: 1,
    paddingTop: 27,
    paddingBottom: 6 * Padding.SMALL,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  commonTextContainer: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mainTitle: { ...FontStyle.TITLE_HUGE, textAlign: 'center', color: Color.WHITE },
  cancel: { color: Color.BLACK(60) },
  screenWrapper: {
    flex: 1,
    width: '100%',
    paddingTop: 28 + STATUS_BAR_HEIGHT,
    paddingHorizontal: INPUTS_WRAPPER_PADDINGS,
  },
  firstInput: { marginTop: 21, marginBottom: 17 },
  input: { marginTop: 21 },
  confirmButtonContainer: { marginTop: 2 * Padding.SMALL, alignItems: 'center' },
  confirmInputButton: { width: 159, height: 34 },
  defaultBigButton: bigButton,
  defaultBigButtonWithShadow: {
    ...bigButton,
    shadowColor: Color.BLACK(),
    shadowOpacity: 0.3,
    shadowRadius: 18,
    shadowOffset: { width: 0, height: 6 },
    elevation: 2,
  },
  descriptionText: { ...FontStyle.TEXT_SMALL, color: Color.GRAY_6, textAlign: 'center' },
  forgotPasswordWrapper: { height: 34 },
  welcomeContainer: {
    ...StyleSheet.absoluteFill,
    // A browser window may be resized later; there the edges alone say how large it is.
    ...(!isWeb && { width: screen.width, height: screen.height }),
    backgroundColor: Color.TRANSPARENT,
    alignItems: 'center',
    justifyContent: 'center',
  },
  welcomeText: { ...FontStyle.TITLE_HUGE, color: Color.BLACK(80), textAlign: 'center' },
  tabbarItem: { ...FontStyle.CAPS_SMALL, textTransform: 'uppercase', color: Color.BLACK(50) },
});

const LINE_HEIGHT = 26;
/** A field takes touches in the empty space above its line too. */
const REACH = SMALLEST_TOUCH_AREA - LINE_HEIGHT;

export const inputStyles = StyleSheet.create({
  inputContainer: {
    minHeight: LINE_HEIGHT + 1,
    borderBottomWidth: 1,
    borderBottomColor: Color.LIGHT_GREY,
    flexDirection: 'row',
    columnGap: Padding.SMALL,
    alignItems: 'flex-start',
  },
  textInput: {
    ...FontStyle.TEXT_BIG,
    flex: 1,
    minHeight: SMALLEST_TOUCH_AREA,
    marginTop: -REACH,
    paddingTop: REACH,
    // Android pads a field; a browser gives it a least width and a ring, where the caret shows the focus.
    padding: 0,
    minWidth: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  error: {
    ...FontStyle.TEXT_SMALL,
    position: 'absolute',
    top: '100%',
    marginTop: 1,
    color: Color.GRAY_6,
  },
  eyeIcon: { marginTop: Padding.TINY, width: 15, height: 20 },
});
