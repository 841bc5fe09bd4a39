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

test('what two people note about the pages of a document is joined page by page', () => {
  const stored = [
    { page: 1, caption: 'Filter by Bo', description: 'Rinse it', bookmarked: true },
    { page: 3, caption: 'Fuse' },
  ];
  const join = (annotations: object[], replaces: object[]) =>
    joinFields({ annotations: stored }, { annotations }, { annotations: replaces }).annotations;
  const edits = [
    { page: 1, caption: 'New filter' },
    { page: 2, description: 'Call them' },
    { page: 3, caption: null },
  ];
  assert.deepEqual(
    join(edits, [
      { page: 1, caption: 'Filter' },
      { page: 3, caption: 'Fuse' },
    ]),
    [
      { page: 1, caption: 'New filter by Bo', description: 'Rinse it', bookmarked: true },
      { page: 2, description: 'Call them' },
    ],
  );
  assert.deepEqual(join([{ page: 3, caption: 'Pump', bookmarked: true }], []), [
    stored[0],
    { page: 3, caption: 'Fuse\nPump', bookmarked: true },
  ]);
  assert.throws(() => join([], [null as unknown as object]));
});
