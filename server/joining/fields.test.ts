import assert from 'node:assert/strict';
import { test } from 'node:test';
import { joinFields } from './fields.ts';

test("a product's other info stays one line, and can be emptied", () => {
  const join = (before: string | null, theirs: string | null, mine: string | null) =>
    joinFields({ productInfo: theirs }, { productInfo: mine }, { productInfo: before }).productInfo;
  assert.equal(join(null, 'white', 'under the sink'), 'white under the sink');
  assert.equal(join('white', 'white', null), null);
  assert.equal(join('white', 'white, old', null), 'white, old');
});
