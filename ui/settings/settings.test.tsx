/*
 * Follows one section through folding and unfolding, and checks that its link still works
 * afterwards.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderScreen } from '@/tools/jest/popups';
import { CollapsibleSection } from './CollapsibleSection';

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
  // The query asks for the expanded state too, so it fails if the section does not start open.
  fireEvent.press(screen.getByRole('button', { name: 'Photos', expanded: true }));
  // One pattern covers body and link, so null means that both are gone.
  expect(screen.queryByText(/The roof|Reorder/)).toBeNull();

  fireEvent.press(screen.getByRole('button', { name: 'Photos', expanded: false }));
  fireEvent.press(screen.getByText('Reorder'));
  expect(screen.getByText('The roof')).toBeTruthy();
  expect(onSubtitlePress).toHaveBeenCalled();
});
