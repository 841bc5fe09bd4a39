import type { StyleProp, ViewStyle } from 'react-native';
import type { SettingsPageType } from '@/core/constants/lists';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { HomeSwitcher } from '@/ui/pickers/HomeSwitcherHeader';
import type { HomePickerOptions } from '@/ui/popups/types';

export type TopHeaderProps = Pick<HomePickerOptions, 'onChangeHome'> & {
  navigation: ScreenNavigation;
  /** The text of the home switcher. A settings page has none. */
  title?: string;
  /** The settings page that the bar belongs to. */
  active?: SettingsPageType;
  withSearch?: boolean;
  withShadows?: boolean;
  /** It lies over the home's picture. */
  expanded?: boolean;
  /** Opens the home's settings once. */
  openHomeSettings?: boolean;
  /** Whose recent items decide on the search row; the current home's when absent. */
  homeId?: string | null;
  containerStyle?: StyleProp<ViewStyle>;
  onToggleImage?: () => void;
  onNotificationPress?: () => void;
  handlePickerRef?: (switcher: HomeSwitcher) => void;
};
