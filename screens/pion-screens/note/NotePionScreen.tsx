import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenProps } from '@/core/navigation/types';
import { showSplashScreen } from '@/data/general/selectors';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Back } from '@/ui/headers/Back';
import { PionHeader } from '@/ui/headers/PionHeader';
import { SplashScreen } from '@/ui/headers/SplashScreen';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color, NAV_BAR_NEIGHT } from '@/ui/tokens';
import { OpenNote } from './parts/OpenNote';
import { useStoredPion } from './parts/useStoredPion';

/** One note, to read and to write. It is saved when it is left, and the text shows only once it is known. */
export function NotePionScreen({ navigation, route }: ScreenProps<'Note'>) {
  useStatusBarStyle('dark-content', { animated: true });
  // The answer to another note's save can arrive in these parameters. This screen learns from its own what it shows.
  const [opened] = useState({ ...route.params, id: route.params?.id ?? route.params?.pion?.get('id') });
  const { pion, load } = useStoredPion(opened);
  const hasSplash = useSelector(showSplashScreen);

  return (
    <View testID="NotePionScreen" style={styles.screen}>
      {load ? (
        <>
          <PionHeader left={<Back onPress={navigation.goBack} testID="NotePionScreen.BackButton" />} />
          <View style={styles.notice}>
            <LoadNotice load={load} hasContent={false} />
          </View>
        </>
      ) : (
        <OpenNote navigation={navigation} route={route} openedPion={pion} />
      )}
      {/* Over the note and not in its place, which would take away what was typed. */}
      {hasSplash && (
        <View style={StyleSheet.absoluteFill}>
          <SplashScreen />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  notice: { marginTop: NAV_BAR_NEIGHT },
});
