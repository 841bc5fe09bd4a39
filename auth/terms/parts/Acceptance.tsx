/*
 * Builds the sentence shown before an account is created out of separate pieces: plain words and
 * tappable links, each with its own translated text. A tap on a link logs an event with the
 * source, then navigates to the legal text and hands the same source on. Inside a wrapping row the
 * gap between columns does the work of the blanks.
 */
import { StyleSheet, Text, View } from 'react-native';
import { logStep } from '@/auth/kit/logStep';
import { EVENTS } from '@/core/analytics/events';
import { isKavloApp } from '@/core/config';
import type { TextKeyIn } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteData } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { TERMS_PRIVACY_DATA_TYPES } from '@/data/account/legalPages';
import { Color, FontStyle } from '@/ui/tokens';
import { TermsTextButton } from './TermsTextButton';

const { TERMS, PRIVACY, KAVLO_PRIVACY } = TERMS_PRIVACY_DATA_TYPES;

/** The width of a blank. A real one at the end of a piece is drawn on some devices and dropped on others. */
const BLANK = 3.5;

type Wording = TextKeyIn<'termsOfService.acceptTermsText'>;

/**
 * Trimmed because the row's gap separates the pieces; a blank left in a translation would widen it
 * on the devices that draw it.
 */
const wording = (key: Wording) => t(`termsOfService.acceptTermsText.${key}`).trim();

const words = (key: Wording) => (
  <Text allowFontScaling={false} style={styles.words}>
    {wording(key)}
  </Text>
);

/** The sentence that says what is accepted by creating an account, with links to the full texts. */
export function Acceptance({ source }: { source: string }) {
  // Words and document are chosen apart: the key 'policy' is used with KAVLO_PRIVACY and with
  // PRIVACY, so the same words can open different texts.
  const link = (key: Wording, dataType: RouteData['legalText'], event: string) => {
    const open = () => {
      logStep(event, { source });
      NavigationService.dispatch(RouteActions.navigate(RouteNames.TERMS_AND_PRIVACY, { dataType, source }));
    };
    return <TermsTextButton title={wording(key)} onPress={open} testID="TermsScreenBackButton" />;
  };

  return (
    <>
      {isKavloApp && (
        <View style={styles.line}>
          {words('createAccount')}
          {link('policy', KAVLO_PRIVACY, EVENTS.BTN_TC_DETAIL_SIGNUP)}
        </View>
      )}
      {words('accept')}
      <View style={styles.line}>
        {link('tc', TERMS, EVENTS.BTN_TC_DETAIL_SIGNUP)}
        {words('and')}
        {link('policy', PRIVACY, EVENTS.BTN_PRIVACY_DETAIL_SIGNUP)}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: BLANK },
  words: { ...FontStyle.TEXT_SMALL, color: Color.BLACK(60), textAlign: 'center' },
});
