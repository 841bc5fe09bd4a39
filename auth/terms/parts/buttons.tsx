/*
 * Two thin wrappers that give shared buttons the look of the sign-in screens.
 */
import type { ComponentProps } from 'react';
import { type StyleProp, type TextStyle, View } from 'react-native';
import { authStyles } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ActionButton } from '@/ui/buttons/ActionButton';

/**
 * The props are spread last, so a caller's size or containerStyle replaces the preset instead of
 * being merged with it.
 */
export const BigButton = (props: ComponentProps<typeof ActionButton>) => (
  <ActionButton
    size={ACTION_BUTTON_SIZE.LARGE}
    containerStyle={authStyles.defaultBigButtonWithShadow}
    {...props}
  />
);

export const CancelStrip = ({
  onPress,
  titleStyle,
}: {
  onPress: () => void;
  /**
   * Wins over authStyles.cancel where both set the same property.
   */
  titleStyle?: StyleProp<TextStyle>;
}) => (
  <View style={authStyles.bottomContainer}>
    <TextButton
      title={t('header.cancel')}
      onPress={onPress}
      titleStyle={[authStyles.cancel, titleStyle]}
      testID="TermsScreenBackButton"
    />
  </View>
);
