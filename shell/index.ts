import { readAhead } from '@/core/store/storedSlices';
import { askForFonts } from '@/platform/system/fonts';
import { appFonts, FIRST_FONTS, fontParts } from '@/ui/icons/fonts';

// A browser loads a script on other threads, and has this one free meanwhile to read what was stored. So the app is a
// second script there, which the page has asked for already, and all that this file imports delays both. It runs once all
// is read, and so draws the first screen before it ends: a browser keeps only what it has compiled by then for the next
// start.
if (process.env.EXPO_OS === 'web') {
  // What `import()` fetches with. Taken from 'expo' itself, it would bring the whole renderer along.
  require('expo/src/async-require');
  const reading = readAhead();
  askForFonts(appFonts, fontParts, FIRST_FONTS);
  void reading.then(() => import('./start'));
} else {
  require('./start');
}
