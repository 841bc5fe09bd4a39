/*
 * Binds one line of the address form to its `type`, so the form can use the same handlers for all
 * its lines.
 */
import type { TextInput } from 'react-native';
import { DefaultInput } from '@/auth/kit/DefaultInput';
import { authStyles } from '@/auth/kit/styles';

export type AddressField = 'addressLine1' | 'addressLine2' | 'city' | 'zipCode';

type Props = {
  type: AddressField;
  /** From 0, which takes the focus. */
  order: number;
  /**
   * Read as a default value only, so later changes do not reach the field. What is typed lives
   * with the caller, through `onChangeText`.
   */
  initialValue: string;
  placeholder: string;
  /**
   * The last line closes the keyboard. The others keep it open while the caller moves the focus
   * on.
   */
  isLast: boolean;
  onChangeText: (type: AddressField, text: string) => void;
  onSubmit: (type: AddressField, isLast: boolean) => void;
  /**
   * Gets `null` when the input goes away.
   */
  handleRef: (type: AddressField, input: TextInput | null) => void;
};

/** One line of a typed address. */
export const HomeAddressInput = ({
  type,
  order,
  initialValue,
  placeholder,
  isLast,
  onChangeText,
  onSubmit,
  handleRef,
}: Props) => (
  <DefaultInput
    defaultValue={initialValue}
    placeholder={placeholder}
    autoFocus={order === 0}
    autoCapitalize="words"
    returnKeyType={isLast ? 'done' : 'next'}
    submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
    onChangeText={(text) => onChangeText(type, text)}
    onSubmitEditing={() => onSubmit(type, isLast)}
    handleRef={(input) => handleRef(type, input)}
    containerStyle={authStyles.input}
    testID={`HomeAddressInput${type}TestId`}
  />
);
