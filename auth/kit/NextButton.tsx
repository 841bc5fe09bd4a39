/*
 * Fixes the look of a small `ActionButton` of the cancel type and leaves the text, the handler and
 * the outer style to the caller.
 */
import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { FontStyle } from '@/ui/tokens';
import { authStyles } from './styles';

type Props = { text: string; onPress: () => void; testID?: string; containerStyle?: StyleProp<ViewStyle> };

/** Stands in the place of the `SubmitButton` while there is another field to fill. */
export const NextButton = memo(function NextButton({
  text,
  onPress,
  testID = 'AuthNextButton',
  containerStyle,
}: Props) {
  // `containerStyle` comes last, so the caller's values win over those of `confirmInputButton`.
  return (
    <ActionButton
      type={ACTION_BUTTON_TYPES.CANCEL}
      size={ACTION_BUTTON_SIZE.SMALL}
      title={text}
      onPress={onPress}
      testID={testID}
      containerStyle={[authStyles.confirmInputButton, containerStyle]}
      textStyle={FontStyle.CARD_TAG_FAT}
    />
  );
});
