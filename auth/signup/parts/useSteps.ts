import { useEffect, useRef, useState } from 'react';
import { logStep } from '@/auth/kit/logStep';
import { showAlert } from '@/core/alerts/showAlert';
import { EVENTS, TERMS_AND_PRIVACY_SOURCE_SCREEN } from '@/core/analytics/events';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { AUTH_ERRORS } from '@/core/session/actions';
import { validateSignUpDataRequest } from '@/data/account/requests';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { isPassword } from '@/ui/forms/validators';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { type SignUpStep, TABBAR_TYPES } from '../SignUpTabs';

const { EMAIL, PASSWORD, TERMS } = TABBAR_TYPES;

/** The way from the address over the password to the terms. It leads forward only, and the server allows each step. */
export function useSteps({ onAccountExists }: { onAccountExists: (email: string) => void }) {
  const [step, setStep] = useState<SignUpStep>(EMAIL);
  const [account, setAccount] = useState({ email: '', password: '' });
  const [isChecking, setIsChecking] = useState(false);
  // An answer counts only in the round of its question: not after more typing, another answer or the screen's end.
  const round = useRef(0);
  useEffect(() => () => void round.current++, []);

  useEffect(() => {
    logStep(EVENTS.BTN_SIGNUP_METHOD_GENERAL, { tab: step });
    if (step === TERMS)
      logStep(EVENTS.SCR_TC_AND_PRIVACY_SUMMARY, { source: TERMS_AND_PRIVACY_SOURCE_SCREEN.GENERAL });
  }, [step]);

  const endRound = () => {
    round.current++;
    setIsChecking(false);
  };

  // In a browser people type straight on, so the password has its field while the address is still being checked.
  const shown = isWeb && step === EMAIL && isChecking ? PASSWORD : step;

  /** "Continue" was pressed under the password meanwhile, and counts once the address is accepted. */
  const isAhead = useRef(false);

  const type = (text: string) => {
    if (shown === step) endRound();
    isAhead.current = false;
    setAccount(shown === EMAIL ? { ...account, email: text.trim() } : { ...account, password: text });
  };

  const check = async () => {
    if (shown === PASSWORD && !isPassword(account.password)) return;
    isAhead.current = shown !== step;
    if (isAhead.current) return;
    const askedIn = round.current;
    setIsChecking(true);
    const answer = await validateSignUpDataRequest(step === EMAIL ? { email: account.email } : account);
    if (askedIn !== round.current) return;
    endRound();
    // The field in which a password was typed meanwhile goes.
    if (step === EMAIL && !answer.isValid) setAccount({ ...account, password: '' });

    if (answer.isValid) {
      if (step === PASSWORD) dismissKeyboard();
      setStep(step === EMAIL ? PASSWORD : TERMS);
    } else if (answer.errorType === AUTH_ERRORS.ACCOUNT_ALREADY_EXISTS) onAccountExists(account.email);
    else showAlert(t('loginScreen.loginFailModalTitle'), answer.errorMessage);
  };
  useOnChange(step, () => void (isAhead.current && check()));

  return { step: shown, account, isChecking, type, check };
}
