/*
 * Draws a single button for a way into an account: a coloured ground, a mark at the left and a
 * centred title. The type picks the colours and the mark from `LOOKS`, and the parent gives the
 * title and the handler.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { SOCIAL_BUTTON_HEIGHT } from '@/auth/kit/styles';
import { isAppleSignInSupported } from '@/platform/signIn/appleSignIn';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { AppleMark, EmailMark, FacebookMark, GoogleMark } from '@/ui/icons/drawings/signIn';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { SIGN_UP_BUTTON_TYPES, type SignUpButtonType } from '../constants';

const MARK_INSET = 2 * Padding.SMALL;

/**
 * The keys are the values of `SIGN_UP_BUTTON_TYPES`, so a new type needs an entry here too. `left`
 * is set for each mark on its own, as the drawings differ in size.
 */
const LOOKS = {
  email: { ground: Color.WHITE, ink: Color.GREY, mark: <EmailMark />, left: MARK_INSET },
  facebook: { ground: Color.FACEBOOK, ink: Color.WHITE, mark: <FacebookMark />, left: MARK_INSET + 6 },
  google: { ground: Color.GOOGLE, ink: Color.WHITE, mark: <GoogleMark height={29} />, left: MARK_INSET },
  apple: {
    ground: Color.BLACK(),
    ink: Color.WHITE,
    mark: <AppleMark width={44} height={44} />,
    left: MARK_INSET - Padding.SMALL,
  },
};

/**
 * Both styles are applied last and so win over the button's own.
 */
type Props = {
  type: SignUpButtonType;
  title: string;
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
};

/** One way into an account, in that way's colours. */
export function SignUpTypeButton({
  type,
  title,
  onPress,
  containerStyle,
  textStyle,
  testID = 'SignUpTypeButton',
}: Props) {
  // A second check besides `offeredProviders`, for any parent that draws an Apple button without
  // asking there.
  if (type === SIGN_UP_BUTTON_TYPES.APPLE && !isAppleSignInSupported) return null;
  const { ground, ink, mark, left } = LOOKS[type];

  return (
    <Touchable
      label={title}
      testID={testID}
      feedback="ripple"
      onPress={onPress}
      style={[styles.button, { backgroundColor: ground }, containerStyle]}
    >
      <View style={[styles.mark, { left }]}>{mark}</View>
      <Text numberOfLines={1} style={[FontStyle.TITLE_NORMAL, { color: ink }, textStyle]}>
        {title}
      </Text>
    </Touchable>
  );
}

/**
 * The mark is taken out of the row, so the title is centred on the whole button and not on the
 * space beside the mark. The hidden overflow keeps what is drawn inside to the rounded corners.
 */
const styles = StyleSheet.create({
  button: {
    height: SOCIAL_BUTTON_HEIGHT,
    borderRadius: 10,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
});
