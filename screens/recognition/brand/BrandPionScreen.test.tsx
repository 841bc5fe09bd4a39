/*
 * Plays the product form from opening to saving, in a real navigator with fake timers. A test
 * opens the form, dispatches the server's answers by hand, and compares the fields and the
 * requests that went out. Answers carry the id of the request they belong to, so a test has to
 * read that from the sent actions first. Uploads and the clipboard are mocked.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { firstValueFrom, Subject } from 'rxjs';
import { upload } from '@/capture/upload/upload';
import { requestAction } from '@/core/actions/toolkit';
import { toImmutable } from '@/core/immutable';
import { NavigationService } from '@/core/navigation/NavigationService';
import { watchActions } from '@/core/store/actionLog';
import type { AppAction } from '@/core/store/types';
import { card as folder } from '@/data/cards/actions';
import { AUTHENTICATE, TOGGLE_BRAND_AND_MODEL_SLIDER } from '@/data/general/actions';
import { createPion, pion, updatePion } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import type { Card, Pion } from '@/data/records';
import { copyText } from '@/platform/input/clipboard';
import { pressBack } from '@/tools/jest/backButton';
import { answerDialog } from '@/tools/jest/dialogs';
import { choose } from '@/tools/jest/items';
import { renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { editsOf, finishEdits } from '@/ui/forms/edits';
import { BrandPionScreen } from './BrandPionScreen';
import type { ProductForm } from './productForm';

jest.mock('@/capture/upload/upload', () => ({ upload: jest.fn() }));
jest.mock('@/platform/input/clipboard');

const Stack = createNativeStackNavigator();
const Below = () => null;

/**
 * The introduction counts as completed, so that it does not lie over the form in these tests.
 */
const STATE = stateAfter(
  requestAction(AUTHENTICATE)({ userId: 'u', token: 'secret' }),
  requestAction(TOGGLE_BRAND_AND_MODEL_SLIDER)({ completed: true }),
);
const WASHER = { id: 'p', type: 'brand', brand: 'Asko', model: 'W1', payload: { serial: '7711' } } as Pion;

/**
 * Each call makes a new app with its own store, but edits are kept outside of it under the id of
 * the product. That is why tests use ids of their own: with a shared one, a text left unsaved by
 * one test would show up in the next.
 */
function open(params?: object) {
  jest.useFakeTimers();
  const navigator = createNavigationContainerRef<Record<string, object | undefined>>();
  const { store } = renderScreen(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="Below" component={Below} />
        <Stack.Screen name="Brand" component={BrandPionScreen as ComponentType} />
      </Stack.Navigator>
    </NavigationContainer>,
    STATE,
  );
  const sent: AppAction[] = [];
  watchActions((action) => sent.push(action));
  // The form is opened on top of another screen, so that there is one to go back to.
  act(() => navigator.navigate('Brand', params));
  wait(1000);
  return {
    happen: (action: AppAction) => act(() => void store.dispatch(action)),
    sent: (type: string) => sent.filter((action) => action.type === type).map(({ payload }) => payload),
    isOpen: () => navigator.getCurrentRoute()?.name === 'Brand',
  };
}

const textIn = (name: string) => screen.getByLabelText(name).props.value;

test('known by its id alone, a product is waited for; what others change stays, and only own changes are sent', () => {
  const { happen, sent, isOpen } = open({ id: 'p' });
  expect(screen.queryByLabelText('Brand')).toBeNull();
  happen(pion.error({ error: new Error('broken') }));
  fireEvent.press(screen.getByText('Try again'));
  // One request came from opening the screen, the other from the press.
  expect(sent(PionsActionTypes.PION.FETCH)).toHaveLength(2);

  happen(pion.success({ pion: WASHER }));
  expect(textIn('Serial')).toBe('7711');
  fireEvent.changeText(screen.getByLabelText('Serial'), '');
  // The new model shows at once because nobody has typed in that field. The serial stays empty:
  // the typed text counts even when it is an empty one.
  happen(pion.success({ pion: { ...WASHER, model: 'W2' } }));
  expect([textIn('Model'), textIn('Serial')]).toEqual(['W2', '']);

  act(() => void pressBack());
  expect(isOpen()).toBe(false);
  // A text that was cleared goes out as null.
  expect(sent(PionsActionTypes.UPDATE_PION.FETCH)).toMatchObject([
    { pion: { id: 'p', payload: { serial: null } } },
  ]);

  // On a slow line it is opened again before the answer comes.
  open({ id: 'p' }).happen(pion.success({ pion: WASHER }));
  // This store is new and was told of 7711, so the empty field can only come from the edit that
  // still waits for its answer.
  expect(textIn('Serial')).toBe('');
});

test('a serial number that the list has left out is fetched, and a text does not fall back once it is saved', async () => {
  // The navigation would rather have no records in its routes.
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const listed = { id: 'q', type: 'brand', brand: 'Asko', model: 'W1' } as Pion;
  // The copy in the route has no payload, so the serial is empty until the whole product arrives.
  const { happen, sent } = open({ id: 'q', pion: toImmutable(listed) });
  expect([textIn('Brand'), textIn('Serial')]).toEqual(['Asko', '']);
  happen(pion.success({ pion: { ...WASHER, id: 'q' } }));
  expect(textIn('Serial')).toBe('7711');

  fireEvent.changeText(screen.getByLabelText('Model'), 'W2');
  act(() => void pressBack());
  // The route still carries the old copy with W1. Once the edit is saved and no longer covers it,
  // W2 has to come from the answer.
  const again = open({ id: 'q', pion: toImmutable(listed) });
  const [{ requestId } = { requestId: '' }] = sent(PionsActionTypes.UPDATE_PION.FETCH);
  again.happen(updatePion.success({ updatedPion: { ...WASHER, id: 'q', model: 'W2' }, requestId }));
  // Lets the promises that wait for the answer run on before the form is read.
  await act(async () => {});
  expect(textIn('Model')).toBe('W2');
});

