import { useState } from 'react';
import { openDirectCamera } from '@/capture/camera/directCamera';
import { openDirectDocumentScanner, type ScanRequest } from '@/capture/scanner/directDocumentScanner';
import { openDirectVideoCamera } from '@/capture/video/directVideoCamera';
import { VideoSourcePicker } from '@/capture/video/VideoSourcePicker';
import { showPlainAlert } from '@/core/alerts/alerts';
import { canPlaceNotes } from '@/core/config';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { showLimitedARWarning } from '@/pions/kinds/arNote/limitedWarning';

export type NewPion = {
  pionType: string;
  /** Of a receipt, a document or a type plate, and of the folder that takes it. */
  title?: string;
  cardTitle?: string;
  /** The person came from the start tab, and goes back there in the end. */
  fromStartScreen?: boolean;
};

/** Starts to make an item of any kind, which lies in no folder unless it names one. The caller draws `overlays`. */
export function useCapture(homeId: string | null, navigation: ScreenNavigation) {
  const [choosesVideoSource, setChoosesVideoSource] = useState(false);

  const starts: Partial<Record<string, () => void>> = {
    [PionTypes.AR_NOTE]: () =>
      canPlaceNotes ? navigation.navigate(RouteNames.AR_NOTE, { homeId }) : showLimitedARWarning(),
    [PionTypes.YOUTUBE]: () => setChoosesVideoSource(true),
    [PionTypes.NOTE]: () =>
      navigation.navigate(RouteNames.NOTE, { title: t('tabbar.information'), isNew: true, homeId }),
    [PionTypes.PHOTO]: () => openDirectCamera({ multiple: true, homeId }),
    // Each product has a folder of its own.
    [PionTypes.BRAND]: () =>
      navigation.navigate(RouteNames.CARD, {
        id: null,
        home: homeId,
        addProduct: true,
        addDataPlateProduct: false,
      }),
    [PionTypes.URL]: () => showPlainAlert({ message: t('pion.picker.underDevelopment') }),
  };

  const capture = ({ pionType, ...origin }: NewPion) => {
    const scan = () =>
      openDirectDocumentScanner({
        ...origin,
        type: pionType as ScanRequest['type'],
        homeId,
        fromFilesScreen: true,
      });
    (starts[pionType] ?? scan)();
  };

  const overlays = (
    <VideoSourcePicker
      homeId={homeId}
      visible={choosesVideoSource}
      toggleVideoSource={() => setChoosesVideoSource(false)}
      hasLinkOptions={false}
    />
  );
  return { capture, recordVideo: () => openDirectVideoCamera({ homeId }), overlays };
}
