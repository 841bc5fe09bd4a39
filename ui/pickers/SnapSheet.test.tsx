/*
 * Drives the sheet through its ref, with fake timers, and records the calls of onOpenStart and
 * onCloseEnd in one array, so their order is checked as well as their number.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import { renderScreen, wait } from '@/tools/jest/popups';
import { SnapSheet, type SnapSheetHandle } from './SnapSheet';

test('tells once of each opening and closing, also where two snap points are the same', () => {
  jest.useFakeTimers();
  const sheet = createRef<SnapSheetHandle>();
  const told: string[] = [];
  const snapTo = (index: number) => {
    act(() => sheet.current?.snapTo(index));
    wait(1000);
  };
  renderScreen(
    <SnapSheet
      ref={sheet}
      snapPoints={[0, 200, 200]}
      onOpenStart={() => told.push('open')}
      onCloseEnd={() => told.push('closed')}
    >
      <Text>Unsorted</Text>
    </SnapSheet>,
  );

  // Index 0 on a closed sheet tells nothing, 1 opens it, and 2 has the same height of 200, so only
  // one "open" is recorded.
  for (const index of [0, 1, 2]) snapTo(index);
  expect(told).toEqual(['open']);
  expect(screen.getByText('Unsorted')).toBeTruthy();

  fireEvent(screen.getByLabelText('Height of the sheet'), 'accessibilityAction', {
    nativeEvent: { actionName: 'decrement' },
  });
  wait(1000);
  expect(screen.queryByText('Unsorted')).toBeNull();
  snapTo(0);
  expect(told).toEqual(['open', 'closed']);
});
