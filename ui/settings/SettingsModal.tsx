import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TextInput, type TextStyle } from 'react-native';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { DialogCard } from '@/ui/overlays/DialogCard';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const UNDERLINE = '#4cb2aa';

type Props = {
  visible?: boolean;
  title: string;
  description?: ReactNode;
  /** In bold, under the description. */
  extraDescription?: ReactNode;
  /** The second description is not bold. */
  textFromInvite?: boolean;
  /** In place of the input. */
  children?: ReactNode;
  inputEnable?: boolean;
  /** A `borderColor` here colours its line. */
  inputStyle?: StyleProp<TextStyle>;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  leftButtonText: string;
  leftButtonStyle?: StyleProp<TextStyle>;
  /** Also the answer to Back and Escape. */
  onLeftButtonPress?: () => void;
  rightButtonText: string;
  rightButtonStyle?: StyleProp<TextStyle>;
  onRightButtonPress?: () => void;
};

function Dialog({ title, description, extraDescription, children, inputEnable, ...props }: Props) {
  const buttons = [
    { text: props.leftButtonText, textStyle: props.leftButtonStyle, onPress: props.onLeftButtonPress },
    { text: props.rightButtonText, textStyle: props.rightButtonStyle, onPress: props.onRightButtonPress },
  ];

  return (
    <DialogCard title={title.trim()} message={description} buttons={buttons}>
      {extraDescription ? (
        <Text style={[styles.extra, !props.textFromInvite && styles.bold]}>{extraDescription}</Text>
      ) : null}
      {children ||
        (inputEnable && (
          <TextInput
            testID="Settings.SettingsModal.DeleteHomeName"
            aria-label={title.trim()}
            autoCorrect={false}
            onChangeText={props.onChangeText}
            onFocus={props.onFocus}
            style={[styles.input, NO_FOCUS_RING, props.inputStyle]}
          />
        ))}
    </DialogCard>
  );
}

/** Asks before something is deleted or withdrawn. It never hides itself, and its input is empty at each opening. */
export const SettingsModal = ({ visible = false, ...props }: Props) => (
  <ModalLayer visible={visible} label={props.title.trim()} onRequestClose={props.onLeftButtonPress}>
    <Dialog {...props} />
  </ModalLayer>
);

const styles = StyleSheet.create({
  extra: { ...FontStyle.TEXT_NORMAL, lineHeight: 20, color: Color.GRAY_5, textAlign: 'center' },
  // With the card's own gap it stands 16 below the description.
  bold: { ...FontStyle.TITLE_TINY, marginTop: 8 },
  input: {
    ...FontStyle.TEXT_BIG,
    color: Color.BLACK_100,
    padding: Padding.SMALL,
    borderBottomWidth: 1,
    borderColor: UNDERLINE,
  },
});
