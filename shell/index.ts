import { readAhead } from '@/core/store/storedSlices';
import { askForFonts } from '@/platform/system/fonts';
import { appFonts, FIRST_FONTS, fontParts } from '@/ui/icons/fonts';

// A browser loads a script on other threads, and has this one free meanwhile to read what was stored. So the app is a
// second script there, and all that this file imports delays both.
if (process.env.EXPO_OS === 'web') {
  // What `import()` fetches with. Taken from 'expo' itself, it would bring the whole renderer along.
  require('expo/src/async-require');
  readAhead();
  askForFonts(appFonts, fontParts, FIRST_FONTS);
  void import('./start');
} else {
  require('./start');
}
