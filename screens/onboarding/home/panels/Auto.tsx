/*
 * Shows the address found for the device's position and lets the person confirm it, correct its
 * street number, enter it by hand or skip. What useLocating finds goes through showAddress to the
 * caller and is expected back as the `suggestion` prop; until then a spinner takes the place of
 * the address. A corrected street number takes the same road, and confirming turns the current
 * suggestion into home fields for onFinish.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { BottomButtons, TEXT_BTN_COLOR_TYPES } from '@/auth/kit/BottomButtons';
import { t } from '@/core/i18n/translate';
import { Blur } from '@/ui/components/Blur';
import { Color } from '@/ui/tokens';
import { getHomeFieldsFromSuggestion, getShortAddressFromSuggestion } from '../../address/places';
import type { PlaceSuggestion, StreetViewMetadata } from '../../address/types';
import type { NewAddress } from '../parts/newAddress';
import { Step, StepTitle } from './parts/Step';
import { StreetNumber } from './parts/StreetNumber';
import { useLocating } from './parts/useLocating';

const SHADE = [Color.TRANSPARENT_BLACK, Color.BLACK(90)] as const;

type Props = {
  visible: boolean;
  /**
   * Null and undefined mean the same here: there is no address yet, so the spinner shows and no
   * buttons are drawn.
   */
  suggestion?: PlaceSuggestion | null;
  streetViewMetadata: StreetViewMetadata;
  updateSuggestionAndMetadata: (suggestion: PlaceSuggestion) => Promise<void>;
  onFinish: (address: NewAddress) => void;
  onManual: () => void;
  onSkip: () => void;
};

/** Finds the address of the place where the device is, and lets the street number be put right. */
export function Auto({
  visible,
  suggestion,
  streetViewMetadata,
  updateSuggestionAndMetadata,
  onFinish,
  onManual,
  onSkip,
}: Props) {
  // The catch turns a failed update into a resolved promise, so no rejection is left unhandled.
  const showAddress = (found: PlaceSuggestion) =>
    // Without a picture of it, the address is shown all the same.
    updateSuggestionAndMetadata(found).catch(() => {});
  // A location in the metadata switches the search off, so a step shown again with a known place
  // does not look for it anew. When nothing is found the person is sent to manual entry, just as
  // after pressing the edit button.
  useLocating({
    enabled: visible && !streetViewMetadata.location,
    onFound: showAddress,
    onNotFound: onManual,
  });

  const ground = (
    <>
      <Blur tint="dark" strength={50} />
      <LinearGradient colors={SHADE} style={StyleSheet.absoluteFill} />
    </>
  );
  return (
    <Step visible={visible} ground={ground}>
      {suggestion ? (
        <>
          <StepTitle
            light
            lead={t('onboardingHome.yourAddress')}
            title={getShortAddressFromSuggestion(suggestion)}
          />
          <StreetNumber suggestion={suggestion} onChange={showAddress} />
          <BottomButtons
            blueBtnTitle={t('onboardingHome.confirmAddress')}
            onPressBlueBtn={() => onFinish(getHomeFieldsFromSuggestion(suggestion))}
            blueBtnTestId="OnBoardingHomeScreenAutoContinueButton"
            whiteBtnTitle={t('onboardingHome.editAddress')}
            onPressWhiteBtn={onManual}
            whiteBtnTestId="OnBoardingHomeScreen.ManualButton"
            textBtnTitle={t('common.skipThis')}
            onPressTextBtn={onSkip}
            textBtnType={TEXT_BTN_COLOR_TYPES.LIGHT}
          />
        </>
      ) : (
        <ActivityIndicator aria-label={t('controls.loading')} color={Color.WHITE} style={styles.spinner} />
      )}
    </Step>
  );
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
