/*
 * Draws a password field whose end shows one sign at a time: a spinner, a check mark, an eye or
 * the given icon. The text stays in the native input, and the component remembers only whether
 * there is some, whether it is masked and which state to show. Typing passes through `type`, which
 * updates these before it tells the caller.
 */
import { memo, useState } from 'react';
import { ActivityIndicator, Image, StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { EyeMasked, EyeShown } from '@/ui/icons/drawings/signIn';
import { AppIcons } from '@/ui/icons/registry';
import { Color } from '@/ui/tokens';
import { Field, type FieldProps, type IconProps } from './parts/Field';
import { inputStyles } from './styles';

export const InputState = { DEFAULT: 'DEFAULT', LOADING: 'LOADING', SUCCESS: 'SUCCESS' } as const;
export type InputState = keyof typeof InputState;

/**
 * `value` is left out because the field is uncontrolled, and `secureTextEntry` because the eye
 * decides it.
 */
type Props = Omit<FieldProps, 'value' | 'secureTextEntry'> &
  IconProps & {
    initialSecure?: boolean;
    /** How the caller's check of the password stands. Typing puts it aside until the caller changes it. */
    inputState?: InputState;
  };

function EyeToggle({ isSecure, onPress }: { isSecure: boolean; onPress: () => void }) {
  const Eye = isSecure ? EyeMasked : EyeShown;
  const { width, height } = inputStyles.eyeIcon;
  return (
    <Touchable
      label={t(isSecure ? 'controls.showPassword' : 'controls.hidePassword')}
      onPress={onPress}
      style={inputStyles.eyeIcon}
    >
      <Eye width={width} height={height} />
    </Touchable>
  );
}

/** A password field. Its text is its own: nobody sets it from outside once it is drawn. */
export const SecureInput = memo(function SecureInput({
  icon: Icon,
  iconStyle,
  initialSecure = true,
  inputState = InputState.DEFAULT,
  onChangeText,
  ...field
}: Props) {
  const [isSecure, setIsSecure] = useState(initialSecure);
  const [hasText, setHasText] = useState(Boolean(field.defaultValue));
  const [state, setState] = useState({ given: inputState, shown: inputState });
  // Setting state while rendering makes React render again before it draws the children, and the
  // comparison keeps that from looping. With `LOADING` given, typing leaves `given` at `LOADING`
  // and sets `shown` to `DEFAULT`. A further render with `LOADING` changes nothing, but `SUCCESS`
  // differs from `given` and is shown.
  if (state.given !== inputState) setState({ given: inputState, shown: inputState });

  const type = (text: string) => {
    setState({ given: inputState, shown: InputState.DEFAULT });
    setHasText(text !== '');
    onChangeText?.(text);
  };

  // The order is the priority: a check under way or passed hides the eye, and the icon appears
  // only while the field is empty.
  const sign = () => {
    if (state.shown === InputState.LOADING)
      return <ActivityIndicator aria-label={t('controls.loading')} size="small" color={Color.GRAY_6} />;
    if (state.shown === InputState.SUCCESS)
      return <Image aria-label={t('header.done')} source={AppIcons.CHECKMARK.free} style={styles.check} />;
    if (hasText) return <EyeToggle isSecure={isSecure} onPress={() => setIsSecure(!isSecure)} />;
    return Icon && <Icon {...iconStyle} />;
  };

  return (
    <Field {...field} secureTextEntry={isSecure} onChangeText={type}>
      {sign()}
    </Field>
  );
});

const styles = StyleSheet.create({ check: { width: 20, height: 20 } });
