/*
 * Shows the page about the app and leads on from it: to creating an account, to the full legal
 * texts, or back. The buttons at the foot act through the navigation, except the privacy button,
 * which sends a script into the page through WebPage's handle. Taps on links come the other way,
 * as messages from the page. What the foot offers, and where the sign-up starts, depends on
 * isVorlaApp.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { FLOW_TYPES } from '@/auth/intro/constants';
import { hasChoiceOfMethod } from '@/auth/intro/offeredProviders';
import { logSingleStep, logStep } from '@/auth/kit/logStep';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { EVENTS, TERMS_AND_PRIVACY_SOURCE_SCREEN } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { ACTION_BUTTON_TYPES } from '@/ui/buttons/ActionButton';
import { Color, Padding } from '@/ui/tokens';
import { documents } from './documents';
import { BigButton, CancelStrip } from './parts/buttons';
import { FADE, Foot } from './parts/Foot';
import { HTML_MESSAGE_TYPES, type PageMessage } from './parts/messages';
import { WebPage, type WebPageHandle } from './WebPage';

/**
 * A page without the divider stays where it is, thanks to `?.`. WebPage also appends this text to
 * the script it loads the page with, so it must be a complete statement.
 */
const SCROLL_TO_PRIVACY = "document.querySelector('.privacyandsecuritydivider')?.scrollIntoView();";

/** What the app is, for somebody who has no account yet. */
export function LearnMoreScreen({ navigation }: ScreenProps<'LearnMore'>) {
  const page = useRef<WebPageHandle>(null);

  useEffect(() => logSingleStep(EVENTS.SCR_LEARN_MORE), []);
  useScreenBackButton(() => navigation.goBack());

  const showCreateAccount = () => {
    logStep(EVENTS.BTN_LEARN_MORE_SIGNUP);
    // `replace` takes this screen off the stack, so Back from the sign-up does not return here.
    // With `pop`, the navigation goes back to an intro that is already in the stack instead of
    // adding a second one.
    if (isVorlaApp && !hasChoiceOfMethod()) navigation.replace(RouteNames.SIGNUP);
    else navigation.navigate(RouteNames.INTRO, { flowType: FLOW_TYPES.SIGNUP }, { pop: true });
  };

  const handlePressTerms = () => {
    logStep(EVENTS.BTN_LEARN_MORE_PRIVACY);
    page.current?.scrollToPosition(SCROLL_TO_PRIVACY);
  };

  const handlePressCancel = () => {
    logStep(EVENTS.BTN_PRIVACY_CANCEL);
    navigation.goBack();
  };

  const handlePressLink = (message: PageMessage) => {
    // WebPage hands over its scroll messages as well, and without this line scrolling would open
    // the legal texts.
    if (message.type !== HTML_MESSAGE_TYPES.CLICK) return;
    const source = TERMS_AND_PRIVACY_SOURCE_SCREEN.LEARN_MORE;
    navigation.navigate(RouteNames.TERMS_AND_PRIVACY, { dataType: message.button, source });
  };

  // In the Vorla app the second button scrolls to the privacy part and cancelling gets its own
  // strip; elsewhere the second button is the way back and there is no strip.
  const renderBottom = () => (
    <Foot fade={FADE.TWO_BUTTONS}>
      <BigButton title={t('signUpScreen.screenTitle')} onPress={showCreateAccount} />
      <BigButton
        type={ACTION_BUTTON_TYPES.CANCEL}
        title={t(isVorlaApp ? 'learnMoreScreen.privacyButton' : 'header.back')}
        onPress={isVorlaApp ? handlePressTerms : handlePressCancel}
        testID="IntroScreenLearnMoreButton"
      />
      {isVorlaApp && <CancelStrip onPress={handlePressCancel} titleStyle={styles.pill} />}
    </Foot>
  );

  return (
    <WebPage
      ref={page}
      title={t('learnMoreScreen.title')}
      filename={documents.about()}
      onPressLink={handlePressLink}
      onFirstScroll={() => logSingleStep(EVENTS.SCR_LEARN_MORE_SCROLl)}
      renderBottom={renderBottom}
    />
  );
}

const styles = StyleSheet.create({
  pill: {
    paddingHorizontal: Padding.MEDIUM,
    paddingVertical: Padding.TINY,
    borderRadius: Padding.MEDIUM,
    backgroundColor: Color.BLACK_5,
  },
});
