import { steps } from '@/core/actions/slices';

const SLICE = 'vorla/suggestions';

const request = <Step extends string = never>(name: string, ...more: Step[]) =>
  steps<'FETCH' | 'SUCCESS' | 'ERROR' | Step>(`${SLICE}/${name}`, 'FETCH', 'SUCCESS', 'ERROR', ...more);

export const SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH = request('SUGGESTIONS_SEARCH_TAGS_BEGIN_WITH');
export const SUGGESTIONS_SEARCH_TAGS_CONTAIN = request('SUGGESTIONS_SEARCH_TAGS_CONTAIN');
export const SUGGESTIONS_PRIORITY_TITLES = request('SUGGESTIONS_PRIORITY_TITLES');
export const SUGGESTIONS_SEARCH_TITLES_BEGIN_WITH = request('SEARCH_TITLES_BEGIN_WITH');
export const SUGGESTIONS_SEARCH_TITLES_CONTAIN = request('SEARCH_TITLES_CONTAIN');
export const SUGGESTIONS_TITLES = request('SUGGESTIONS_TITLES');
export const SUGGESTIONS_SPECIAL_CASES = request('SUGGESTIONS_SPECIAL_CASES');
export const SUGGESTIONS_BRANDS = request('SUGGESTIONS_BRANDS', 'RESET');
export const SUGGESTIONS_ON_BOARDING = request('SUGGESTIONS_ON_BOARDING');
export const SUGGESTIONS_PIONS = request('SUGGESTIONS_PIONS');
export const DISMISS_SUGGESTIONS = steps(`${SLICE}/DISMISS_SUGGESTIONS`, 'DISMISS', 'SUCCESS', 'ERROR');

// Tags are asked for in one way; those for a folder with a title come back with a success of their own.
export const SUGGESTION_TAGS = request('SUGGESTION_TAGS');
export const SUGGESTION_TAGS_FOR_CARDS = steps(`${SLICE}/SUGGESTION_TAGS_FOR_CARDS`, 'SUCCESS');
export const SEARCH_SUGGESTION_TAGS = request('SEARCH_SUGGESTION_TAGS', 'CANCEL');
export const SEARCH_SUGGESTION_TAGS_FOR_CARDS = steps(`${SLICE}/SEARCH_SUGGESTION_TAGS_FOR_CARD`, 'SUCCESS');

export const ON_BOARDING_MODES = {
  ROOMS: 'rooms',
  KITCHEN: 'kitchen',
  GARAGE: 'garage',
  OTHER: 'other',
} as const;
export type OnBoardingMode = (typeof ON_BOARDING_MODES)[keyof typeof ON_BOARDING_MODES];

/** The title of the entry in an onboarding list that stands for adding something of one's own. */
export const ADD_CUSTOM_ITEM = 'ADD_CUSTOM_ITEM';
