import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './project.mjs';

/** What each module of `platform/` needs through its package. Android refuses, without a word, what is not declared. */
const NEEDED_BY = {
  camera: ['CAMERA', 'RECORD_AUDIO'],
  contacts: ['READ_CONTACTS', 'WRITE_CONTACTS'],
  deviceLock: ['USE_BIOMETRIC', 'USE_FINGERPRINT'],
  haptics: ['VIBRATE'],
  http: ['INTERNET'],
  location: ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'],
  photos: [
    'READ_MEDIA_IMAGES',
    'READ_MEDIA_VISUAL_USER_SELECTED',
    'READ_EXTERNAL_STORAGE',
    'WRITE_EXTERNAL_STORAGE',
  ],
  push: ['POST_NOTIFICATIONS'],
};

const namesIn = (file, pattern) => [...readFileSync(file, 'utf8').matchAll(pattern)].map(([, name]) => name);

/** The app's manifest declares exactly what is needed: by the packages, and by name in `platform/system/permissions.ts`. */
export function findPermissionFaults(manifest) {
  const askedByName = namesIn(join(root, 'platform/system/permissions.ts'), /'([A-Z_]+)'/g);
  const needed = [...new Set([...Object.values(NEEDED_BY).flat(), ...askedByName])];
  const declared = namesIn(
    manifest,
    /<uses-permission android:name="[\w.]*\.(\w+)"(?![^>]*tools:node="remove")/g,
  );
  return [
    ...needed
      .filter((name) => !declared.includes(name))
      .map((name) => `${name} is asked for but not declared. Add it to android.permissions in app.json.`),
    ...declared
      .filter((name) => !needed.includes(name))
      .map(
        (name) =>
          `${name} is declared but not needed. Block it in app.json, or name its module in NEEDED_BY.`,
      ),
  ];
}
