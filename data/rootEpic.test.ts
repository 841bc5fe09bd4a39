/*
 * Runs the combined reducer and the combined epics whole. An unknown action must give back the
 * same object, not merely an equal one, and an unusable action must not stop the epics.
 */
import { startEpics } from '@/tools/jest/epics';
import { stateAfter } from '@/tools/jest/state';
import { createCard, uploadPhoto } from './cards/actions';
import { rootEpic } from './rootEpic';
import { rootReducer } from './rootReducer';

jest.mock('@/core/errors/report');
jest.useFakeTimers();

test('an action that nobody handles leaves the very same state', () => {
  const state = stateAfter();
  expect(rootReducer(state, { type: 'unknown' })).toBe(state);
});

test('the epics answer one another, also after an action that makes no sense', () => {
  const app = startEpics(rootEpic, { CreateCard: { card: { id: 'a', home: 'h' } } });
  // Dispatched first, so the requests expected below come only if the epics outlive it.
  app.dispatch(uploadPhoto.prepare({ pionId: 'p', image: undefined as never }));
  app.dispatch(createCard.fetch({ home: 'h' }));
  expect(app.requests.map(({ name }) => name)).toEqual(['CreateCard', 'CardActionPions', 'CardTipPions']);
});
