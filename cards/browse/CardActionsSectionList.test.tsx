/*
 * Fills a store through the real actions, renders the section rows for one tab and compares the
 * row titles with the expected ones, order included. The cases sit on both sides of the limits at
 * which rows appear.
 */
import { screen } from '@testing-library/react-native';
import { allHomeCards, recentCards } from '@/data/cards/actions';
import { TABS } from '@/data/cards/actionTypes';
import { home, homes } from '@/data/homes/actions';
import { renderScreen } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { CardActionsSectionList } from './CardActionsSectionList';

const tags = (title: string) => [{ id: title, title }];
/**
 * 'shed' has a tag that the home lacks, 'nameless' an empty title and 'boiler' no tags, so the
 * rows for hard-to-find folders have something to show.
 */
const FOLDERS = [
  { id: 'bath', title: 'Bath', tags: tags('Room') },
  { id: 'shed', title: 'Shed', tags: tags('Garden') },
  { id: 'nameless', title: '', tags: tags('Room') },
  { id: 'boiler', title: 'Boiler', pions: [{ id: 'note', type: 'note' as const, card: 'boiler' }] },
];
/**
 * With the four above this makes 31, the largest size in the table.
 */
const more = Array.from({ length: 27 }, (_, i) => ({ id: `${i}`, title: `Box ${i}`, tags: tags('Room') }));

test.each([
  [TABS.HOME_ALL, 30, 2, ['Untitled']],
  [TABS.HOME_ALL, 30, 3, ['Recent', 'Untitled']],
  [TABS.HOME_ALL, 31, 3, ['Recent', 'Untagged', 'Others', 'Untitled']],
  ['Room', 6, 1, []],
  ['Room', 7, 1, ['Recent']],
  ['Garden', 7, 1, []],
])(
  'the tab %s with %i folders, %i of them opened lately, begins with the rows %j',
  (tabId, size, opened, rows) => {
    // The special four come first, so size 6 means these and two boxes. The first one opened is
    // 'bath', tagged 'Room', which leaves 'Garden' without a recent folder.
    const folders = [...FOLDERS, ...more].slice(0, size).map((folder) => ({ home: 'h', ...folder }));
    const state = stateAfter(
      homes.success({ homes: [{ id: 'h', tags: tags('Room') }] }),
      home.set({ id: 'h' }),
      allHomeCards.success({ cards: folders }),
      ...folders.slice(0, opened).map(({ id }) => recentCards.add({ id, homeId: 'h' })),
    );
    const tab = { homeId: 'h', tabId, cardsSize: size, isMasonryGrid: false, showScreenMessage: false };
    renderScreen(<CardActionsSectionList {...tab} />, state);
    expect(
      screen.queryAllByText(/^(Recent|Untagged|Others|Untitled)$/).map(({ props }) => props.children),
    ).toEqual(rows);
  },
);
