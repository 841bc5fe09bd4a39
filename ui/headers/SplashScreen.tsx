import { useEffect } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { Color } from '@/ui/tokens';

const STATUS_BAR_RETURN = 100;

/** The blank page that a pion's screen shows while it loads. */
export function SplashScreen() {
  useEffect(() => {
    StatusBar.setHidden(true, 'none');
    return () => void setTimeout(() => StatusBar.setHidden(false, 'none'), STATUS_BAR_RETURN);
  }, []);
  return <View style={styles.page} />;
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Color.WHITE } });