test('the menu copies the product as it is on the screen', () => {
  open({ id: 'u' }).happen(pion.success({ pion: { ...WASHER, id: 'u' } }));
  fireEvent.changeText(screen.getByLabelText('Model'), 'W2');
  choose('Copy text');
  // The typed W2 is copied, not the stored W1, and the serial number is left out.
  expect(copyText).toHaveBeenCalledWith('Asko\nW2');
});

test('what could not be saved is opened again over what others have changed meanwhile', async () => {
  // Only records the navigation, as the test looks at where it would have gone.
  const navigate = jest.spyOn(NavigationService, 'dispatch').mockImplementation();
  const { happen, sent } = open({ id: 'r', cardId: 'c' });
  const store = (pion: Pion) => happen(folder.success({ card: { id: 'c', pions: [pion] } as Card }));
  const washer = { ...WASHER, id: 'r' };
  store(washer);
  fireEvent.changeText(screen.getByLabelText('Serial'), '1');
  act(() => void pressBack());
  // This change comes after the form was left and before the save is refused.
  store({ ...washer, model: 'W2' });
  const [{ requestId } = { requestId: '' }] = sent(PionsActionTypes.UPDATE_PION.FETCH);
  happen(updatePion.error({ error: new Error('refused'), requestId }));
  await act(async () => {});
  answerDialog('Open again');
  // Searching the call as text finds the model wherever it lies in the route, and W1 there would
  // mean that the old copy was used.
  expect(JSON.stringify(navigate.mock.lastCall)).toContain('"model":"W2"');
});

test('what is typed while the screen waits for an own photo is saved as well', async () => {
  const { happen, sent } = open({ id: 's' });
  const washer = { ...WASHER, id: 's' };
  happen(pion.success({ pion: washer }));
  // Puts an own photo straight into the edits, without going through the picker.
  act(() => editsOf<ProductForm>('s').change({ photo: { own: { path: '/own.jpg' } } }, {}));
  // The upload stays pending until the test hands over a file, which leaves time to type in
  // between.
  const files = new Subject<Awaited<ReturnType<typeof upload>>>();
  jest.mocked(upload).mockReturnValue(firstValueFrom(files));
  act(() => void pressBack());
  fireEvent.changeText(screen.getByLabelText('Serial'), '1');
  await act(async () => files.next([{ id: 'own' }]));
  const [{ requestId } = { requestId: '' }] = sent(PionsActionTypes.UPDATE_PION.FETCH);
  happen(updatePion.success({ updatedPion: washer, requestId }));
  await act(async () => {});
  const payloads = sent(PionsActionTypes.UPDATE_PION.FETCH).map((edit) => edit.pion.payload);
  // The order counts here: the serial goes out first and the photo in a request of its own.
  expect(payloads).toEqual([{ serial: '1' }, { file: 'own' }]);
});

test('a new product that is saved out of sight stays in its form, also once somebody else has deleted it', async () => {
  const { happen, sent } = open({ cardId: 'd' });
  const store = (...pions: Pion[]) => happen(folder.success({ card: { id: 'd', pions } as Card }));
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Serial'), text);
  // Saves without leaving the screen, so the form is still there when the answer comes.
  const hide = () => act(async () => finishEdits({ onlyOpen: true }));
  type('77');
  await hide();
  const [{ requestId } = { requestId: '' }] = sent(PionsActionTypes.CREATE_PION.FETCH);
  const washer = { ...WASHER, id: 't', payload: { serial: '77' } };
  store(washer);
  happen(createPion.success({ createdPion: washer, requestId }));
  await act(async () => {});
  // Only the serial was typed. Asko comes from the product that the server made, so the form has
  // taken over its id.
  expect([textIn('Brand'), textIn('Serial')]).toEqual(['Asko', '77']);
  // The folder now arrives empty, as after a deletion by somebody else.
  store();
  expect([textIn('Brand'), textIn('Serial')]).toEqual(['Asko', '77']);
  type('7711');
  await hide();
  // The form has an id by now, so this is an update and not a second product, and it names 77 as
  // the text it replaces.
  expect(sent(PionsActionTypes.UPDATE_PION.FETCH)).toMatchObject([
    { pion: { id: 't', payload: { serial: '7711' }, replaces: { serial: '77' } } },
  ]);
});

// The brand goes from nothing to As and back to nothing, so no product is made of it.
test('nothing is sent when nothing has changed, or is left of it', () => {
  const { sent, isOpen } = open({ homeId: 'h' });
  fireEvent.changeText(screen.getByLabelText('Brand'), 'As');
  fireEvent.changeText(screen.getByLabelText('Brand'), '');
  act(() => void pressBack());
  expect([isOpen(), sent(PionsActionTypes.CREATE_PION.FETCH)]).toEqual([false, []]);
});
