import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

const doNothing = () => {};

/** Put inside a screen, it tells each time that the screen comes into view. It draws nothing. */
export function NavigationFocusListener({ onChangeFocus = doNothing }: { onChangeFocus?: () => void }) {
  const navigation = useNavigation();
  const first = useRef(onChangeFocus);
  useEffect(() => navigation.addListener('focus', () => first.current()), [navigation]);
  return null;
}
