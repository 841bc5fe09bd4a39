/*
 * Presses a nested folder and its tags, and compares the whole list of calls to `navigate`.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { RouteNames } from '@/core/routeNames';
import { showItem } from '@/tools/jest/items';
import { CardPion } from './CardPion';

const tag = (id: string) => ({ id, title: `Tag ${id}` });
/**
 * Its image holds more than the target needs: the width, height and id must not turn up in
 * `cardImage`.
 */
const cardReference = {
  id: 'other',
  title: 'Cellar',
  image: { id: 'f', mediumUrl: '/f', width: 4, height: 3, averageColor: '#abc' },
  tags: [tag('c'), tag('d')],
};

test('a folder in a folder opens, and so do its tags, but not the one that is open', () => {
  const navigate = jest.fn();
  showItem(CardPion, { type: 'card', cardReference }, { navigate });
  // Nothing is laid out in a test, so each tag is told its width by hand, and is looked up among
  // the hidden elements too.
  for (const { title } of cardReference.tags)
    fireEvent(screen.getByText(title, { includeHiddenElements: true }), 'layout', {
      nativeEvent: { layout: { width: 40 } },
    });
  for (const text of ['Cellar', 'Tag c', 'Tag d']) fireEvent.press(screen.getByText(text));
  const cardImage = { uri: '/f', averageColor: '#abc' };
  // Three presses but two calls: 'c' is the folder that is already open. Tag 'd' has no image, so
  // its `cardImage` is null.
  expect(navigate.mock.calls).toEqual([
    [RouteNames.CARD, { id: 'other', title: 'Cellar', parentTitle: 'Kitchen', cardImage }],
    [RouteNames.CARD, { id: 'd', title: 'Tag d', parentTitle: 'Kitchen', cardImage: null }],
  ]);
});
