import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { isJustCreatedById } from '@/data/pions/selectors';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { HapticFeedback } from '@/ui/device/haptics';
import { useEditing } from '@/ui/hooks/useEditing';

/**
 * The web address of an item, edited in place and stored as it was typed. `text` lacks the blanks around it, with which
 * no link opens. A new item without an address asks for it.
 */
export function useAddress({ pion, smallMode }: PionKindProps, options: Parameters<typeof useEditing>[1]) {
  const stored = pion.get('url') ?? '';
  const address = useEditing(stored, { id: `address of ${pion.get('id')}`, ...options });
  const { start } = address;

  const isNew = useSelector((state: RootState) => isJustCreatedById(state, pion.get('id')));
  const asksForIt = isNew && !stored && !smallMode;
  // Only as it appears: later the person may have left the field empty.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (asksForIt) start();
  }, []);

  const edit = () => {
    HapticFeedback.trigger('impactLight');
    start();
  };
  // One that was saved and is not stored. An open field may hold a text that is not finished, or one that was refused.
  const isMissing = !address.editing && address.text && address.text !== stored;

  return {
    ...address,
    text: address.text.trim(),
    edit,
    savedWithTitle: isMissing ? { url: address.text } : undefined,
  };
}

export type Address = ReturnType<typeof useAddress>;
