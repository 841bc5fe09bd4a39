import { List } from 'immutable';
import { isImageType, resolvePlatformSpecificFilePath } from './files';
import { componentPropsChanged, makeUID } from './localIds';
import { compareTexts, formatTwoDecimals } from './text';

test('only a bare path is made into a file address', () => {
  expect(resolvePlatformSpecificFilePath('/data/a.jpg')).toBe('file:///data/a.jpg');
  for (const address of ['file:///a.jpg', 'content://media/1', 'blob:http://x/1', 'https://x/a.jpg']) {
    expect(resolvePlatformSpecificFilePath(address)).toBe(address);
  }
  expect(['A.JPG', 'a.jpeg', 'ajpg', null].map(isImageType)).toEqual([true, true, false, false]);
});

test('local ids carry their prefix and the time of their making', () => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  expect(makeUID()).toMatch(/^LocalID-[a-z]{16}fafhb10l8$/);
  expect(makeUID()).not.toBe(makeUID());
  jest.useRealTimers();
});

test('a component is drawn again for new or different values only', () => {
  expect(componentPropsChanged({ a: 1 }, { a: 1, b: 2 })).toBe(false);
  expect(componentPropsChanged({ a: 1, b: 2 }, { a: 1 })).toBe(true);
  expect(componentPropsChanged({ list: List([1]) }, { list: List([1]) })).toBe(false);
  expect(componentPropsChanged(null, {})).toBe(false);
  class Owner {
    self = this;
  }
  expect(componentPropsChanged({ icon: { owner: new Owner() } }, { icon: { owner: new Owner() } })).toBe(
    true,
  );
});

test('texts stand in the order of their language', () => {
  const sorted = (locale: 'en' | 'sv') =>
    ['Öl', 'zebra', 'Ål', 'élan', 'Eka', 'ärta', 'bil'].sort((a, b) => compareTexts(a, b, locale));
  expect(sorted('sv')).toEqual(['bil', 'Eka', 'élan', 'zebra', 'Ål', 'ärta', 'Öl']);
  expect(sorted('en')).toEqual(['Ål', 'ärta', 'bil', 'Eka', 'élan', 'Öl', 'zebra']);
  expect(compareTexts('Kök', 'KÖK', 'sv')).toBe(0);
  expect(['Rum 10', 'Rum 2', 'Rum', 'Rum 2b'].sort((a, b) => compareTexts(a, b, 'sv'))).toEqual([
    'Rum',
    'Rum 2',
    'Rum 2b',
    'Rum 10',
  ]);
});

test('amounts are written with two decimals', () => {
  expect([1234567.5, 12, -0.001].map((value) => formatTwoDecimals(value, 'en'))).toEqual([
    '1,234,567.50',
    '12.00',
    '0.00',
  ]);
  expect([1234.5, -999.999].map((value) => formatTwoDecimals(value, 'sv'))).toEqual([
    '1\u00a0234,50',
    '−1\u00a0000,00',
  ]);
});
