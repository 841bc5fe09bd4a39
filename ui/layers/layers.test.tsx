/*
 * Renders a toast, a modal popup and a screen under one host, then checks which texts stay
 * reachable and who receives Back, with the popup open and closed.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useBackButton } from '@/core/navigation/useBackButton';
import { pressBack } from '@/tools/jest/backButton';
import { InLayer } from './InLayer';
import { LayerHost } from './LayerHost';
import { ModalLayer } from './ModalLayer';

function Screen({ onBack }: { onBack: () => boolean }) {
  useBackButton(onBack);
  return <Text>screen</Text>;
}

test('a modal layer covers what lies below it and takes Back from it, whichever came first', () => {
  const onBack = jest.fn(() => true);
  const onRequestClose = jest.fn();
  const app = (open: boolean) => (
    <LayerHost>
      <InLayer level="toast">
        <Text>toast</Text>
      </InLayer>
      <ModalLayer visible={open} onRequestClose={onRequestClose}>
        <Text>popup</Text>
      </ModalLayer>
      <Screen onBack={onBack} />
    </LayerHost>
  );
  // The query skips elements hidden from accessibility, so covered texts drop out though they stay
  // mounted.
  const reachable = () => screen.getAllByText(/./).map(({ props }) => props.children);

  render(app(true));
  // Sorted by level, the popup has index 0 and the toast 1, so only the screen lies below the
  // highest modal.
  expect(reachable()).toEqual(['popup', 'toast']);
  act(() => void pressBack());
  expect(onRequestClose).toHaveBeenCalledTimes(1);
  expect(onBack).not.toHaveBeenCalled();

  screen.rerender(app(false));
  expect(reachable()).toEqual(['screen', 'toast']);
  act(() => void pressBack());
  expect(onBack).toHaveBeenCalledTimes(1);
});
