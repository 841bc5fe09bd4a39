/*
 * Checks how places are read, worded, chosen and pictured, with no network: only the session token
 * and `send` are replaced, so the real URL building and pass handling run too. The pass is module
 * state and outlives a single test.
 */
import { send } from '@/platform/connection/http';
import {
  formatPlaces,
  getAddressFromSuggestion,
  getImageSource,
  getSuggestionFromCoords,
  validateAddressFromSuggestion,
} from './places';
import type { PlaceSuggestion } from './types';

jest.mock('@/core/request/token', () => ({ getToken: async () => 'session' }));
// The response checks stay real, so faked answers must have the shape they accept.
jest.mock('@/platform/connection/http', () => ({
  ...jest.requireActual('@/platform/connection/http'),
  send: jest.fn(),
}));

/**
 * The short name is the first two letters, hence the country code 'Sw' for Sweden.
 */
const part = (name: string, ...types: string[]) => ({ types, long_name: name, short_name: name.slice(0, 2) });
const at = (lat: number, lng: number, ...address_components: ReturnType<typeof part>[]) => ({
  geometry: { location: { lat, lng } },
  address_components,
});
/**
 * Fields not named get the defaults that `formatPlaces` gives when there are no components.
 */
const place = (known: Partial<PlaceSuggestion>) => ({
  ...formatPlaces({ address_components: [] }),
  ...known,
});

test('an address is put together from what the service says of its parts', () => {
  // Storgatan fits two fields, but the route line comes first, so `feature` stays null. Solna and
  // Stockholm both fill `locality`, and the later one stays. 'planet' fits no field.
  const found = formatPlaces(
    at(
      59.3,
      18.1,
      part('Storgatan', 'route', 'point_of_interest'),
      part('Solna', 'postal_town'),
      part('Stockholm', 'locality', 'political'),
      part('Sweden', 'country'),
      part('Earth', 'planet'),
    ),
  );
  expect(found).toEqual(
    place({
      position: { latitude: 59.3, longitude: 18.1 },
      route: 'Storgatan',
      locality: 'Stockholm',
      country: 'Sweden',
      countryCode: 'Sw',
    }),
  );
});

// A missing postal code still leaves its space, hence two before Stockholm; a missing country
// leaves no comma.
test.each<[Partial<PlaceSuggestion>, string, boolean]>([
  [
    {
      route: 'Storgatan',
      streetNumber: '12',
      postalCode: '114 55',
      locality: 'Stockholm',
      country: 'Sweden',
    },
    'Storgatan 12, 114 55 Stockholm, Sweden',
    true,
  ],
  [{ route: 'Storgatan', locality: 'Stockholm' }, 'Storgatan,  Stockholm', true],
  [{ route: '', locality: 'Stockholm' }, ',  Stockholm', false],
])('%j reads "%s"', (known, line, isComplete) => {
  expect([getAddressFromSuggestion(place(known)), validateAddressFromSuggestion(place(known))]).toEqual([
    line,
    isComplete,
  ]);
});

test('of the addresses near a point, the one at exactly that point is taken', async () => {
  const results = [at(1, 2, part('Near', 'route')), at(1, 2.5, part('There', 'route'))];
  // The pass lasts 3600 seconds less the ten-minute reserve, so the second lookup can reuse it.
  jest.mocked(send).mockImplementation((url) => {
    const body = url.endsWith('/maps/pass') ? { key: 'pass', expiresIn: 3600 } : { results };
    return { answer: Promise.resolve({ status: 200, statusText: '', body }), cancel: () => {} };
  });
  const routeAt = async (lng: number) => (await getSuggestionFromCoords({ lat: 1, lng }))?.route;
  // 2.5 matches the second result exactly; 7 matches none, so the first is taken.
  expect([await routeAt(2.5), await routeAt(7)]).toEqual(['There', 'Near']);
  const asked = jest.mocked(send).mock.calls.map(([url]) => url.replace(/.*outside/, ''));
  expect(asked).toEqual([
    '/maps/pass',
    '/maps/api/geocode/json?latlng=1,2.5&key=pass',
    '/maps/api/geocode/json?latlng=1,7&key=pass',
  ]);
});

// Status OK gives the street picture, coordinates without it a map, and neither gives null.
test.each([
  [{}, null],
  [{ status: 'REQUEST_DENIED' }, null],
  [{ status: 'OK' }, '/streetview?size=600x400&location=%C3%96stra%201&key='],
  [
    { location: { lat: 59.3293, lng: 18 } },
    '/staticmap?zoom=17&size=600x400&center=59.3293,18&maptype=roadmap&markers=color:0x009999|59.3293,18&key=',
  ],
])('the street with %j has the picture %s', (streetViewMetadata, picture) => {
  // The fractions show that sizes are cut to whole numbers: 600.9 becomes 600, not 601.
  const source = getImageSource({ address: 'Östra 1', streetViewMetadata, width: 600.9, height: 400.2 });
  // The pass is cut out, so the result does not depend on whether an earlier test fetched one.
  expect(source?.replace(/.*maps\/api/, '').replace('=pass', '=') ?? null).toBe(picture);
});
