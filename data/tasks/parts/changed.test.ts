/*
 * Takes tasks through the life of a change as plain records, with no store or server: fields are
 * edited, the first due change is taken and marked as sent, then an answer, a refusal or a
 * confirmed creation follows. Each step works on the record that the one before returned, so the
 * order of calls matters. What would go out next is read from the first entry of `dueChanges`.
 */
import { toImmutable, toPlain } from '@/core/immutable';
import type { ImmutableTask, SentChange, Task } from '../../records';
import {
  asSentFirst,
  confirmed,
  dueChanges,
  withAnswer,
  withChanges,
  withFailure,
  withSent,
} from './changed';

const shed = { id: 'shed', title: 'Shed' };
const row = (id: string) =>
  toImmutable<Task>({ id, title: 'Rake', done: false, dueDate: '2031-05-01T10:00:00.000Z', cards: [shed] });

const due = (task: ImmutableTask) => dueChanges(toPlain(task))[0];
const send = (task: ImmutableTask) => {
  const sent = due(task) as SentChange;
  return { sent, after: withSent(task, sent) };
};

test('only what differs is sent, with what was there before, and what was cleared is sent as null', () => {
  const asItWas = { dueDate: '2031-05-01', cards: [{ ...shed, image: null }] };
  // `done: undefined` counts as not given, the bare day equals the stored moment on it, and cards
  // compare by id, so only the title lands in `changed`.
  const renamed = { ...asItWas, done: undefined, title: 'Rake leaves' };
  const changed = withChanges(row('rake'), renamed, { title: 'Raking' });
  const values = { title: 'Rake leaves', dueDate: null, cards: [] };
  expect(due(withChanges(changed, { dueDate: null, cards: [] }))).toEqual({
    key: expect.any(String),
    values,
    replaces: { ...asItWas, title: 'Raking' },
  });
});

test('an answer brings the news, but not over what was typed since, which replaces what was sent', () => {
  const { sent, after } = send(withChanges(row('rake'), { title: 'Rake leaves', done: true }));
  const since = withChanges(after, { title: 'Rake all leaves' });
  const answer = { title: 'Rake leaves by Bo', done: true, description: 'By Bo' };
  const answered = withAnswer(since, answer, sent);
  expect(toPlain(answered)).toMatchObject({ title: 'Rake all leaves', done: true, description: 'By Bo' });
  const next = { values: { title: 'Rake all leaves' }, replaces: { title: 'Rake leaves' } };
  expect(due(answered)).toMatchObject(next);
  // The answer to an attempt that was thought lost.
  expect(withAnswer(answered, { description: 'Old' }, sent)).toBe(answered);
});

test('what may have arrived is repeated as it was, before anything newer; what was refused goes with that', () => {
  const { sent, after } = send(withChanges(row('rake'), { title: 'Rake leaves' }));
  const since = withChanges(after, { title: 'Rake all leaves', done: true });
  const newer = { values: { title: 'Rake all leaves', done: true } };
  expect(due(since)).toEqual(sent);
  const answered = withAnswer(since, { title: 'Rake leaves' }, sent);
  expect(due(answered)).toMatchObject({ ...newer, replaces: { title: 'Rake leaves' } });
  // The refused change's `replaces` goes back over the newer one: 'Rake leaves' was not taken, so
  // the title replaces 'Rake' again.
  const refused = withFailure(since);
  expect(due(refused)).toMatchObject({ ...newer, replaces: { title: 'Rake' } });
});

test('a new task is repeated with the texts that were sent first, and what was changed since follows', () => {
  const { sent, after } = send(withChanges(row('LocalID-1'), { title: 'Dig' }));
  expect(sent.key).toBe('LocalID-1');
  // Sending left an empty `changed`, so edits are recorded from here on: the title was 'Dig',
  // `done` was false.
  const later = withChanges(after, { title: 'Dig deep', done: true });
  expect(asSentFirst(toPlain(later))).toMatchObject({ title: 'Dig', done: true });
  // `done` equals what was confirmed and drops out, while the title stays. Under a local id,
  // `dueChanges` would still put the creation first.
  const made = confirmed(later, { title: 'Dig', done: true }).set('id', 'dig');
  expect(due(made)).toMatchObject({ values: { title: 'Dig deep' }, replaces: { title: 'Dig' } });
});
