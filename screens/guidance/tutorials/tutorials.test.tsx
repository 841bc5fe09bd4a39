/*
 * Checks how a link reaches a tutorial: first that the list consumes the link and hands it on,
 * then that the tutorial page turns the requested page into a valid one.
 */
import { screen } from '@testing-library/react-native';
import { Analytics } from '@/core/analytics/analytics';
import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { renderScreen } from '@/tools/jest/popups';
import { screenProps } from '@/tools/jest/screenProps';
import { TutorialPageScreen } from './TutorialPageScreen';
import { TutorialsScreen } from './TutorialsScreen';

jest.mock('@/core/analytics/analytics');

const search = HVW_TUTORIALS.find(({ name }) => name === 'search') as (typeof HVW_TUTORIALS)[number];

test('the list opens the tutorial that a link names, and leaves the link behind first', () => {
  const calls: unknown[] = [];
  // Both functions write to the same array, so the comparison below checks their order as well as
  // their params.
  const navigation = {
    setParams: (params: object) => calls.push(params),
    navigate: (_: string, params: object) => calls.push(params),
  };
  const params = { tutorialName: 'search', tutorialPage: '3' };
  renderScreen(<TutorialsScreen {...screenProps<'Tutorials'>(navigation, params)} />);
  expect(calls).toEqual([
    { tutorialName: undefined, tutorialPage: undefined },
    { tutorial: search, page: '3' },
  ]);
});

// Pages count from 1 and the logged index from 0, so '3' is logged as 2. Requests out of range or
// not a number fall back to page 1.
test.each([
  ['3', 3],
  [1, 1],
  ['99', 1],
  ['-1', 1],
  ['next', 1],
  [undefined, 1],
])('a tutorial asked for page %p opens on page %i', (page, shown) => {
  renderScreen(<TutorialPageScreen {...screenProps<'TutorialPage'>({}, { tutorial: search, page })} />);
  expect(screen.getByText(`${shown} of ${search.pages.en.length}`)).toBeTruthy();
  expect(Analytics.logEvent).toHaveBeenLastCalledWith(
    'scr_hvw_guide',
    expect.objectContaining({ titile: 'search', screen_index: shown - 1 }),
  );
});
