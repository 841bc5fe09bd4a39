import { memo } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { LogoSymbol, WordMark } from '@/ui/icons/drawings/brand';
import { CENTRED, Color, FontStyle, Padding } from '@/ui/tokens';

export const THEME = { DARK: 'dark', LIGHT: 'light' } as const;

type Props = {
  title?: string | null;
  theme?: (typeof THEME)[keyof typeof THEME];
  /** Sign and name as one picture, for use over the film. */
  unified?: boolean;
  testID?: string;
};

/** The logo at the top of the sign-in screens, with a title or the app's name below it. */
export const VorlaLogoTitle = memo(function VorlaLogoTitle({
  title,
  theme = THEME.LIGHT,
  unified = false,
}: Props) {
  if (unified) {
    return (
      <View style={CENTRED}>
        <Image
          aria-label="Vorla"
          source={require('@/src/images/VorlaVideoLogo.png')}
          style={styles.picture}
        />
      </View>
    );
  }
  return (
    <View style={CENTRED}>
      <LogoSymbol />
      {title ? (
        <Text role="heading" style={[styles.title, styles[theme]]}>
          {title}
        </Text>
      ) : (
        <View style={styles.wordMark}>
          <WordMark color={theme === THEME.LIGHT ? Color.WHITE : undefined} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  picture: { width: 97, height: 71 },
  title: { ...FontStyle.CARD_TITLE_BIG, marginTop: Padding.MEDIUM, textAlign: 'center' },
  dark: { color: Color.GREY },
  light: { color: Color.WHITE },
  wordMark: { marginTop: 18 },
});
