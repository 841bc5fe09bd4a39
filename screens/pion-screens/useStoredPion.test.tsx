/*
 * Shows a small reader in a real navigator, because the hook asks whether its screen has the
 * focus, and changes the store under it. The item first changes its kind and then vanishes from
 * its folder.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { cache, card } from '@/data/cards/actions';
import type { Card, Pion } from '@/data/records';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { useStoredPion } from './useStoredPion';

const Stack = createNativeStackNavigator();

function Reader() {
  const { pion } = useStoredPion('pdf', { id: 'p', cardId: 'c' });
  return <Text>{pion?.get('title') ?? 'gone'}</Text>;
}

test('a document stays with its reader when somebody turns it into a receipt, but not when it is deleted', () => {
  const manual = { id: 'p', type: 'pdf', card: 'c', title: 'Manual' } as Pion;
  const store = renderSignedIn(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="PDF" component={Reader} />
      </Stack.Navigator>
    </NavigationContainer>,
    [card.success({ card: { id: 'c', pions: [manual] } as unknown as Card })],
  );
  // The item is found but is no longer a pdf, so the title now comes from the last pdf that was
  // seen.
  act(() => void store.dispatch(cache.updateCardPion({ updatedPion: { ...manual, type: 'receipt' } })));
  expect(screen.getByText('Manual')).toBeTruthy();
  // The folder arrives without the item while the screen still has the focus, so nothing stands in
  // for it.
  act(() => void store.dispatch(card.success({ card: { id: 'c', pions: [] } as unknown as Card })));
  expect(screen.getByText('gone')).toBeTruthy();
});
