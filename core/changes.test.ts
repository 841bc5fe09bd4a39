import { changedFields } from './changes';

test('of a form only what differs from its opening is saved', () => {
  const shown = { title: 'Oven', model: null, tags: ['a'], price: 5, note: 'old' };
  const now = { title: 'Oven', model: '', tags: ['a'], price: 0, note: null };
  expect(changedFields<object>(shown, now)).toEqual({ price: 0, note: null });
  expect(changedFields(null, { title: 'New', model: '' })).toEqual({ title: 'New' });
});
