import { useIsFocused } from '@react-navigation/native';
import { useBackButton } from '@/core/navigation/useBackButton';

/** Gives every press of Back to the screen, except while another screen lies over it. */
export function useScreenBackButton(onBack: () => void) {
  const handleBack = () => {
    onBack();
    return true;
  };
  useBackButton(handleBack, { enabled: useIsFocused() });
}
