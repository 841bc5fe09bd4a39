/*
 * Shows the last step of the sign-up: the summary of the terms or, after a failed creation, the
 * error in its place. The buttons below stay in both cases, so a second attempt starts from the
 * same spot. Pressing is left to the callbacks of the caller.
 */
import { ScrollView, StyleSheet, Text } from 'react-native';
import { logSingleStep } from '@/auth/kit/logStep';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { SignUpTerms } from '@/auth/terms/SignUpTerms';
import { TermsButtons } from '@/auth/terms/TermsButtons';
import { EVENTS, TERMS_AND_PRIVACY_SOURCE_SCREEN } from '@/core/analytics/events';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const source = TERMS_AND_PRIVACY_SOURCE_SCREEN.GENERAL;
const logFirstScroll = () => logSingleStep(EVENTS.SCR_TC_AND_PRIVACY_SUMMARY_SCROLLED, { source });

/**
 * A null error, or an empty one, shows the terms. Any other text replaces them and also turns on
 * the problems button.
 */
type Props = { error: string | null; onCreateAccount: () => void; onCancel: () => void };

/** The terms in short, or in their place why the account could not be created. */
export function TermsStep({ error, onCreateAccount, onCancel }: Props) {
  return (
    <>
      {error ? (
        <ScrollView contentContainerStyle={styles.failure}>
          <Text role="alert" aria-live="assertive" style={styles.error}>
            {error}
          </Text>
        </ScrollView>
      ) : (
        <SignUpTerms onFirstScroll={logFirstScroll} />
      )}
      <TermsButtons
        onPressCreateAccount={onCreateAccount}
        onCancel={onCancel}
        showProblemsButton={Boolean(error)}
        source={source}
      />
    </>
  );
}

/**
 * flexGrow lets a short message stand in the middle of the page, while a long one can still
 * scroll.
 */
const styles = StyleSheet.create({
  failure: {
    flexGrow: 1,
    justifyContent: 'center',
    paddingHorizontal: HORIZONTAL_PADDINGS,
    paddingVertical: Padding.MEDIUM,
  },
  error: { ...FontStyle.TITLE_MEDIUM, color: Color.BLACK(80), textAlign: 'center' },
});
