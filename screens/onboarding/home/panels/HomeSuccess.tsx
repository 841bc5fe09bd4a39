/*
 * Announces the name of the home between two lines of text and offers to go on or to undo the
 * creation. The flag imageNotFound switches the shade, the title and the colour of the text
 * button. These must change together, since light texts need the shaded picture behind them.
 */
import { BottomButtons, TEXT_BTN_COLOR_TYPES } from '@/auth/kit/BottomButtons';
import { t } from '@/core/i18n/translate';
import { PictureShade, Step, StepTitle } from './parts/Step';

type Props = {
  visible?: boolean;
  homeTitle?: string;
  /** No picture lies behind, so the texts are dark. */
  imageNotFound?: boolean;
  onFinish: () => void;
  /**
   * Only reports the press. The step stays until the caller changes `visible`.
   */
  undoHomeCreation: () => void;
};

/** Shows what the new home will be called. */
export const HomeSuccess = ({
  visible = false,
  homeTitle,
  imageNotFound = false,
  onFinish,
  undoHomeCreation,
}: Props) => (
  <Step
    visible={visible}
    ground={!imageNotFound && <PictureShade />}
    testID="OnBoardingHomeScreenHomeSuccess"
  >
    <StepTitle
      light={!imageNotFound}
      lead={t('onboardingHome.successPreTitle')}
      title={homeTitle}
      end={t('onboardingHome.successPostTitle')}
    />
    <BottomButtons
      blueBtnTitle={t('onboarding.continueButtonTitle')}
      onPressBlueBtn={onFinish}
      blueBtnTestId="OnBoardingHomeScreen.SuccessAcceptButton"
      textBtnTitle={t('onboardingHome.undoHomeCreation')}
      onPressTextBtn={undoHomeCreation}
      textBtnType={imageNotFound ? TEXT_BTN_COLOR_TYPES.DARK : TEXT_BTN_COLOR_TYPES.LIGHT}
    />
  </Step>
);
