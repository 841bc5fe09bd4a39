import type { Home } from '@/data/records';
import { getMeasurementValue, inChosenUnits } from './units';

test.each([
  [undefined, 'USA', 'sq ft'],
  [undefined, 'LBR', 'sq ft'],
  [undefined, 'GBR', 'm2'],
  [undefined, undefined, 'm2'],
  ['metric', 'USA', 'm2'],
])('a home set to %s in %s is measured in %s', (unit, country, expected) => {
  expect(getMeasurementValue(unit, country)).toBe(expected);
});

test('areas show in the chosen units, and are their old numbers when those are changed back', () => {
  const home: Home = {
    id: 'h1',
    title: 'Birch Road 12',
    countryISO: 'USA',
    property: { designation: 'Birch 1:2', plotSize: { value: 5000.37, unit: 'sq ft' } },
    // The first was typed before the home had a unit of its own.
    roomsAndFloors: { livingArea: { value: '1000' }, ancillaryArea: { value: 12, unit: 'm2' }, bedrooms: 3 },
  };
  expect(inChosenUnits({ ...home, settings: { unit: 'metric' } })).toEqual({
    ...home,
    settings: { unit: 'metric' },
    property: { designation: 'Birch 1:2', plotSize: { value: 464.55, unit: 'm2' } },
    roomsAndFloors: {
      livingArea: { value: 92.9, unit: 'm2' },
      ancillaryArea: { value: 12, unit: 'm2' },
      bedrooms: 3,
    },
  });
  expect(inChosenUnits({ ...home, settings: { unit: 'imperial' } }).property).toEqual(home.property);

  // Cleared in feet: the next number is typed in metres.
  const cleared = { settings: { unit: 'metric' }, property: { plotSize: { value: 0, unit: 'sq ft' } } };
  expect(inChosenUnits({ ...home, ...cleared }).property?.plotSize).toEqual({ value: 0, unit: 'm2' });

  // Stored in metres when the units were changed, as homes once were.
  const plotSize = { value: 464.52, unit: 'm2' };
  expect(inChosenUnits({ ...home, property: { plotSize } }).property?.plotSize).toEqual({
    value: 5000,
    unit: 'sq ft',
  });
});
