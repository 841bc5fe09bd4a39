import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { t } from '@/core/i18n/translate';
import { HapticFeedback } from '@/ui/device/haptics';
import { useLatest } from '@/ui/hooks/useLatest';
import { usePopup } from '@/ui/popups/context';
import { type HomePickerOptions, PopupType } from '@/ui/popups/types';
import { TitleSelectorButton, type TitleSelectorLook } from './TitleSelectorButton';

export type HomeSwitcher = { toggleHomePicker: () => void };

type Props = TitleSelectorLook &
  Omit<HomePickerOptions, 'navigation'> & {
    onOpenPicker?: () => void;
    longPressEnabled?: boolean;
    /** Called once, so that the host can open the picker from elsewhere. */
    handlePickerRef?: (switcher: HomeSwitcher) => void;
  };

const confirmLongPress = () => HapticFeedback.trigger('impactHeavy');

/** The name of the home as a large title. A press opens the list of homes. */
export function HomeSwitcherHeader({
  showAllHomes = false,
  selectedHomeId,
  filterModeOnly = false,
  onChangeHome,
  onOpenPicker,
  longPressEnabled = true,
  handlePickerRef,
  ...look
}: Props) {
  const { showOverlay } = usePopup();
  // Every screen lies in a stack, so its navigation can push.
  const navigation = use(NavigationContext) as HomePickerOptions['navigation'];

  const toggleHomePicker = useLatest(() => {
    onOpenPicker?.();
    showOverlay({
      type: PopupType.HOME_PICKER,
      showAllHomes,
      selectedHomeId,
      onChangeHome,
      filterModeOnly,
      navigation,
    });
  });
  const introduce = useEffectEvent(() => handlePickerRef?.({ toggleHomePicker }));
  useEffect(() => void introduce(), []);

  return (
    <TitleSelectorButton
      {...look}
      label={look.title || t('settings.chooseHome')}
      testID="SwitchHomeButton"
      onPress={toggleHomePicker}
      onLongPress={longPressEnabled ? confirmLongPress : undefined}
    />
  );
}
