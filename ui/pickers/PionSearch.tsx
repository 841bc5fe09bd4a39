/*
 * Draws a search bar with a text field, a cross that clears it, a cancel button and, on the search
 * screen, the home switcher. The text lives here and is sent to the host on each change, whether
 * typed or cleared, so the host can follow it but cannot set it after mount. Focus is tracked as
 * state too, because what Cancel does depends on it. The host can focus the field through the ref,
 * and a timer does the same when autoFocus is set.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { ColorType, Tappable, WidthType } from '@/ui/buttons/touchables/Tappable';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { AppIcons } from '@/ui/icons/registry';
import type { HomePickerOptions } from '@/ui/popups/types';
import {
  AUTO_FOCUS_DELAY,
  Color,
  FontStyle,
  Padding,
  SMALLEST_TOUCH_AREA,
  TOP_BAR_HEIGHT,
} from '@/ui/tokens';
import { HomeSwitcherHeader } from './HomeSwitcherHeader';

/** A browser has no status bar above the field. */
const TOP = Math.max(TOP_BAR_HEIGHT, Padding.SMALL);
const FIELD_HEIGHT = 4 * Padding.SMALL + Padding.TINY;
/**
 * Sets both the size of the glyph and the left margin of the input, so the text starts beside the
 * glyph and not over it.
 */
const GLYPH_SIZE = 16;

/**
 * The height of the whole bar with its top padding, for hosts that lay something out around it. It
 * does not take containerStyle into account.
 */
export const SEARCH_INPUT_HEIGHT = FIELD_HEIGHT + TOP;

/**
 * Calling onFocus puts the focus into the field; it is a command, not an event.
 */
export type PionSearchHandle = { onFocus: () => void };

type Props = Pick<HomePickerOptions, 'onChangeHome'> & {
  /** The route of the screen. The search screen's bar carries the home switcher. */
  hostedScreen: string | undefined;
  /** Every keystroke; the host waits for a pause if it needs one. */
  onQueryChange?: (text: string) => void;
  /**
   * Gets no text, so a host that needs it must remember the last onQueryChange.
   */
  onSubmitEditing?: () => void;
  onExit?: () => void;
  onFocusChange?: (focused: boolean) => void;
  placeholderText?: string;
  /**
   * Only the first value counts, and onQueryChange is not called for it.
   */
  defaultText?: string;
  autoFocus?: boolean;
  selectTextOnFocus?: boolean;
  returnKeyType?: ReturnKeyTypeOptions;
  triangleSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<PionSearchHandle>;
};

