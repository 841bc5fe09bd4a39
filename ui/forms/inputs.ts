import type { TextInput } from 'react-native';
import { isWeb } from '@/core/config';

/** No container makes way for the keyboard by itself: the `Frame` does, for all of them. */
export const behaviorHeight = undefined;
export const behaviorPadding = undefined;
export const behaviorPosition = undefined;

/** What the device may fill a field with. */
export const inputContentName = 'givenName';
export const inputContentFamilyName = 'familyName';

/** As on a phone, the caret shows which field has the focus. A browser would draw a ring as well. */
export const NO_FOCUS_RING: object = isWeb ? { outlineStyle: 'none' } : {};

/**
 * As on a phone, a field of several lines grows with its text. The second name is for browsers that do not know the
 * first (`platform/input/fieldSizing.web.ts`).
 */
export const GROWS_WITH_TEXT: object = isWeb ? { fieldSizing: 'content', '--field-sizing': 'content' } : {};

/**
 * For a filled field before it gets the focus: the `ref` of one with `autoFocus`. A browser would put the caret before
 * the text, a phone puts it behind.
 */
export function caretAtEnd(input: TextInput | null) {
  const area = input as unknown as HTMLTextAreaElement | null;
  area?.setSelectionRange?.(area.value.length, area.value.length);
}
