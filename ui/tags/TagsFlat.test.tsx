/*
 * Renders the folding list inside a small parent that owns the folded state, because the list
 * itself merely reports the press on its last chip.
 */
import { render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { press } from '@/tools/jest/popups';
import { TagsFlat } from './TagsFlat';

function Chips({ titles }: { titles: string[] }) {
  const [expanded, setExpanded] = useState(false);
  const tags = titles.map((title) => ({ id: title, title }));
  return <TagsFlat tags={tags} expanded={expanded} onTagsExpand={() => setExpanded(!expanded)} />;
}

/**
 * The texts in their order on the screen, with the folding chip last.
 */
const shown = () => screen.getAllByText(/./).map(({ props }) => props.children);

test('more than two chips are folded behind one that tells how many more there are', () => {
  render(<Chips titles={['A', 'B']} />);
  expect(shown()).toEqual(['A', 'B']);

  // Two chips left nothing to fold. With five, 5 - 2 = 3 are hidden, and the parent's state is
  // still folded.
  screen.rerender(<Chips titles={['A', 'B', 'C', 'D', 'E']} />);
  expect(shown()).toEqual(['A', 'B', 'Show 3 more']);
  press('Show 3 more');
  expect(shown()).toEqual(['A', 'B', 'C', 'D', 'E', 'Show less']);
});
