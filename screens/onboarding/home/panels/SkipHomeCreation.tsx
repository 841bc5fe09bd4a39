/*
 * Asks for confirmation before the person goes on without an address. The page stays up while
 * `visible` or `loading` is true, so a caller may clear `visible` early without uncovering the
 * step beneath.
 */
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { t } from '@/core/i18n/translate';
import { InfoPage } from './parts/InfoPage';

type Props = {
  visible: boolean;
  /** The home is being made. The page stays until then. */
  loading: boolean;
  /**
   * Serves the blue button and the page's own close request alike.
   */
  goBack: () => void;
  onSkip: () => void;
};

/** Asks whether the person means it. */
export const SkipHomeCreation = ({ visible, loading, goBack, onSkip }: Props) => (
  <InfoPage
    visible={visible || loading}
    title={t('onboardingHome.skipHomeCreationTitle')}
    text={t('onboardingHome.skipHomeCreationDescription')}
    onClose={goBack}
  >
    <BottomButtons
      blueBtnTitle={t('onboardingHome.backToHomeCreation')}
      onPressBlueBtn={goBack}
      whiteBtnTitle={t('onboardingHome.continueWithoutAddress')}
      onPressWhiteBtn={onSkip}
      whiteBtnTestId="components.Onboarding.Home.SkipHomeCreation.SkipHome"
      loading={loading}
    />
  </InfoPage>
);
