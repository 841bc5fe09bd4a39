import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  filter,
  from,
  groupBy,
  identity,
  type MonoTypeOperatorFunction,
  mergeMap,
  type Observable,
  type OperatorFunction,
  takeUntil,
} from 'rxjs';
import { logError } from '@/core/errors/report';
import { endsSession } from '@/core/session/actions';
import type { AppAction, AppEpic, RootState } from '@/core/store/types';
import { type Document, operationName, type Variables } from './document';
import { LEFT, type Written } from './outbox';
import type { RequestOptions } from './request';

/**
 * Most side effects of the app are one sentence: on this action ask the server this, then emit that, or else this
 * error. Such an epic reads so:
 *
 *   const moveCardEpic = requestEpic({
 *     on: MOVE_CARD.FETCH,
 *     latest: true,
 *     document: MOVE_CARD_DOCUMENT,
 *     variables: ({ cardId, newHomeId }) => ({ ids: [cardId], home: newHomeId }),
 *     done: (answer, { cardId }) => [moveCard.success({ id: cardId }), cache.deleteCard({ id: cardId })],
 *     failed: moveCard.error,
 *   });
 *
 * An epic that asks twice, or otherwise than once a trigger, is written by hand and ends its request with
 * `toActions({ done, failed })`, which has the same rules.
 */

/** An action, several in their order, or nothing. */
export type Emitted =
  AppAction | readonly (AppAction | false | null | undefined)[] | false | null | undefined;

/**
 * `error` is null when the request layer has dealt with the failure and told the person; the action is still
 * needed, since a screen may wait for the end of the request. It is undefined for a failure without a value.
 */
// biome-ignore lint/suspicious/noExplicitAny: anything can be thrown
export type Failure = { error: any };

type Outcome<Answer> = {
  /** What it throws, for a value that the answer lacks, is a failure too. */
  done: (answer: Answer) => Emitted;
  failed?: (failure: Failure) => Emitted;
};

const actions = (emitted: Emitted): Observable<AppAction> =>
  from(([emitted].flat() as (AppAction | null)[]).filter((action): action is AppAction => Boolean(action)));

const SETTLED = Symbol('settled');

/** A stream that fails would end every side effect of the app: the fault is reported, and the next trigger works. */
export const reportAndContinue: MonoTypeOperatorFunction<AppAction> = catchError((error) => {
  logError('[Epic:failed]', error, { report: true });
  return EMPTY;
});

/** An epic that asks nobody: on this action, emit those at once. */
// biome-ignore lint/suspicious/noExplicitAny: a payload is typed where the epic reads it
export const followEpic = <Payload = any>(
  on: string | readonly string[],
  emit: (payload: Payload, state: RootState, type: string) => Emitted,
): AppEpic => {
  const types = [on].flat();
  return (action$, state$) =>
    action$.pipe(
      filter(({ type }) => types.includes(type)),
      mergeMap(({ type, payload }) =>
        defer(() => actions(emit(payload, state$.value, type))).pipe(reportAndContinue),
      ),
    );
};

/** Shows what an ended app has left of this operation, before the server has it. */
export const showLeft = <Sent extends object>(
  document: Document<unknown>,
  show: (variables: Sent, state: RootState, key: string) => Emitted,
) =>
  followEpic<Written>(LEFT, ({ name, variables, idempotencyKey }, state) =>
    name === operationName(document) ? show(variables as Sent, state, idempotencyKey) : null,
  );

/** The record that an answer must hold: without it the request counts as failed, whatever its status. */
export const requireRecord = <T>(
  record: T | null | undefined,
  message = 'The answer lacks its record',
): T => {
  if (record == null) throw new Error(message);
  return record;
};

/** What was asked for one person must not reach the store of the next. */
export const untilSignOut = <T>(action$: Observable<AppAction>): MonoTypeOperatorFunction<T> =>
  takeUntil(action$.pipe(filter(endsSession)));

/** Turns the outcome of one request into actions. It never fails, so the epic lives on. */
export const toActions =
  <Answer>({ done, failed = () => null }: Outcome<Answer>): OperatorFunction<Answer, AppAction> =>
  (answer$) =>
    answer$.pipe(
      defaultIfEmpty(SETTLED),
      mergeMap((answer) => actions(answer === SETTLED ? failed({ error: null }) : done(answer as Answer))),
      catchError((error) => actions(failed({ error }))),
      reportAndContinue,
    );

