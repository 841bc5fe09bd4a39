/*
 * Shows a looping pulse above a title and a text that names the home, with one button to go on. It
 * has no state and no timer: the pulse never moves the flow forward, only the button calls
 * onFinish.
 */
import { StyleSheet, Text, View } from 'react-native';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { pulse } from '@/ui/animations/pulse';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { Color, FontStyle } from '@/ui/tokens';
import { STEP_AIR, Step } from './parts/Step';

/**
 * homeTitle goes into a translated sentence here instead of a StepTitle, so each language can
 * place the name where its grammar needs it.
 */
type Props = { visible?: boolean; homeTitle?: string; onFinish: () => void };

export const PropertySuccess = ({ visible = false, homeTitle, onFinish }: Props) => (
  <Step visible={visible}>
    <VectorAnimation loop source={pulse} style={styles.pulse} />
    <View style={styles.texts}>
      <Text role="heading" allowFontScaling={false} style={styles.title}>
        {t('onboardingHome.propertySuccessTitle')}
      </Text>
      <Text allowFontScaling={false} style={styles.text}>
        {t('onboardingHome.propertySuccessText', { homeTitle })}
      </Text>
    </View>
    <BottomButtons
      blueBtnTitle={t('onboardingHome.continue')}
      onPressBlueBtn={onFinish}
      blueBtnTestId="OnBoardingPropertySuccessContinueButton"
    />
  </Step>
);

/**
 * Half of STEP_AIR between title and text keeps them together as one block, while the full measure
 * parts them from the pulse and the buttons.
 */
const styles = StyleSheet.create({
  pulse: { alignSelf: 'center', width: 160, height: 160, opacity: 0.3, marginBottom: STEP_AIR },
  texts: { gap: STEP_AIR / 2, paddingHorizontal: HORIZONTAL_PADDINGS, marginBottom: STEP_AIR },
  title: { ...FontStyle.TITLE_BIG, color: Color.BLACK(80), textAlign: 'center' },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK(80), textAlign: 'center' },
});
