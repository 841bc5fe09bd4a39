/*
 * Runs `merged` over a table of lists, with one test for each row. In a row, `known` is what the
 * device started from, `wanted` what its person left, and `present` what others have made of the
 * list meanwhile.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { merged } from './order.ts';

// Each letter is an id. A device knew the first list, and its person left the second; the third is there by now.
for (const [what, known, wanted, present, expected] of [
  ['nothing is changed while another adds, removes and arranges', 'abc', 'abc', 'cxa', 'cxa'],
  ['one adds at the end, another too', 'ab', 'abc', 'abx', 'abxc'],
  ['both add the same', 'a', 'ab', 'ab', 'ab'],
  ['one removes what another keeps', 'abc', 'ac', 'abcx', 'acx'],
  ['what another has removed is not brought back', 'abc', 'acb', 'ab', 'ab'],
  ['one arranges, another adds', 'abc', 'cab', 'xabc', 'cabx'],
  ['one puts a new one first, another arranges', 'abc', 'xabc', 'cba', 'xabc'],
  ['one adds and removes, another has arranged', 'abc', 'acx', 'cba', 'cax'],
  ['one arranges what the device knew by title only, without ids', '', 'bac', 'ab', 'bac'],
  ['one clears the list, another adds', 'ab', '', 'abx', 'x'],
  ['a list is sent twice, since its answer was lost', 'ab', 'bc', 'bc', 'bc'],
  ['an older app names no known list', null, 'cac', 'abx', 'ca'],
] as [string, string | null, string, string, string][])
  test(`lists are joined: ${what}`, () => {
    // An empty string becomes an empty known list, which is still joined; only null lets the
    // wanted list replace what is there. In the second row `c` is added and `x` kept, and as
    // nothing known was moved the result is `abxc`.
    assert.equal(merged([...present], [...wanted], known === null ? null : [...known]).join(''), expected);
  });
