/*
 * Checks that a refresh carries only the user's edits over to a newer record, and that edits are
 * measured against the values the fields were built from.
 */
import { buildFields, editsOf, refreshFields } from './fields';

const stored = { brand: 'Asko', model: '', tags: ['a'] };

test('what somebody else changes meanwhile is taken over, except where one has typed', () => {
  const typed = { ...buildFields(stored), values: { ...stored, model: 'W 6564' } };
  const theirs = { brand: 'ASKO', model: 'W6', tags: ['a', 'b'] };
  const fields = refreshFields(typed, theirs);
  expect(fields.values).toEqual({ ...theirs, model: 'W 6564' });
  expect(editsOf(fields)).toEqual({ model: 'W 6564' });
});

test('fields that hold what is stored, or hold it again, are no edits', () => {
  // A new array with equal content: tags are compared by value, not by identity.
  const fields = refreshFields(buildFields(stored), { ...stored, tags: ['a'] });
  expect(editsOf(fields)).toEqual({});
  // Emptying a field is an edit, until the stored value is empty as well.
  const emptied = { ...fields, values: { ...stored, brand: '' } };
  expect(editsOf(emptied)).toEqual({ brand: '' });
  expect(editsOf(refreshFields(emptied, { ...stored, brand: '' }))).toEqual({});
});
