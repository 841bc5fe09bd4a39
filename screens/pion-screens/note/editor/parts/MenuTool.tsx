/*
 * Shows a tool and, once it is pressed, a menu of colours in a layer of its own. A press first
 * asks `onPress`, then opens the menu unseen and measures the button, and the measured place makes
 * the menu visible. A choice, a press beside the options, Escape, the back button, a change of the
 * keyboard or the end of its time closes it.
 */
import { useEffect, useRef, useState } from 'react';
import { type LayoutRectangle, StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import type { RICH_HIGHLIGHT_COLORS, RICH_TEXT_COLORS } from '@/pions/richText/constants';
import { menuOptionsStyles } from '@/pions/richText/editorStyles';
import { RichIcon, type RichIconName } from '@/pions/richText/RichIcons';
import { listenToEscape, offerFocus } from '@/platform/input/focus';
import { PART_OF_KEYBOARD } from '@/platform/input/keyboard';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { InLayer } from '@/ui/layers/InLayer';
import { heightOf } from '@/ui/layers/layers';
import { measureInFrame } from '@/ui/layers/measureInFrame';
import { Tool } from './Tool';

type ColorName = (typeof RICH_TEXT_COLORS | typeof RICH_HIGHLIGHT_COLORS)[number];
const labelOf = (name: ColorName) => t(`editNote.colors.${name}`);

/**
 * The layer and the back button's height both come from this level, so they must change together.
 */
const LEVEL = 'popup';
/**
 * Used both to draw an option and to work out how high the menu must start. If the two differed,
 * the menu would stand too high or too low.
 */
const OPTION_HEIGHT = 44;
/**
 * Marks a menu that is open but has no place yet. It is recognised by identity, not by its
 * numbers, so pass this very object and never a copy.
 */
const UNMEASURED = { x: 0, y: 0, width: 0, height: 0 };

type MenuProps<Name> = {
  /** From the top. */
  options: { name: Name; icon: RichIconName }[];
  onChoose: (name: Name) => void;
  /** The menu closes by itself after so many milliseconds. */
  closesAfter?: number;
};

type Props<Name> = MenuProps<Name> & {
  label: string;
  icon: RichIconName;
  isOn?: boolean;
  disabled: boolean;
  /** Comes before the menu opens. It opens unless this answers false. */
  onPress?: () => boolean;
};

/** A tool whose menu rises above it. */
export function MenuTool<Name extends ColorName>({
  options,
  onChoose,
  closesAfter,
  onPress,
  ...tool
}: Props<Name>) {
  const button = useRef<View>(null);
  // Both the place and the state of the menu: while this is undefined, the menu is closed.
  const [anchor, setAnchor] = useState<LayoutRectangle>();

  const press = () => {
    if (onPress?.() === false) return;
    // This must come before measuring, or it would overwrite a place that is reported at once.
    setAnchor(UNMEASURED);
    measureInFrame(button.current, setAnchor);
  };

  return (
    <>
      <Tool {...tool} ref={button} onPress={press} />
      {anchor && (
        <InLayer level={LEVEL}>
          <Menu {...{ anchor, options, onChoose, closesAfter }} close={() => setAnchor(undefined)} />
        </InLayer>
      )}
    </>
  );
}

/** It takes neither the focus nor the keyboard from the text, whose selection it is about. */
function Menu<Name extends ColorName>({
  anchor,
  options,
  onChoose,
  closesAfter,
  close,
}: MenuProps<Name> & { anchor: LayoutRectangle; close: () => void }) {
  const view = useRef<View>(null);
  // `MenuTool` makes a new `close` on each draw. The Escape effect depends on `leave` instead,
  // which calls the newest one.
  const leave = useLatest(close);
  useTimeout(close, closesAfter ?? null);
  // The tools leave with it.
  useOnChange(useKeyboard().shown, close);
  useEffect(() => offerFocus(view.current), []);
  useEffect(() => listenToEscape(view.current, leave), [leave]);
  useBackButton(
    () => {
      close();
      return true;
    },
    { height: heightOf(LEVEL) },
  );

  const { width, paddingBottom } = menuOptionsStyles.optionsContainer;
  // Centred on the button, and higher with each option. For a button at x 100, y 700, 40 wide and
  // 40 high, a menu 60 wide with four options starts at x 90 and at y 740 - 176 = 564, less the
  // bottom padding.
  const place = {
    left: anchor.x + (anchor.width - width) / 2,
    top: anchor.y + anchor.height - paddingBottom - options.length * OPTION_HEIGHT,
    // A browser measures a moment later.
    opacity: anchor === UNMEASURED ? 0 : 1,
  };

  return (
    <View ref={view} {...PART_OF_KEYBOARD} style={StyleSheet.absoluteFill}>
      <Touchable
        label={t('controls.close')}
        feedback="none"
        onPress={close}
        style={StyleSheet.absoluteFill}
      />
      <View style={[menuOptionsStyles.optionsContainer, styles.menu, place]}>
        {options.map(({ name, icon }) => (
          <Touchable
            key={name}
            label={labelOf(name)}
            onPress={() => {
              close();
              onChoose(name);
            }}
            style={[menuOptionsStyles.optionWrapper, styles.option]}
          >
            <RichIcon name={icon} />
          </Touchable>
        ))}
      </View>
    </View>
  );
}

/**
 * With `box-none` the menu's own box takes no touches, only its options do. A press on its padding
 * reaches the closing surface behind it.
 */
const styles = StyleSheet.create({
  menu: { position: 'absolute', pointerEvents: 'box-none' },
  option: { height: OPTION_HEIGHT },
});
