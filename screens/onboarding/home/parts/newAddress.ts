import { getCountryISOByNameOrCode2 } from '@/data/countries';
import type { NewHome } from '@/data/homes/actions';
import type { PlaceSuggestion } from '../../address/types';

/** The address of the new home. Each one takes the place of all that was known before it. */
export type NewAddress = Partial<Omit<NewHome, 'timeScreenOpened'>>;

export const addressFromSuggestion = (suggestion: PlaceSuggestion): NewAddress => {
  const { route, streetNumber, postalCode, locality, country, countryCode, position } = suggestion;
  return {
    title: route ?? undefined,
    addressLine1: `${route} ${streetNumber ?? ''}`,
    zipCode: postalCode,
    city: locality,
    country,
    countryISO: getCountryISOByNameOrCode2(country, countryCode),
    lat: position.latitude,
    lon: position.longitude,
  };
};

/** Without what is empty. A coordinate of zero counts as unknown. */
export const knownParts = (address: NewAddress): NewAddress =>
  Object.fromEntries(Object.entries(address).filter(([, value]) => value));

const SWEDEN = ['sweden', 'sverige'];
export const isInSweden = ({ country }: NewAddress) => SWEDEN.includes(country?.toLowerCase() ?? '');
