import type { Home } from '@/data/records';
import { getMeasurementValue, getUnitFields, updateHomeUnits } from './units';

test.each([
  [undefined, 'USA', 'sq ft'],
  [undefined, 'LBR', 'sq ft'],
  [undefined, 'GBR', 'm2'],
  [undefined, undefined, 'm2'],
  ['metric', 'USA', 'm2'],
])('a home set to %s in %s is measured in %s', (unit, country, expected) => {
  expect(getMeasurementValue(unit, country)).toBe(expected);
});

test('areas are converted with the unit, and come back to the last decimal', () => {
  const home: Home = {
    id: 'h1',
    title: 'Birch Road 12',
    countryISO: 'USA',
    property: { designation: 'Birch 1:2', plotSize: { value: 5000, unit: 'sq ft' } },
    // Typed before the home had a unit of its own.
    roomsAndFloors: { livingArea: { value: '1000' }, bedrooms: 3 },
  };
  const metric = updateHomeUnits(home, 'metric');
  expect(getUnitFields(metric)).toEqual({
    settings: { unit: 'metric' },
    property: { plotSize: { value: 464.52, unit: 'm2' } },
    roomsAndFloors: { livingArea: { value: 92.9, unit: 'm2' }, ancillaryArea: { value: 0, unit: 'm2' } },
  });
  expect(metric).toMatchObject({ title: home.title, roomsAndFloors: { bedrooms: 3 } });
  expect(getUnitFields(updateHomeUnits(metric, 'imperial'))).toMatchObject({
    property: { plotSize: { value: 5000, unit: 'sq ft' } },
    roomsAndFloors: { livingArea: { value: 1000, unit: 'sq ft' } },
  });

  // The page has been closed in between, or it is another device.
  const reopened = { ...metric, property: { plotSize: { value: 464.52, unit: 'm2' } } };
  expect(updateHomeUnits(reopened, 'imperial').property?.plotSize).toEqual({ value: 5000, unit: 'sq ft' });
});
