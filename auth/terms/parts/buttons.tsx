import type { ComponentProps, ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { authStyles, HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_SIZE, ActionButton } from '@/ui/components/ActionButton';

/** What stands at the foot of a document. */

export const ButtonColumn = ({ children }: { children: ReactNode }) => (
  <View style={styles.column}>{children}</View>
);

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

const styles = StyleSheet.create({ column: { paddingHorizontal: HORIZONTAL_PADDINGS } });
