import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act } from '@testing-library/react-native';
import { useState } from 'react';
import { Alert } from 'react-native';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { watchActions } from '@/core/store/actionLog';
import { updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { renderScreen } from '@/tools/jest/popups';
import { buildFields, editFields } from '../../fields';
import { getValuesFromPayload, type ReceiptValues } from './receiptFields';
import { useReceiptSaving } from './useReceiptSaving';

const Stack = createNativeStackNavigator();
let enter: (edits: Partial<ReceiptValues>) => void;

function Receipt({ navigation }: { navigation: unknown }) {
  const [fields, setFields] = useState(() => buildFields(getValuesFromPayload()));
  enter = (edits) => act(() => setFields((now) => editFields(now, edits)));
  useReceiptSaving({
    params: { pionId: 'p', cardId: 'c' },
    navigation: navigation as ScreenNavigation<'Receipt'>,
    operations: {} as PageOperations,
    fields,
  });
  return null;
}

test('all that was entered opens again, also when another screen had been opened meanwhile', async () => {
  const navigator = createNavigationContainerRef<Record<string, undefined>>();
  const { store } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="Folder">{() => null}</Stack.Screen>
        <Stack.Screen name="Receipt" component={Receipt} />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  const requests: string[] = [];
  watchActions(({ type, payload }) => {
    if (type === PionsActionTypes.UPDATE_PION.FETCH) requests.push(payload.requestId);
  });
  const fail = () =>
    act(async () => {
      store.dispatch(updatePion.error({ error: new Error('offline'), requestId: requests.at(-1) }));
    });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const open = jest.spyOn(NavigationService, 'dispatch').mockImplementation();

  act(() => navigator.navigate('Receipt'));
  enter({ vendor: 'Corner Shop' });
  act(() => navigator.navigate('Other'));
  act(() => navigator.goBack());
  enter({ description: 'Paint' });
  act(() => navigator.goBack());
  await fail();
  await fail();

  alert.mock.lastCall?.[2]?.find(({ text }) => text === 'Open again')?.onPress?.();
  expect(open.mock.lastCall?.[0]).toMatchObject({
    payload: { params: { unsaved: { values: { vendor: 'Corner Shop', description: 'Paint' } } } },
  });
});
