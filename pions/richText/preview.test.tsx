/*
 * Renders the parts that draw a note outside its editor and looks at the resulting elements. Text
 * blocks are built with the real style table, so an expected colour or font is the one a stored
 * note would get. The preview is held against the fuller view: the first drops the styles of a
 * run, the second draws them. The box and the icon are tested alone.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import {
  createTextBlock,
  type ImageBlock,
  type RichTextBlock,
  storedStyleOf,
} from '@/platform/richTextInput/format';
import { CNRichTextView } from './CNRichTextView';
import { RichCheckBox } from './RichCheckBox';
import { RichIcon } from './RichIcons';
import { RichTextPreview } from './RichTextPreview';
import { crossPlatformFonts, richEditorInputStyles, textPreviewStyles } from './styles';

const picture: ImageBlock = {
  component: 'image',
  url: '/p',
  imageId: 'f',
  size: { width: 300, height: 200 },
};

/**
 * Gives every span of the block the same style names, and a stored style list worked out from them
 * as for body text.
 */
function styled(text: string, ...stype: string[]): RichTextBlock {
  const block = createTextBlock(richEditorInputStyles, text);
  const content = block.content.map((span) => ({
    ...span,
    stype,
    styleList: storedStyleOf({ stype, tag: 'body' }, richEditorInputStyles),
  }));
  return { ...block, content };
}
/**
 * Flattened, since a style may arrive as a nested list.
 */
const styleOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style);

test('a preview shows plain text and pictures of half their size, and skips what it does not know', () => {
  const unknown = { component: 'film' } as unknown as RichTextBlock;
  render(<RichTextPreview value={[styled('Paint', 'bold', 'red'), unknown, picture]} withBullet />);
  // Equal, not merely matching: a trace of bold or red would fail here.
  expect(styleOf('Paint')).toEqual(textPreviewStyles.body);
  expect(screen.getByText('•')).toBeVisible();
  // The picture is 300 wide, so half is 150. A component and the native element it renders can
  // both carry that style, hence no exact count.
  const sizes = screen.UNSAFE_root.findAll(({ props }) => StyleSheet.flatten(props.style)?.width === 150);
  expect(sizes.length).toBeGreaterThan(0);
});

test('a preview follows a task that is ticked, and one without its content shows nothing', () => {
  const row = (done: boolean) => (
    <RichTextPreview value={[styled('milk')]} withCheckBox checkBoxStatus={done} />
  );
  const box = () => screen.getByRole('checkbox', { includeHiddenElements: true });
  render(row(false));
  expect(box()).not.toBeChecked();
  screen.rerender(row(true));
  expect(box()).toBeChecked();
  // The marker flags alone must not leave a lone box or bullet behind.
  screen.rerender(<RichTextPreview withCheckBox withBullet />);
  expect(screen.toJSON()).toBeNull();
});

test('the view draws the styles of a run, bold and italic by a face of their own', () => {
  render(
    <CNRichTextView
      value={[styled('oil', 'bold', 'italic', 'red')]}
      styleList={richEditorInputStyles}
      crossPlatformFonts={crossPlatformFonts}
    />,
  );
  // Bold and italic together select one combined face; two separate font families would overwrite
  // each other.
  expect(styleOf('oil')).toMatchObject({ color: '#D52842', fontFamily: crossPlatformFonts.boldItalic.font });
});

test('a box switches as soon as it is touched, also for a screen reader, which only presses', () => {
  const onSwitch = jest.fn();
  render(<RichCheckBox label="milk" initialStatus onSwitch={onSwitch} />);
  const box = screen.getByLabelText('milk');
  // Three events make two switches: the press that ends this touch is not counted again, while the
  // second press has no touch before it and switches back.
  fireEvent(box, 'pressIn');
  expect(box).not.toBeChecked();
  fireEvent.press(box);
  fireEvent.press(box);
  expect(onSwitch.mock.calls).toEqual([[false], [true]]);
});

test('an icon without a drawing draws nothing', () => {
  // Every plain object inherits `toString`, so a careless lookup by name would find a function
  // here.
  render(<RichIcon name="toString" />);
  expect(screen.toJSON()).toBeNull();
});
