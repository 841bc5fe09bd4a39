import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';

export const THEME = { DARK: 'dark', LIGHT: 'light' } as const;

type Props = { title?: string | null; theme?: (typeof THEME)[keyof typeof THEME]; testID?: string };

/** The logo with a title below it. */
export const VorlaLogoTitle = memo(function VorlaLogoTitle({ title = null, theme = THEME.LIGHT }: Props) {
  return (
    <View style={styles.container}>
      <Image style={styles.logo} source={require('@/src/images/iconsApp/vorlaLogo_free.png')} />
      {title ? <Text style={[styles.title, theme === THEME.DARK && styles.dark]}>{title}</Text> : null}
    </View>
  );
});

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  logo: { width: 36, height: 36 },
  title: { fontSize: 23, lineHeight: 29, fontWeight: '700', marginTop: 12, color: '#fff' },
  dark: { color: '#333333' },
});
