import type { ReactElement, ReactNode } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { DatePrecision } from '@/core/dates/dates';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { Pion } from '@/data/records';
import type { AnimationSource } from '@/ui/animations/animation';
import type { ButtonColors } from '@/ui/buttons/RoundedButton';
import type { AppIcon } from '@/ui/icons/entry';
import type { IconSize, RowType } from '@/ui/tokens';

export const PopupType = {
  HOME_PICKER: 'home_picker',
  PICKER: 'picker',
  CONFIRM: 'confirm',
  PION_MENU: 'pion_menu',
  DATE_PICKER: 'date_picker',
  PION_NOTIFICATION: 'pion_notification',
  DYNAMIC: 'dynamic',
  GENERAL: 'general',
  AMOUNT: 'amount',
} as const;

/** How the items of a dynamic popup stand. */
export const Alignment = { VERTICAL: 'vertical', HORIZONTAL: 'horizontal' } as const;

export type ConfirmOptions = {
  icon?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  animationSource?: AnimationSource;
  headerText?: string;
  description?: string;
  boldDescriptionWord?: string;
  /** Thumbnails that take the place of the description. */
  images?: readonly { uri: string }[];
  firstButtonText?: string;
  firstButtonColor?: ButtonColors;
  firstButtonTextStyle?: StyleProp<TextStyle>;
  onPressFirstButton?: () => void;
  secondButtonText?: string;
  secondButtonColor?: ButtonColors;
  secondButtonTextStyle?: StyleProp<TextStyle>;
  onPressSecondButton?: () => void;
  buttonWidth?: number;
  allowFontScaling?: boolean;
  bottomButtonText?: string;
  bottomButtonPress?: () => void;
};

export type PionMenuItem = {
  /** Unique within its menu. */
  label: string;
  description?: string;
  icon?: ImageSourcePropType | string;
  onPress?: () => void;
  isDangerStyle?: boolean;
  rightElement?: ReactElement;
  withoutTapFeedback?: boolean;
  testID?: string;
  /** `slider` makes the item the slider for the tiles of the section that the next three name. */
  type?: RowType;
  sectionId?: string;
  homeId?: string;
  pionType?: string;
};

export type PionMenuOptions = {
  /** The last item is the delete button, unless `withoutDelete`. */
  pickerItems?: readonly PionMenuItem[];
  withoutDelete?: boolean;
  headerText?: string;
  headerIcon?: ImageSourcePropType;
  headerIconComponent?: ReactNode;
  createdBy?: string;
  createdAt?: string;
};

/** The answer to a question may be yes or no. */
export type PickerId = string | number | boolean;

export type PopupPickerItem = {
  id: PickerId;
  title: string | (() => string);
  subtitle?: string;
  icon?: ImageSourcePropType;
  iconSize?: IconSize;
  rowStyle?: StyleProp<ViewStyle>;
  activeStyle?: StyleProp<ViewStyle>;
  rightIconStyle?: StyleProp<ViewStyle>;
};

// The callbacks are methods, so that an opener may name the one kind of id that its own items have.
export type PickerOptions = {
  pickerItems?: readonly PopupPickerItem[];
  selected?: readonly PickerId[] | PickerId | null;
  headerText?: string;
  multiSelect?: boolean;
  showSelectAll?: boolean;
  categoryContent?: boolean;
  showCloseButton?: boolean;
  underlineItems?: boolean;
  /** The sheet rises to show every row, as far as there is room; otherwise to show `itemsToShow`. */
  fullScreen?: boolean;
  itemsToShow?: number;
  eventType?: string;
  hasHapticFeedback?: boolean;
  onItemPressed?(id: PickerId): void;
  /** Gets the id after a single choice, and the whole selection when the sheet is closed without one. */
  onClose?(result: PickerId | PickerId[]): void;
};

export type DateSuggestion = { title: string; value: string };

/** A day as it is stored, or the number of a numeric picker. */
export type PickedValue = string | number | null;

