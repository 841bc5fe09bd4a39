/*
 * Gives a home two photos, deletes one in the full view and then sets a new address. The photo
 * library is a mock, and scrolling and turning the phone are events sent to the app, as no real
 * device does them. Each change is confirmed by asking the server for the home again.
 */
import { emit, eventually, fire, gone, press, see, startSignedIn, type } from './phone';

const HOME = `query ($id: ID!) { home(id: $id) {
  addressLine1 city countryISO image { id } images { ... on ImageFile { id } }
} }`;

/**
 * Answers just the next opening of the photo library, so it must be called before the press that
 * opens it.
 */
const choosePhotos = (...paths: string[]) =>
  jest.requireMock('expo-image-picker').launchImageLibraryAsync.mockResolvedValueOnce({
    canceled: false,
    assets: paths.map((name) => ({
      uri: `file:///${name}`,
      fileName: name,
      mimeType: 'image/jpeg',
      width: 40,
      height: 30,
    })),
  });

/** A finger goes to the last page of the pictures, of which `from` is one. */
async function swipeToTheEnd(from: string) {
  let view = await see(from);
  // The text itself does not scroll, so this climbs to the nearest parent that handles scrolling,
  // or to the root if none does. The offset of 10,000 lies far beyond a few pages of 390.
  while (!view.props.onScroll && view.parent) view = view.parent;
  await fire(view, 'scroll', { nativeEvent: { contentOffset: { x: 10_000, y: 0 } } });
}

/** The phone is held another way. */
function turnTo(width: number, height: number) {
  const size = { width, height, scale: 1, fontScale: 1 };
  return emit('didUpdateDimensions', { window: size, screen: size });
}

test('a home gets pictures and an address', async () => {
  const { server, anna, home } = await startSignedIn();
  const stored = async () => (await server.ask(HOME, { id: home }, anna.token)).home;

  await swipeToTheEnd('Photo 1');
  await press('Learn more about this');
  await see('Show your home');
  await press('Back');
  await press('Ok');
  await press('Add photos', { role: 'button' });
  choosePhotos('porch.jpg', 'shed.jpg');
  await press('Fetch from Camera roll');
  await eventually(async () => expect((await stored()).images).toHaveLength(2));

  await press('Photo 2', { role: 'button' });
  await see('Menu');
  // Held sideways, the view hides its menu, so the phone is turned back before the photo can be
  // deleted.
  await turnTo(844, 390);
  await gone('Menu');
  await see('2/4');
  await turnTo(390, 844);
  await press('Menu');
  await press('Delete');
  await eventually(async () => expect((await stored()).images).toHaveLength(1));
  await press('Back');

  await press('Birch Road 12');
  await press('Home settings');
  await press('Address', { role: 'button', index: -1 });
  await see('Enter your address');
  await type('Street address and number', 'Skogsvägen 4');
  await press(/^Country/);
  // Four letters in lower case are enough to find Finland, which is stored by its three-letter
  // code.
  await type('Search & Filter', 'finl');
  await press('Finland');
  await press('Done');
  await gone('Enter your address');
  await eventually(async () =>
    expect(await stored()).toMatchObject({ addressLine1: 'Skogsvägen 4', countryISO: 'FIN' }),
  );
});
