/*
 * Shows the short terms until an account exists, then the welcome, and lays the check for
 * invitations over it once the welcome has been read. The route's `authType` picks the provider's
 * row in PROVIDERS and its steps in useProviderSignUp, whose `hasAccount` switches the view. The
 * sign-up is ended last, by continueLogin, when the invitations are finished.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CheckInvitesOverlay } from '@/auth/invites/CheckInvitesOverlay';
import { logFirstRunStep, logSingleStep, logStep } from '@/auth/kit/logStep';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { endSignUp } from '@/auth/signup/signUpSession';
import { Welcome } from '@/auth/signup/Welcome';
import { documents } from '@/auth/terms/documents';
import { TermsButtons } from '@/auth/terms/TermsButtons';
import { WebPage } from '@/auth/terms/WebPage';
import { showPlainAlert } from '@/core/alerts/alerts';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { Color } from '@/ui/tokens';
import { PROVIDERS } from './parts/providers';
import { useProviderSignUp } from './parts/useProviderSignUp';

/** `authData` is what Apple has told the sign-in already; with it, Apple is not asked again. */
type Props = ScreenProps<'GeneralTerms'>;

/**
 * An error thrown while the end is dispatched becomes an alert here instead of escaping into the
 * overlay that calls this as `onFinish`.
 */
function continueLogin() {
  try {
    endSignUp();
  } catch (error) {
    showPlainAlert({ title: 'Oops.', message: `Did you enter everything correctly?, ${error}` });
  }
}

/** The sign-up with Facebook, Google or Apple: the terms in short, the welcome, and then the invitations. */
export function GeneralTermsScreen({ navigation, route }: Props) {
  const { authType, authData } = route.params;
  const { source, createEvent, cancelEvent } = PROVIDERS[authType];
  const { hasAccount, signUp } = useProviderSignUp(authType, authData);
  // Goes from false to true once and is never set back, so the overlay stays mounted over the
  // welcome for the rest of this screen's life.
  const [checkInvitations, setCheckInvitations] = useState(false);

  useEffect(() => logStep(EVENTS.SCR_TC_AND_PRIVACY_SUMMARY, { source }), [source]);
  // Only "Cancel" leads away from here.
  useScreenBackButton(() => {});

  const handleSignUp = () => {
    logFirstRunStep(EVENTS.FS_TC_SIGHUP, { source: 'GeneralTermsScreen' });
    logStep(createEvent);
    // The promise is dropped on purpose: success comes back as `hasAccount`, and a failed dialog,
    // check or sign-in is told by an alert from the hooks.
    void signUp();
  };

  const handleGoBack = () => {
    navigation.goBack();
    logStep(cancelEvent);
  };

  return (
    <View testID="GeneralTermsScreen" style={styles.screen}>
      {hasAccount ? (
        <Welcome onRead={() => setCheckInvitations(true)} />
      ) : (
        <WebPage
          title={t('termsOfService.title')}
          filename={documents.generalSummary()}
          onFirstScroll={() => logSingleStep(EVENTS.SCR_TC_AND_PRIVACY_SUMMARY_SCROLLED, { source })}
          renderBottom={() => (
            <TermsButtons onPressCreateAccount={handleSignUp} onCancel={handleGoBack} source={source} />
          )}
        />
      )}
      {checkInvitations && <CheckInvitesOverlay onFinish={continueLogin} />}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Color.WHITE } });
