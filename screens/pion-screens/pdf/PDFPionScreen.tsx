import { useEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { PionTypes } from '@/core/constants/pions';
import type { ScreenProps } from '@/core/navigation/types';
import { showSplashScreen } from '@/data/general/selectors';
import { updatePion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { SplashScreen } from '@/ui/headers/SplashScreen';
import { useOrientation } from '@/ui/hooks/useOrientation';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { PdfViewer } from '@/ui/media/PdfViewer';
import { Color, NAV_BAR_NEIGHT } from '@/ui/tokens';
import { MissingPion } from '../MissingPion';
import { useStoredPion } from '../useStoredPion';
import { PDFPionHeader } from './PDFPionHeader';
import { useAnnotations } from './parts/useAnnotations';

/** The first page is drawn only now. */
const DRAWING_TIME = 1000;
const CIRCLE_SIZE = 80;

function Document({ pion, navigation, route }: ScreenProps<'PDF'> & { pion: ImmutablePion }) {
  const fullscreen = useOrientation().orientation === 'LANDSCAPE';
  const saveAnnotations = useAnnotations(pion);
  const file = pion.get('file');
  const url = file?.get('url');

  const [progress, setProgress] = useState(0);
  const [load, setLoad] = useState<'running' | 'drawing' | 'ended'>('running');
  useTimeout(() => setLoad('ended'), load === 'drawing' ? DRAWING_TIME : null);

  return (
    <View testID="PDFPionScreen" style={styles.screen}>
      <StatusBar hidden={fullscreen} animated showHideTransition="fade" />
      <PDFPionHeader
        navigation={navigation}
        route={route}
        pion={pion}
        hidden={fullscreen}
        save={saveAnnotations}
      />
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
export function PDFPionScreen(screen: ScreenProps<'PDF'>) {
  const { id, cardId, pion: given, pionType } = screen.route.params ?? {};
  const dispatch = useDispatch();
  const isSplash = useSelector(showSplashScreen);
  const { pion, load } = useStoredPion(PionTypes.PDF, screen.route.params ?? {});
  useStatusBarStyle('dark-content');

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the screen opens
  useEffect(() => {
    if (id) updatePionViewStatus({ pion: given, cardId });
    void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.VIEWED_PION, type: pionType });
    return () => void dispatch(updatePion.reset());
  }, []);

  if (isSplash) return <SplashScreen />;
  if (!pion) return <MissingPion load={load} goBack={screen.navigation.goBack} />;
  return <Document {...screen} pion={pion} />;
}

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
