import { useRef, useState } from 'react';
import { logFirstRunStep } from '@/auth/kit/logStep';
import { failureMessage, failureType } from '@/auth/login/failures';
import { EVENTS } from '@/core/analytics/events';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { REQUEST_ERRORS } from '@/core/request/cancellable';
import { AUTH_ERRORS } from '@/core/session/actions';
import { createAccountRequests } from '@/data/account/requests';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { useSignUpLogin } from '../signUpSession';

/**
 * For the creation and the sign-in after it together: on a slow line each takes ten seconds and more. The sign-in's own
 * limit is longer, so that one that comes late still counts.
 */
const LONGEST_WAIT = 28_000;

type Creation = { status: 'idle' | 'creating' | 'created' } | { status: 'failed'; error: string };

const alreadyExists = (failure: unknown) =>
  failureType(failure) === AUTH_ERRORS.ACCOUNT_ALREADY_EXISTS ||
  failureMessage(failure) === AUTH_ERRORS.USER_ALREADY_EXISTS;

/** Creates the account and signs in. Attempts may overlap: any of them can succeed, only the latest can fail. */
export function useAccountCreation(account: { email: string; password: string }) {
  const [creation, setCreation] = useState<Creation>({ status: 'idle' });
  const attempts = useRef(0);
  const cancelLatest = useRef(() => {});
  const login = useSignUpLogin();

  const fail = (key: TextKey) =>
    setCreation((now) => (now.status === 'created' ? now : { status: 'failed', error: t(key) }));

  const giveUp = () => {
    cancelLatest.current();
    fail('authErrors.noInternetFull');
  };
  useTimeout(giveUp, creation.status === 'creating' ? LONGEST_WAIT : null);

  const createAccount = async () => {
    const attempt = ++attempts.current;
    const isRetry = attempt > 1;
    setCreation({ status: 'creating' });
    if (!isRetry) logFirstRunStep(EVENTS.FS_BTN_SIGNUP_METHOD_GENERAL, { tab: EVENTS.BTN_TERMS_SIGNUP });

    try {
      const { fetchRequest, cancelRequest } = await createAccountRequests(account);
      cancelLatest.current = cancelRequest;
      await fetchRequest().catch((failure) => {
        // An earlier attempt may have made the account before it broke off. The password will prove it.
        if (!(isRetry && alreadyExists(failure))) throw failure;
      });
      await login(account);
      setCreation({ status: 'created' });
    } catch (failure) {
      logError(ERRORS.SIGN_UP.REQUEST_ERROR, failure, { report: true });
      if (attempt === attempts.current && failureMessage(failure) !== REQUEST_ERRORS.ABORTED)
        fail('authErrors.serverNotReachable');
    }
  };

  return { creation, createAccount };
}
