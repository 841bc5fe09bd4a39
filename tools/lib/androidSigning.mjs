import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The file with the key that a generated Android project signs its release with; nothing when it names none. */
export function findReleaseKey(project) {
  const gradle = readFileSync(join(project, 'app/build.gradle'), 'utf8');
  const name = /\brelease \{[^}]*signingConfig signingConfigs\.(\w+)/.exec(gradle)?.[1];
  const file = new RegExp(`\\b${name} \\{\\s*storeFile file\\('(.+?)'\\)`).exec(gradle)?.[1];
  const key = file && join(project, 'app', file);
  return key && existsSync(key) ? key : undefined;
}
