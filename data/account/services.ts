/*
 * Passes the signed-in person on to error reporting, analytics and messaging, and takes them back
 * again. What is told depends on the kind of build, but clearing addresses all three services in
 * every build, so it needs no record of what was told before.
 */
import { isProd, isStage } from '@/core/config';
import { setUserId, setUserProperties } from '@/platform/services/analytics';
import {
  forgetMessagingUser,
  registerMessagingUser,
  updateMessagingUser,
} from '@/platform/services/messaging';
import { setReportUser } from '@/platform/services/reporting';

export type ServiceIdentity = {
  id: string;
  email?: string | null;
  language: string;
  firstName?: string | null;
  lastName?: string | null;
};

/** Tells the outside services who is signed in. Staging builds tell only error reporting; development, nobody. */
export function setupServices({ id, email, language, firstName, lastName }: ServiceIdentity): void {
  if (isStage() || isProd()) setReportUser({ id, language });
  if (!isProd()) return;
  setUserId(id);
  setUserProperties({ id, email, language, firstName: firstName ?? '', lastName: lastName ?? '' });
  registerMessagingUser(id);
  // Missing names leave no stray space: "Ann" and null give "Ann". With neither name the address
  // serves, and without that an empty text.
  updateMessagingUser({ email, name: [firstName, lastName].filter(Boolean).join(' ') || (email ?? '') });
}

export function forgetServiceUser(): void {
  setReportUser(null);
  setUserId(null);
  setUserProperties({});
  forgetMessagingUser();
}
