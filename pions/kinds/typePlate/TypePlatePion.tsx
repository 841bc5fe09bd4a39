/*
 * Draws the photo of a type plate inside PionKind and offers to open, download or share it.
 * Without a photo it renders nothing, and while the photo uploads a progress circle is handed to
 * the picture. Three sizes serve three ends: the small address is drawn, the large one is saved to
 * the device and the full one is shared.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import { ownState } from '@/pions/frame/ownState';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { saveToDevice } from '@/pions/frame/saveToDevice';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { SHAREABLE_FILE_TYPES, shareFile } from '@/ui/device/share';
import { Color } from '@/ui/tokens';
import { ProductPicture } from '../brand/ProductPicture';

const CIRCLE = 60;

/** The photo of the plate on a product. A press opens it, to read brand, model and serial number from it. */
export const TypePlatePion = ownState(function Plate(props: PionKindProps) {
  const { pion, navigate } = props;
  const { id, card, title, photo, rotation } = toPlain(pion);

  // Counted when it is shown, not with a press.
  useEffect(() => {
    // The empty dependency list makes this run once per mount, not with each render. The effect
    // stands above the early return because React needs the same hooks in the same order whenever
    // the component renders.
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.PRESSED_ON_PION, type: PionTypes.TYPE_PLATE });
  }, []);

  // From here on photo is known to exist, which open, share and the menu actions rely on.
  if (!photo) return null;

  // navigate is optional, so without it a press does nothing. The screen gets both ids as well as
  // the record.
  const open = () =>
    navigate?.(RouteNames.CAPTURE_CONTENT_SCREEN, {
      cardId: card,
      pionId: id,
      pion,
      fromSourceScreen: getCurrentScreenName(),
    });

  const share = () => {
    // An empty title counts as none, so the shared file is then named with the translated default.
    // A photo that has no full address yet is not shared.
    const name = title || t('pion.typePlate.defaultTitle');
    if (photo.url) void shareFile(photo.url, SHAREABLE_FILE_TYPES.IMAGE, { name });
  };

  return (
    <PionKind
      {...props}
      type={PionTypes.TYPE_PLATE}
      open={open}
      pressFields={null}
      actions={{ plateDownload: () => void saveToDevice(photo.largeUrl), share }}
    >
      {(press) => (
        <View style={styles.row}>
          <ProductPicture
            label={t('pion.typePlate.defaultTitle')}
            uri={photo.smallUrl}
            rotation={rotation}
            wait={
              photo.uploading && (
                <ProgressCircle
                  indeterminate
                  width={CIRCLE}
                  height={CIRCLE}
                  color={Color.DEFAULT_BUTTON_TEXT_COLOR}
                />
              )
            }
            onPress={press}
          />
        </View>
      )}
    </PionKind>
  );
});

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
