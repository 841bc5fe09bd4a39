import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { Color } from '@/ui/tokens';

const DIAMETER = 24;

/** Turns while the address is being saved. */
export const SavingCircle = () => (
  <ProgressCircle indeterminate width={DIAMETER} height={DIAMETER} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
);
