/*
 * Switches between the search page and the form for typing an address by hand. Both use one search
 * state, so the searched text becomes the form's starting point and is still there after "Cancel".
 * A submitted form is looked up first where that applies, then goes to
 * `updateSuggestionAndMetadata` and to `handleCreateManualWithoutSuggestion`.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FadeableView } from '@/auth/kit/FadeableView';
import { usePending } from '@/auth/kit/usePending';
import { t } from '@/core/i18n/translate';
import { useRemoteFlag } from '@/core/remoteConfig';
import { PAGE, PAGE_TITLE } from './parts/looks';
import { ManualAddressWithoutSuggestion } from './parts/ManualAddressWithoutSuggestion';
import { SearchPage } from './parts/SearchPage';
import { useAddressSearch } from './parts/useAddressSearch';
import { getSuggestionFromAddress } from './places';
import type { ManualAddress, ManualProps } from './types';

/** What the maps service is asked for. */
const asOneLine = ({ addressLine1, zipCode, city, country }: ManualAddress) =>
  `${addressLine1}${zipCode && `, ${zipCode},`} ${city}${country && `, ${country}`}`;

/** The address search, with a form for what it does not find. Without a maps service there is only the form. */
export function Manual({
  visible,
  onFinish,
  onSkip,
  updateSuggestionAndMetadata,
  mustBeFound,
  current,
  handleCreateManualWithoutSuggestion,
}: ManualProps) {
  const canSearch = useRemoteFlag('maps').value;
  const search = useAddressSearch({ onFinish, updateSuggestionAndMetadata, mustBeFound });
  const [isHandingOn, run] = usePending();
  // `undefined` means not decided yet. The first visible render decides by the flag, and after
  // that only the person switches.
  const [wantsForm, setWantsForm] = useState<boolean>();
  // An answer that comes late must not take away what somebody is typing.
  if (visible && wantsForm === undefined) setWantsForm(!canSearch);
  // Without a handler for typed addresses the search page is shown, whatever the flag says.
  const showsForm = (wantsForm ?? !canSearch) && handleCreateManualWithoutSuggestion;

  const handOn = (address: ManualAddress) =>
    run(async (left) => {
      // "Skogen 1", "12345", "Solna" and "Sweden" are asked for as "Skogen 1, 12345, Solna,
      // Sweden". An existing home is not looked up.
      const found = canSearch && !current ? await getSuggestionFromAddress(asOneLine(address)) : null;
      // Once the signal is aborted, neither callback may run.
      if (left.aborted) return;
      const suggestion =
        found && !found.route ? { ...found, route: address.addressLine1, streetNumber: '' } : found;
      // The typed address counts, whatever becomes of what was found.
      void (async () => updateSuggestionAndMetadata(suggestion))().catch(() => {});
      // Does not wait for the update above, whose throw or rejection ends in the empty `catch`.
      handleCreateManualWithoutSuggestion?.(address);
    });

  return (
    <FadeableView visible={visible} style={StyleSheet.absoluteFill}>
      {showsForm ? (
        <View style={PAGE}>
          <Text role="heading" style={PAGE_TITLE}>
            {t('onboardingHome.addHomeAddress')}
          </Text>
          <ManualAddressWithoutSuggestion
            initialAddress={search.value}
            current={current}
            visible={visible}
            busy={isHandingOn}
            onSubmit={(address) => void handOn(address)}
            onCancel={canSearch ? () => setWantsForm(false) : onSkip}
          />
        </View>
      ) : (
        <SearchPage
          search={search}
          onSkip={onSkip}
          isForHome={Boolean(current)}
          onAddManually={handleCreateManualWithoutSuggestion && (() => setWantsForm(true))}
        />
      )}
    </FadeableView>
  );
}