/** What an outcome may look at beside the answer and the trigger's payload. */
export type EpicContext<Remembered = undefined> = {
  /** As it is when the answer arrives, before any of the emitted actions. */
  state: RootState;
  /** What `remember` noted when the trigger came. */
  remembered: Remembered;
};

type RequestEpic<Payload, Answer, Remembered> = {
  on: string | readonly string[];
  document: Document<Answer>;
  /** A trigger for which this is false is passed over. */
  when?: (payload: Payload, state: RootState) => unknown;
  /**
   * The trigger's payload, when left out. They are made when the trigger comes, also if the request must wait. `before` is
   * the state without what the reducers have made of the trigger.
   */
  variables?: (payload: Payload, state: RootState, before: RootState) => Variables | undefined;
  options?: RequestOptions | ((payload: Payload) => RequestOptions | undefined);
  /** What else the answer goes through before its outcome, such as another way to get it. */
  through?: (payload: Payload) => MonoTypeOperatorFunction<Answer>;
  /**
   * A newer trigger drops the answer of the request still running, which goes on to its end all the same. A function
   * names the record that a trigger changes: then only a newer change of the same record does so.
   */
  latest?: boolean | ((payload: Payload) => unknown);
  /** Holds triggers back before the request: `delay(300)`, `throttleTime(2000)`, `filter(hasCardId)`. */
  pace?: MonoTypeOperatorFunction<AppAction>;
  /** Emitted at once, before the server is asked. */
  first?: (payload: Payload, state: RootState) => Emitted;
  /** For taking back what the reducers have made of the trigger (`takeBack`). */
  remember?: (payload: Payload, state: RootState, before: RootState) => Remembered;
  /** Emit something for an answer without its record too, where a screen waits for the end of the request. */
  done: (answer: Answer, payload: Payload, context: EpicContext<Remembered>) => Emitted;
  /** Left out only when nobody waits for the end of the request. */
  failed?: (failure: Failure, payload: Payload, context: EpicContext<Remembered>) => Emitted;
};

// biome-ignore lint/suspicious/noExplicitAny: a payload is typed where the epic reads it
export const requestEpic = <Payload = any, Answer = unknown, Remembered = undefined>(
  epic: RequestEpic<Payload, Answer, Remembered>,
): AppEpic => {
  const { document, options, through, latest, pace = identity, first, remember, done, failed } = epic;
  const when = epic.when ?? (() => true);
  const types = [epic.on].flat();
  const variables = epic.variables ?? ((payload: Payload) => payload as Variables | undefined);
  const changed = ({ payload }: AppAction) => (typeof latest === 'function' ? latest(payload) : null);

  return (action$, state$, { request }) => {
    const ask = (payload: Payload, before: RootState) =>
      request(
        document,
        variables(payload, state$.value, before),
        typeof options === 'function' ? options(payload) : options,
      ).pipe(through?.(payload) ?? identity);

    let latestState = state$.value;
    const stateBefore = new WeakMap<AppAction, RootState>();
    const isTrigger = (action: AppAction) => {
      const isMeant = types.includes(action.type);
      if (isMeant) stateBefore.set(action, latestState);
      latestState = state$.value;
      return isMeant;
    };

    const run = (action: AppAction, isHeard: () => boolean) => {
      const { payload } = action;
      const before = stateBefore.get(action) ?? state$.value;
      const remembered = remember?.(payload, state$.value, before) as Remembered;
      const context = () => ({ state: state$.value, remembered });
      return concat(
        actions(first?.(payload, state$.value)),
        defer(() => ask(payload, before)).pipe(
          toActions<Answer>({
            done: (answer) => isHeard() && done(answer, payload, context()),
            failed: (failure) => isHeard() && failed?.(failure, payload, context()),
          }),
        ),
      );
    };

    const runEach = (trigger$: Observable<AppAction>) => {
      let newest = 0;
      return trigger$.pipe(
        mergeMap((action) =>
          defer(() => {
            if (!when(action.payload, state$.value)) return EMPTY;
            const own = ++newest;
            return run(action, () => !latest || own === newest);
          }).pipe(untilSignOut(action$), reportAndContinue),
        ),
      );
    };

    return action$.pipe(filter(isTrigger), pace, groupBy(changed), mergeMap(runEach));
  };
};
