import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderScreen } from '@/tools/jest/popups';
import { CollapsibleSection } from './CollapsibleSection';
import { useEditedTexts } from './useEditedTexts';

describe('edited texts', () => {
  /** "first=Anna" is typed, "first<Anna" arrives from the server. */
  test.each([
    ['are not sent before anybody has typed', ['first<Annie', 'save'], []],
    ['are not sent when the typing came to nothing', ['first=Anna', 'first=Ann', 'save'], []],
    [
      'are sent when changed back',
      ['first=Anna', 'save', 'first=Ann', 'save'],
      [{ first: 'Anna' }, { first: 'Ann' }],
    ],
    [
      'are sent when changed back from another device’s',
      ['first<Annie', 'first=Ann', 'save'],
      [{ first: 'Ann' }],
    ],
    ['leave out a field left alone', ['last=Lind', 'first<Annie', 'save'], [{ last: 'Lind' }]],
    [
      'keep what is typed when the record changes',
      ['first=Anna', 'first<Annie', 'save'],
      [{ first: 'Anna' }],
    ],
    [
      'are sent again, since the first may have failed',
      ['first=', 'save', 'save'],
      [{ first: '' }, { first: '' }],
    ],
    [
      'are not sent again once stored, when another device may have changed them',
      ['first=Anna', 'save', 'first<Anna', 'first<Annie', 'save'],
      [{ first: 'Anna' }],
    ],
    ['are not sent again once given up', ['first=discarded', 'save', 'save'], [{ first: 'discarded' }]],
  ])('%s', async (_, steps, expected) => {
    const sent: object[] = [];
    const initialProps = { first: 'Ann', last: 'Berg' };
    const send = async (texts: Partial<typeof initialProps>) => {
      sent.push(texts);
      return texts.first === 'discarded' ? 'discarded' : 'notSaved';
    };
    const { result, rerender } = renderHook((record: typeof initialProps) => useEditedTexts(record, send), {
      initialProps,
    });
    for (const step of steps) {
      const [name, text = ''] = step.split(/[=<]/) as ['first' | 'last', string?];
      if (step === 'save') await act(async () => result.current.save());
      else if (step.includes('<')) rerender({ ...initialProps, [name]: text });
      else act(() => result.current.setText(name, text));
    }
    expect(sent).toEqual(expected);
  });
});

test('a folded section hides its body and its link until it is opened again', () => {
  jest.useFakeTimers();
  const onSubtitlePress = jest.fn();
  renderScreen(
    <CollapsibleSection
      id="photos"
      title="Photos"
      subtitle="Reorder"
      onSubtitlePress={onSubtitlePress}
      renderContent={() => <Text>The roof</Text>}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Photos', expanded: true }));
  expect(screen.queryByText(/The roof|Reorder/)).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Photos', expanded: false }));
  fireEvent.press(screen.getByText('Reorder'));
  expect(screen.getByText('The roof')).toBeTruthy();
  expect(onSubtitlePress).toHaveBeenCalled();
});
