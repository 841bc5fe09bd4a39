/*
 * Drives the editor as a person would, through its labels and buttons, and checks which callback
 * gets what. The alert is mocked, so that a refusal to leave can be counted.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { showPlainAlert } from '@/core/alerts/alerts';
import { press, renderScreen } from '@/tools/jest/popups';
import { AREditNote, type MarkerNote } from './AREditNote';

jest.mock('@/core/alerts/alerts', () => ({ showPlainAlert: jest.fn() }));

const POINTER = { pointerAnchorId: 'p' };
/**
 * Its `noteAnchorId` is what makes the editor offer to delete it.
 */
const PLACED = { ...POINTER, noteAnchorId: 'n', title: 'Valve', content: 'To the right' };

/**
 * Nothing closes the editor when a mocked callback is called, so a test can go on in the same one.
 */
function edit(note: MarkerNote) {
  const [onSave, onRemove] = [jest.fn(), jest.fn()];
  renderScreen(<AREditNote note={note} onSave={onSave} onRemove={onRemove} />);
  const type = (field: string, text: string) => fireEvent.changeText(screen.getByLabelText(field), text);
  return { onSave, onRemove, type };
}

test('a new note without a text is removed, and one with a text saved in the colour that was chosen', () => {
  const { onSave, onRemove, type } = edit(POINTER);
  fireEvent.press(screen.getByText('Cancel'));
  expect(onRemove.mock.calls).toEqual([[POINTER]]);

  // From here the header says Done instead of Cancel, because there is a text.
  type('Add content', 'Mind the step');
  press('Colour 4');
  fireEvent.press(screen.getByText('Done'));
  const texts = { title: '', content: 'Mind the step' };
  // The untouched title is sent as an empty string, not left out.
  expect(onSave.mock.calls).toEqual([[{ ...POINTER, ...texts, pointerAnchorColor: '#007AFF' }]]);
});

test('a note that had a text gets it back when all is cleared', () => {
  const { onSave, onRemove, type } = edit(PLACED);
  type('Add title', '');
  type('Add content', '');
  fireEvent(screen.getByLabelText('Add title'), 'submitEditing');
  expect(showPlainAlert).toHaveBeenCalledTimes(1);
  // Neither callback has run, so the editor is still open.
  expect([onSave, onRemove].flatMap(({ mock }) => mock.calls)).toEqual([]);
  expect(screen.getByDisplayValue('To the right')).toBeTruthy();

  fireEvent.press(screen.getByText('Delete'));
  expect(onRemove.mock.calls).toEqual([[PLACED]]);
});
