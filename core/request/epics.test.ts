/*
 * Drives `requestEpic` with hand-fed streams, without a store or a server. `run` subscribes an
 * epic to a subject of actions and gives it a stubbed request; the tests then push triggers and
 * compare the whole list of emitted actions. As the streams here are synchronous, that list is
 * complete as soon as a push returns, so no test waits.
 */
import { fromJS } from 'immutable';
import { StateObservable } from 'redux-observable';
import { EMPTY, type Observable, of, Subject, throwError } from 'rxjs';
import { logError } from '@/core/errors/report';
import { DEAUTHENTICATE } from '@/core/session/actions';
import type { AppAction } from '@/core/store/types';
import { gql } from './document';
import { requestEpic } from './epics';

jest.mock('@/core/errors/report', () => ({ logError: jest.fn() }));

const CARD = gql`query Card { card }`;

const run = (epic: ReturnType<typeof requestEpic>, request: (variables: never) => Observable<unknown>) => {
  const action$ = new Subject<AppAction>();
  const state$ = new StateObservable(new Subject<never>(), fromJS({}) as never);
  const emitted: AppAction[] = [];
  epic(action$, state$, {
    // The epics here set no `variables`, so the request gets the trigger's payload itself, by
    // which a test can pick the answer.
    request: (_, variables) => request(variables as never) as Observable<never>,
  }).subscribe((action) => emitted.push(action));
  return { emitted, action$, trigger: (payload: unknown) => action$.next({ type: 'FETCH', payload }) };
};

const epic = {
  on: 'FETCH',
  document: CARD,
  // Without a card, `card.id` throws a TypeError, which must end in `failed`; an undefined `tab`
  // is filtered out.
  done: ({ card }: { card: { id: string } }, { tab }: { id?: string; tab?: string }) =>
    [{ type: 'DONE', id: card.id }, tab && { type: 'TAB', tab }] as AppAction[],
  failed: ({ error }: { error: unknown }) => ({ type: 'FAILED', error }),
};

test.each([
  ['an answer', of({ card: { id: 'c1' } }), [{ type: 'DONE', id: 'c1' }]],
  ['a failure that was dealt with', EMPTY, [{ type: 'FAILED', error: null }]],
  ['a failure without a value', throwError(() => undefined), [{ type: 'FAILED', error: undefined }]],
  ['an answer without its record', of({}), [{ type: 'FAILED', error: expect.any(TypeError) }]],
])('%s ends in its actions, and the next trigger works', (_, outcome, expected) => {
  const { emitted, trigger } = run(requestEpic(epic), () => outcome);
  trigger({});
  // Emits nothing if the first outcome has ended the epic's stream.
  trigger({});
  expect(emitted).toEqual([...expected, ...expected]);
});

test('a fault in the epic itself is reported and ends nothing', () => {
  const broken = {
    ...epic,
    // Reading `message` of an undefined error throws inside `failed` itself, so only
    // `reportAndContinue` is left to catch it.
    failed: ({ error }: { error: { message: string } }) => ({ type: error.message }),
  };
  const { emitted, trigger } = run(requestEpic(broken), (variables: { id?: string }) =>
    variables.id ? of({ card: { id: variables.id } }) : throwError(() => undefined),
  );
  trigger({});
  trigger({ id: 'c2', tab: 'all' });
  expect(logError).toHaveBeenCalledTimes(1);
  expect(emitted).toEqual([
    { type: 'DONE', id: 'c2' },
    { type: 'TAB', tab: 'all' },
  ]);
});

test.each([
  ['of every older one', true, ['c2']],
  ['of an older one for the same record', ({ id }: { id?: string }) => id, ['c2', 'c1']],
  ['of none', false, ['c2', 'c1']],
])('a newer trigger drops the answer %s', (_, latest, expected) => {
  const answers: Record<string, Subject<unknown>> = { c1: new Subject(), c2: new Subject() };
  const { emitted, trigger } = run(
    requestEpic({ ...epic, latest, first: ({ id }: { id?: string }) => ({ type: 'FIRST', id }) }),
    ({ id }: { id: string }) => answers[id] as Subject<unknown>,
  );
  trigger({ id: 'c1' });
  trigger({ id: 'c2' });
  // The older request answers last. With `latest: true` both triggers share one group whose
  // `newest` is 2, so c1, numbered 1, is not heard; keyed by id, each group counts to 1 and both
  // are.
  for (const id of ['c2', 'c1']) answers[id]?.next({ card: { id } });
  expect(emitted).toEqual([
    { type: 'FIRST', id: 'c1' },
    { type: 'FIRST', id: 'c2' },
    ...expected.map((id) => ({ type: 'DONE', id })),
  ]);
});

test('an answer for somebody who has signed out reaches nobody', () => {
  const answer = new Subject<unknown>();
  const { emitted, action$, trigger } = run(requestEpic(epic), () => answer);
  trigger({});
  action$.next({ type: DEAUTHENTICATE.REQUEST });
  // The sign-out has already unsubscribed from this subject, so `done` does not run.
  answer.next({ card: { id: 'c1' } });
  expect(emitted).toEqual([]);
});
