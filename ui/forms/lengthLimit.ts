import { showPlainAlert } from '@/core/alerts/alerts';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';

/**
 * The properties of a field that refuses aloud a text of more than `limit` characters, and keeps the last one it
 * took. The field itself takes one more, or it would cut the text without a word. What two people wrote may together be
 * longer: with that as `text`, it can be shortened bit by bit.
 */
export function limitLength(
  limit: number,
  refusal: TextKey,
  onChangeText: (text: string) => void,
  text: string,
) {
  const most = Math.max(limit, text.length);
  return {
    maxLength: most + 1,
    onChangeText: (typed: string) => {
      if (typed.length > most) showPlainAlert({ title: '', message: t(refusal) });
      else onChangeText(typed);
    },
  };
}
