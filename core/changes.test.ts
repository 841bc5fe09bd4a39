/*
 * Pins down which form values count as edited, when saving and when the record changes underneath.
 */
import { changedFields, rebase } from './changes';

test('of a form only what differs from its opening is saved', () => {
  const shown = { title: 'Oven', model: null, tags: ['a'], price: 5, note: 'old' };
  const now = { title: 'Oven', model: '', tags: ['a'], price: 0, note: null };
  // Null turned into an empty text is no change, and equal arrays match by content, but 0 and a
  // cleared note are saved.
  expect(changedFields<object>(shown, now)).toEqual({ price: 0, note: null });
  expect(changedFields(null, { title: 'New', model: '' })).toEqual({ title: 'New' });
});

test('a form follows its record, but for what was typed', () => {
  const before = { title: 'Oven', model: 'A', price: 5 };
  const form = { title: 'Oven', model: 'B', price: null };
  expect(rebase<object>(form, before, { title: 'Stove', model: 'C', price: 6 })).toEqual({
    title: 'Stove',
    model: 'B',
    price: null,
  });
});
