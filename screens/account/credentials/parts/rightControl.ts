import { isPassword } from '@/ui/forms/validators';

type Typed = { oldPass: string; newPass: string; isNewFocused: boolean };

/** What stands beside "Cancel" follows from what has been typed so far. */
export function rightControl({ oldPass, newPass, isNewFocused }: Typed) {
  if (isPassword(newPass) && isPassword(oldPass)) return 'done';
  if (isNewFocused && !isPassword(newPass)) return 'rule';
  return isPassword(oldPass) && !isNewFocused ? 'next' : 'forgot';
}
