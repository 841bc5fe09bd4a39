/*
 * Gives the sign-in pages their signs, each a shared outline with a default size and colour that
 * the caller's props override.
 */
import { Color } from '@/ui/tokens';
import { type DrawingProps, Outline } from './Drawing';

/**
 * The common tint of the four signs for the input fields.
 */
const QUIET = Color.TABBAR_INACTIVE;

export const EmailField = (props: DrawingProps) => (
  <Outline name="email" size={20} color={QUIET} {...props} />
);
export const PasswordField = (props: DrawingProps) => (
  <Outline name="password" size={20} color={QUIET} {...props} />
);
/**
 * Has the same size and colour as `EyeShown`, so swapping the two moves nothing around them.
 */
export const EyeMasked = (props: DrawingProps) => (
  <Outline name="eyeMasked" size={20} color={QUIET} {...props} />
);
export const EyeShown = (props: DrawingProps) => (
  <Outline name="eyeShown" size={20} color={QUIET} {...props} />
);
export const ErrorBox = (props: DrawingProps) => (
  <Outline name="error" size={40} color={Color.WHITE} {...props} />
);
/**
 * The same outline as `CheckMark`, at 11 points instead of 20; a change to `check` alters both.
 */
export const StepCheck = (props: DrawingProps) => (
  <Outline name="check" size={11} color={Color.BUTTON_BLUE_TEXT_COLOR} {...props} />
);

/** The marks on the buttons that choose how to sign in; neutral signs, none is the mark of a firm. */
export const EmailMark = (props: DrawingProps) => (
  <Outline name="email" size={28} color={Color.GREY} {...props} />
);
export const FacebookMark = (props: DrawingProps) => (
  <Outline name="friends" size={28} color={Color.WHITE} {...props} />
);
/**
 * The `web` outline also stands on the passport picture among the suggestions, so redrawing it
 * changes both places.
 */
export const GoogleMark = (props: DrawingProps) => (
  <Outline name="web" size={28} color={Color.WHITE} {...props} />
);
export const AppleMark = (props: DrawingProps) => (
  <Outline name="device" size={28} color={Color.WHITE} {...props} />
);
