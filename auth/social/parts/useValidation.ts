import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { showAlert } from '@/core/alerts/showAlert';
import { dispatch } from '@/core/store/storeRef';
import type { SignUpData } from '@/data/general/actions';
import {
  validateFacebookSignUpData,
  validateGoogleSignUpData,
  validateSignUpData,
} from '@/data/general/actions';
import {
  isSignUpDataValidated,
  validatedSignUpData,
  validateSignUpDataError,
} from '@/data/general/selectors';

type Token = Pick<SignUpData, 'facebookToken' | 'googleTokens'>;

const reset = () => void dispatch(validateSignUpData.reset());

/** Gives a function that has the server check a provider's token. An answer to an earlier screen starts nothing. */
export function useValidation(onValid: (token: Token) => void) {
  const error = useSelector(validateSignUpDataError);
  const isValid = useSelector(isSignUpDataValidated);
  const validated = useSelector(validatedSignUpData);
  const isWaiting = useRef(false);

  useEffect(() => {
    if (!error || !isWaiting.current) return;
    showAlert('Oops!', error.message || String(error));
    reset();
  }, [error]);

  const goOn = useEffectEvent(({ facebookToken, googleTokens }: Token) => {
    isWaiting.current = false;
    if (facebookToken) onValid({ facebookToken });
    else if (googleTokens) onValid({ googleTokens });
  });
  useEffect(() => {
    if (isValid && validated && isWaiting.current) goOn(validated);
  }, [isValid, validated]);

  useEffect(() => reset, []);

  return ({ facebookToken, googleTokens }: Token) => {
    isWaiting.current = true;
    // The last verdict is still there when the sign-in after it failed.
    reset();
    if (facebookToken) dispatch(validateFacebookSignUpData.fetch({ facebookToken }));
    else if (googleTokens) dispatch(validateGoogleSignUpData.fetch({ googleTokens }));
  };
}
