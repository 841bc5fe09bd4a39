import { fireEvent, render, screen } from '@testing-library/react-native';
import { MaskedTextInput, type MaskedTextInputProps } from './MaskedTextInput';

type Field = Partial<MaskedTextInputProps>;

const AREA = { value: 120, suffix: 'm2' };
const PRICE = { decimalSeparator: ',', thousandSeparator: '.' };
const SWEDISH = { decimalSeparator: ',', thousandSeparator: ' ' };
const ENGLISH = { thousandSeparator: ',' };
const RATE = { prefix: '(%)', mask: '[0],[00]' };

function draw(field: Field) {
  const [onChangeText, onBlur] = [jest.fn(), jest.fn()];
  render(<MaskedTextInput testID="field" onChangeText={onChangeText} onBlur={onBlur} {...field} />);
  return { input: screen.getByTestId('field'), onChangeText, onBlur };
}

test.each<[Field, string, number | undefined, string]>([
  [AREA, '120 m2', 3, '120'],
  [{ ...AREA, value: '' }, '', 0, ''],
  [{ ...PRICE, value: '1234,5' }, '1.234,5', 7, '1234.5'],
  [{ ...PRICE, value: 0.5 }, '0,5', 3, '0.5'],
  [{ value: '0001234.', thousandSeparator: ',' }, '0001,234.', 9, '1234'],
  [{ value: 1234.5678 }, '1234.56', 7, '1234.5678'],
  [{ value: 1234.5678, precision: 0 }, '1234.5678', 9, '1234.5678'],
  [{ ...RATE, value: '0,25' }, '(%) 0,25', undefined, '0.25'],
])('%j shows "%s" with the caret at %s, and is left as "%s"', (field, shown, caret, left) => {
  const { input, onBlur } = draw(field);
  fireEvent(input, 'blur');
  expect([input.props.value, input.props.selection?.start, onBlur.mock.lastCall]).toEqual([
    shown,
    caret,
    [left],
  ]);
});

test('digits of a unit that is typed along are none of the number', () => {
  const change = jest.fn();
  const draw = (value: string) => (
    <MaskedTextInput testID="field" suffix="m2" value={value} onChangeText={change} />
  );
  const { rerender } = render(draw(''));
  for (const key of '150 m2') {
    const shown = screen.getByTestId('field').props.value;
    fireEvent.changeText(screen.getByTestId('field'), shown.replace(/(?= m2$)|^$/, key));
    rerender(draw(change.mock.lastCall[0]));
  }
  expect(screen.getByTestId('field').props.value).toBe('150 m2');
});

test.each<[Field, string, string]>([
  [AREA, '1205 m2', '1205'],
  [AREA, '7', '7'],
  [AREA, '120 m25', '120'],
  [AREA, '120 m52', '120'],
  [AREA, '120 2', '120'],
  [AREA, '1202', '120'],
  [AREA, '85 m2.', '85'],
  [{ value: 1200, suffix: 'm2', thousandSeparator: ' ' }, '1 200 2', '1200'],
  [PRICE, '1.234,5,67 kr', '1234,56'],
  [{ precision: 0 }, '1.5', '15'],
  [AREA, '120, m2', '120.'],
  [{ ...PRICE, value: 1234 }, '.', ','],
  [{ ...PRICE, value: 1234 }, '1.23', '123'],
  [SWEDISH, '12.50', '12,50'],
  [SWEDISH, '1,234.50', '1234,50'],
  [SWEDISH, '1 299,50 kr.', '1299,50'],
  [{ ...SWEDISH, value: 50 }, '12.50', '12,50'],
  [ENGLISH, '12,50', '12.50'],
  [ENGLISH, '$1,234', '1234'],
  [{ ...ENGLISH, value: 1234 }, '1,23456', '123456'],
  [AREA, '85,5 m2', '85.5'],
  [AREA, '1,250 m2', '1250'],
  [{ ...AREA, value: '85.25' }, '85.250 m2', '85.25'],
  [{ ...ENGLISH, value: -50 }, '-505', '-505'],
  [RATE, '(%) 3257', '3,25'],
  [RATE, '(%) 3.', '3,'],
  [RATE, ',5', '0,5'],
  [RATE, '(%)', ''],
])('%j reads the edit "%s" as "%s"', (field, text, raw) => {
  const { input, onChangeText } = draw(field);
  fireEvent.changeText(input, text);
  expect(onChangeText.mock.calls).toEqual([[raw]]);
});
