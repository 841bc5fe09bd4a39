/*
 * Checks how the masked field shows a number, what raw text it reports while somebody edits, and
 * what it hands over on blur. `draw` renders it with a fixed value and mock callbacks, for single
 * edits. `Kept` feeds each raw text back as the value, for input that grows key by key. The tables
 * cover the field at rest, typing after focus, and edits that arrive without a focus event.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { TextInput } from 'react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { MaskedTextInput, type MaskedTextInputProps } from './MaskedTextInput';
import { getLanguageFormat } from './numberText';

type Field = Partial<MaskedTextInputProps>;

const AREA = { value: 120, suffix: 'm2' };
const PRICE = { decimalSeparator: ',', thousandSeparator: '.' };
const SWEDISH = { decimalSeparator: ',', thousandSeparator: ' ' };
/**
 * No decimal separator is given, so the field falls back to its default, the point.
 */
const ENGLISH = { thousandSeparator: ',' };
/**
 * One digit, a comma and two digits. Under this pattern "3257" is read as "3,25", and ",5" gets a
 * zero before it.
 */
const RATE = { prefix: '(%)', mask: '[0],[00]' };

/**
 * The mock does not change `value`, so every edit is read against the value that the row began
 * with.
 */
function draw(field: Field) {
  const [onChangeText, onBlur] = [jest.fn(), jest.fn()];
  render(<MaskedTextInput testID="field" onChangeText={onChangeText} onBlur={onBlur} {...field} />);
  return { input: screen.getByTestId('field'), onChangeText, onBlur };
}

// Blur reports from the raw value, not from what is shown: 1234.5678 shows two decimals but is
// handed over with four. Focus and blur alone must not report an edit, or merely visiting the
// field would change the number.
test.each<[Field, string, string]>([
  [AREA, '120 m2', '120'],
  [{ ...AREA, value: '' }, '', ''],
  [{ ...PRICE, value: '1234,5' }, '1.234,5', '1234.5'],
  [{ ...PRICE, value: 0.5 }, '0,5', '0.5'],
  [{ value: '0001234.', thousandSeparator: ',' }, '0001,234.', '1234'],
  [{ value: 1234.5678 }, '1234.56', '1234.5678'],
  [{ value: 1234.5678, precision: 0 }, '1234.5678', '1234.5678'],
  [{ ...RATE, value: '0,25' }, '(%) 0,25', '0.25'],
])('%j shows "%s", and is left as "%s"', (field, shown, left) => {
  const { input, onChangeText, onBlur } = draw(field);
  fireEvent(input, 'focus');
  fireEvent(input, 'blur');
  expect([input.props.value, onBlur.mock.lastCall]).toEqual([shown, [left]]);
  expect(onChangeText).not.toHaveBeenCalled();
});

/**
 * The language's format is spread before `field`, so a row can override parts of it.
 */
function Kept({ value, ...field }: Field) {
  const [raw, setRaw] = useState(value);
  return (
    <MaskedTextInput testID="field" {...getLanguageFormat()} {...field} value={raw} onChangeText={setRaw} />
  );
}

describe('a number that is typed key by key is an ordinary text until the field is left', () => {
  // The language outlives a test, so a Swedish row would otherwise pass it on to the next one.
  afterEach(() => setCustomLocale('en'));

  // The same signs mean different things by language. In Swedish the comma in "1299,000" is
  // decimal, so it is left as "1 299,00", while the points in "2.450.000" only group. In English
  // the comma in "12,500" groups.
  test.each<[string, string, string, Field]>([
    ['en', '12,500', '12,500', {}],
    ['en', '250,000', '250,000', {}],
    ['en', '1,299.50', '1,299.50', {}],
    ['en', '85.255', '85.25', {}],
    ['en', '85,25', '85.25', {}],
    ['en', '499:-', '499', { signed: true }],
    ['en', '1 299:-', '1,299', { signed: true }],
    ['en', '-1,299', '-1,299', { signed: true }],
    ['en', '150.5 m2', '150.5 m2', { suffix: 'm2' }],
    ['en', '1.5', '1', { precision: 0 }],
    ['sv', '2.450.000', '2 450 000', {}],
    ['sv', '1.234,50', '1 234,50', {}],
    ['sv', '85,255', '85,25', {}],
    ['sv', '1299,000', '1 299,00', {}],
    ['sv', '12.50', '12,50', {}],
    ['sv', '499:-', '499', { signed: true }],
    ['sv', '1 299:-', '1 299', { signed: true }],
  ])('%s: "%s" is left as "%s"', (language, keys, left, field) => {
    // Must come before the render, as `Kept` asks for the language's separators while it is drawn.
    setCustomLocale(language);
    render(<Kept {...field} />);
    const input = screen.getByTestId('field');
    fireEvent(input, 'focus');
    // Each key is added to what the field shows at that moment, so if the text were put in form
    // halfway, the comparison after the loop would fail.
    for (const key of keys) fireEvent.changeText(input, input.props.value + key);
    expect(input.props.value).toBe(keys);
    fireEvent(input, 'blur');
    expect(input.props.value).toBe(left);
  });
});

test('groups and unit are not in the way of a correction, and what nobody has typed follows the value', () => {
  const onChangeText = jest.fn();
  const field = (value: string) => (
    <MaskedTextInput testID="field" {...ENGLISH} suffix="m2" value={value} onChangeText={onChangeText} />
  );
  const { rerender } = render(field('1234'));
  const input = screen.getByTestId('field');
  fireEvent(input, 'focus');
  expect(input.props.value).toBe('1234');
  // The caret is placed by the length of the grouped text with its unit, 8 characters, because
  // that is what the field still holds when focus arrives.
  expect(TextInput.prototype.setSelection).toHaveBeenLastCalledWith('1,234 m2'.length, '1,234 m2'.length);
  // The new value differs from the raw text that the field remembers, so it replaces the plain
  // text even during editing.
  rerender(field('1250'));
  expect(input.props.value).toBe('1250');
  fireEvent.changeText(input, '125');
  expect(onChangeText.mock.calls).toEqual([['125']]);
});

// No focus comes first, so the edit may still contain the groups that were shown. With "1.234" on
// display, "1.23" is an erased digit and means 123, not a decimal. For "1,23456" only the first
// five characters lose their comma, which gives 123456.
test.each<[Field, string, string]>([
  [AREA, '1205 m2', '1205'],
  [AREA, '7', '7'],
  [AREA, '85 m2.', '85'],
  [PRICE, '1.234,5,67 kr', '1234,56'],
  [{ precision: 0 }, '1.5', '1'],
  [AREA, '120, m2', '120'],
  [PRICE, '.', ','],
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
