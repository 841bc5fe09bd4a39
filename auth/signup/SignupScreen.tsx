/*
 * Puts the sign-up together from two hooks: useSteps leads from the address over the password to
 * the terms, and useAccountCreation then makes the account from what was typed. The step decides
 * between field and terms, and the status of the creation decides whether the terms, a spinner or
 * the welcome is shown. Leaving is possible only while no creation is running or done.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { SAFE_EDGES } from '@/auth/kit/FormScreen';
import { logStep } from '@/auth/kit/logStep';
import { authStyles } from '@/auth/kit/styles';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { THEME, VorlaLogoTitle } from '@/ui/components/VorlaLogoTitle';
import { Color, Padding } from '@/ui/tokens';
import { FieldStep } from './parts/FieldStep';
import { TermsStep } from './parts/TermsStep';
import { useAccountCreation } from './parts/useAccountCreation';
import { useSteps } from './parts/useSteps';
import { SignUpTabs, TABBAR_TYPES } from './SignUpTabs';
import { Welcome } from './Welcome';

/**
 * Built once from the constant that SignUpTabs draws, so that positions here match the tabs on the
 * screen.
 */
const STEPS = Object.values(TABBAR_TYPES);

/** An account in three steps: address, password, terms. After the welcome it goes on to ask for a name. */
export function SignupScreen({ navigation }: ScreenProps<'SignUp'>) {
  const steps = useSteps({
    // The address goes along as a route parameter, and the login screen then asks only for the
    // password.
    onAccountExists: (email) => navigation.navigate(RouteNames.LOGIN_WITH_EMAIL, { email }),
  });
  const { creation, createAccount } = useAccountCreation(steps.account);

  const { step } = steps;
  const { status } = creation;
  const isAtTerms = step === TABBAR_TYPES.TERMS;
  // The paper background belongs to the text of the terms. After a failure the step is still the
  // terms, but an error stands in their place and the page is white.
  const showsTerms = isAtTerms && status === 'idle';
  const canLeave = status === 'idle' || status === 'failed';
  // At the password indexOf gives 1, so slice(0, 1) marks just the address. Creation starts from
  // the terms, so any status other than idle means that all three are done, also after a failure.
  const checkedButtons = status === 'idle' ? STEPS.slice(0, STEPS.indexOf(step)) : STEPS;

  const cancel = () => {
    // The buttons are gone while the account is being created, but the back button of the device
    // still ends up here. Without this line it would close the screen in the middle of a request.
    if (!canLeave) return;
    logStep(EVENTS.BTN_SIGNUP_CANCEL_METHOD_GENERAL, { tab: step });
    navigation.goBack();
  };
  useScreenBackButton(cancel);

  return (
    <SafeAreaView edges={SAFE_EDGES} testID="SignUpScreen" style={[styles.page, showsTerms && styles.paper]}>
      <View style={[authStyles.screenWrapper, isAtTerms && styles.edgeToEdge]}>
        <VorlaLogoTitle theme={THEME.DARK} title={t('signUpScreen.screenTitle')} />
        <View style={[styles.stepBar, isAtTerms && styles.stepBarOverTerms]}>
          <SignUpTabs tabbarType={step} checkedButtons={checkedButtons} />
        </View>
        {!isAtTerms && <FieldStep {...steps} onCancel={cancel} />}
        {isAtTerms && canLeave && (
          <TermsStep
            error={creation.status === 'failed' ? creation.error : null}
            onCreateAccount={createAccount}
            onCancel={cancel}
          />
        )}
      </View>
      {status === 'creating' && (
        <ActivityIndicator
          aria-label={t('controls.loading')}
          size="large"
          color={Color.GRAY_6}
          style={StyleSheet.absoluteFill}
        />
      )}
      {status === 'created' && <Welcome onRead={() => navigation.navigate(RouteNames.SIGNUP_USER_INFO)} />}
    </SafeAreaView>
  );
}

/**
 * The page hides what overflows, and edgeToEdge takes away the side padding at the terms, which
 * bring their own.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Color.WHITE },
  paper: { backgroundColor: Color.DEFAULT_BACKGROUND_2 },
  edgeToEdge: { paddingHorizontal: 0 },
  stepBar: { paddingTop: Padding.MEDIUM, marginBottom: 38 },
  stepBarOverTerms: { marginBottom: Padding.SMALL },
});
