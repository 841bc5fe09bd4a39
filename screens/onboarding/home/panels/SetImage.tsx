/*
 * Asks whether the person wants a picture of their own, with a shade behind the light title. The
 * step only reports the answer and leaves the rest to the caller.
 */
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { t } from '@/core/i18n/translate';
import { PictureShade, Step, StepTitle } from './parts/Step';

type Props = {
  visible?: boolean;
  homeTitle?: string;
  /** The person wants a picture of their own. */
  onFinish: () => void;
  /**
   * Wired to the blue button, which calls onFinish in HomeSuccess and PropertySuccess. Keep this
   * in mind when changing either handler.
   */
  onDecline: () => void;
};

export const SetImage = ({ visible = false, homeTitle, onFinish, onDecline }: Props) => (
  <Step visible={visible} ground={<PictureShade />}>
    <StepTitle light lead={t('onboardingHome.setImageTitle')} title={homeTitle} />
    <BottomButtons
      blueBtnTitle={t('onboardingHome.setImageDecline')}
      onPressBlueBtn={onDecline}
      blueBtnTestId="OnBoardingHomeSetImageAcceptButton"
      whiteBtnTitle={t('onboardingHome.setImageAccept')}
      onPressWhiteBtn={onFinish}
      whiteBtnTestId="OnBoardingHomeSetImageDeclineButton"
    />
  </Step>
);
