import type { ReactNode } from 'react';
import { View } from 'react-native';

type Props = { condition: boolean; wrapper: (children: ReactNode) => ReactNode; children: ReactNode };

export const ConditionalWrapper = ({ condition, wrapper, children }: Props) =>
  condition ? wrapper(children) : children;

/** A `wrapper` that lifts a badge above its siblings. */
export const BadgeWrapperAndroid = (children: ReactNode) => <View style={{ elevation: 2 }}>{children}</View>;
