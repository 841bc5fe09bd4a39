import { applyMiddleware, legacy_createStore as createStore, type Middleware } from 'redux';
import { createEpicMiddleware } from 'redux-observable';
import { defer, EMPTY, isObservable, type Observable, of, throwError } from 'rxjs';
import { type Document, operationName, type Variables } from '@/core/request/document';
import { inOrder, records } from '@/core/request/records';
import type { RequestOptions } from '@/core/request/request';
import { logger } from '@/core/store/actionLog';
import { type AppStore, setStore } from '@/core/store/storeRef';
import type { AppAction, AppEpic, EpicDependencies, RootState } from '@/core/store/types';
import { rootReducer } from '@/data/rootReducer';

/**
 * What the server says to an operation: its data, an `Error` to fail with, a stream for an answer that comes later,
 * or a function of the variables that gives one of these. An operation that is not named ends without a value,
 * as one does when the person has been told of its failure.
 */
type Answers = Record<string, unknown>;

/**
 * The real reducers with the epics under test and a made-up server. Every action passes in `actions`, every question
 * in `requests`; answers that are not streams come at once.
 *
 *   const app = startEpics(pionsEpic, { DeletePion: { pion: { id: 'p1' } } });
 *   app.dispatch(deletePion.fetch({ id: 'p1' }));
 *   expect(app.actions).toEqual([...]);
 */
export function startEpics(
  epic: AppEpic,
  answers: Answers = {},
  before: AppAction[] = [],
  /** Whether requests wait for one another, as they do in the app. */
  { areOrdered = false } = {},
) {
  const actions: AppAction[] = [];
  const requests: { name: string; variables: Variables | undefined; options?: RequestOptions }[] = [];
  const request = <Answer>(document: Document<Answer>, variables?: Variables, options?: RequestOptions) => {
    const ask$ = defer(() => {
      const name = operationName(document);
      requests.push({ name, variables, ...(options && { options }) });
      const found = answers[name];
      const answer = typeof found === 'function' ? found(variables) : found;
      if (isObservable(answer)) return answer;
      if (answer instanceof Error) return throwError(() => answer);
      return answer === undefined ? EMPTY : of(answer);
    }) as Observable<Answer>;
    return areOrdered ? inOrder(document, variables ?? {}, () => ask$, options) : ask$;
  };

  const recorder: Middleware = () => (next) => (action) => {
    actions.push(action as AppAction);
    return next(action);
  };
  const epics = createEpicMiddleware<AppAction, AppAction, RootState, EpicDependencies>({
    dependencies: { request },
  });
  const store = createStore(rootReducer, applyMiddleware(epics, logger, recorder)) as AppStore;
  setStore(store);
  records.startAnew();
  for (const action of before) store.dispatch(action);
  actions.length = 0;
  epics.run(epic);
  return { actions, requests, dispatch: store.dispatch, state: store.getState };
}
