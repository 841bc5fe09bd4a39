/*
 * Exercises fetchSearchResults with only the connection's send replaced by a mock, so the request
 * code above it runs as it is. Each test queues one answer through answerWith before it calls the
 * function. Failed answers must come out as null, and found items must come out joined with the
 * folders held in the store.
 */
import { EMPTY } from 'rxjs';
import { type HttpAnswer, send } from '@/platform/connection/http';
import { startEpics } from '@/tools/jest/epics';
import { allHomeCards } from '../cards/actions';
import { fetchSearchResults } from './requests';

jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));

const REQUEST = { homeId: 'h', searchText: 'paint', searchType: 'all', limit: 5, offset: 0 };

/**
 * The queued answer serves a single call to send, so each test has to queue its own before it
 * fetches.
 */
const answerWith = (answer: Promise<Partial<HttpAnswer>>) =>
  jest.mocked(send).mockReturnValueOnce({ answer: answer as Promise<HttpAnswer>, cancel: () => {} });

test.each([
  ['lacks the results', Promise.resolve({ status: 200, body: { data: { searchResults: null } } })],
  ['is a refusal', Promise.resolve({ status: 500, body: {} })],
  ['never comes', Promise.reject(new Error('No network'))],
])('an answer that %s gives null', async (_, answer) => {
  answerWith(answer);
  expect(await fetchSearchResults(REQUEST)).toBeNull();
});

test('each item found comes with its folder, as far as the device knows it', async () => {
  startEpics(() => EMPTY, {}, [allHomeCards.success({ cards: [{ id: 'a', title: 'Shed', home: 'h' }] })]);
  // Covers the three cases of the join: folder 'a' is stored and gives its record, 'b' is not
  // stored and gives only its id, and null gives an id of null.
  const pions = ['a', 'b', null].map((card) => ({ id: `in ${card}`, card }));
  answerWith(
    Promise.resolve({ status: 200, body: { data: { searchResults: { allPionsCount: 9, pions } } } }),
  );
  expect(await fetchSearchResults(REQUEST)).toEqual({
    allPionsCount: 9,
    pions: [
      { ...pions[0], cardInfo: expect.objectContaining({ id: 'a', title: 'Shed' }) },
      { ...pions[1], cardInfo: { id: 'b' } },
      { ...pions[2], cardInfo: { id: null } },
    ],
  });
});
