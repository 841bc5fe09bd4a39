import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { findReleaseKey } from './lib/androidSigning.mjs';
import { ensureInstalled, environment, root, run } from './lib/project.mjs';

/** Builds the app as a release, which needs no terminal to run, and installs it on the connected phone. */
const PROJECT = join(root, 'android');
const APK = join(PROJECT, 'app/build/outputs/apk/release/app-release.apk');

function fail(message) {
  console.error(message);
  process.exit(1);
}

/** What the server, started with the same settings, names as its address for phones. */
async function addressForPhones() {
  const { register } = await import('tsx/esm/api');
  register();
  const { isLoopback, publicUrlOf } = await import('../server/addresses.ts');
  const { readSettings } = await import('../server/settings.ts');
  const settings = readSettings();
  const address = publicUrlOf(settings, settings.port);
  if (isLoopback(new URL(address).hostname))
    fail(`No phone can reach ${address}: join the home's network, or set EXPO_PUBLIC_SERVER_URL.`);
  return address;
}

ensureInstalled();
const server =
  process.env.EXPO_PUBLIC_SERVER_URL || (await addressForPhones().catch(({ message }) => fail(message)));
console.log(`The app will look for the home server at ${server}, and keeps that address.`);
const options = { env: { ...environment, EXPO_PUBLIC_SERVER_URL: server }, show: true };

// A project left from an earlier build would lack what app.json has gained since, such as permissions.
const generated = await run(
  'expo',
  ['prebuild', '--clean', '--platform', 'android', '--no-install'],
  options,
);
if (generated.code !== 0) process.exit(generated.code);

const { code } = await run(
  'expo',
  ['run:android', '--variant', 'release', '--no-bundler', '--no-install'],
  options,
);
if (!existsSync(APK))
  fail(
    '\nNo app was built. It takes the Android SDK, a JDK and a connected phone: see above for what went wrong.',
  );

console.log(`
The app is built${code === 0 ? ' and installed' : ', but could not be started on the phone'}. Other phones can install the same file.

  APK:          ${APK}
  Signed with:  ${findReleaseKey(PROJECT)}

That is Expo's debug key, which everybody has: install no update that you did not build, and do not publish the app with it.`);
process.exit(code);
