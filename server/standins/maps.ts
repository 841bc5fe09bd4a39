import { mapPicture, sizeOf, streetPicture } from './pictures.ts';
import { addressAt, complete, countryName, locate, type Place, streetLine, wholeAddress } from './places.ts';

const json = (body: object) => Response.json(body);
const picture = (image: Buffer) =>
  new Response(new Uint8Array(image), {
    headers: { 'content-type': 'image/png', 'cache-control': 'public, max-age=86400' },
  });

const component = (type: string, long: string | null, short = long) =>
  long ? [{ long_name: long, short_name: short, types: [type] }] : [];

function geocoded(place: Place | undefined) {
  if (!place) return { results: [], status: 'ZERO_RESULTS' };
  const { street, number, postcode, city, region, country, at } = place;
  return {
    results: [
      {
        place_id: `${country}-${city}-${streetLine(place)}`,
        formatted_address: wholeAddress(place),
        geometry: { location: { lat: at[0], lng: at[1] } },
        address_components: [
          ...component('street_number', number),
          ...component('route', street),
          ...component(country === 'GB' ? 'postal_town' : 'locality', city),
          ...component('administrative_area_level_1', region),
          ...component('country', countryName(place), country),
          ...component('postal_code', postcode),
        ],
      },
    ],
    status: 'OK',
  };
}

const point = (text: string | null) => {
  const [lat = Number.NaN, lng = Number.NaN] = (text ?? '').split(',').map(Number);
  return Number.isFinite(lat) && Number.isFinite(lng) ? addressAt(lat, lng) : undefined;
};

const placeAt = (location: string) => point(location) ?? locate(location);

const ANSWERS: Record<string, (query: URLSearchParams) => Response | Promise<Response>> = {
  'place/autocomplete/json': (query) => {
    const places = complete(query.get('input') ?? '');
    return json({
      predictions: places.map((place) => {
        const main = streetLine(place);
        const town = `${place.city}, ${countryName(place)}`;
        return {
          place_id: `${place.country}-${place.city}-${main}`,
          description: `${main}, ${town}`,
          structured_formatting: { main_text: main, secondary_text: town },
        };
      }),
      status: places.length > 0 ? 'OK' : 'ZERO_RESULTS',
    });
  },

  'geocode/json': (query) =>
    json(geocoded(query.has('latlng') ? point(query.get('latlng')) : locate(query.get('address') ?? ''))),

  'streetview/metadata': (query) => {
    const place = placeAt(query.get('location') ?? '');
    if (!place || place.noView) return json({ status: 'ZERO_RESULTS' });
    return json({ status: 'OK', location: { lat: place.at[0], lng: place.at[1] } });
  },

  streetview: async (query) =>
    picture(await streetPicture(query.get('location') ?? '', sizeOf(query.get('size')))),

  staticmap: async (query) => picture(await mapPicture(query.get('center') ?? '', sizeOf(query.get('size')))),
};

/** Answers like the maps service, for tests and for servers without a key. `path` is what follows "/maps/api/". */
export const mapsStandIn = async (path: string, query: URLSearchParams): Promise<Response> =>
  ANSWERS[path]?.(query) ?? new Response(null, { status: 404 });
