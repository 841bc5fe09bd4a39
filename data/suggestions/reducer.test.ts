/*
 * Sends actions through the root reducer and reads the outcome through the selectors, so the keys
 * that answers are stored under and looked up by are tested together. The first tests start from
 * one filled state, `known`; the last two build a small state of their own.
 */
import type { List } from 'immutable';
import { requestAction } from '@/core/actions/toolkit';
import { DEAUTHENTICATE } from '@/core/session/actions';
import { stateAfter } from '@/tools/jest/state';
import { cache } from '../cards/actions';
import { rootReducer } from '../rootReducer';
import type { ImmutableSuggestion } from './actions';
import {
  brands,
  dismissSuggestions,
  pionSuggestions,
  priorityTitles,
  searchTagsBeginWith,
  searchTagsContain,
  titles,
} from './actions';
import {
  getAllSearchTags,
  getBrands,
  getPions,
  getPionsSuggestionsCacheKey,
  getPriorityTitles,
  getPriorityTitlesFilteredJS,
  getPriorityTitlesJS,
  getTitles,
  getTitlesSuggestionsCacheKey,
} from './selectors';

/**
 * These have a title and nothing else, which is enough where the title is the key.
 */
const named = (...names: string[]) => ({ suggestions: names.map((title) => ({ title })) });
/**
 * Order counts: "AB" is A before B, and an empty list gives "".
 */
const titlesOf = (items: List<ImmutableSuggestion>) => items.map((item) => item.get('title')).join('');

const forTab = (title: string) => ({ home: 'h', title });
/**
 * The criteria comes from the same function that `getTitles` looks up with; a key written by hand
 * could miss the entry.
 */
const related = (title: string, ...names: string[]) =>
  titles.success({
    ...named(...names),
    criteria: getTitlesSuggestionsCacheKey(forTab(title)),
    query: forTab(title),
  });

const receipts = { home: 'h', pionType: 'receipt' };
/**
 * B stands under both tabs, so that removing it has to reach the entry of each question. The items
 * carry a `_key` that differs from their title, which shows which of the two they are kept under.
 */
const known = stateAfter(
  priorityTitles.success(named('A', 'B')),
  brands.success(named('A', 'B')),
  related('Room', 'A', 'B'),
  related('Item', 'B', 'C'),
  pionSuggestions.success({
    suggestions: ['A', 'B'].map((title) => ({ title, payload: { _key: `key${title}` } })),
    criteria: getPionsSuggestionsCacheKey(receipts),
    query: receipts,
  }),
);

// The five strings stand in the order of `lists` below: priority titles, brands, the tabs "Room"
// and "Item", then items. Dismissing the title B shortens the priority titles and both tabs but
// neither brands nor items, and a new folder called A takes A from the priority titles alone.
test.each([
  ['nothing', { type: 'nothing' }, ['AB', 'AB', 'AB', 'BC', 'AB']],
  ['a success without a list', priorityTitles.success({ suggestions: null }), ['AB', 'AB', 'AB', 'BC', 'AB']],
  ['a new answer for one tab', related('Room', 'C'), ['AB', 'AB', 'C', 'BC', 'AB']],
  ['a dismissed title', dismissSuggestions.success({ suggestions: ['B'] }), ['A', 'AB', 'A', 'C', 'AB']],
  [
    'a dismissed item',
    dismissSuggestions.success({ suggestions: ['keyA'], pionType: 'receipt' }),
    ['AB', 'AB', 'AB', 'BC', 'B'],
  ],
  ['a new folder', cache.addCard({ createdCard: { id: 'a', title: 'A' } }), ['B', 'AB', 'AB', 'BC', 'AB']],
  ['signing out', requestAction(DEAUTHENTICATE)(), ['', '', '', '', '']],
])('what is suggested after %s', (_, action, expected) => {
  const state = rootReducer(known, action);
  const lists = [
    getPriorityTitles(state),
    getBrands(state),
    getTitles(state, forTab('Room')),
    getTitles(state, forTab('Item')),
    getPions(state, receipts),
  ];
  expect(lists.map(titlesOf)).toEqual(expected);
});

// `toBe` compares identity, so an equal array that was built again would fail here.
test('an answer that repeats the last one leaves the very same list', () => {
  const again = rootReducer(known, priorityTitles.success(named('A', 'B')));
  expect(getPriorityTitlesJS(again)).toBe(getPriorityTitlesJS(known));
});

// X has no id and Y a null one, so both drop out. B is in both answers and is listed once, in
// front, which leaves "BA".
test('a search lists each existing tag once, those that begin with the text first', () => {
  const tags = (...names: string[]) => names.map((title) => ({ id: title, title }));
  const state = stateAfter(
    searchTagsContain.success({ suggestions: [...tags('A', 'B'), { title: 'X' }] }),
    searchTagsBeginWith.success({ suggestions: [{ id: null, title: 'Y' }, ...tags('B')] }),
  );
  expect(titlesOf(getAllSearchTags(state))).toBe('BA');
});

// "kitchen " ends in a space, so its last word is empty and nothing fits. "ki" is too short to
// match inside a word, which keeps Skis out, while "itch" is long enough to find Switch.
test.each([
  ['k', []],
  ['kitchen ', []],
  ['my KI', ['Kitchen']],
  ['itch', ['Kitchen', 'Switch']],
])('titles that fit "%s"', (text, expected) => {
  const state = stateAfter(priorityTitles.success(named('Kitchen', 'Skis', 'Switch')));
  expect(getPriorityTitlesFilteredJS(state, text).map(({ title }) => title)).toEqual(expected);
});
