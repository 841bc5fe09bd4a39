import { act, renderHook } from '@testing-library/react-native';
import { useScrolling } from './useScrolling';

test('the floating button takes no press where the list shows its own, also before anybody scrolls', () => {
  const { result } = renderHook(useScrolling);
  for (const [buttonTop, isGone] of [
    [5000, false],
    [100, true],
    [5000, false],
  ] as const) {
    act(() => result.current.handleAddInformationPosition(buttonTop));
    expect(result.current.fab).toMatchObject({ isGone });
  }
});
