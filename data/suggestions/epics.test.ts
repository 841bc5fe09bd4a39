/*
 * Runs the suggestion epics against made-up answers and checks what is asked, which answers count
 * and what ends up in the state. `startEpics` is given the answers by the name of the GraphQL
 * operation, either as a value or as a function of the variables. The results are then read
 * through selectors, from the state itself or from the recorded actions.
 */
import { Subject } from 'rxjs';
import { startEpics } from '@/tools/jest/epics';
import {
  brands,
  onBoarding,
  pionSuggestions,
  priorityTitles,
  searchSuggestionTags,
  searchTagsBeginWith,
  searchTagsContain,
  searchTitlesBeginWith,
  specialCases,
  suggestionTags,
} from './actions';
import { suggestionsEpic } from './epics';
import {
  getBrandsLoading,
  getRecentTagsForCardJS,
  getResentTagsForHomeJS,
  getSearchResultMostUsedTagsForHomeJS,
  getSearchResultSuggestionTagsForHomeJS,
  getSearchTagsBeginWith,
  getSearchTagsContain,
  getTitlesBeginWith,
} from './selectors';

const context = [{ home: 'h' }];
const ofHome = { homeId: 'h' };

// Each row pairs a fetch with the variables it must lead to. The gaps matter most: a `first` that
// is 0 or missing becomes 20, a missing `multilang` becomes true, and a missing text for tags
// becomes an empty one.
test.each([
  [
    searchTagsContain.fetch({ home: 'h', query: 'ki', first: 50 }),
    { type: 'searchTags', context, query: 'ki', first: 50, contains: true },
  ],
  [priorityTitles.fetch({ home: 'h', first: 0 }), { type: 'priorityTitles', context, first: 20 }],
  [specialCases.fetch({ home: 'h' }), { type: 'specialCases', context, multilang: true }],
  [pionSuggestions.fetch({ home: 'h', pionType: 'pdf' }), { type: 'pions', context, pionType: 'pdf' }],
  [
    suggestionTags.fetch({ homeId: 'h', type: 'mostUsed', title: 'Stove' }),
    { type: 'mostUsed', context: [{ home: 'h', title: 'Stove' }], query: '', first: 20 },
  ],
])('what the server is asked for $type', (trigger, variables) => {
  const app = startEpics(suggestionsEpic);
  app.dispatch(trigger);
  expect(app.requests[0]?.variables).toEqual(variables);
});

/** Answers every question with the text that was searched for, the newest question first. */
const backwards = () => {
  // Kept newest first: after 'ki' and 'kit', 'kit' is answered before 'ki', so a late 'ki' would
  // replace the right list if anybody still listened to it.
  const waiting: (() => void)[] = [];
  const ask = ({ query }: { query: string }) => {
    const answer = new Subject();
    waiting.unshift(() => answer.next({ suggestions: [{ title: query }] }));
    return answer;
  };
  return {
    ...startEpics(suggestionsEpic, { Suggestions: ask }),
    answerAll: () => waiting.map((answer) => answer()),
  };
};

test.each([
  ['titles', searchTitlesBeginWith, getTitlesBeginWith],
  ['folders that begin so', searchTagsBeginWith, getSearchTagsBeginWith],
  ['folders that contain it', searchTagsContain, getSearchTagsContain],
])('while one types, only the answer to the newest text counts: %s', (_, search, found) => {
  const app = backwards();
  for (const query of ['ki', 'kit']) app.dispatch(search.fetch({ home: 'h', query }));
  app.answerAll();
  expect(found(app.state()).toJS()).toEqual([{ title: 'kit' }]);
});

test('a cancel drops the searches for tags that are running, not those that follow', () => {
  const app = backwards();
  for (const query of ['ki', 'kit']) {
    // The first cancel finds nothing running; the second has to drop both searches for 'ki'. The
    // two types asked for 'kit' then run side by side, and neither may push out the other.
    app.dispatch(searchSuggestionTags.cancel());
    for (const type of ['searchTitles', 'cardTitles'])
      app.dispatch(searchSuggestionTags.fetch({ ...ofHome, type, query }));
  }
  app.answerAll();
  expect(getSearchResultSuggestionTagsForHomeJS(app.state(), ofHome)).toEqual([{ title: 'kit' }]);
  expect(getSearchResultMostUsedTagsForHomeJS(app.state(), ofHome)).toEqual([{ title: 'kit' }]);
});

test('tags asked for with a title are those of the folder, not of the home', () => {
  // The same title twice in the answer must leave one entry in the list.
  const app = startEpics(suggestionsEpic, {
    Suggestions: { suggestions: [{ title: 'Room' }, { title: 'Room' }] },
  });
  app.dispatch(suggestionTags.fetch({ ...ofHome, type: 'recentTags', title: 'Stove' }));
  expect(getRecentTagsForCardJS(app.state(), ofHome)).toEqual([{ title: 'Room' }]);
  expect(getResentTagsForHomeJS(app.state(), ofHome)).toEqual([]);
  // The success was the folder's, yet the flag named for the home has to be down as well.
  expect(app.state().getIn(['suggestions', 'view', 'suggestionTagsForHomeLoading'])).toBe(false);
});

test.each([
  ['rooms', 12, 13, 10],
  ['kitchen', 12, 13, 5],
  ['kitchen', 3, 4, 3],
] as const)(
  'onboarding of %s with %i things leaves room for one of its own',
  (mode, count, length, place) => {
    // Of 12 things in the kitchen five come before the added entry and seven after it. With only 3
    // the entry goes last, at index 3.
    const suggestions = Array.from({ length: count }, (_, i) => ({ title: `Thing ${i}` }));
    const app = startEpics(suggestionsEpic, { Suggestions: { suggestions } });
    app.dispatch(onBoarding.fetch({ mode }));
    // The first action is the fetch itself, the second is what the epic made of the answer.
    const shown = app.actions[1]?.payload.suggestions;
    expect([shown.length, shown[place]]).toEqual([length, { id: null, title: 'ADD_CUSTOM_ITEM' }]);
  },
);

test.each([[new Error('offline')], [null], [undefined]])(
  'nobody waits after a request that ends in %s',
  (answer) => {
    // `Queries` is the operation name in the brands document, so the answer reaches this request.
    const app = startEpics(suggestionsEpic, { Queries: answer });
    app.dispatch(brands.fetch({ query: 'no' }));
    expect(getBrandsLoading(app.state())).toBe(false);
  },
);