export type DatePickerOptions = {
  headerText?: string;
  value?: PickedValue;
  timeGranularity?: string | null;
  showLevelOfDetails?: boolean;
  handleChangeLevelOfDetails?: (granularity: DatePrecision) => void;
  /** One column of whole numbers in place of a date. */
  numericPicker?: boolean;
  minValue?: number;
  maxValue?: number;
  suggestions?: readonly DateSuggestion[];
  firstButtonText?: string;
  firstButtonColor?: ButtonColors;
  onPressFirstButton?(value: PickedValue, granularity?: string | null): void;
  secondButtonText?: string;
  secondButtonColor?: ButtonColors;
  /** A suggestion calls this before the popup closes, so it must not open another for one. */
  onPressSecondButton?(value: PickedValue, granularity?: string | null): void;
  hasHapticFeedback?: boolean;
};

export type HomePickerOptions = {
  /** Shown as chosen in place of the current home. */
  selectedHomeId?: string | null;
  showAllHomes?: boolean;
  /** The choice is only reported; the current home stays. */
  filterModeOnly?: boolean;
  onChangeHome?: (id: string, title?: string) => void;
  navigation?: Pick<ScreenNavigation, 'push'>;
};

type PionNotificationOptions = {
  pion?: Pion | null;
  onPionPress?(argument: unknown): void;
  deletePion?: () => void;
  savePion?: () => void;
  navigateToInbox?: () => void;
  navigateToMoveScreen?: () => void;
  /** Gets the pion as it is by then. */
  navigateToCardScreen?: (pion: Pion) => void;
};

export type DynamicPickerItem = {
  id: string;
  title: string | { en: string; sv: string };
  icon?: ImageSourcePropType | AppIcon | string;
  active?: boolean;
  /** Belongs to the short list that a vertical popup begins with. Such items come first. */
  default?: boolean;
  onPress?(item: DynamicPickerItem): void;
};

export type DynamicPickerData = {
  type: (typeof Alignment)[keyof typeof Alignment];
  title?: string;
  items: readonly DynamicPickerItem[];
};

export type DynamicOptions = {
  data: DynamicPickerData;
  headerText?: string;
  headerIcon?: ImageSourcePropType;
  topButtonText?: string;
  topButtonPress?: () => void;
  bottomButtonText?: string;
  /** Runs before the popup closes, so it must not open another. */
  bottomButtonPress?: () => void;
};

export type GeneralOptions = {
  icon?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  loading?: boolean;
  headerText?: string;
  renderContent?: () => ReactNode;
  renderFooter?: () => ReactNode;
};

export type AmountOptions = {
  value?: string | number | null;
  currency?: string | null;
  /** Whose currency it is otherwise. */
  homeId?: string | null;
  hasHapticFeedback?: boolean;
  onClose?(amount: string, currency?: string | null): void;
};

/** What each type of popup reads. */
export type OptionsByType = {
  [PopupType.CONFIRM]: ConfirmOptions;
  [PopupType.PION_MENU]: PionMenuOptions;
  [PopupType.PICKER]: PickerOptions;
  [PopupType.DATE_PICKER]: DatePickerOptions;
  [PopupType.HOME_PICKER]: HomePickerOptions;
  [PopupType.PION_NOTIFICATION]: PionNotificationOptions;
  [PopupType.DYNAMIC]: DynamicOptions;
  [PopupType.GENERAL]: GeneralOptions;
  [PopupType.AMOUNT]: AmountOptions;
};
export type PopupType = keyof OptionsByType;

/** What an opener hands over. Without a type it is a confirmation. */
export type PopupOptions =
  | { [Type in PopupType]: { type: Type } & OptionsByType[Type] }[PopupType]
  | ({ type?: undefined } & ConfirmOptions);

export type ModalScreenOptions = {
  presentModalScreen?: boolean;
  renderModalScreen?: () => ReactNode;
  presentationStyle?: 'pageSheet' | 'fullScreen' | 'overFullScreen';
  animationType?: 'slide' | 'fade' | 'none';
  transparent?: boolean;
  statusBarTranslucent?: boolean;
};
