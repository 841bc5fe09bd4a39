import type { StyleProp, ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { BlurIcon } from './BlurIcon';

type Props = {
  /** Where it does not simply close the camera. */
  label?: string;
  onPress: () => void;
  style: StyleProp<ViewStyle>;
};

/** The cross over a camera's picture. */
export const CloseButton = ({ label = t('controls.close'), ...button }: Props) => (
  <BlurIcon
    {...button}
    label={label}
    testID="FullScreenCameraCloseButton"
    withBlur={false}
    iconName="close-camera"
  />
);
