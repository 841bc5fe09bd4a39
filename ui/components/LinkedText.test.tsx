/*
 * Tests links from finding them in a text, through pressing them in a rendered `LinkedText`, to
 * refusing addresses that must not open. The browser viewer and the alerts are mocked, so the
 * tests read what would have been opened or told from the recorded calls.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { legacy_createStore as createStore } from 'redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { openLink } from '@/core/links';
import { setStore } from '@/core/store/storeRef';
import { toggleExternalLinking } from '@/data/general/actions';
import { rootReducer } from '@/data/rootReducer';
import { openOutside, openPageInApp } from '@/platform/viewers/browser';
import { LinkedText } from './LinkedText';
import { findLinks } from './parts/findLinks';

jest.mock('@/platform/viewers/browser');
jest.mock('@/core/alerts/alerts');
// Clears the recorded calls, because the tests below count them and compare whole call lists.
beforeEach(jest.clearAllMocks);

test.each([
  ['See (www.example.com), or https://a.se/b?c=1.', ['http://www.example.com', 'https://a.se/b?c=1']],
  ['räksmörgås.se\nhttpbin.org', ['http://räksmörgås.se', 'http://httpbin.org']],
  ['mailto:asa@hem.se but not asa@hem.se, 12.50 or t.ex. this', ['mailto:asa@hem.se']],
  ['javascript:alert(1) ftp://a.se //a.se file:///etc/passwd vorla://card/1', []],
])('the links of %j', (text, urls) => {
  // Runs without a `url` drop out of the first list, while the joined texts of all runs must give
  // back the input, so no letter may be lost or doubled between links.
  const runs = findLinks(text);
  expect([runs.flatMap(({ url }) => url ?? []), runs.map((run) => run.text).join('')]).toEqual([urls, text]);
});

// The third row expects the (0) after a country code to vanish: +46 (0)8 123 45 67 becomes
// tel:+4681234567. The last row holds digits that must stay plain text, such as dates, decimals
// and numbers inside a word.
test.each([
  ['Write to asa@hem.se or see hem.se/0701234567', ['mailto:asa@hem.se', 'http://hem.se/0701234567']],
  ['070-123 45 67, (08) 123 45 67.', ['tel:0701234567', 'tel:081234567']],
  ['+46 (0)8 123 45 67 or +442079460958', ['tel:+4681234567', 'tel:+442079460958']],
  ['2019-05-03, 01-02-2020, 0.1234567, 1234567, 0123 and SN0701234567', []],
])('the links and contacts of %j', (text, urls) => {
  const runs = findLinks(text, true);
  expect([runs.flatMap(({ url }) => url ?? []), runs.map((run) => run.text).join('')]).toEqual([urls, text]);
});

test('a page opens in the chosen browser and mail in its app; a failure is told', async () => {
  const store = setStore(createStore(rootReducer));
  const text = 'Https://a.se and mailto:asa@hem.se';
  render(<LinkedText>{text}</LinkedText>);
  const press = (name: RegExp) => fireEvent.press(screen.getByRole('link', { name }));

  press(/a\.se/);
  // The same address is pressed before and after this switch, so the first press must end in the
  // app and the second outside it.
  store.dispatch(toggleExternalLinking({ state: true }));
  press(/a\.se/);
  // The rejection is used up by one call, which fits the single alert awaited below.
  jest.mocked(openOutside).mockRejectedValueOnce(new Error('No app for this'));
  press(/mailto/);

  await waitFor(() => expect(showPlainAlert).toHaveBeenCalledTimes(1));
  // The text says Https, yet the address is expected with its scheme in lower case.
  expect(jest.mocked(openPageInApp).mock.calls).toEqual([['https://a.se', expect.anything()]]);
  expect(jest.mocked(openOutside).mock.calls).toEqual([['https://a.se'], ['mailto:asa@hem.se']]);
});

test.each(['javascript:alert(1)', 'intent://a#Intent;end', 'file:///data', 'vorla://card/1'])(
  '%s is not opened',
  async (url) => {
    expect(await openLink(url, { outside: true })).toBe(false);
    expect(openOutside).not.toHaveBeenCalled();
  },
);
