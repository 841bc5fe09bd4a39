import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { AppIcons } from '@/ui/icons/registry';
import { Color, ShadowStyles } from '@/ui/tokens';
import { BACK_SIZE } from './parts/looks';

type Props = { onPress: () => void; touchableContainerStyle?: StyleProp<ViewStyle>; testID?: string };

/** The white back button of a pion's screen, which can be seen on any picture. */
export function Back({ onPress, touchableContainerStyle, testID = 'Back' }: Props) {
  return (
    <Touchable
      // The screen can still be pressed while it slides away, and would take the one below along.
      guarded
      label={t('header.back')}
      testID={testID}
      onPress={onPress}
      style={[styles.button, touchableContainerStyle]}
    >
      <View style={styles.box}>
        <Image source={AppIcons.BACK_FAT.free} style={styles.arrow} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { width: BACK_SIZE.width },
  // The shadow takes the shape of the view that has the colour.
  box: {
    ...BACK_SIZE,
    ...ShadowStyles.SHADOW_STANDARD,
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: Color.WHITE,
  },
  arrow: { width: BACK_SIZE.height, height: BACK_SIZE.height },
});
