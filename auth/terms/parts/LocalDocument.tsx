/*
 * Shows one local HTML page and passes its messages on, or, when the page fails to load, a notice
 * with a button to try again. Text from the page goes through parseMessage, and what can be read
 * reaches onMessage. The failure is kept as the name of the file that failed, so it counts for
 * that file only.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { NextButton } from '@/auth/kit/NextButton';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { getAuthSource } from '@/data/account/legalPages';
import { LocalPage, type LocalPageProps } from '@/platform/viewers/webView';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { HTML_MESSAGE_TYPES, type PageMessage, parseMessage } from './messages';

type Props = Pick<LocalPageProps, 'label' | 'script' | 'allows' | 'ref'> & {
  filename: string;
  onMessage?: (message: PageMessage) => void;
  /** Called once, however many documents are shown here. */
  onFirstScroll?: () => void;
};

/** A file of `Web.bundle/`. A browser gets it from the home server, so there it may fail to come. */
export function LocalDocument({ filename, onMessage, onFirstScroll, ...page }: Props) {
  // Not reset when the filename changes, which is what holds onFirstScroll to one call for as long
  // as this is mounted.
  const wasScrolled = useRef(false);
  const [missing, setMissing] = useState<string | null>(null);
  // Set while rendering: if 'a.html' failed and 'b.html' is now wanted, React renders again with
  // null before the old notice is shown for the new file.
  if (missing && missing !== filename) setMissing(null);

  const handleHTMLMessage = (text: string) => {
    const message = parseMessage(text);
    if (!message) return;
    onMessage?.(message);
    if (message.type !== HTML_MESSAGE_TYPES.SCROLL || wasScrolled.current) return;
    wasScrolled.current = true;
    onFirstScroll?.();
  };

  // The page is unmounted meanwhile, so clearing the name mounts a new LocalPage for the same
  // file.
  if (missing) {
    return (
      <View style={styles.missing}>
        <Text role="alert" style={styles.text}>
          {t('termsOfService.notLoaded')}
        </Text>
        <NextButton
          text={t('termsOfService.loadAgain')}
          onPress={() => setMissing(null)}
          containerStyle={styles.button}
        />
      </View>
    );
  }
  return (
    <LocalPage
      {...page}
      uri={getAuthSource(filename)}
      onMessage={handleHTMLMessage}
      onFailure={() => setMissing(filename)}
    />
  );
}

const styles = StyleSheet.create({
  missing: {
    flex: 1,
    justifyContent: 'center',
    gap: 2 * Padding.MEDIUM,
    paddingHorizontal: HORIZONTAL_PADDINGS,
    paddingBottom: Padding.BIG,
  },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK(60), textAlign: 'center' },
  button: { backgroundColor: Color.WHITE },
});
