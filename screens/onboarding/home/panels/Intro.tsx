/*
 * Greets the person by first name and offers to use the current position, enter the address by
 * hand or skip. Whether onAuto is given decides about the welcome text, and the blue button gets
 * the same handler. The step keeps no state and only passes presses on.
 */
import { StyleSheet, Text, View } from 'react-native';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { BOTTOM_BUTTON_HEIGHT, HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { Color, FontStyle } from '@/ui/tokens';
import { STEP_AIR, Step } from './parts/Step';

const ICON_SIZE = 16;
/**
 * Added to the horizontal padding: with a padding of 20 the icon would start 38 points from the
 * left.
 */
const ICON_LEFT = 18;

type Props = {
  /**
   * Defaults to true, while the other steps with an optional `visible` default to false.
   */
  visible?: boolean;
  /**
   * A blank name counts as missing: it is trimmed to nothing, and `||` then picks the substitute
   * text, which `??` would not do.
   */
  firstName?: string;
  /** Without it the position is not spoken of: no address could be found from it. */
  onAuto?: () => void;
  onManual: () => void;
  onSkip: () => void;
};

/**
 * Built once, as it depends on no prop. Its absolute position takes no room from the label, and
 * without pointer events it does not catch presses meant for the button. The line height equals
 * the button's height, which centres the glyph vertically.
 */
const locationIcon = (
  <View style={{ position: 'absolute', left: HORIZONTAL_PADDINGS + ICON_LEFT, pointerEvents: 'none' }}>
    <GlyphIcon
      name="location"
      size={ICON_SIZE}
      color={Color.WHITE}
      style={{ lineHeight: BOTTOM_BUTTON_HEIGHT }}
    />
  </View>
);

/** Greets, and offers the ways to a new home. */
export function Intro({ visible = true, firstName, onAuto, onManual, onSkip }: Props) {
  return (
    <Step visible={visible} testID="OnBoardingHomeScreenIntro">
      <View style={styles.texts}>
        <Text role="heading" allowFontScaling={false} style={styles.title}>
          {t('onboardingHome.addHome', { name: firstName?.trim() || t('common.noName') })}
        </Text>
        {onAuto && (
          <Text allowFontScaling={false} style={styles.welcome}>
            {t('onboardingHome.welcomeMessage')}
          </Text>
        )}
      </View>
      <BottomButtons
        blueBtnTitle={t('onboardingHome.imHomeNowButtonLabel')}
        onPressBlueBtn={onAuto}
        blueBtnTestId="OnBoardingHomeScreenHomeNowButton"
        blueBtnIcon={locationIcon}
        whiteBtnTitle={t('onboardingHome.manualButtonLabel')}
        onPressWhiteBtn={onManual}
        whiteBtnTestId="OnBoardingHomeScreen.ManualButton"
        textBtnTitle={t('onboardingHome.skipHomeCreation')}
        onPressTextBtn={onSkip}
        textBtnTestId="components.Onboarding.Home.Intro.SkipHomeCreation"
      />
    </Step>
  );
}

const styles = StyleSheet.create({
  texts: { paddingHorizontal: HORIZONTAL_PADDINGS, gap: STEP_AIR, marginBottom: STEP_AIR },
  title: { ...FontStyle.TITLE_HUGE, color: Color.BLACK(80), textAlign: 'center' },
  welcome: { ...FontStyle.TEXT_BIG, textAlign: 'center' },
});
