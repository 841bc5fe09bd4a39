/*
 * Checks which language is chosen, how a key becomes a text, and that the English and Swedish
 * tables agree. The language is state inside `translate`, so the cases for texts set it before
 * they read. What the device and the edition report comes from two variables that the mocked
 * modules read at the moment of asking. The comparison of the tables works on the tables
 * themselves and needs no language.
 */
import { dayjs } from '@/core/dates/dayjs';
import { enTranslations } from './en';
import { svTranslations } from './sv';
import {
  getCurrentLocale,
  getShortenedCurrentLocale,
  setCustomLocale,
  setDeviceLocale,
  t,
  tList,
} from './translate';

/**
 * Jest lifts `jest.mock` above the imports and lets a factory refer to outer variables only if
 * their names begin with `mock`.
 */
let mockDeviceLocale = 'sv-SE';
let mockPartnerEdition = false;
jest.mock('@/platform/system/locale', () => ({
  getDeviceLocale: () => mockDeviceLocale,
  setPageLanguage: jest.fn(),
}));
jest.mock('@/core/config', () => ({
  // A getter, so that a module loaded later sees the flag as it stands then.
  get isKavloApp() {
    return mockPartnerEdition;
  },
}));

type Leaves = Record<string, unknown>;
/**
 * Flattens nested sections to dotted keys: { a: { b: 'x', c: ['y'] } } gives 'a.b' and 'a.c'. A
 * list counts as one leaf, and an empty section leaves no key.
 */
const leaves = (node: object, path = ''): Leaves =>
  Object.entries(node).reduce<Leaves>((all, [key, value]) => {
    const isSection = typeof value === 'object' && !Array.isArray(value);
    return Object.assign(all, isSection ? leaves(value, `${path}${key}.`) : { [path + key]: value });
  }, {});

describe('the language', () => {
  it.each([
    ['sv-SE', false, 'sv-SE'],
    ['en-US', false, 'en-GB'],
    ['de-AT', false, 'en-GB'],
    ['sv-SE', true, 'en-GB'],
  ])('starts from the device, %s (partner edition: %s)', (device, partner, locale) => {
    mockDeviceLocale = device;
    mockPartnerEdition = partner;
    // The starting locale is computed once, while the module loads, so each case needs a fresh
    // copy of it.
    jest.isolateModules(() => {
      const fresh = require('./translate') as typeof import('./translate');
      expect(fresh.getCurrentLocale()).toBe(locale);
    });
  });

  it.each([
    ['sv', 'sv-SE', 'januari'],
    ['SV-fi', 'sv-SE', 'januari'],
    ['en', 'en-GB', 'January'],
    ['nonsense', 'en-GB', 'January'],
    [undefined, 'en-GB', 'January'],
  ])('follows the label %s, and so do the dates', (label, locale, month) => {
    setCustomLocale(label);
    expect(getCurrentLocale()).toBe(locale);
    expect(getShortenedCurrentLocale()).toBe(locale.slice(0, 2));
    expect(dayjs('2024-01-31').format('MMMM')).toBe(month);
  });

  it('returns to that of the device', () => {
    mockDeviceLocale = 'sv-SE';
    // Looks only at the device, so the edition flag left over from the cases above has no effect.
    setDeviceLocale();
    expect(t('tabbar.tasks')).toBe('Att göra');
    expect(dayjs('2024-01-31').format('MMMM')).toBe('januari');
  });
});

describe('a text', () => {
  // A count of 0 takes `zero` where the entry has one and `other` elsewhere. Inherited names such
  // as `constructor` are not texts, and a filled-in value is neither scanned again nor read as a
  // replacement pattern.
  it.each([
    ['sv', 'pion.pdf.toc', { count: 3 }, '3 Bokmärken'],
    ['sv', 'pion.pdf.toc', { count: 1 }, '1 Bokmärke'],
    ['en', 'pion.pdf.toc', { count: 0 }, '0 Bookmarks'],
    ['en', 'onboardingRooms.addOwnRoomPlaceholder', { count: 0 }, 'Add your own'],
    ['en', 'onboardingRooms.addOwnRoomPlaceholder', { count: 5 }, 'Add more'],
    ['sv', 'scan.pages.of', { page: 2, count: 5 }, '2 of 5'],
    ['sv', 'no.such.text' as never, undefined, 'no.such.text'],
    ['en', 'pion.constructor' as never, undefined, 'pion.constructor'],
    ['en', 'brandSlider.length' as never, undefined, 'brandSlider.length'],
    ['en', 'pion.action.photosOf', { title: '$& {{title}}' }, 'Photos of $& {{title}}'],
    ['en', 'pion.action.photosOf', undefined, 'Photos of '],
  ] as const)('in %s: %s with %j is "%s"', (language, key, params, text) => {
    setCustomLocale(language);
    expect(t(key, params)).toBe(text);
  });

  it.each([
    ['sv', svTranslations, 'Folders'],
    ['en', enTranslations, 'tabbar.home'],
  ])('that is missing in %s falls back to English only', (language, table, text) => {
    const gap = jest.replaceProperty(table, 'tabbar', {} as never);
    setCustomLocale(language);
    expect(t('tabbar.home')).toBe(text);
    gap.restore();
  });

  it('can be a list', () => {
    setCustomLocale('sv');
    // An unknown key comes back from the look-up as a string, which is no list, hence the empty
    // one.
    expect(tList('pion.placeholders.timeline.months')[11]).toBe('December');
    expect(tList('no.such.list' as never)).toEqual([]);
  });
});

describe('the tables', () => {
  // Flattened while the tests are being collected, before the case above empties a section.
  const english = leaves(enTranslations);
  const swedish = leaves(svTranslations);
  const missing = (from: Leaves, to: Leaves) => Object.keys(from).filter((key) => !(key in to));
  // Order and repetition do not count: "{{b}} {{a}} {{b}}" gives "{{a}},{{b}}". Turning the value
  // into JSON lets lists be searched too.
  const placeholders = (text: unknown) => [...new Set(JSON.stringify(text).match(/{{\w+}}/g))].sort().join();

  it('hold the same keys', () => {
    expect([...missing(swedish, english), ...missing(english, swedish)]).toEqual([]);
  });

  it('fill in the same values, but for the folder menu', () => {
    const different = Object.keys(english).filter(
      (key) => key in swedish && placeholders(english[key]) !== placeholders(swedish[key]),
    );
    // The exact list fails on a new difference and also on one that has disappeared.
    expect(different).toEqual(
      ['inviteToCard', 'hideCard', 'showCard', 'lockCard'].map((entry) => `card.menu.${entry}Subtitle`),
    );
  });
});
