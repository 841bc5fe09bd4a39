/*
 * Draws the row of steps above a form: a label for each step, a check mark on those that are done
 * and a highlight on the current one. Sign-up and change of address each have a constant that
 * names their steps, and each exported bar hands its own list to the shared StepBar. The bar keeps
 * no progress of its own; the caller says where one is and what is done.
 */
import { memo } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { authStyles } from '@/auth/kit/styles';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { useFade } from '@/ui/hooks/animatedValues';
import { StepCheck } from '@/ui/icons/drawings/signIn';
import { Color, Padding } from '@/ui/tokens';

/**
 * The order of the entries is the order of the steps. SignUpTabs draws them in it, and
 * SignupScreen slices the same list to find the steps already done, so moving an entry changes
 * both.
 */
export const TABBAR_TYPES = { EMAIL: 'email', PASSWORD: 'password', TERMS: 'terms' } as const;
export const ChangeEmailTabTypes = { PASSWORD: 'password', NEW_EMAIL: 'newEmail', VERIFY: 'verify' } as const;

export type SignUpStep = (typeof TABBAR_TYPES)[keyof typeof TABBAR_TYPES];
export type ChangeEmailStep = (typeof ChangeEmailTabTypes)[keyof typeof ChangeEmailTabTypes];
type Step = SignUpStep | ChangeEmailStep;

/**
 * Record makes the compiler ask for a label whenever a step is added to either flow. Both flows
 * use the value 'password' and therefore share that entry.
 */
const LABELS: Record<Step, TextKey> = {
  email: 'signUpScreen.tabbar.email',
  password: 'signUpScreen.tabbar.password',
  terms: 'signUpScreen.tabbar.terms',
  newEmail: 'signUpScreen.tabbar.email',
  verify: 'settings.changeEmail.validation',
};

const CHECK = { width: 11, height: 10 };
const ZOOM_TIME = 300;

function CheckMark() {
  // One animated value drives opacity and scale, so the mark grows as it appears. The mark is
  // mounted only once its step is done.
  const presence = useFade(1, { from: 0, duration: ZOOM_TIME });
  return (
    <Animated.View style={[styles.check, { opacity: presence, transform: [{ scale: presence }] }]}>
      <StepCheck {...CHECK} />
    </Animated.View>
  );
}

type ItemProps = { text: string; isCorrect?: boolean; isActive?: boolean };

/**
 * The props are strings and booleans, which memo compares by value. An item that has not changed
 * is skipped even when the caller passes a new checkedButtons array.
 */
const StepTabItem = memo(function StepTabItem({ text, isCorrect = false, isActive = false }: ItemProps) {
  return (
    <View
      accessible
      role="listitem"
      aria-label={isCorrect ? `${text}, ${t('header.done')}` : text}
      aria-current={isActive ? 'step' : undefined}
      style={[styles.row, styles.item]}
    >
      <View style={styles.slot}>{isCorrect && <CheckMark />}</View>
      <Text style={[authStyles.tabbarItem, isActive && styles.active]}>{text}</Text>
    </View>
  );
});

/**
 * The type parameter hides the outer Step here. It ties each exported bar to the steps of its own
 * flow, so a sign-up bar given 'verify' does not compile.
 */
type BarProps<Step> = { tabbarType: Step; checkedButtons?: readonly Step[] };

/** Shows which of the steps is being taken and which are done. It cannot be pressed. */
function StepBar({ steps, tabbarType, checkedButtons = [] }: BarProps<Step> & { steps: Step[] }) {
  return (
    <View role="list" style={styles.row}>
      {steps.map((step) => (
        <StepTabItem
          key={step}
          text={t(LABELS[step])}
          isCorrect={checkedButtons.includes(step)}
          isActive={step === tabbarType}
        />
      ))}
    </View>
  );
}

export const SignUpTabs = memo(function SignUpTabs(props: BarProps<SignUpStep>) {
  return <StepBar {...props} steps={Object.values(TABBAR_TYPES)} />;
});

export const ChangeEmailTabs = memo(function ChangeEmailTabs(props: BarProps<ChangeEmailStep>) {
  return <StepBar {...props} steps={Object.values(ChangeEmailTabTypes)} />;
});

/**
 * The slot has the size of the check mark even while empty, so a label does not move when its step
 * is done.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  item: { paddingHorizontal: 5 },
  slot: { ...CHECK, marginRight: Padding.MINIMAL },
  check: { width: 11, height: 11 },
  active: { color: Color.BLACK(60) },
});
