/*
 * Tests the screens through what they hand to the web view: its address, its injected script and
 * its callbacks. No page is loaded; the script runs against a bare window object whose postMessage
 * leads back into the screen's own message handling. Events and navigation are compared as whole
 * lists, so a surplus entry fails as well as a missing one. The first test stands apart and reads
 * the HTML files from disk.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { setCustomLocale } from '@/core/i18n/translate';
import { pressBack } from '@/tools/jest/backButton';
import { openInFirstRun, press } from '@/tools/jest/firstRun';
import { documents } from './documents';
import { LearnMoreScreen } from './LearnMoreScreen';
import { TermsAndPrivacyScreen } from './TermsAndPrivacyScreen';

const FOLDER = 'file:///android_asset/vorla/Web.bundle';

/**
 * Looked up anew at each call, so that it has the props of the text on show now.
 */
const page = () => screen.root.find((node) => node.props.injectedJavaScript);
const header = () => screen.getByTestId('TermsHeaderTitle');
const post = (data: string) => fireEvent(page(), 'message', { nativeEvent: { data } });

/** Runs the script that the page was given, in a window that is no more than the script needs. */
function inPage(code: string) {
  const window = { ReactNativeWebView: { postMessage: post } };
  new Function('window', `${page().props.injectedJavaScript} ${code}`)(window);
}
/**
 * The position is set first, because the handler reads window.scrollY when it is called. Each call
 * gets a new window without a position, so the script's check for earlier scrolling sends nothing
 * of its own.
 */
const scrollTo = (position: number) => inPage(`window.scrollY = ${position}; window.onscroll();`);

beforeEach(() => setCustomLocale('en'));

test.each(['en', 'sv'])('every document is there in "%s", and in that language', (language) => {
  setCustomLocale(language);
  // Each name is a function, called only after the locale is set, since the file depends on the
  // language.
  for (const name of Object.values(documents)) {
    const html = readFileSync(join(__dirname, '../../Web.bundle', name()), 'utf8');
    expect(html).toContain(`<html lang="${name === documents.partnerPrivacy ? 'en' : language}">`);
  }
});

test('the header fades with the scrolling and is back for the next text; the first scroll is told once', async () => {
  const { events } = openInFirstRun(TermsAndPrivacyScreen);
  // The values fit an even fade over 150 points: 75 is half of it, so 0.5, and 400 stays at 0.
  for (const [position, opacity] of [
    [75, 0.5],
    [400, 0],
    [0, 1],
    [150, 0],
  ] as const) {
    scrollTo(position);
    expect(header()).toHaveStyle({ opacity });
  }
  // The last position left the header at 0 and no scroll follows, so the change of text itself
  // must bring it back.
  await press('Privacy Policy');
  expect(header()).toHaveStyle({ opacity: 1 });
  scrollTo(10);
  expect(events.filter(([name]) => name?.endsWith('scrolled'))).toEqual([
    ['scr_tc_and_privacy_detail_scrolled', { is_first_session: true, source: 'terms' }],
  ]);
});

test('the second button leads from text to text, and events name the one that was shown', async () => {
  const { events, navigation } = openInFirstRun(TermsAndPrivacyScreen, {
    params: { dataType: 'general', source: 'settings' },
  });
  expect(page().props.source.uri).toBe(`${FOLDER}/facebookgoogleaccepttermseng.html`);
  await press('Privacy Policy');
  expect(page().props.source.uri).toBe(`${FOLDER}/privacypolicyeng.html`);
  await press('Terms of Service');
  act(() => void pressBack());

  expect(navigation.goBack).toHaveBeenCalledTimes(1);
  // The first entry is for the opening. Each later one names the text on show at the press, so
  // Back from the terms logs 'terms'.
  expect(events.filter(([name]) => name?.startsWith('fs_'))).toEqual([
    ['fs_scr_tc_pp_detailed', { source: 'general' }],
    ['fs_btn_read_tc_pp_detailed', { source: 'general' }],
    ['fs_btn_read_tc_pp_detailed', { source: 'privacy' }],
    ['fs_btn_back_tc_pp_detailed', { source: 'terms' }],
  ]);
});

test('the page about the app opens the legal texts, and nothing else that it links to or says', () => {
  const { navigation } = openInFirstRun(LearnMoreScreen);
  const loads = (url: string) => page().props.onShouldStartLoadWithRequest({ url });
  expect([loads(`${FOLDER}/aboutvorlaeng.html`), loads('https://example.com/')]).toEqual([true, false]);

  post('no message');
  scrollTo(20);
  inPage('window.showTerms(); window.showPrivacy();');
  expect(navigation.navigate.mock.calls).toEqual([
    ['TermsAndPrivacy', { dataType: 'terms', source: 'learMore' }],
    ['TermsAndPrivacy', { dataType: 'privacy', source: 'learMore' }],
  ]);
});
