/*
 * Checks how links are recognised, completed and shortened, and how a film's id is read from its
 * address. The functions tested here are pure, so the cases can run in any order.
 */
import {
  createGoogleSearchQuery,
  ensureURLProtocol,
  getLinkHostName,
  isImageURL,
  isURL,
  isYT,
  youtubeId,
} from './links';

test.each([
  ['vorla.example/guide?x=1#top', true],
  ['http://localhost:4000/files/1.png', true],
  ['https://192.168.1.20/', true],
  ['https://räksmörgås.se', true],
  ['ftp://vorla.example', false],
  ['javascript:alert(1)', false],
  ['12.50', false],
  ['see vorla.example', false],
  ['', false],
  [undefined, false],
])('%s is a link: %s', (text, expected) => expect(isURL(text)).toBe(expected));

test('a long text is told from a link at once', () => {
  const started = Date.now();
  // 120,001 characters that fail only at the last. A label cannot contain a dot, so the pattern
  // has one way to divide them and little to retry.
  expect(isURL(`${'a-b_c.'.repeat(20_000)}!`)).toBe(false);
  expect(Date.now() - started).toBeLessThan(1000);
});

test('links are completed, shortened and searched for', () => {
  // "httpbin.example" begins with "http" but has no "://", so it is completed like the others.
  expect(['vorla.example', 'https://a.se', 'httpbin.example', ''].map(ensureURLProtocol)).toEqual([
    'http://vorla.example',
    'https://a.se',
    'http://httpbin.example',
    '',
  ]);
  expect(getLinkHostName('https://www.vorla.example/a?b#c')).toBe('vorla.example');
  expect(isImageURL('https://a.se/b.png')).toBe(true);
  expect(isImageURL('https://a.se/b.PNG')).toBe(false);
  // Unescaped, "&" would end the query and "#" would begin a fragment.
  expect(createGoogleSearchQuery('Black & Decker #3')).toMatch(/\?q=Black%20%26%20Decker%20%233$/);
});

// The id is exactly eleven word characters or hyphens; more may follow, but no blank.
test.each([
  ['https://www.youtube.com/watch?v=a1B2c3D4_-x', 'a1B2c3D4_-x'],
  ['youtube.com/watch?list=x&v=a1B2c3D4_-x&t=10', 'a1B2c3D4_-x'],
  ['https://youtu.be/a1B2c3D4_-x?t=10', 'a1B2c3D4_-x'],
  ['https://m.youtube.com/watch?v=a1B2c3D4_-x', null],
  ['https://youtu.be/a1B2c3D4_-x ', null],
  ['https://youtu.be/a1B2c3D4_-x and more', null],
  ['https://vorla.example/watch?v=a1B2c3D4_-x', null],
  ['https://youtu.be/../../watch', null],
  [null, null],
])('%s is the film %s', (address, id) => {
  expect(youtubeId(address)).toBe(id);
  expect(isYT(address)).toBe(id !== null);
});
