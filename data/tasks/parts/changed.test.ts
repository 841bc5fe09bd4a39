import { toImmutable, toPlain } from '@/core/immutable';
import type { Task } from '../../records';
import { changesOf, confirmed, sentWhole, withAnswer, withChanges } from './changed';

const shed = { id: 'shed', title: 'Shed' };
const row = (id: string) =>
  toImmutable<Task>({ id, title: 'Rake', done: false, dueDate: '2031-05-01T10:00:00.000Z', cards: [shed] });

test('only what differs is sent, and what was cleared is sent as null', () => {
  const asItWas = {
    done: undefined,
    dueDate: '2031-05-01T12:00:00+02:00',
    cards: [{ ...shed, image: null }],
  };
  const changed = withChanges(row('rake'), { ...asItWas, title: 'Rake leaves' });
  const cleared = withChanges(changed, { dueDate: null, cards: [] });
  expect(changesOf(toPlain(cleared))).toEqual({ title: 'Rake leaves', dueDate: null, cards: [] });
  expect(toPlain(cleared).changed).toMatchObject({ title: 'Rake', cards: [shed] });
});

test('an answer brings the news, but not over what was typed since it was asked for', () => {
  const sent = { title: 'Rake leaves', done: true };
  const since = withChanges(withChanges(row('rake'), sent), { title: 'Rake all leaves' });
  const answered = toPlain(withAnswer(since, { ...sent, description: 'By Bo' }, sent));
  expect(answered).toMatchObject({ title: 'Rake all leaves', done: true, description: 'By Bo' });
  expect(changesOf(answered)).toEqual({ title: 'Rake all leaves' });
});

test('of a new task only what was changed after it was sent is sent again, unless the server has that', () => {
  const typed = sentWhole(withChanges(row('LocalID-1'), { title: 'Dig' }));
  expect(changesOf(toPlain(typed))).toEqual({});
  const later = withChanges(typed, { title: 'Dig deep', done: true });
  expect(changesOf(toPlain(confirmed(later, { title: 'Dig', done: true })))).toEqual({ title: 'Dig deep' });
});
