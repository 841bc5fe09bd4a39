import { useEffect, useState } from 'react';
import { showErrorOverlay } from '@/auth/kit/errorOverlay';
import { usePending } from '@/auth/kit/usePending';
import { failureMessage, failureType } from '@/auth/login/failures';
import type { LoginProps } from '@/auth/login/login';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { AUTH, EVENTS, STATE } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { AUTH_ERRORS } from '@/core/session/actions';
import { HttpError } from '@/platform/connection/http';
import { dismissKeyboard } from '@/platform/input/keyboard';

/** The server words its refusals itself. What the device says of a failed call is meant for the log. */
function explanation(failure: unknown): string {
  if (failureType(failure) === AUTH_ERRORS.NO_ACCOUNT) return t('loginScreen.loginFailModalDescription');
  if (!(failure instanceof HttpError)) return failureMessage(failure) || t('authErrors.somethingWentWrong');
  return t(failure.status ? 'authErrors.somethingWentWrong' : 'authErrors.noAnswer');
}

function tell(failure: unknown) {
  if (showErrorOverlay({ type: failureType(failure) })) return;
  showPlainAlert({ title: t('loginScreen.loginFailModalTitle'), message: explanation(failure) });
}

/** What the two login screens share: one sign-in at a time, given up with the screen, and no failure untold. */
export function useSignIn(login: LoginProps['login'], onStart?: () => void) {
  const [signingIn, run] = usePending();
  const [hasFailed, setHasFailed] = useState(false);
  useEffect(() => void Analytics.logEvent(EVENTS.SIGNIN, { state: STATE.LOADED }), []);

  const signIn = (credentials: { email?: string; password: string }) =>
    run(async (left) => {
      void Analytics.logEvent(EVENTS.SIGNIN, { method: AUTH.METHODS.GENERAL });
      onStart?.();
      try {
        await login(credentials, left);
      } catch (failure) {
        if (left.aborted) return;
        setHasFailed(true);
        // Blurs whichever field has the focus, and has had its effect before the message is drawn.
        dismissKeyboard();
        setTimeout(() => tell(failure));
      }
    });

  return { signingIn, hasFailed, signIn };
}
