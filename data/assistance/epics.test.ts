/*
 * Checks which answers to a fetch replace the stored tutorials and which leave them.
 */
import { startEpics } from '@/tools/jest/epics';
import { vorlaWorkTutorials } from './actions';
import { fetchVorlaWorkTutorials } from './epics';

jest.mock('@/core/errors/report');

const stored = [{ name: 'stored' }];

// An empty list keeps what is stored, as does a failure whose error is null; any other failure
// clears it to null.
test.each([
  ['new ones', { howVorlaWorks: [{ name: 'new' }] }, [{ name: 'new' }]],
  ['none', { howVorlaWorks: [] }, stored],
  ['a failure that was dealt with', undefined, stored],
  ['another failure', new Error('offline'), null],
])('the tutorials after an answer with %s', (_, answer, expected) => {
  // The stored list goes in first, so that keeping and clearing differ in the result.
  const app = startEpics(fetchVorlaWorkTutorials, { Queries: answer }, [
    vorlaWorkTutorials.success({ tutorials: stored }),
  ]);
  app.dispatch(vorlaWorkTutorials.fetch());
  expect(app.state().get('assistance').toJS().vorlaWorkTutorials).toEqual(expected);
});
