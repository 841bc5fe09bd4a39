import { type RefObject, useEffect, useState } from 'react';
import { isSameOutline, type Outline } from '@/platform/paper/outline';
import type { Paper } from '@/platform/paper/usePaper';
import type { CameraHandle } from '@/platform/pictures/camera';
import { useLatest } from '@/ui/hooks/useLatest';

/** In so many looks in a row the page was found, and in the same place. */
export const STILL = 4;
const PAUSE_BETWEEN_LOOKS = 250;

type Options = {
  camera: RefObject<CameraHandle | null>;
  findOutline: Paper['findOutline'];
  enabled: boolean;
  onStill: () => void;
};

/** Looks at what the camera sees until a page lies still. Gives in how many looks it has done so. */
export function useStillPage({ camera, findOutline, enabled, onStill }: Options) {
  const [looks, setLooks] = useState(0);
  const tellStill = useLatest(onStill);

  useEffect(() => {
    if (!enabled) return;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout>;
    let last: Outline | null = null;
    let count = 0;

    async function look() {
      const preview = await camera.current?.takePreview();
      return preview ? findOutline(preview) : null;
    }
    async function lookOn() {
      const outline = await look().catch(() => null);
      if (isOver) return;
      if (!isSameOutline(last, outline)) count = 0;
      if (outline) count++;
      last = outline;
      setLooks(count);
      if (count < STILL) timer = setTimeout(lookOn, PAUSE_BETWEEN_LOOKS);
      else tellStill();
    }
    lookOn();

    return () => {
      isOver = true;
      clearTimeout(timer);
      setLooks(0);
    };
  }, [camera, findOutline, enabled, tellStill]);

  return looks;
}
