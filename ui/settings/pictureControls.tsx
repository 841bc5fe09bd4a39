/*
 * Chooses how a header offers the camera, depending on whether there is a picture yet. Both
 * branches return props to be spread over the page, and `openCamera` is the action in each.
 */
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import type { AppImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { CENTRED, Color, Padding, ShadowStyles } from '@/ui/tokens';

type Options = { imageSource?: string | null; addIcon: AppImage; openCamera: () => void };

/**
 * The props of a `SettingsPage` whose picture the person takes. Without a picture the whole header opens the camera;
 * with one, a small button does.
 */
export function pictureControls({ imageSource, addIcon, openCamera }: Options) {
  // An empty string counts as no picture, just as null and undefined do.
  if (!imageSource) {
    return {
      tintColor: Color.VORLA_MOLE,
      renderOverlay: () => <CachedImage source={addIcon} style={styles.add} />,
      pressLabel: t('account.addPicture'),
      onPress: openCamera,
    };
  }
  // There is no `onPress` here, so the camera is reached through the small button alone.
  return {
    imageSource,
    renderHeader: () => (
      <Touchable label={t('account.changePicture')} onPress={openCamera} style={styles.change}>
        <CachedImage source={AppIcons.NEW_IMAGE.free} style={styles.icon} />
      </Touchable>
    ),
  };
}

/**
 * The button is a circle, since its radius of 16 is half its side of 32; a new size needs both
 * changed.
 */
const styles = StyleSheet.create({
  add: { width: 80, height: 80 },
  change: {
    ...ShadowStyles.SHADOW_4,
    ...CENTRED,
    alignSelf: 'flex-end',
    margin: 2 * Padding.SMALL,
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: Color.WHITE,
  },
  icon: { width: 24, height: 24 },
});
