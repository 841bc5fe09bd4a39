import type { KeyboardEvent } from 'react';
import type { Role } from 'react-native';
import { KEEPS_TYPING, SELECTS_NOTHING } from '@/platform/input/focus';

/** The key that presses a control of this role, where neither the browser nor `Pressable` sees to it. */
const missingKey = (role: Role) => {
  if (role === 'link') return 'Enter';
  return role === 'button' ? undefined : ' ';
};

/** What a control needs in the browser to behave as on a phone, and as people who use a keyboard expect. */
export const webHandlers = (role: Role, press: () => void): object => ({
  // A field that loses the focus may save, close or move things, and the press would then land elsewhere.
  ...KEEPS_TYPING,
  ...SELECTS_NOTHING,
  onKeyDown: (event: KeyboardEvent) => {
    if (event.target !== event.currentTarget || event.key !== missingKey(role)) return;
    event.preventDefault();
    if (!event.repeat) press();
  },
});
