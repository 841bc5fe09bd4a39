/*
 * Shows a page with one field for the code, a button to search and a button to give up. It holds
 * no state of its own: the code and the progress of the search come from the caller, and each
 * change goes back there.
 */
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/core/i18n/translate';
import { ActionButton } from '@/ui/buttons/ActionButton';
import { BarButton } from '@/ui/headers/BarButton';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { AssetIdTextField } from './AssetIdTextField';

/**
 * Counts every character in the field, spaces too.
 */
const LONGEST_CODE = 14;

type Props = {
  code: string;
  /**
   * Gets the text as it stands in the field. The numeric keyboard is merely offered and filters
   * nothing, so spaces and letters can come through.
   */
  onChange: (code: string) => void;
  isSearching: boolean;
  /**
   * Called by the button and by the keyboard's own done key.
   */
  onDone: () => void;
  /**
   * The scanner's screen empties the code here and goes back to the camera.
   */
  onCancel: () => void;
};

/** For a code that the camera cannot read. */
export function CodeForm({ code, onChange, isSearching, onDone, onCancel }: Props) {
  // The page reaches to the edges of the screen, so the insets become padding to keep its content
  // clear of the system's bars.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
      <View style={styles.cancel}>
        <BarButton title={t('header.cancel')} onPress={onCancel} />
      </View>
      <View style={styles.content}>
        <Text role="heading" style={styles.title}>
          {t('assetScreen.qrManualTitle')}
        </Text>
        <AssetIdTextField
          autoFocus
          testID="AssetIDManualInput"
          value={code}
          onChangeText={onChange}
          placeholderText={t('assetScreen.qrManualPlaceholder')}
          placeholderTextColor={Color.BLACK_20}
          textStyle={styles.code}
          input={{ maxLength: LONGEST_CODE, keyboardType: 'numeric', onSubmitEditing: onDone }}
        />
        <ActionButton
          title={t('header.done')}
          onPress={onDone}
          disabled={isSearching}
          containerStyle={styles.done}
        />
        <ActivityIndicator
          animating={isSearching}
          aria-label={t('controls.loading')}
          color={Color.TOP_NAVIGATION}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.WHITE },
  cancel: { alignItems: 'flex-end', marginTop: 40, paddingHorizontal: 2 * Padding.SMALL },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 5 * Padding.SMALL },
  title: { ...FontStyle.TITLE_BIG, color: Color.BLACK_100, textAlign: 'center' },
  code: { ...FontStyle.TITLE_HUGE, textAlign: 'center' },
  done: { width: 100, height: 40, borderRadius: 20 },
});
