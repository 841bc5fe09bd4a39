import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { Color, Padding, ShadowStyles } from '@/ui/tokens';

/** "Done", or "Cancel" while nothing has changed. White as the buttons beside it: it lies over a picture. */
export const EndTypingButton = ({ isChanged, onPress }: { isChanged: boolean; onPress: () => void }) => (
  <HeaderButton
    title={t(isChanged ? 'header.done' : 'header.cancel')}
    onPress={onPress}
    containerStyle={styles.button}
  />
);

const styles = StyleSheet.create({
  button: {
    ...ShadowStyles.SHADOW_STANDARD,
    height: 28,
    justifyContent: 'center',
    paddingHorizontal: Padding.SMALL / 2,
    borderRadius: 10,
    backgroundColor: Color.WHITE,
  },
});
