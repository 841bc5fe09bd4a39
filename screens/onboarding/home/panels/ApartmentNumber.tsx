/*
 * Asks for an apartment number and hands it on as text. The typed value is kept here until the
 * done button or the keyboard's submit key passes it to onFinish, while the skip button calls
 * onFinish with no argument. An empty field can be neither submitted nor confirmed, so the caller
 * knows a skipped step by undefined.
 */
import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { t } from '@/core/i18n/translate';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { Color, FontStyle } from '@/ui/tokens';
import { STEP_AIR, Step, StepTitle } from './parts/Step';

/**
 * Counted in characters. The value stays a string, so leading zeros survive: "0012" arrives as
 * typed.
 */
const LONGEST = 6;

type Props = {
  visible?: boolean;
  homeTitle?: string;
  /** Without a number the step was skipped. */
  onFinish: (number?: string) => void;
};

export function ApartmentNumber({ visible = false, homeTitle, onFinish }: Props) {
  // Lives outside Step, so hiding the step does not by itself clear what was typed.
  const [text, setText] = useState('');
  const lead = t('onboardingHome.apartmentNumber');
  return (
    <Step visible={visible}>
      <StepTitle lead={lead} title={homeTitle} />
      <TextInput
        autoFocus
        aria-label={`${lead} ${homeTitle}`}
        keyboardType="number-pad"
        maxLength={LONGEST}
        value={text}
        onChangeText={setText}
        onSubmitEditing={() => text && onFinish(text)}
        style={styles.number}
      />
      <BottomButtons
        blueBtnTitle={t('onboardingHome.done')}
        onPressBlueBtn={() => onFinish(text)}
        blueBtnDisabled={!text}
        blueBtnTestId="OnBoardingHomeAptNumberDoneButton"
        textBtnTitle={t('onboardingHome.skipNow')}
        onPressTextBtn={() => onFinish()}
      />
    </Step>
  );
}

const styles = StyleSheet.create({
  number: {
    ...FontStyle.TITLE_HUGE,
    ...NO_FOCUS_RING,
    color: Color.BLACK(80),
    textAlign: 'center',
    marginHorizontal: HORIZONTAL_PADDINGS,
    marginBottom: STEP_AIR,
    minWidth: 0,
    // Nothing else shows an empty field that has lost the focus.
    borderBottomWidth: 1,
    borderBottomColor: Color.LIGHT_GREY,
  },
});
