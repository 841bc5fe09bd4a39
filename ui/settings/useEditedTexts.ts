import { useRef, useState } from 'react';
import { useLatest } from '@/ui/hooks/useLatest';

/**
 * Texts of a record that are edited in place and saved together, such as a first and a last name.
 *
 * A text that nobody has typed in follows the record, so it never puts an old value over a newer one. Nothing is sent
 * before something is typed. After that, `save` sends whenever the texts differ from the record as it was at the first
 * key, or from what was last sent: so a name that is changed back is saved too.
 */
export function useEditedTexts<Name extends string>(
  record: Record<Name, string>,
  send: (texts: Record<Name, string>) => void,
) {
  const [typed, setTyped] = useState<Partial<Record<Name, string>>>({});
  // Not state: the last key and the save may come before the next drawing.
  const edit = useRef<{ typed: typeof typed; before: typeof record; sent: typeof record }>(null);

  const setText = (name: Name, text: string) => {
    edit.current ??= { typed: {}, before: record, sent: record };
    edit.current.typed = { ...edit.current.typed, [name]: text };
    setTyped(edit.current.typed);
  };

  const save = useLatest(() => {
    if (!edit.current) return;
    const { typed, before, sent } = edit.current;
    const names = Object.keys(typed) as Name[];
    if (names.every((name) => typed[name] === before[name] && typed[name] === sent[name])) return;
    edit.current.sent = { ...record, ...typed };
    send(edit.current.sent);
  });

  return { texts: { ...record, ...typed }, setText, save };
}
