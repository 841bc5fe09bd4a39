/*
 * Shows a stored document with its header, and a progress circle on top until the first page can
 * be seen. The outer screen leaves finding the item to `StoredPionScreen` and draws the document
 * once it is handed one. The viewer reports its progress and the end of loading, which drive the
 * circle, while the `save` of the annotations hook goes to the header.
 */
import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { ACTIONS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { ScreenProps } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { updatePion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { useOrientation } from '@/ui/hooks/useOrientation';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { PdfViewer } from '@/ui/media/PdfViewer';
import { Color, NAV_BAR_NEIGHT } from '@/ui/tokens';
import { StoredPionScreen } from '../StoredPionScreen';
import { PDFPionHeader } from './PDFPionHeader';
import { useAnnotations } from './parts/useAnnotations';

/** The first page is drawn only now. */
const DRAWING_TIME = 1000;
const CIRCLE_SIZE = 80;

function Document({ pion, navigation, route }: ScreenProps<'PDF'> & { pion: ImmutablePion }) {
  // Landscape gives the page the whole screen: status bar and header are hidden, and the viewer
  // loses the margin that kept it below the header.
  const fullscreen = useOrientation().orientation === 'LANDSCAPE';
  const { save } = useAnnotations(pion, route.params);
  const file = pion.get('file');
  const url = file?.get('url');

  const [progress, setProgress] = useState(0);
  // Goes from `running` to `drawing` to `ended` when the viewer reports a shown document, and
  // straight to `ended` when it does not, so that the circle does not stay after a failure.
  const [load, setLoad] = useState<'running' | 'drawing' | 'ended'>('running');
  // The delay is set only in `drawing`: the circle stays for another 1000 ms after loading and
  // then goes.
  useTimeout(() => setLoad('ended'), load === 'drawing' ? DRAWING_TIME : null);

  // Clears the state of the update request on leaving, so the next screen does not start with this
  // one's result.
  useEffect(() => () => void dispatch(updatePion.reset()), []);

  // Without a URL neither viewer nor circle is drawn, and the header stays usable.
  return (
    <View testID="PDFPionScreen" style={styles.screen}>
      <StatusBar hidden={fullscreen} />
      <PDFPionHeader navigation={navigation} route={route} pion={pion} hidden={fullscreen} save={save} />
      {url && (
        <View style={[styles.viewer, !fullscreen && styles.belowHeader]}>
          <PdfViewer
            url={url}
            pages={file?.get('pages')}
            onProgress={setProgress}
            onLoadEnd={(isShown) => setLoad(isShown ? 'drawing' : 'ended')}
          />
        </View>
      )}
      {url && load !== 'ended' && (
        <View style={styles.loading}>
          <ProgressCircle
            showsText
            width={CIRCLE_SIZE}
            height={CIRCLE_SIZE}
            color={Color.BLACK(40)}
            progress={progress}
          />
        </View>
      )}
    </View>
  );
}

/** A document over the whole screen. */
export const PDFPionScreen = (screen: ScreenProps<'PDF'>) => (
  <StoredPionScreen {...screen} type={PionTypes.PDF} action={ACTIONS.VIEWED_PION}>
    {(pion) => <Document {...screen} pion={pion} />}
  </StoredPionScreen>
);

/**
 * The circle's layer covers the viewer but takes no touches, so the document below it can be used
 * already.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  viewer: { flex: 1 },
  belowHeader: { marginTop: NAV_BAR_NEIGHT },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
