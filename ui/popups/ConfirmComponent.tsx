/*
 * Draws a confirmation from the options that the popup context holds. The opener's callbacks are
 * not called here directly: each button hands its own to `closeThen`. The sheet gets no
 * `onDismiss`, so a tap above it or a drag does not end it. The texts decide the layout: two
 * titles give a pair of buttons, otherwise one wide button stands alone, and a bottom text adds a
 * text button below.
 */
import { StyleSheet, Text, View } from 'react-native';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { UploadingImage } from '@/ui/components/UploadingImage';
import { useMenu } from '@/ui/layers/menus';
import { Color, FontFamily, FontStyle, Padding, THUMBNAIL_SIZE } from '@/ui/tokens';
import { usePopupBody } from './context';
import { PopupSheet } from './PopupSheet';
import { ButtonPair } from './parts/ButtonPair';
import { MESSAGE_ICON, MessageHeading, MessageIcon } from './parts/headings';
import type { ConfirmOptions } from './types';

const TEST_ID = 'common.GlobalPopup.ConfirmComponent';

/** Only the first occurrence of the word is bold. A word that does not occur follows the text. */
function Description({ description = '', boldDescriptionWord: word = '' }: ConfirmOptions) {
  // The text is cut in three at `at`. In "Delete the room now" with the word "room", `at` is 11,
  // which gives "Delete the ", "room" and " now". For a word that does not occur, `at` is the
  // length, so the first slice is the whole text and the last is empty. An empty word is found at
  // 0, and the last slice then carries everything.
  const at = description.includes(word) ? description.indexOf(word) : description.length;
  return (
    <Text style={styles.description}>
      {description.slice(0, at)}
      {description && word ? <Text style={styles.bold}>{word}</Text> : null}
      {description.slice(at + word.length)}
    </Text>
  );
}

/**
 * The uri is the key, so the same image must not be listed twice. The images share the width
 * evenly until each reaches the maximum in `thumbnail`.
 */
const Thumbnails = ({ images = [] }: ConfirmOptions) => (
  <View style={styles.thumbnails}>
    {images.map(({ uri }) => (
      <View key={uri} style={styles.thumbnail}>
        <UploadingImage uri={uri} />
      </View>
    ))}
  </View>
);

/** A question or a message. Only its buttons close it. */
export function ConfirmComponent() {
  const popup = usePopupBody<'confirm'>();
  const { headerText, animationSource, buttonWidth, bottomButtonText, closeThen } = popup;
  useMenu(popup.visible, popup.hideOverlay);

  // Spread into both buttons, so that they cannot differ in width or in font scaling.
  const both = { width: buttonWidth, allowFontScaling: popup.allowFontScaling };
  const first = {
    ...both,
    title: popup.firstButtonText ?? '',
    buttonColor: popup.firstButtonColor,
    textStyle: popup.firstButtonTextStyle,
    // The callback is passed on and not called, which leaves it to `closeThen` when it runs. It
    // may be undefined.
    onPress: () => closeThen(popup.onPressFirstButton),
    testID: `${TEST_ID}.firstButton`,
  };
  // Built in any case, but drawn only if both titles are non-empty.
  const second = {
    ...both,
    title: popup.secondButtonText ?? '',
    buttonColor: popup.secondButtonColor,
    textStyle: popup.secondButtonTextStyle,
    onPress: () => closeThen(popup.onPressSecondButton),
    testID: `${TEST_ID}.secondButton`,
  };

  // Images take the place of the description, so a popup with both shows no description. An
  // animation does not replace the icon: both are drawn if both are given.
  return (
    <PopupSheet
      visible={popup.visible}
      haptic={false}
      label={headerText}
      style={styles.sheet}
      testID="CONFIRM_COMPONENT"
    >
      <View style={styles.message}>
        <MessageIcon icon={popup.icon} iconStyle={popup.iconStyle} />
        {animationSource && <VectorAnimation source={animationSource} style={MESSAGE_ICON} />}
        <MessageHeading>{headerText}</MessageHeading>
        {popup.images?.length ? <Thumbnails {...popup} /> : <Description {...popup} />}
      </View>
      <View style={[styles.buttons, bottomButtonText ? styles.aboveTextButton : null]}>
        {first.title && second.title ? (
          <ButtonPair first={first} second={second} />
        ) : (
          <RoundedButton
            {...first}
            size={RoundedButtonSize.LARGE}
            containerStyle={[styles.onlyButton, buttonWidth ? styles.centred : null]}
          />
        )}
      </View>
      {bottomButtonText ? (
        <Touchable label={bottomButtonText} onPress={() => closeThen(popup.bottomButtonPress)}>
          <Text style={styles.textButton}>{bottomButtonText}</Text>
        </Touchable>
      ) : null}
    </PopupSheet>
  );
}

/**
 * `aboveTextButton` comes after `buttons` in the style array, so its margin of 16 replaces the 8.
 * `bold` sets nothing but the face, because a nested Text inherits size and colour from
 * `description`.
 */
const styles = StyleSheet.create({
  sheet: { paddingVertical: 4 * Padding.SMALL },
  message: { alignItems: 'center', paddingHorizontal: 2 * Padding.MEDIUM },
  description: {
    ...FontStyle.TITLE_NORMAL,
    color: Color.BLACK_100,
    textAlign: 'center',
    alignSelf: 'stretch',
    marginTop: 2 * Padding.SMALL,
    marginBottom: 40,
  },
  // Each weight is a face of its own.
  bold: { fontFamily: FontFamily.SF_PRO_DISPLAY_HEAVY },
  thumbnails: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    justifyContent: 'center',
    gap: Padding.SMALL,
    marginTop: 20,
    marginBottom: 35,
  },
  thumbnail: { flexDirection: 'row', flex: 1, maxWidth: 2 * THUMBNAIL_SIZE },
  buttons: { paddingHorizontal: Padding.MEDIUM, marginBottom: 8 },
  aboveTextButton: { marginBottom: 16 },
  onlyButton: { borderRadius: 2 * Padding.SMALL, marginHorizontal: 28 },
  centred: { alignSelf: 'center' },
  textButton: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_50, textAlign: 'center' },
});
