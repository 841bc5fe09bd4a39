/*
 * Lets the person tick bubbles that describe the home and hands the ticked keys to onFinish. The
 * rows come from the translations, and a press runs through `choose`, which replaces the earlier
 * choice within an exclusive row and toggles elsewhere. A second button opens an explanation over
 * the step and leaves the selection as it is.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { isSwedish, t, tList } from '@/core/i18n/translate';
import { useOnHidden } from '@/ui/hooks/useOnHidden';
import { Padding } from '@/ui/tokens';
import { choose, EXCLUSIVE_ROWS } from './choose';
import { BubbleButtons, ButtonRow } from './parts/bubbleRows';
import { InfoPage } from './parts/InfoPage';
import { STEP_AIR, Step, StepTitle } from './parts/Step';

type Props = {
  visible?: boolean;
  homeTitle?: string;
  /**
   * Gets the keys with the latest choice at the end. The list may be empty, as the done button
   * does not wait for a choice.
   */
  onFinish: (selection: string[]) => void;
  /** The app goes out of sight with this chosen. */
  onHidden: (selection: string[]) => void;
  onWhyAskPress: () => void;
};

/** Asks what applies to the new home. */
export function HomeTypePicker({ visible = false, homeTitle, onFinish, onHidden, onWhyAskPress }: Props) {
  // Changed through the updater form, so quick presses build on each other. With a and b as
  // alternatives in the first row and c in the third, pressing a, c, b gives [a], [a, c], [c, b].
  const [selection, setSelection] = useState<string[]>([]);
  const [isExplaining, setExplaining] = useState(false);
  // The order of the rows matters: the first two act as radio rows, and the first also gets the
  // wide bubbles.
  const rows = tList('onboardingHome.bubbles');
  // An empty selection is not reported, nor is one from a step that is hidden.
  useOnHidden(() => onHidden(selection), visible && selection.length > 0);

  const explain = () => {
    setExplaining(true);
    onWhyAskPress();
  };
  const close = () => setExplaining(false);

  return (
    <>
      <Step visible={visible}>
        <StepTitle
          lead={t('onboardingHome.ticker')}
          // In Swedish the two lines read as one question.
          title={homeTitle && `${homeTitle}${isSwedish() ? '?' : ''}`}
        />
        <View style={styles.rows}>
          {rows.map((labels, index) => (
            <ButtonRow key={labels[0]?.key}>
              <BubbleButtons
                labels={labels}
                selected={selection}
                setSelected={(key) => setSelection((before) => choose(rows, before, key))}
                notSelectedItemsLength={rows.flat().length - selection.length}
                role={index < EXCLUSIVE_ROWS ? 'radio' : 'checkbox'}
                style={index === 0 && styles.wide}
              />
            </ButtonRow>
          ))}
        </View>
        <BottomButtons
          blueBtnTitle={t('onboardingHome.done')}
          onPressBlueBtn={() => onFinish(selection)}
          blueBtnTestId="OnBoardingHomeTypePickerOkButton"
          textBtnTitle={t('onboardingHome.whyAsk')}
          onPressTextBtn={explain}
        />
      </Step>
      <InfoPage
        visible={isExplaining}
        title={t('onboardingHome.whyAskTitle')}
        text={t('onboardingHome.whyAskText')}
        onClose={close}
      >
        <BottomButtons blueBtnTitle={t('onboardingHome.ok')} onPressBlueBtn={close} />
      </InfoPage>
    </>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: HORIZONTAL_PADDINGS, marginBottom: STEP_AIR },
  wide: { width: 120, marginHorizontal: Padding.SMALL },
});
