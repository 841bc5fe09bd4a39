/*
 * Judges the text of form fields in two ways: some functions return a translated complaint or
 * undefined, the others a plain boolean. Paired functions share one rule, as `email` asks
 * `isEmail` and `isPassword` asks `password`.
 */
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';

type Value = string | null | undefined;

const EMAIL = /^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,}$/i;
const PASSWORD_LENGTH = /^.{6,}$/;
const LETTER = /[A-Za-z]/;
const DIGIT_OR_SYMBOL = /[0-9!@#$%^&*()\-_=+{};:,<.>]/;
const CODE_LENGTH = 6;

const complaint = (key: TextKeyIn<'signUpScreen.validationErrors'>) =>
  t(`signUpScreen.validationErrors.${key}`);

// Validators of a form's field: nothing for a good value, else what to tell the user.

export const required = (value: unknown) => (value ? undefined : complaint('required'));

/**
 * An empty value passes here although `isEmail` refuses it, so a field that may stay blank needs
 * no other validator.
 */
export const email = (value: Value) => (!value || isEmail(value) ? undefined : complaint('invalidEmail'));

export function password(value: Value) {
  if (!value || !PASSWORD_LENGTH.test(value)) return complaint('length');
  return LETTER.test(value) && DIGIT_OR_SYMBOL.test(value)
    ? undefined
    : complaint('shouldContainNumberAndSymbol');
}

// Plain tests

export const isEmail = (text: Value): boolean => EMAIL.test(text ?? '');
export const isPassword = (text: Value): boolean => password(text) === undefined;
/**
 * For null or undefined the length is undefined, which is not 6, so the answer is false.
 */
export const changeEmailCodeValid = (text: Value): boolean => text?.length === CODE_LENGTH;
