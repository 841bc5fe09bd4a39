import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/types';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color } from '@/ui/tokens';
import { MissingPion } from '../MissingPion';
import { OpenNote } from './parts/OpenNote';
import { useOpenedPion } from './parts/useOpenedPion';

/** One note, to read and to write. It is saved when it is left, and the text shows only once it is known. */
export function NotePionScreen({ navigation, route }: ScreenProps<'Note'>) {
  useStatusBarStyle('dark-content');
  // The answer to another note's save can arrive in these parameters. This screen learns from its own what it shows.
  const [opened] = useState({ ...route.params, id: route.params?.id ?? route.params?.pion?.get('id') });
  const { pion, load } = useOpenedPion(opened);

  return (
    <View testID="NotePionScreen" style={styles.screen}>
      {load ? (
        <MissingPion load={load} goBack={navigation.goBack} />
      ) : (
        <OpenNote navigation={navigation} route={route} openedPion={pion} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
});
