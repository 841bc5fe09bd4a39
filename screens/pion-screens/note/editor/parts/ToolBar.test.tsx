/*
 * Presses the tools by their spoken names and checks what the bar asks of the row and of the
 * editor. `Editor` stands in for the row: it records each style and feeds it back as the selected
 * colour or highlight, so a test can follow several presses in turn. The last highlight chosen is
 * kept in the `ToolBar` module, not in the component, so it outlives a single test.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { RICH_HIGHLIGHT_COLORS, RICH_TEXT_COLORS } from '@/pions/richText/constants';
import type { RichTextInputHandle } from '@/platform/richTextInput/types';
import { renderScreen, wait } from '@/tools/jest/popups';
import { ToolBar } from './ToolBar';

const applyToolbar = jest.fn();
const callbacks = { onCreateNewTextEntity: jest.fn(), openCamera: jest.fn() };

/** Its row has the style that was applied last, until that is applied again. */
function Editor(props: Partial<ComponentProps<typeof ToolBar>>) {
  const [style, setStyle] = useState<string>();
  const row: Partial<RichTextInputHandle> = {
    applyToolbar(name) {
      applyToolbar(name);
      // Applying the same name twice takes it off, and another name replaces it. The bar relies on
      // both: blue and then blue again leaves no colour.
      setStyle(name === style ? undefined : name);
    },
  };
  return (
    <ToolBar
      editorRef={row as RichTextInputHandle}
      selectedContentType="RICH_TEXT"
      selectedTag="body"
      selectedStyles={[]}
      selectedColor={RICH_TEXT_COLORS.find((name) => name === style) ?? 'default'}
      selectedHighlight={RICH_HIGHLIGHT_COLORS.find((name) => name === style) ?? 'default'}
      isVisible
      {...callbacks}
      {...props}
    />
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const listed = (names: RegExp) =>
  screen.queryAllByRole('button', { name: names }).map((option) => option.props.accessibilityLabel);
/**
 * Something must stand before the blank, so the options match but the tool "Highlight" itself does
 * not.
 */
const HIGHLIGHTS = /. highlight$/;
/**
 * Matches whole names, which leaves out the tool "Text colour".
 */
const COLOURS = /^(Orange|Blue|Green|Red|No colour)$/;

beforeEach(() => {
  // The highlight menu closes on a timer, which must run only when a test moves the time on.
  jest.useFakeTimers();
  jest.clearAllMocks();
});

test.each([
  ['RICH_TEXT', 'Task', 'RICH_TASK'],
  ['RICH_TASK', 'Task', 'RICH_TEXT'],
  ['RICH_TASK', 'List', 'RICH_LIST'],
  ['RICH_LIST', 'List', 'RICH_TEXT'],
] as const)('in a row of the kind %s, "%s" asks for %s', (selectedContentType, tool, asked) => {
  renderScreen(<Editor selectedContentType={selectedContentType} />);
  press(tool);
  expect(callbacks.onCreateNewTextEntity.mock.calls).toEqual([[asked]]);

  // The mocks change no props, so the row still has the kind it began with. A photo can be added
  // only in plain text.
  press('Add a photo');
  expect(callbacks.openCamera).toHaveBeenCalledTimes(selectedContentType === 'RICH_TEXT' ? 1 : 0);
});

test('before any row had the focus, only the kinds of rows can be chosen', () => {
  renderScreen(<Editor editorRef={null} selectedContentType={undefined} />);
  for (const tool of ['Add a photo', 'Bold', 'Text colour', 'Highlight', 'List']) press(tool);
  expect(callbacks.openCamera).not.toHaveBeenCalled();
  expect(listed(COLOURS)).toEqual([]);
  expect(listed(HIGHLIGHTS)).toEqual([]);
  // The one call comes from "List", the last of the five presses.
  expect(callbacks.onCreateNewTextEntity).toHaveBeenCalledTimes(1);
});

test('the menu of colours lists those that are not chosen, and takes the colour off again', () => {
  renderScreen(<Editor />);
  press('Text colour');
  expect(listed(COLOURS)).toEqual(['Orange', 'Blue', 'Green', 'Red']);
  press('Blue');
  press('Text colour');
  expect(listed(COLOURS)).toEqual(['Orange', 'Green', 'Red', 'No colour']);
  press('No colour');
  // "No colour" is not sent as a style of its own. Blue is applied a second time, which removes
  // it.
  expect(applyToolbar.mock.calls).toEqual([['blue'], ['blue']]);
  expect(listed(COLOURS)).toEqual([]);
});

test('highlights with the colour that was chosen last, and offers the others for two seconds', async () => {
  renderScreen(<Editor />);
  press('Highlight');
  expect(applyToolbar).toHaveBeenLastCalledWith('yellow_hl');
  expect(listed(HIGHLIGHTS)).toEqual(['Green highlight', 'Pink highlight']);
  // This choice makes pink the current highlight, so the order is now green, yellow, pink.
  press('Pink highlight');
  expect(applyToolbar).toHaveBeenLastCalledWith('pink_hl');
  expect(listed(HIGHLIGHTS)).toEqual([]);

  // The text is highlighted at this point, so the press takes pink off and opens no menu.
  press('Highlight');
  expect(applyToolbar.mock.calls).toEqual([['yellow_hl'], ['pink_hl'], ['pink_hl']]);
  expect(listed(HIGHLIGHTS)).toEqual([]);

  // Nothing is highlighted now, so pink is applied again and the two others are offered.
  press('Highlight');
  expect(applyToolbar).toHaveBeenLastCalledWith('pink_hl');
  expect(listed(HIGHLIGHTS)).toEqual(['Green highlight', 'Yellow highlight']);
  await wait(2000);
  expect(listed(HIGHLIGHTS)).toEqual([]);
});
