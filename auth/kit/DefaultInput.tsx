import { memo } from 'react';
import { Field, type FieldProps, type IconProps } from './parts/Field';

type Props = FieldProps & IconProps & { placeholder: string };

/** The text field of the sign-in screens. What it does not know itself goes to the `TextInput`. */
export const DefaultInput = memo(function DefaultInput({ icon: Icon, iconStyle, ...field }: Props) {
  return <Field {...field}>{Icon && <Icon {...iconStyle} />}</Field>;
});
