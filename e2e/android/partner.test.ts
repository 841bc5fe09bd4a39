/*
 * Follows one thing from its folder to a report, then looks it up by camera and tries a typed code
 * that finds nothing. The seed puts it both in the space `Hall` and under the product `Lamps`,
 * which is why the hall shows `Lamps, 1`.
 */
import { makeAsset, makeFolder } from '../seed';
import { fire, goBack, gone, press, see, startSignedIn, type } from './phone';

// Read when the app starts.
process.env.EXPO_PUBLIC_EDITION = 'kavlo';
process.env.EXPO_PUBLIC_ASSET_LINKS_URL = 'https://things.example';

test('the things of a folder are listed, found by their codes and reported on', async () => {
  await startSignedIn({
    async seed({ server, anna, home }) {
      const space = await makeFolder(server, anna, home, 'Hall');
      const product = await makeFolder(server, anna, home, 'Lamps');
      await makeAsset(server, anna, home, { assetId: '10012002', title: 'Desk lamp', space, product });
    },
  });
  await press('Folders', { role: 'tab' });
  await press('Hall');
  await press('Lamps, 1');
  await press('1001 2002');
  await see('Desk lamp', { role: 'heading' });
  await type('What has happened?', 'It flickers');
  await press('Send report');
  await see('It flickers');
  await goBack();
  await goBack();

  await press('Menu');
  await gone('Contact Us');
  await press('Scan code');
  // Required only now: the launch reset the modules, and an import at the top would be another
  // copy, with nothing rendered in it.
  const { screen } = require('@testing-library/react-native/pure');
  const read = (raw: string) => fire(screen.getByTestId('CameraView'), 'barcodeScanned', { raw });
  await read('https://elsewhere.example/Page');
  await press('Cancel');
  await press('Enter the code');
  await type('Code', '3003');
  await press('Done');
  await see('We cannot find that product');
  await press('Ok');
  await press('Cancel');
  // The last part of the path is the `assetId`, and the host is the one set above.
  await read('https://things.example/a/10012002');
  await see('Desk lamp', { role: 'heading' });
});
