import { useRef } from 'react';
import { showAlert } from '@/core/alerts/showAlert';
import { t } from '@/core/i18n/translate';
import { answerTo, type Family } from '@/core/request/outcome';
import { dispatch } from '@/core/store/storeRef';
import type { AppAction } from '@/core/store/types';
import { validateSignUpData } from '@/data/general/actions';
import { useIsMounted } from '@/ui/hooks/useIsMounted';

/** Gives a function that has the server check a provider's token. It says what is wrong, and tells whether to go on. */
export function useValidation() {
  const isMounted = useIsMounted();
  const latest = useRef<AppAction>(null);

  return async (check: AppAction, family: Family) => {
    latest.current = check;
    // Two presses sign in once, and whoever has left is not signed in.
    const isAwaited = () => isMounted.current && latest.current === check;
    try {
      await answerTo({}, family, () => dispatch(check));
      return isAwaited();
    } catch (error) {
      if (isAwaited())
        showAlert(t('loginScreen.loginFailModalTitle'), (error as Error).message || String(error));
      return false;
    } finally {
      dispatch(validateSignUpData.reset());
    }
  };
}
