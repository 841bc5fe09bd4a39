/*
 * Builds the address rows of the home settings and opens the search that replaces the address.
 * Facts are read from the form context on each render, and changes go back through it. The
 * suggestions hand over either a found address or a typed one, on two separate paths. The
 * municipality is picked from a list where the country has one here and typed otherwise, and the
 * apartment number is shown for apartments only.
 */
import { useState } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { getCountryNameOf } from '@/data/countries';
import { HOME_TYPES, SWEDEN_ISO_CODE } from '@/data/homeSettings';
import type { Home } from '@/data/records';
import { AddressSuggestions } from '@/screens/onboarding/address/AddressSuggestions';
import type { ManualAddress } from '@/screens/onboarding/address/types';
import { SEARCH_MODES } from '@/ui/pickers/searchOptions';
import type { PlainItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { useHomeSettingsFormContext } from '../form/formContext';
import type { FactSectionProps, ReferenceListRow } from '../form/types';
import { useTypedFact } from '../form/useTypedFact';
import { MUNICIPALITIES_SWE } from '../reference-lists/municipalitiesSweden';
import { findRowName, toSearchOptions } from '../reference-lists/rows';

/**
 * Keyed by ISO code. A country without an entry falls back to the typed municipality row.
 */
const MUNICIPALITIES: Partial<Record<string, readonly ReferenceListRow[]>> = {
  [SWEDEN_ISO_CODE]: MUNICIPALITIES_SWE,
};

function getSecondLine({ zipCode, city, country }: Partial<Home>) {
  if (!city && !country) return t('homeSettingsScreen.address.title');
  // Empty parts are dropped before each join, so no stray space or comma remains: "111 22",
  // "Malmö" and "Sweden" give "111 22 Malmö, Sweden", and without the city it is "111 22, Sweden".
  return [[zipCode, city].filter(Boolean).join(' '), country].filter(Boolean).join(', ');
}

/** Where the home lies. A new address is searched for as when a home is made. */
export function HomeAddressSection({ onSearchOpen }: FactSectionProps<'address'>) {
  const form = useHomeSettingsFormContext();
  const [isSearching, setSearching] = useState(false);
  // Both hooks run on every render, even when their row is not shown, because React needs the same
  // hooks in the same order each time.
  const municipality = useTypedFact('municipality');
  const apartmentNumber = useTypedFact('apartmentNumber');
  const stored: Partial<Home> = form.getFormFields() ?? {};
  const home = { ...stored, country: getCountryNameOf(stored) };
  const municipalities = MUNICIPALITIES[home.countryISO ?? ''];

  const openSearch = () => {
    void Analytics.logEvent(EVENTS.HOME_ADDRESS, { source: RouteNames.HOME_SETTINGS });
    setSearching(true);
  };
  const applyTypedAddress = (changes: Partial<ManualAddress>) => {
    form.handleUpdateAddressWithoutSuggestion(changes);
    setSearching(false);
  };

  const municipalityTitle = t('homeSettingsScreen.address.municipality');
  // With a list, a stored municipality that has no row in it is shown as it is stored, so an older
  // or typed text does not vanish from the page.
  const municipalityRow: PlainItem = {
    type: 'header',
    title: municipalityTitle,
    placeholder: municipalityTitle,
    returnKeyType: 'done',
    ...(municipalities
      ? {
          value: findRowName(municipalities, home.municipality) ?? home.municipality,
          onPress: () =>
            onSearchOpen?.({
              mode: SEARCH_MODES.SEARCH,
              options: toSearchOptions(municipalities),
              // The key of the row is saved, not its name. findRowName turns it back into a name
              // in the app's language.
              onSubmit: ({ id }) => form.saveChanges('municipality', id),
            }),
        }
      : municipality),
  };

  const rows: PlainItem[] = [
    {
      type: 'address',
      value: home.addressLine1,
      title: getSecondLine(home),
      onPress: openSearch,
    },
    municipalityRow,
  ];
  if (home.basicInfo?.homeType === HOME_TYPES.APARTMENT) {
    rows.push({
      type: 'combined',
      title: t('homeSettingsScreen.address.apartmentNumber'),
      placeholder: t('homeSettingsScreen.enter'),
      keyboardType: 'number-pad',
      chevron: true,
      ...apartmentNumber,
    });
  }

  return (
    <>
      <RowsList layoutType="list" data={[{ content: rows }]} />
      <AddressSuggestions
        visible={isSearching}
        onClose={() => setSearching(false)}
        current={home}
        updateSuggestionAndMetadata={form.handleUpdateAddress}
        createAddressWithoutSuggestion={applyTypedAddress}
      />
    </>
  );
}
