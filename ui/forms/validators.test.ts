/*
 * Runs tables of input through the validators, and calls each complaint function beside its
 * yes-or-no twin, so that the two cannot drift apart unnoticed.
 */
import { changeEmailCodeValid, email, isEmail, isPassword, password, required } from './validators';

// The last part of the domain needs two letters, so "example.s" fails. Nothing trims the text, so
// a single space at the end fails too.
test.each([
  ['ANNA.B+home@EXAMPLE.INFO', true],
  ['asa@hem.online', true],
  ['anna@example.s', false],
  ['anna@example', false],
  ['anna@example.se ', false],
])('%s is an e-mail address: %s', (text, valid) => {
  expect([isEmail(text), email(text)]).toEqual([valid, valid ? undefined : 'Invalid email address']);
});

test('an empty field is left to `required`', () => {
  expect([email(''), isEmail(''), required(''), required('x')]).toEqual([
    undefined,
    false,
    'Required',
    undefined,
  ]);
});

const SHORT = 'At least 6 letters and numbers';
const PLAIN = 'Should contain at least 1 letter and 1 number';

// "åäöåä1" is long enough, but none of its letters lies between A and Z.
test.each([
  [undefined, SHORT],
  ['abcd1', SHORT],
  ['abcdef?', PLAIN],
  ['123456', PLAIN],
  ['åäöåä1', PLAIN],
  ['abcde1', undefined],
  ['abcde!', undefined],
])('the password %s: %s', (text, complaint) => {
  expect([password(text), isPassword(text)]).toEqual([complaint, !complaint]);
});

test('a code has six characters of any kind', () => {
  expect(['12345', 'abc 12', '1234567', null].map(changeEmailCodeValid)).toEqual([false, true, false, false]);
});
