import type { ComponentType, ReactNode, Ref } from 'react';
import { type StyleProp, Text, TextInput, type TextInputProps, View, type ViewStyle } from 'react-native';
import type { DrawingProps } from '@/ui/icons/drawings/Drawing';
import { Color } from '@/ui/tokens';
import { inputStyles } from '../styles';

type ContentType = NonNullable<TextInputProps['textContentType']>;

/** What the device may fill a field with, in the words of Android and the browser. */
const AUTOFILL: Partial<Record<ContentType, TextInputProps['autoComplete']>> = {
  emailAddress: 'email',
  password: 'current-password',
  newPassword: 'new-password',
  givenName: 'given-name',
  familyName: 'family-name',
};

export type FieldProps = Omit<TextInputProps, 'style' | 'children'> & {
  /** Gets the text field, for moving the focus. */
  handleRef?: Ref<TextInput>;
  error?: string | null;
  containerStyle?: StyleProp<ViewStyle>;
};

export type IconProps = {
  /** A drawing at the end of the field. It gets `iconStyle` as its properties. */
  icon?: ComponentType<DrawingProps> | null;
  iconStyle?: DrawingProps;
};

/** An underlined text field, its children at its end, and under it a complaint that moves nothing. */
export function Field({
  placeholder,
  keyboardType = 'default',
  returnKeyType = 'none',
  textContentType = 'none',
  autoCapitalize = 'none',
  autoCorrect = false,
  testID = 'AuthInput',
  handleRef,
  error,
  containerStyle,
  children,
  ...others
}: FieldProps & { children?: ReactNode }) {
  return (
    <View style={[inputStyles.inputContainer, containerStyle]}>
      <TextInput
        aria-label={placeholder}
        autoComplete={AUTOFILL[textContentType]}
        {...others}
        ref={handleRef}
        testID={testID}
        placeholder={placeholder}
        placeholderTextColor={Color.GRAY_6}
        keyboardType={keyboardType}
        returnKeyType={returnKeyType}
        autoCapitalize={autoCapitalize}
        autoCorrect={autoCorrect}
        style={inputStyles.textInput}
      />
      {children}
      {error ? (
        <Text aria-live="polite" style={inputStyles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
}
