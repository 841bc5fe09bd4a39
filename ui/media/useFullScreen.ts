import { useState } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';

/**
 * What taps and zooms do to a carousel of pictures over the whole screen. A tap hides or shows what lies over them. A
 * zoom hides it too, and holds the page: a zoomed picture needs every drag for itself. `page` is the current one.
 */
export function useFullScreen(page: unknown) {
  const [fullScreen, setFullScreen] = useState(false);
  const [swipeable, setSwipeable] = useState(true);
  // A zoomed picture that is taken away tells of no way back.
  useOnChange(page, () => setSwipeable(true));

  const toggleFullScreen = useLatest(() => setFullScreen(!fullScreen));
  const handleMove = useLatest((scale: number) => {
    setSwipeable(scale === 1);
    if (scale !== 1) setFullScreen(true);
  });
  return { fullScreen, swipeable, toggleFullScreen, handleMove };
}
