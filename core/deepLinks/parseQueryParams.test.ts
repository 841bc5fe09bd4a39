import { parseQueryParams } from './parseQueryParams';

test.each([
  ['x?tab=Browse&subTab=kitchen', { tab: 'Browse', subTab: 'kitchen' }],
  ['x?addTask&&a=', { addTask: 'true', '': 'true', a: '' }],
  ['x?a=1&a=b=c', { a: 'b' }],
  ['x?q=a+b%20c?&sub%54ab=1#top', { q: 'a+b c?', 'sub%54ab': '1#top' }],
  ['tab=Browse', { tab: 'Browse' }],
])('%s', (url, query) => expect(parseQueryParams(url)).toEqual(query));

test('a malformed escape fails the whole link', () => {
  expect(() => parseQueryParams('x?tab=Browse&p=%E0%A4')).toThrow();
});
