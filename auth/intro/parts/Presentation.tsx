/*
 * Shows the intro's opening panel and decides where its three buttons lead. Each press is logged
 * first. Signing up and logging in then either swap the panel within the same screen, through
 * `onChoose`, or navigate to the e-mail screen if there is no provider to choose from; learning
 * more always navigates.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { logStep } from '@/auth/kit/logStep';
import { AUTH_BUTTON_HEIGHT, authStyles } from '@/auth/kit/styles';
import { EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { isEnglish, t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { FLOW_TYPES, type FlowType } from '../constants';
import { hasChoiceOfMethod } from '../offeredProviders';
import { Panel } from './Panel';

/**
 * The title is part of the picture, so the label has to give it to screen readers, and each
 * language needs its own file. Any language but English gets the second one.
 */
const TitlePicture = () => (
  <Image
    aria-label={t('introScreen.mainTitle')}
    source={isEnglish() ? require('@/src/images/AboutHomeENG.png') : require('@/src/images/AboutHomeSWE.png')}
    style={styles.titlePicture}
  />
);

type Props = { navigation: ScreenNavigation; onChoose: (flowType: FlowType) => void };

/** What the app is for, and the three ways on. */
export function Presentation({ navigation, onChoose }: Props) {
  // With Google set up, for example, the chooser opens over the running film. With an empty list
  // of providers it would hold a single e-mail button, so that step is left out.
  const signUp = () => {
    logStep(EVENTS.BTN_SIGNUP_CREATE);
    if (hasChoiceOfMethod()) onChoose(FLOW_TYPES.SIGNUP);
    else navigation.navigate(RouteNames.SIGNUP);
  };
  const logIn = () => {
    // Logged before the branch, so that the press counts the same whichever way it leads.
    logStep(EVENTS.BTN_SIGNIN, {}, { source: 'IntroScreen' });
    if (hasChoiceOfMethod()) onChoose(FLOW_TYPES.LOGIN);
    else navigation.navigate(RouteNames.LOGIN);
  };
  const learnMore = () => {
    logStep(EVENTS.BTN_LEARNMORE);
    navigation.navigate(RouteNames.LEARN_MORE);
  };

  return (
    <Panel
      link={{
        title: t('introScreen.login'),
        onPress: logIn,
        titleStyle: authStyles.loginText,
        testID: 'IntroScreen.LoginButton',
      }}
    >
      {isVorlaApp && <TitlePicture />}
      <View style={[authStyles.commonTextContainer, isVorlaApp && styles.aboveButtons]}>
        <Text style={styles.description}>{t('introScreen.description')}</Text>
      </View>
      <View style={[authStyles.buttonsContainer, styles.buttons]}>
        <RoundedButton
          size={RoundedButtonSize.LARGE}
          title={t('signUpScreen.screenTitle')}
          onPress={signUp}
          containerStyle={authStyles.defaultBigButton}
          testID="IntroScreen.SignUpButton"
        />
        <RoundedButton
          size={RoundedButtonSize.LARGE}
          title={t('introScreen.learnMore')}
          onPress={learnMore}
          buttonColor={ButtonColors.GREY}
          containerStyle={styles.learnMore}
          testID="IntroScreenLearnMoreButton"
        />
      </View>
    </Panel>
  );
}

/**
 * Keys after a spread win over those in it: `learnMore` is the default big button with its own
 * height and without the margin below.
 */
const styles = StyleSheet.create({
  titlePicture: { width: 227, height: 112, marginTop: 40 - Padding.MINIMAL },
  aboveButtons: { marginBottom: 40 },
  description: { ...FontStyle.TEXT_BIG, color: Color.WHITE, textAlign: 'center' },
  buttons: { maxWidth: 256 },
  learnMore: { ...authStyles.defaultBigButton, height: AUTH_BUTTON_HEIGHT, marginBottom: 0 },
});
