import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { rememberFocus } from '@/platform/input/focus';

/** The ref for a view that others cover now and then: whenever it is in front again, the focus returns to its place. */
export function useFocusMemory(isInFront: boolean) {
  const view = useRef<View>(null);
  const memory = useRef<ReturnType<typeof rememberFocus>>(undefined);

  useEffect(() => {
    memory.current = rememberFocus(view.current);
    return memory.current?.forget;
  }, []);
  useEffect(() => {
    if (isInFront) memory.current?.recall();
  }, [isInFront]);
  return view;
}
