import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { t, tList } from '@/core/i18n/translate';
import { checkMark } from '@/ui/animations/checkMark';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { STEP_AIR, Step, StepTitle } from './parts/Step';

/** After the step was asked to show, in milliseconds. */
const STARTS = [1500, 2250, 3000];
/** The drawing takes a second by itself, and here three quarters of one. */
const SPEED = 4 / 3;

type Props = {
  visible?: boolean;
  homeTitle?: string;
  /** The wish is on its way to the server. */
  busy?: boolean;
  onFinish: () => void;
  onDecline: () => void;
};

/** How many marks have begun to be drawn, and how many are complete. Those stay when the step is shown again. */
function useMarks(visible: boolean) {
  const [begun, setBegun] = useState(0);
  const [drawn, setDrawn] = useState(0);
  useEffect(() => {
    if (!visible) return;
    const timers = STARTS.map((time, index) =>
      setTimeout(() => setBegun((before) => Math.max(before, index + 1)), time),
    );
    return () => timers.forEach(clearTimeout);
  }, [visible]);
  return { begun, drawn, setDrawn };
}

/** Offers to look for the papers of a house. */
export function AskProperty({ visible = false, homeTitle, busy = false, onFinish, onDecline }: Props) {
  const { begun, drawn, setDrawn } = useMarks(visible);
  const progressOf = (index: number) => {
    if (index < drawn) return 1;
    return index < begun ? undefined : 0;
  };

  return (
    <Step visible={visible}>
      <StepTitle lead={t('onboardingHome.propertyTitle')} title={homeTitle} />
      <View style={styles.offer}>
        <Text allowFontScaling={false} style={styles.question}>
          {t('onboardingHome.propertyText')}
        </Text>
        {tList('onboardingHome.propertySubtext').map((text, index) => (
          <View key={text} style={styles.item}>
            <VectorAnimation
              source={checkMark}
              speed={SPEED}
              progress={progressOf(index)}
              onFinish={() => setDrawn(index + 1)}
              style={styles.mark}
            />
            <Text allowFontScaling={false} style={styles.text}>
              {text}
            </Text>
          </View>
        ))}
      </View>
      <BottomButtons
        blueBtnTitle={t('onboardingHome.acceptProperty')}
        onPressBlueBtn={onFinish}
        blueBtnDisabled={busy}
        blueBtnTestId="OnBoardingHomePropertyAcceptButton"
        textBtnTitle={t('onboardingHome.declineProperty')}
        onPressTextBtn={onDecline}
      />
    </Step>
  );
}

const styles = StyleSheet.create({
  offer: { gap: Padding.MEDIUM, paddingHorizontal: HORIZONTAL_PADDINGS, marginBottom: STEP_AIR },
  question: { ...FontStyle.TEXT_BIG, color: Color.BLACK(80), textAlign: 'center' },
  item: { flexDirection: 'row', alignItems: 'center', gap: Padding.MEDIUM },
  mark: { width: 24, height: 24 },
  text: { ...FontStyle.TEXT_NORMAL, flex: 1, color: Color.BLACK(80) },
});
