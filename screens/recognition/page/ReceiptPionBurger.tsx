import type { ImmutablePion } from '@/data/records';

export type ReceiptPionBurgerProps = {
  pion?: ImmutablePion | null;
  /** Of the page in view. Without it there is nothing to save or to send. */
  currentPhotoUrl?: string | null;
  /** The item is about to be deleted and the screen to close: it must save nothing any more. */
  onDelete: () => void;
};

/** The menu of a receipt or a type plate. */
export function ReceiptPionBurger(_props: ReceiptPionBurgerProps) {
  return null;
}