/** The search bar. It keeps its own text. */
export function PionSearch({
  hostedScreen,
  onQueryChange,
  onSubmitEditing,
  onExit,
  onFocusChange,
  onChangeHome,
  placeholderText = t('tagging.searchTagGroupLabel'),
  defaultText = '',
  autoFocus = false,
  selectTextOnFocus = false,
  returnKeyType = 'done',
  triangleSize = 14,
  containerStyle,
  ref,
}: Props) {
  const input = useRef<TextInput>(null);
  const [text, setText] = useState(defaultText);
  const [focused, setFocused] = useState(false);

  const focus = () => input.current?.focus();
  const blur = () => input.current?.blur();
  // Without a dependency list the handle is made anew on each render. It reads the input only when
  // called, so before mount or after unmount a call does nothing.
  useImperativeHandle(ref, () => ({ onFocus: focus }));
  useTimeout(focus, autoFocus ? AUTO_FOCUS_DELAY : null);

  // The one way in which the text changes. The cross calls it with an empty string, so the host
  // hears of clearing just as it hears of typing, and the field keeps whatever focus it had.
  const changeText = (next: string) => {
    onQueryChange?.(next);
    setText(next);
  };
  const changeFocus = (next: boolean) => {
    setFocused(next);
    onFocusChange?.(next);
  };
  // On the move screen with the field focused, the first press blurs and the second calls onExit;
  // on other screens one press does both. blur() does not change the focused value that this
  // render captured, so the second condition still sees the state from before the press. The text
  // is left as it is.
  const cancel = () => {
    if (focused) blur();
    // The move screen is more than its search, so a first press only puts the keyboard away.
    if (!focused || hostedScreen !== RouteNames.MOVE_PION) onExit?.();
  };

  // The switcher gets an empty title, so its label falls back to the translated one. Its
  // onOpenPicker runs before the popup is shown, which puts the keyboard away first.
  return (
    <View style={[styles.bar, containerStyle]}>
      <View style={styles.field}>
        {/* Behind the input, not around it: in a browser a button takes the keys of what it holds. */}
        <Tappable
          touchOnly
          onPress={focus}
          widthType={WidthType.WIDE}
          colorType={ColorType.BRIGHT}
          blurAmount={2}
          touchableContainerStyle={StyleSheet.absoluteFill}
          style={styles.box}
        >
          <GlyphIcon name="search" size={GLYPH_SIZE} color={Color.BLACK(30)} />
        </Tappable>
        <TextInput
          ref={input}
          testID="SearchField"
          aria-label={placeholderText}
          value={text}
          placeholder={placeholderText}
          placeholderTextColor={Color.TABBAR_INACTIVE}
          selectionColor={Color.DEFAULT_CURSOR_COLOR}
          autoComplete="off"
          autoCorrect={false}
          selectTextOnFocus={selectTextOnFocus}
          spellCheck={false}
          allowFontScaling={false}
          returnKeyType={returnKeyType}
          onChangeText={changeText}
          onSubmitEditing={() => onSubmitEditing?.()}
          onFocus={() => changeFocus(true)}
          onBlur={() => changeFocus(false)}
          style={styles.input}
        />
        {text ? (
          <ImageButton
            label={t('header.clear')}
            source={AppIcons.CLEAR_FAT.free}
            width={20}
            onPress={() => changeText('')}
            style={styles.clear}
          />
        ) : null}
        {hostedScreen === RouteNames.SEARCH && (
          <HomeSwitcherHeader
            title=""
            color={Color.TABBAR_INACTIVE}
            showShadow={false}
            triangleSize={triangleSize}
            containerStyle={styles.switcher}
            onChangeHome={onChangeHome}
            onOpenPicker={blur}
          />
        )}
      </View>
      <Touchable testID="Navigation.PionSearch.Cancel" onPress={cancel} style={styles.cancel}>
        <Text allowFontScaling={false} style={styles.cancelText}>
          {t('editHeader.cancelLabel')}
        </Text>
      </Touchable>
    </View>
  );
}

/**
 * The pressable box fills the field from behind, so the input needs its own position to lie above
 * it. minWidth 0 lets the input shrink in a browser, where it would otherwise keep its natural
 * width and push the cross and the switcher out.
 */
const styles = StyleSheet.create({
  // The touch areas reach beyond what is drawn, so bar, field and cross each lie above their neighbours.
  bar: { flexDirection: 'row', alignItems: 'center', paddingTop: TOP, zIndex: 1 },
  field: {
    zIndex: 1,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: FIELD_HEIGHT,
    paddingRight: Padding.SMALL,
  },
  box: {
    height: FIELD_HEIGHT,
    alignItems: 'flex-start',
    borderRadius: 12,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  input: {
    ...FontStyle.TEXT_BIG,
    ...NO_FOCUS_RING,
    position: 'relative',
    flex: 1,
    minWidth: 0,
    height: SMALLEST_TOUCH_AREA,
    marginLeft: GLYPH_SIZE + 2 * Padding.SMALL,
    padding: 0,
    color: Color.BLACK_100,
  },
  clear: { height: FIELD_HEIGHT, justifyContent: 'center', marginLeft: Padding.SMALL, zIndex: 1 },
  switcher: { height: SMALLEST_TOUCH_AREA, paddingVertical: 6, paddingLeft: Padding.SMALL },
  cancel: { width: 68 },
  cancelText: { ...FontStyle.TEXT_BIG, color: Color.DEFAULT_BUTTON_TEXT_COLOR, textAlign: 'right' },
});
