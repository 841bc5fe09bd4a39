/** Finds addresses through the maps service, and says them in words. Nothing here fails: what was not found is null. */
import { getCountryISOByNameOrCode2 } from '@/data/countries';
import { requireBody, requireSuccess, send } from '@/platform/connection/http';
import {
  getGeocodeCoordsUrl,
  getGeocodeUrl,
  getStaticMapUrl,
  getStreetViewImageUrl,
  getStreetViewMetadataUrl,
} from './mapsUrls';
import { getLastMapsPass, getMapsPass } from './parts/mapsPass';
import type { PlaceSuggestion, StreetViewMetadata } from './types';

export const GOOGLE_STREETVIEW_METADATA_STATUS_OK = 'OK';

/** Of a home's picture, where nobody asks for another. */
const PICTURE_SIZE = { width: 600, height: 400 };

type Component = { types: string[]; long_name: string; short_name: string };
export type GeocodingResult = {
  formatted_address?: string;
  geometry?: { location?: { lat: number; lng: number } };
  address_components: Component[];
};

/** Somebody waits for each answer. The home server gives the service ten seconds. */
const TIMEOUT = 15_000;

/** Asks the maps service. The only function here that fails, when there is no answer. */
export async function askMaps<Answer>(urlWith: (token: string) => string): Promise<Answer> {
  const { answer } = send(urlWith(await getMapsPass()), { method: 'GET', timeout: TIMEOUT });
  return requireBody(requireSuccess(await answer));
}

type TextField = Exclude<keyof PlaceSuggestion, 'position' | 'formattedAddress' | 'countryCode'>;

/** A component fills the field of the first line that names one of its types. */
const FIELDS: [field: TextField, ...types: string[]][] = [
  ['route', 'route'],
  ['streetNumber', 'street_number'],
  ['country', 'country'],
  ['locality', 'locality', 'postal_town'],
  ['postalCode', 'postal_code'],
  ['adminArea', 'administrative_area_level_1'],
  ['subAdminArea', 'administrative_area_level_2'],
  ['subLocality', 'sublocality', 'sublocality_level_1'],
  ['feature', 'point_of_interest', 'colloquial_area'],
];

export function formatPlaces(result: GeocodingResult): PlaceSuggestion {
  const location = result.geometry?.location;
  const place: PlaceSuggestion = {
    position: location ? { latitude: location.lat, longitude: location.lng } : {},
    formattedAddress: result.formatted_address || '',
    feature: null,
    streetNumber: null,
    route: null,
    postalCode: null,
    locality: null,
    country: null,
    countryCode: null,
    adminArea: null,
    subAdminArea: null,
    subLocality: null,
  };
  for (const { types, long_name, short_name } of result.address_components) {
    const field = FIELDS.find(([, ...known]) => known.some((type) => types.includes(type)))?.[0];
    if (field) place[field] = long_name;
    if (field === 'country') place.countryCode = short_name;
  }
  return place;
}

async function findPlaces(urlWith: (token: string) => string): Promise<PlaceSuggestion[]> {
  try {
    const { results } = await askMaps<{ results: GeocodingResult[] }>(urlWith);
    return results.map(formatPlaces);
  } catch {
    return [];
  }
}

export async function getSuggestionFromAddress(address: string): Promise<PlaceSuggestion | null> {
  const [place = null] = await findPlaces((token) => getGeocodeUrl({ address, token }));
  return place;
}

/** The address at exactly this point, else the first that the service names. */
export async function getSuggestionFromCoords({ lat, lng }: { lat: number; lng: number }) {
  const places = await findPlaces((token) => getGeocodeCoordsUrl({ latitude: lat, longitude: lng, token }));
  const isThere = ({ position }: PlaceSuggestion) => position.latitude === lat && position.longitude === lng;
  return places.find(isThere) ?? places[0] ?? null;
}

/** Whether there is a picture of the street at this address. Fails without an answer. */
export const fetchStreetViewMetadata = (address: string) =>
  askMaps<StreetViewMetadata>((token) => getStreetViewMetadataUrl({ address, ...PICTURE_SIZE, token }));

/** The address of a home's picture: its street, else a map of the place. */
export function getImageSource({
  address,
  streetViewMetadata,
  width = PICTURE_SIZE.width,
  height = PICTURE_SIZE.height,
}: {
  address: string;
  streetViewMetadata?: StreetViewMetadata | null;
  width?: number;
  height?: number;
}): string | null {
  const token = getLastMapsPass();
  if (streetViewMetadata?.status === GOOGLE_STREETVIEW_METADATA_STATUS_OK)
    return getStreetViewImageUrl({ address, width, height, token });
  const { lat, lng } = streetViewMetadata?.location ?? {};
  if (lat === undefined || lng === undefined) return null;
  return getStaticMapUrl({ latitude: lat, longitude: lng, width, height, token });
}

/** On one line, as the maps service reads it: "Storgatan 12, 114 55 Stockholm, Sweden". */
export function getAddressFromSuggestion(suggestion?: PlaceSuggestion | null): string {
  if (!suggestion || !Object.keys(suggestion).length) return '';
  const { route, streetNumber, postalCode, locality, country } = suggestion;
  const street = `${route ?? ''}${streetNumber ? ` ${streetNumber}` : ''}`;
  return `${street}, ${postalCode ?? ''} ${locality ?? ''}${country ? `, ${country}` : ''}`;
}

export const getShortAddressFromSuggestion = ({ route, streetNumber, locality }: PlaceSuggestion): string =>
  [route, streetNumber, locality].map((part) => part ?? '').join(' ');

/** The fields of a home that lies there. It is called by its street. */
export const getHomeFieldsFromSuggestion = (suggestion: PlaceSuggestion) => {
  const { route, streetNumber, postalCode, locality, country, countryCode, position } = suggestion;
  return {
    title: route ?? undefined,
    addressLine1: [route, streetNumber].filter(Boolean).join(' '),
    zipCode: postalCode,
    city: locality,
    country,
    countryISO: getCountryISOByNameOrCode2(country, countryCode),
    lat: position.latitude,
    lon: position.longitude,
  };
};

/** Whether it is enough of an address for a home. */
export const validateAddressFromSuggestion = (suggestion?: PlaceSuggestion | null): boolean =>
  Boolean(suggestion?.route && suggestion.locality);

export const getCoordinatesFromSuggestion = ({ position }: PlaceSuggestion) => position;
