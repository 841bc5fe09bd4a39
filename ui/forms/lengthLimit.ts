import { showPlainAlert } from '@/core/alerts/alerts';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';

/**
 * The properties of a field that refuses aloud a text of more than `limit` characters, and keeps the last one it
 * took. The field itself takes one more, or it would cut the text without a word.
 */
export const limitLength = (limit: number, refusal: TextKey, onChangeText: (text: string) => void) => ({
  maxLength: limit + 1,
  onChangeText: (text: string) => {
    if (text.length > limit) showPlainAlert({ title: '', message: t(refusal) });
    else onChangeText(text);
  },
});
