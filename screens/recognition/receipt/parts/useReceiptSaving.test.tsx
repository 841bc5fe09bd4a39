import { createNavigationContainerRef, NavigationContainer, StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act } from '@testing-library/react-native';
import { Alert } from 'react-native';
import type { PageOperations } from '@/capture/pages/withDirectCreateAndUploadPion';
import { NavigationService } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { watchActions } from '@/core/store/actionLog';
import { AUTHENTICATE } from '@/data/general/actions';
import { updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import { HttpError } from '@/platform/connection/http';
import { answerDialog, dialogButtons } from '@/tools/jest/dialogs';
import { renderScreen } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { useEdits } from '@/ui/forms/useEdits';
import { getValuesFromPayload, type ReceiptValues } from './receiptFields';
import { useReceiptSaving } from './useReceiptSaving';

const Stack = createNativeStackNavigator();
const NOTHING = getValuesFromPayload();
let shown: ReceiptValues;
let enter: (fields: Partial<ReceiptValues>) => void;

function Receipt({ navigation }: { navigation: unknown }) {
  const { edits, values, change } = useEdits('p', NOTHING);
  shown = values;
  enter = (fields) => act(() => change(fields));
  useReceiptSaving({
    params: { pionId: 'p', cardId: 'c' },
    navigation: navigation as ScreenNavigation<'Receipt'>,
    operations: {} as PageOperations,
    edits,
  });
  return null;
}

test('what did not arrive shows when it is opened again, unless it was discarded or its receipt is gone', async () => {
  const navigator = createNavigationContainerRef<Record<string, undefined>>();
  const { store } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="Folder">{() => null}</Stack.Screen>
        <Stack.Screen name="Receipt" component={Receipt} />
        <Stack.Screen name="Other">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
    stateAfter({ type: AUTHENTICATE.REQUEST, payload: { userId: 'anna', token: 'secret' } }),
  );
  const requests: string[] = [];
  watchActions(({ type, payload }) => {
    if (type === PionsActionTypes.UPDATE_PION.FETCH) requests.push(payload.requestId);
  });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const go = (move: () => void) => act(async () => move());
  const open = () => go(() => navigator.navigate('Receipt'));
  /** The answer to what was saved since. */
  async function leaveAndFail(status: number, leave = () => navigator.goBack()) {
    await go(leave);
    const error = new HttpError('refused', status);
    for (const requestId of requests.splice(0))
      await go(() => store.dispatch(updatePion.error({ error, requestId })));
  }

  await open();
  enter({ vendor: 'Corner Shop' });
  await go(() => navigator.navigate('Other'));
  await go(() => navigator.goBack());
  enter({ description: 'Paint' });
  await leaveAndFail(400);
  const dispatch = jest.spyOn(NavigationService, 'dispatch').mockImplementation();
  answerDialog('Open again');
  expect(dispatch.mock.lastCall?.[0]).toMatchObject({
    payload: { name: 'Receipt', params: { pionId: 'p' } },
  });
  await open();
  expect(shown).toMatchObject({ vendor: 'Corner Shop', description: 'Paint' });

  await leaveAndFail(400);
  answerDialog('Discard');
  await open();
  expect(shown).toEqual(NOTHING);

  enter({ vendor: 'Corner Shop' });
  await leaveAndFail(400, () => navigator.navigate('Other'));
  expect([alert.mock.calls.length, dialogButtons()]).toEqual([1, undefined]);
  // Nobody has come back to it.
  await leaveAndFail(400, () => navigator.dispatch(StackActions.popToTop()));
  answerDialog('Open again');
  await open();
  await leaveAndFail(404);
  expect([alert.mock.calls.length, dialogButtons()]).toEqual([2, undefined]);
  await open();
  expect(shown).toEqual(NOTHING);
});
