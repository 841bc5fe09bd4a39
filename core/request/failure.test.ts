/*
 * Compares the exact JSON of `describeFailure`, so that a field which slips into it fails the test
 * too.
 */
import { HttpError } from '@/platform/connection/http';
import { describeFailure } from './failure';

test('a report says what went wrong, and leaves out the request with its token', () => {
  const refused = new HttpError('Refused', 400, { errors: [{ message: 'No such home', details: 'secret' }] });
  const failure = Object.assign(refused, { config: { headers: { Authorization: 'Bearer secret' } } });
  expect(describeFailure(failure)).toBe('{"message":"Refused","status":400,"errors":["No such home"]}');
  // JSON leaves out undefined fields, so no failure gives an empty object.
  expect(describeFailure(undefined)).toBe('{}');
});
