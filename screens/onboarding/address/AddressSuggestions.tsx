import { StyleSheet, View } from 'react-native';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SlidingIn } from '@/ui/layers/SlidingIn';
import { Color } from '@/ui/tokens';
import { Manual } from './Manual';
import type { AddressSuggestionsProps } from './types';

function Page({
  onClose,
  updateSuggestionAndMetadata,
  createAddressWithoutSuggestion,
}: Omit<AddressSuggestionsProps, 'visible'>) {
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
          handleCreateManualWithoutSuggestion={createAddressWithoutSuggestion}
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
