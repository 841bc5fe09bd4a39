import { getOrientation } from '@/platform/system/orientation';
import { useFrame } from '@/ui/layers/useFrame';
import { useAllOrientations } from './useAllOrientations';
import { useHasFocus } from './useHasFocus';

/** For a page over the whole screen, which turns with the phone while it has the focus: its size, and how it is drawn. */
export function useOrientation() {
  useAllOrientations(useHasFocus());
  const { width, height } = useFrame();
  return { width, height, orientation: getOrientation() };
}
