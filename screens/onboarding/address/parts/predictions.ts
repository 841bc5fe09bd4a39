import { getAutocompleteUrl, getGeocodeUrl } from '../mapsUrls';
import { askMaps, type GeocodingResult } from '../places';

/** What the maps service offers while somebody types. */
export type Prediction = {
  place_id: string;
  description: string;
  /** The street, with its number if it has one, and the town with its country. */
  structured_formatting: { main_text: string; secondary_text: string };
};

export type Town = { city: string; country: string };

export const containsDigits = (text?: string | null) => /[0-9]/.test(text ?? '');

/** In a known town the service is asked for streets there. */
export const getPredictionInput = ({ town, value }: { town: Town | null; value: string }) =>
  town ? `${town.city}, ${town.country}  ${value}` : value;

export const getCurrentCityCountry = (town: Town | null) =>
  town ? `${town.city}, ${town.country} ` : undefined;

export async function findPredictions(input: string): Promise<Prediction[]> {
  const { predictions } = await askMaps<{ predictions?: Prediction[] }>((token) =>
    getAutocompleteUrl({ input, token }),
  );
  return predictions ?? [];
}

/** The town that a street lies in. */
export async function findTown({ description: address }: Prediction): Promise<Town | null> {
  try {
    const { results } = await askMaps<{ results: GeocodingResult[] }>((token) =>
      getGeocodeUrl({ address, token }),
    );
    const named = (type: string) =>
      results[0]?.address_components.find(({ types }) => types.includes(type))?.long_name;
    const city = named('locality') ?? named('postal_town');
    const country = named('country');
    return city && country && results[0]?.geometry?.location ? { city, country } : null;
  } catch {
    return null;
  }
}
