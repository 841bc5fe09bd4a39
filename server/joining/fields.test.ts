/*
 * Checks what `joinFields` writes when a change meets a stored value that may have moved on. Small
 * helpers in the tests wrap the call, so that a case shows just the stored, sent and replaced
 * values. The last test turns on `isLate`, where fields that are not joined can be left out
 * altogether.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { joinFields } from './fields.ts';

test("a product's other info stays one line, and can be emptied", () => {
  const join = (before: string | null, theirs: string | null, mine: string | null) =>
    joinFields({ productInfo: theirs }, { productInfo: mine }, { productInfo: before }).productInfo;
  assert.equal(join(null, 'white', 'under the sink'), 'white under the sink');
  assert.equal(join('white', 'white', null), null);
  // The other has added ", old" since, so clearing takes away no more than "white, old" and the
  // field is not emptied.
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
  // Page 3 loses its only caption and is dropped; page 1 keeps the description and bookmark that
  // the edit does not name.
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
  // With nothing replaced, the caption counts as begun by both, so the stored "Fuse" comes first
  // and "Pump" goes below it.
  assert.deepEqual(join([{ page: 3, caption: 'Pump', bookmarked: true }], []), [
    stored[0],
    { page: 3, caption: 'Fuse\nPump', bookmarked: true },
  ]);
  assert.throws(() => join([], [null as unknown as object]));
});

test('what comes late writes no value over one that somebody has changed since', () => {
  const late = (stored: object, given: object, replaces: object) =>
    joinFields(stored, given as Record<string, unknown>, replaces, { isLate: true });
  const before = { vendor: 'Nails', purchased_at: null, description: 'Roof' };
  const mine = { vendor: 'Ola', purchased_at: '2027-03-01', description: 'Roof tiles', status: 'convert' };
  assert.deepEqual(late(before, mine, before), mine);
  const { vendor: _, ...rest } = mine;
  // "Moa" is neither the replaced "Nails" nor empty, so "Ola" is left out while the other fields
  // are still written.
  assert.deepEqual(late({ ...before, vendor: 'Moa' }, mine, before), rest);
  // Half of a period says nothing.
  const period = { startDate: '2027-03-01', endDate: '2027-04-01', timeGranularity: 'day' };
  const shown = { startDate: '2026-01-01', endDate: null, timeGranularity: 'month' };
  assert.deepEqual(late({ startDate: '2026-01-01' }, period, shown), period);
  // One changed start date holds back all three fields, since they are only written together.
  assert.deepEqual(late({ startDate: '2026-02-01' }, period, shown), {});
  assert.deepEqual(late({ done: 1 }, { done: false }, { done: true }), { done: false });
});
