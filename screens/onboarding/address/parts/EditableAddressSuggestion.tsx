/*
 * Draws one text field and, once a town is given, that town with a control to reject it. It holds
 * no state: the text comes in through `primaryText` and changes leave through `onChangeText`, so
 * the caller has to pass each accepted change back. The caller also decides what submitting and
 * rejecting the town do.
 */
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { Color, FontStyle, Padding, SMALLEST_TOUCH_AREA } from '@/ui/tokens';

type Props = {
  primaryText?: string;
  /** The town below the field. With it comes the way to say that it is the wrong one. */
  secondaryText?: string;
  onChangeText: (text: string) => void;
  onSubmit: () => void;
  /** Needed unless the control for a wrong town is the caller's own. */
  onResetCityCountry?: () => void;
  /**
   * Takes the place of the whole built-in control, so `onResetCityCountry` and the two styles for
   * that control then have no effect.
   */
  renderCustomWrongCityComponent?: () => ReactNode;
  renderRightContent?: () => ReactNode;
  showTopTitle?: boolean;
  /**
   * For the row with the field; `containerStyle` is for everything, title and town included.
   */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  secondaryStyle?: StyleProp<TextStyle>;
  addressTitleStyle?: StyleProp<TextStyle>;
  wrongCityStyle?: StyleProp<TextStyle>;
  resetCityWrapperStyle?: StyleProp<ViewStyle>;
  /**
   * Names the row. The input inside has a fixed id of its own.
   */
  testID?: string;
};

/** The field for a street and its number, with the town that is already known. White, for a dark ground. */
export function EditableAddressSuggestion({
  primaryText,
  secondaryText,
  onChangeText,
  onSubmit,
  onResetCityCountry,
  renderCustomWrongCityComponent,
  renderRightContent,
  showTopTitle = true,
  testID = 'EditableAddressSuggestion',
  ...looks
}: Props) {
  // Serves as the label too, because a placeholder is gone from view once there is text.
  const placeholder = t('onboardingHome.manualSearchPlaceholder');
  // Made on every render but placed only below a town, so a caller's render function also runs
  // while there is none.
  const wrongCity = renderCustomWrongCityComponent ? (
    renderCustomWrongCityComponent()
  ) : (
    <Touchable onPress={onResetCityCountry} style={looks.resetCityWrapperStyle}>
      <Text style={[styles.wrongCity, looks.wrongCityStyle]}>{t('guidePortal.wrongCity')}</Text>
    </Touchable>
  );

  // The keyboard offers "done" only when both text and town are there, but `onSubmit` is called in
  // either case. Submitting keeps the focus, so that a number can be typed right after the street.
  // An empty `secondaryText` counts as no town.
  return (
    <View style={looks.containerStyle}>
      {showTopTitle && (
        <Text style={[styles.secondary, looks.addressTitleStyle]}>{t('onboardingHome.address')}</Text>
      )}
      <View testID={testID} style={[styles.row, looks.style]}>
        <TextInput
          testID="OnBoardingHomeScreen.ManualInput"
          aria-label={placeholder}
          value={primaryText}
          placeholder={placeholder}
          placeholderTextColor={Color.GRAY_6}
          autoFocus
          autoCorrect={false}
          autoComplete="off"
          allowFontScaling={false}
          returnKeyType={primaryText && secondaryText ? 'done' : 'default'}
          submitBehavior="submit"
          blurOnSubmit={false}
          onChangeText={onChangeText}
          onSubmitEditing={onSubmit}
          style={[styles.input, looks.textInputStyle]}
        />
        {renderRightContent?.()}
      </View>
      {secondaryText ? (
        <>
          <Text style={[styles.secondary, looks.secondaryStyle]}>{secondaryText}</Text>
          {wrongCity}
        </>
      ) : null}
    </View>
  );
}

/**
 * `minWidth: 0` lets the field shrink in a browser, where an input otherwise keeps a width of its
 * own and pushes the content on its right out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  input: {
    ...FontStyle.TEXT_BIG,
    ...NO_FOCUS_RING,
    flex: 1,
    minWidth: 0,
    minHeight: SMALLEST_TOUCH_AREA,
    padding: 0,
    color: Color.WHITE,
  },
  secondary: { ...FontStyle.TEXT_SMALL, color: Color.WHITE },
  wrongCity: { ...FontStyle.TEXT_SMALL, color: Color.WHITE, textAlign: 'center', padding: Padding.SMALL },
});
