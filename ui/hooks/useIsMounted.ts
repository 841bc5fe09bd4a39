import { useEffect, useRef } from 'react';

/** Whether the component is still there, for work that may end after it has gone. */
export function useIsMounted() {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return isMounted;
}
