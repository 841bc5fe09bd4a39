/** The addresses of the maps service, as the home server passes them on. `token` is the pass for it. */
import { OUTSIDE_URL } from '@/core/config';
import { Color } from '@/ui/tokens';

const GOOGLE_MAPS_API_URL = `${OUTSIDE_URL}/maps/api`;
const GOOGLE_MAPS_AUTOCOMPLETE_URL = `${GOOGLE_MAPS_API_URL}/place/autocomplete/json`;
const GOOGLE_MAPS_GEOCODE_URL = `${GOOGLE_MAPS_API_URL}/geocode/json`;
const GOOGLE_MAPS_STRETVIEW_URL = `${GOOGLE_MAPS_API_URL}/streetview`;
const GOOGLE_MAPS_STRETVIEW_METADATA_URL = `${GOOGLE_MAPS_STRETVIEW_URL}/metadata`;
const GOOGLE_MAPS_STATIC_MAP_URL = `${GOOGLE_MAPS_API_URL}/staticmap`;

type Token = { token: string };
type Size = { width: number; height: number };
type Point = { latitude: number; longitude: number };

const DEFAULT_ZOOM = 17;

/**
 * Joins the values as they are, in the order they are written. Free text therefore has to go
 * through `text` first, or a "&" in an address would begin a new parameter.
 */
const query = (parameters: Record<string, string | number>) =>
  `?${Object.entries(parameters)
    .map(([name, value]) => `${name}=${value}`)
    .join('&')}`;

/**
 * "Skogen 1, Solna" becomes "Skogen%201%2C%20Solna".
 */
const text = encodeURIComponent;
/**
 * Cuts fractions off, as measured layouts often have them: 320.7 by 200 gives "320x200".
 */
const sizeOf = ({ width, height }: Size) => `${Math.trunc(width)}x${Math.trunc(height)}`;
const pointOf = ({ latitude, longitude }: Point) => `${latitude},${longitude}`;

const getAutocompleteParamsString = ({ input, token }: Token & { input: string }) =>
  query({ input: text(input), radius: 100, types: 'address', key: token });
const getGeocodeParamsString = ({ address, token }: Token & { address: string }) =>
  query({ address: text(address), key: token });
const getGeocodeCoordsParamsString = ({ token, ...point }: Token & Point) =>
  query({ latlng: pointOf(point), key: token });
const getStreetViewParamsString = ({ address, token, ...size }: Token & Size & { address: string }) =>
  query({ size: sizeOf(size), location: text(address), key: token });
/**
 * `place` holds both the size and the point, and the same point serves as centre and marker. The
 * zoom falls back to 17 only when it is left out.
 */
const getStaticMapParamsString = ({
  zoom = DEFAULT_ZOOM,
  token,
  ...place
}: Token & Size & Point & { zoom?: number }) =>
  query({
    zoom,
    size: sizeOf(place),
    center: pointOf(place),
    maptype: 'roadmap',
    markers: `color:0x${Color.TURQUOISE.slice(1)}|${pointOf(place)}`,
    key: token,
  });

/**
 * Ties an endpoint to its parameters. `Asked` is inferred from the second argument, so each
 * exported function accepts just what its query needs. For the geocoder, the address "Solna" and
 * the token "pass" give "/maps/api/geocode/json?address=Solna&key=pass" after the base address.
 */
const urlOf =
  <Asked>(endpoint: string, getParamsString: (asked: Asked) => string) =>
  (asked: Asked) =>
    endpoint + getParamsString(asked);

export const getAutocompleteUrl = urlOf(GOOGLE_MAPS_AUTOCOMPLETE_URL, getAutocompleteParamsString);
export const getGeocodeUrl = urlOf(GOOGLE_MAPS_GEOCODE_URL, getGeocodeParamsString);
export const getGeocodeCoordsUrl = urlOf(GOOGLE_MAPS_GEOCODE_URL, getGeocodeCoordsParamsString);
export const getStreetViewImageUrl = urlOf(GOOGLE_MAPS_STRETVIEW_URL, getStreetViewParamsString);
/**
 * Takes the same arguments as the image, so one object can serve for both requests.
 */
export const getStreetViewMetadataUrl = urlOf(GOOGLE_MAPS_STRETVIEW_METADATA_URL, getStreetViewParamsString);
export const getStaticMapUrl = urlOf(GOOGLE_MAPS_STATIC_MAP_URL, getStaticMapParamsString);
