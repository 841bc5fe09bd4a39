/*
 * Runs the scanner against a real store, with the camera's readings, the typed code and the
 * answers to alerts all faked. Searches are caught as actions on their way to the store, and each
 * test then dispatches the answer itself, so it decides when a search ends and how. The three
 * callbacks are shared by the tests and cleared before each one.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { watchActions } from '@/core/store/actionLog';
import { assetExists, getAsset, KAVLO_ASSET_EXISTS } from '@/data/asset/actions';
import { press, renderScreen, wait } from '@/tools/jest/popups';
import { stateAfter } from '@/tools/jest/state';
import { QRScannerScreen } from './QRScannerScreen';

// Fixes the host that counts as the partner's own, so the links below do not depend on the real
// configuration.
jest.mock('@/core/config', () => ({
  ...jest.requireActual('@/core/config'),
  ASSET_LINKS_URL: 'https://things.example',
}));
jest.useFakeTimers();

const found = assetExists.success({ assetExists: { id: 'lamp' } });
const calls = { push: jest.fn(), onRecognized: jest.fn(), onClose: jest.fn() };

/**
 * The actions given here make up the state before the scanner mounts, so a test can start with an
 * older answer already in the store.
 */
async function open(...before: Parameters<typeof stateAfter>) {
  const { push, ...handlers } = calls;
  const { store } = renderScreen(
    <SafeAreaInsetsContext value={{ top: 0, bottom: 0, left: 0, right: 0 }}>
      <QRScannerScreen navigation={{ push }} {...handlers} />
    </SafeAreaInsetsContext>,
    stateAfter(...before),
  );
  // Lets promises that were started on mounting settle inside act, before anything is recorded or
  // read.
  await act(async () => {});
  const searched: unknown[] = [];
  watchActions(({ type, payload }) => {
    if (type === KAVLO_ASSET_EXISTS.FETCH) searched.push(payload.payload);
  });
  return { searched, answer: (action: typeof found) => act(() => void store.dispatch(action)) };
}

const read = (raw: string) => fireEvent(screen.getByTestId('CameraView'), 'barcodeScanned', { raw });
const alert = jest.spyOn(Alert, 'alert');
/**
 * Takes a button of the latest alert by its place, 0 being the first. Without such an alert or
 * button nothing happens.
 */
const answerAlert = (button: number) => act(() => alert.mock.lastCall?.[2]?.[button]?.onPress?.());

beforeEach(() => jest.clearAllMocks());

test('a link to an asset is looked up in lower case, once, and the asset opens', async () => {
  const { searched, answer } = await open();
  // The first text is no link and the second starts the search. The third would be a good link
  // too, but it comes while that search is still unanswered.
  for (const text of ['no link', 'https://Things.example/AB12', 'https://things.example/other']) read(text);
  const url = 'https://things.example/ab12';
  expect(searched).toEqual([{ url }]);

  answer(found);
  // The scanner fades away while the asset's own screen loads.
  read('https://things.example/other');
  // Once the asset is found, a failure to load it is no longer the scanner's to tell, so no alert
  // may come.
  answer(getAsset.error({ error: new Error('Down') }) as never);
  expect([searched.length, alert.mock.calls.length]).toEqual([1, 0]);
  expect(calls.onRecognized).toHaveBeenCalledTimes(1);
  expect(calls.push.mock.calls).toEqual([['AssetViewScreen', { type: 'scanned', url, code: null }]]);
});

test('another page opens as it was read, and is not asked about again while it stays in view', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  jest.spyOn(Linking, 'canOpenURL').mockResolvedValue(true);
  const { searched } = await open();
  // The capitals in the path and the query have to survive, since a lower-case copy could name
  // another page.
  const page = 'https://Elsewhere.example/Page?Id=Ab';
  read(page);
  answerAlert(0);
  await act(async () => {});
  expect(openURL).toHaveBeenCalledWith(page);

  // After 1500 the same page is still passed over. After 2500 more it brings up the second alert.
  wait(1500);
  read(page);
  expect(alert).toHaveBeenCalledTimes(1);
  wait(2500);
  read(page);
  expect([alert.mock.calls.length, searched]).toEqual([2, []]);
});

test('a typed code that nobody knows is told of and cleared; one found too late for the last scanner opens nothing', async () => {
  // The same answer comes twice before this scanner has searched for anything, and neither may
  // open a screen.
  const { searched, answer } = await open(found);
  answer(found);
  expect(calls.push).not.toHaveBeenCalled();

  press('Enter the code');
  fireEvent.changeText(screen.getByLabelText('Code'), '1234 5');
  press('Done');
  answer(assetExists.error({ error: new Error('Gone') }) as never);
  answerAlert(0);
  expect(screen.getByLabelText('Code').props.value).toBe('');

  // The failure has emptied the field, so this second search goes out with an empty code. The
  // first had lost its space: "1234 5" became "12345".
  press('Done');
  answer(found);
  expect(searched).toEqual([{ assetId: '12345' }, { assetId: '' }]);
  expect(calls.push).toHaveBeenCalledTimes(1);
});
