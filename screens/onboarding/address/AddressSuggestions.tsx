/*
 * Slides the manual address form in over the screen and closes it on skipping as on finishing. An
 * address typed without a suggestion is first cut down to what differs from the one the form
 * opened with, and that way exists only if the caller handles it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { changedFields } from '@/core/changes';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SlidingIn } from '@/ui/layers/SlidingIn';
import { Color } from '@/ui/tokens';
import { Manual } from './Manual';
import type { AddressSuggestionsProps, ManualAddress } from './types';

/**
 * `shown` fills the form and is also what the typed address is compared with. Compared with the
 * live `current`, a city that another member has just changed would look typed here and be
 * overwritten. The title is measured against the street.
 */
function Page({
  onClose,
  current,
  updateSuggestionAndMetadata,
  createAddressWithoutSuggestion,
}: Omit<AddressSuggestionsProps, 'visible'>) {
  // The form does not follow what others change meanwhile, and must not put it back.
  const [shown] = useState(current);
  useStatusBarStyle('dark-content');
  return (
    <SlidingIn>
      <View style={styles.page}>
        <Manual
          visible
          onSkip={onClose}
          onFinish={onClose}
          mustBeFound
          updateSuggestionAndMetadata={updateSuggestionAndMetadata}
          current={shown}
          handleCreateManualWithoutSuggestion={
            createAddressWithoutSuggestion &&
            ((typed) =>
              createAddressWithoutSuggestion(
                changedFields<Partial<ManualAddress>>({ ...shown, title: shown.addressLine1 }, typed),
              ))
          }
        />
      </View>
    </SlidingIn>
  );
}

/** The address search over the whole screen. It begins empty each time. */
export const AddressSuggestions = ({ visible, ...props }: AddressSuggestionsProps) => (
  <ModalLayer visible={visible} onRequestClose={props.onClose}>
    <Page {...props} />
  </ModalLayer>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.GRAY_1 } });
