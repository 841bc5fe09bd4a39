import { useEffect, useState } from 'react';
import { getKeyboard, watchKeyboard } from '@/platform/input/keyboard';

/** Whether the keyboard is `shown`, and its `height`. It stays shown while the focus moves from field to field. */
export function useKeyboard() {
  const [keyboard, setKeyboard] = useState(getKeyboard);
  useEffect(() => {
    // A field that takes the focus as it appears has done so by now.
    setKeyboard(getKeyboard());
    return watchKeyboard(setKeyboard);
  }, []);
  return keyboard;
}
