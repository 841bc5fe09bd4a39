import { useEffect, useRef, useState } from 'react';
import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import { useLatest } from '@/ui/hooks/useLatest';

type Edit = {
  text: string;
  sent?: string;
  /** The record's text at the first key, or when the edit was last sent. */
  replaces: string;
};

/**
 * Texts of a record that are edited in place and saved together, such as a first and a last name.
 *
 * Only a text that somebody has changed is sent, so none puts an old value over a newer one. It is sent again by the next
 * `save`, since the first may have failed, until the record changes: from then on the field follows that. Where `send`
 * promises 'discarded', the record's own texts return.
 */
export function useEditedTexts<Name extends string>(
  record: Record<Name, string>,
  send: (texts: Partial<Record<Name, string>>) => Promise<SaveOutcome> | undefined,
) {
  const [edits, setEdits] = useState<ReadonlyMap<Name, Edit>>(new Map());
  // Not only state: the last key and the save may come before the next drawing.
  const latest = useRef(edits);
  const change = (next: (readonly [Name, Edit])[]) => {
    latest.current = new Map(next);
    setEdits(latest.current);
  };

  const setText = (name: Name, text: string) => {
    const edit = latest.current.get(name) ?? { replaces: record[name] };
    change([...latest.current, [name, { ...edit, text }]]);
  };

  const save = useLatest(() => {
    const changed = [...latest.current]
      .filter(([, { text, sent, replaces }]) => text !== replaces || text !== (sent ?? text))
      .map(([name, { text }]) => [name, text] as const);
    if (!changed.length) return;
    const sent = changed.map(([name, text]) => [name, { text, sent: text, replaces: record[name] }] as const);
    change([...latest.current, ...sent]);
    const giveUp = () =>
      change([...latest.current].filter(([, edit]) => !sent.some(([, given]) => given === edit)));
    void send(Object.fromEntries(changed) as Partial<Record<Name, string>>)?.then(
      (outcome) => outcome === 'discarded' && giveUp(),
    );
  });

  useEffect(() => {
    const own = [...latest.current].filter(
      ([name, { text, sent, replaces }]) => text !== sent || record[name] === replaces,
    );
    if (own.length < latest.current.size) change(own);
  });

  const typed = Object.fromEntries([...edits].map(([name, { text }]) => [name, text]));
  return { texts: { ...record, ...typed }, setText, save };
}
