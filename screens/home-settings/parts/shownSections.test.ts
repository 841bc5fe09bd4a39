/*
 * Checks which of the optional sections are shown for homes of different type, content and
 * address. Each case lays its changes over a bare home and passes it to getFilledSections and then
 * to getShownSections, so the two are tested together.
 */
import type { Home } from '@/data/records';
import { getFilledSections } from '../form/parts/formFields';
import { getShownSections } from './shownSections';

/**
 * The other sections are shown for each home, so the comparison leaves them out.
 */
const SOMETIMES = ['buildingSocietyInfo', 'roomsAndFloors', 'construction', 'homeEmail'];
const EMPTY = {
  buildingSocietyInfo: {},
  roomsAndFloors: { livingArea: { value: 0, unit: 'm2' }, basement: false },
  construction: { constructionDate: { date: '1950-01-01' } },
};

// The fourth case has no construction at all. That does not count as empty, so the section stays
// even for a boat.
test.each<[string, Partial<Home>, string[]]>([
  ['nothing is known', EMPTY, ['buildingSocietyInfo', 'roomsAndFloors', 'construction']],
  ['a boat without a society', { ...EMPTY, basicInfo: { homeType: 'boat', partOfSociety: false } }, []],
  [
    'an apartment',
    { ...EMPTY, basicInfo: { homeType: 'apartment' } },
    ['buildingSocietyInfo', 'roomsAndFloors'],
  ],
  [
    'a boat that was described before its type was chosen',
    {
      basicInfo: { homeType: 'boat', partOfSociety: false },
      buildingSocietyInfo: { societyName: 'Marina' },
      roomsAndFloors: { livingArea: { value: 12, unit: 'm2' } },
    },
    ['buildingSocietyInfo', 'roomsAndFloors', 'construction'],
  ],
  [
    'a home with an address for mail',
    { ...EMPTY, basicInfo: { homeType: 'boat', partOfSociety: false }, email: 'a@b.se' },
    ['homeEmail'],
  ],
])('%s', (_, changes, expected) => {
  const home = { id: 'h1', ...changes };
  const shown = getShownSections(home, getFilledSections(home));
  expect(shown.filter((section) => SOMETIMES.includes(section))).toEqual(expected);
});
