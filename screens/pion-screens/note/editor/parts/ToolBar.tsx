/*
 * Draws the tools from props alone and sends each press out, either to the current row's input
 * through `applyToolbar` or to the editor through a callback. What a press changes comes back as
 * new props, which set the signs and the menus. The one thing kept here is the order of recent
 * highlights, which is shared by the whole module. Since React does not watch it, a new order
 * shows only with the next redraw.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { NoteRow } from '@/data/pions/kinds';
import {
  CONTENT_TYPE,
  RICH_HIGHLIGHT_COLORS,
  RICH_HIGHLIGHT_DEFAULT,
  RICH_TEXT_COLOR_DEFAULT,
  RICH_TEXT_COLORS,
  TOOL_TYPE,
} from '@/pions/richText/constants';
import { richEditorStyles, TOOL_BAR_HEIGHT } from '@/pions/richText/editorStyles';
import { RICH_COLOR_PICKER_ICONS, RICH_HIGHLIGHT_PICKER_ICONS } from '@/pions/richText/RichIcons';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { PART_OF_KEYBOARD } from '@/platform/input/keyboard';
import type { RichTextInputHandle } from '@/platform/richTextInput/types';
import { Strip } from '@/ui/components/Strip';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { MenuTool } from './MenuTool';
import { Tool } from './Tool';

type TextColor = (typeof RICH_TEXT_COLORS)[number];
type HighlightColor = (typeof RICH_HIGHLIGHT_COLORS)[number];
/**
 * "No highlight" is not one of the highlight colours, while the default text colour is in its
 * list. So a colour is taken off by an option of the menu, and a highlight by its tool.
 */
type Highlight = HighlightColor | typeof RICH_HIGHLIGHT_DEFAULT;

type Props = {
  /** The input of the row that had the focus last. Without it only the two kinds of rows can be chosen. */
  editorRef?: RichTextInputHandle | null;
  selectedContentType?: NoteRow['type'];
  selectedTag: string;
  selectedStyles: readonly string[];
  selectedColor: TextColor;
  selectedHighlight: Highlight;
  /** Turns the current row, or the text behind the cursor, into a row of this kind. */
  onCreateNewTextEntity?: (type: NoteRow['type']) => void;
  openCamera?: () => void;
  isVisible?: boolean;
};

/**
 * The kind of row, the key of its label, and the first part of its icon's name, to which `Switch`
 * adds the ending.
 */
const ROW_TOOLS = [
  [CONTENT_TYPE.RICH_TASK, 'task', 'RICH_CHECKMARK_ICON'],
  [CONTENT_TYPE.RICH_LIST, 'list', 'RICH_LIST_ICON'],
] as const;

/**
 * The first name serves three times: as the style to apply, as the one to look for in
 * `selectedStyles`, and as the key of the label.
 */
const STYLE_TOOLS = [
  [TOOL_TYPE.BOLD, 'RICH_BOLD_ICON'],
  [TOOL_TYPE.ITALIC, 'RICH_ITALIC_ICON'],
  [TOOL_TYPE.UNDERLINE, 'RICH_UNDERLINE_ICON'],
  [TOOL_TYPE.STRIKE, 'RICH_STRIKE_ICON'],
] as const;

/**
 * In milliseconds. The highlight is already applied when its menu opens, so the menu is only an
 * offer to change it. The menu of text colours has no such limit.
 */
const HIGHLIGHT_MENU_TIME = 2000;

/** The last is the current one. In every note alike, until the app is restarted. */
let recentHighlights: HighlightColor[] = [...RICH_HIGHLIGHT_COLORS];

/**
 * Only these icons are allowed, because each needs both an `_ON` and an `_OFF` form.
 */
type SwitchProps = Omit<ComponentProps<typeof Tool>, 'icon'> & {
  icon: (typeof ROW_TOOLS)[number][2] | (typeof STYLE_TOOLS)[number][1];
};

const Switch = ({ icon, isOn, ...others }: SwitchProps) => (
  <Tool {...others} isOn={isOn} icon={`${icon}_${isOn ? 'ON' : 'OFF'}` as const} />
);

const Separator = () => <View style={richEditorStyles.toolBarSeparator} />;

/** The tools above the keyboard while a note is edited. */
export function ToolBar({
  editorRef,
  selectedContentType,
  selectedStyles,
  selectedColor,
  selectedHighlight,
  onCreateNewTextEntity,
  openCamera,
  isVisible = false,
}: Props) {
  const systemBar = useSystemBar();

  // A colour takes the place of another one by itself, so that choosing it is undone in one step.
  const chooseColor = (color: TextColor) =>
    editorRef?.applyToolbar(color === RICH_TEXT_COLOR_DEFAULT ? selectedColor : color);

  // A choice moves a colour within the list and never removes one, so the fallback is there for
  // the type of `at`.
  const currentHighlight = recentHighlights.at(-1) ?? 'yellow_hl';
  const isHighlighted = selectedHighlight !== RICH_HIGHLIGHT_DEFAULT;
  const toggleHighlight = () => {
    // Takes off the highlight that the text has, which need not be the recent one. With green text
    // and yellow as the recent colour, this applies green again.
    editorRef?.applyToolbar(isHighlighted ? selectedHighlight : currentHighlight);
    // False keeps the menu closed when a highlight has just been taken off.
    return !isHighlighted;
  };
  const chooseHighlight = (color: HighlightColor) => {
    // Moves the colour to the end: green, pink, yellow becomes green, yellow, pink once pink is
    // chosen. This comes before `applyToolbar`, so that the redraw which follows finds the new
    // order.
    recentHighlights = [...recentHighlights.filter((other) => other !== color), color];
    editorRef?.applyToolbar(color);
  };

  // Tasks and items of a list take no photo. Without a current row this is false, and the missing
  // input disables the camera instead.
  const isFramed = selectedContentType !== undefined && selectedContentType !== CONTENT_TYPE.RICH_TEXT;
  // A hidden bar stays mounted and is moved below the edge by its own height and that of the
  // system bar, which it has as padding.
  const bottom = isVisible ? 0 : -TOOL_BAR_HEIGHT - systemBar;

  return (
    <View
      {...KEEPS_TYPING}
      {...PART_OF_KEYBOARD}
      {...(!isVisible && OUT_OF_REACH)}
      testID="NotePionScreenToolBar"
      style={[richEditorStyles.toolbarWrapper, { bottom, paddingBottom: systemBar }]}
    >
      <Strip
        keyboardShouldPersistTaps="always"
        contentContainerStyle={[richEditorStyles.toolBar, styles.full]}
      >
        {ROW_TOOLS.map(([type, name, icon]) => (
          <Switch
            key={type}
            label={t(`editNote.tools.${name}`)}
            icon={icon}
            isOn={selectedContentType === type}
            onPress={() =>
              onCreateNewTextEntity?.(selectedContentType === type ? CONTENT_TYPE.RICH_TEXT : type)
            }
          />
        ))}
        <Tool
          label={t('editNote.tools.camera')}
          icon={isFramed ? 'RICH_CAMERA_DISABLED' : 'RICH_CAMERA'}
          disabled={!editorRef || isFramed}
          onPress={() => openCamera?.()}
        />
        <Separator />
        {STYLE_TOOLS.map(([style, icon]) => (
          <Switch
            key={style}
            label={t(`editNote.tools.${style}`)}
            icon={icon}
            isOn={selectedStyles.includes(style)}
            disabled={!editorRef}
            onPress={() => editorRef?.applyToolbar(style)}
          />
        ))}
        <Separator />
        <MenuTool
          label={t('editNote.tools.color')}
          icon={RICH_COLOR_PICKER_ICONS[selectedColor].name}
          disabled={!editorRef}
          options={RICH_TEXT_COLORS.filter((color) => color !== selectedColor).map((name) => ({
            name,
            icon: RICH_COLOR_PICKER_ICONS[name].name,
          }))}
          onChoose={chooseColor}
        />
        <MenuTool
          label={t('editNote.tools.highlight')}
          icon={RICH_HIGHLIGHT_PICKER_ICONS[currentHighlight][isHighlighted ? 'on' : 'off'].name}
          isOn={isHighlighted}
          disabled={!editorRef}
          options={recentHighlights.slice(0, -1).map((name) => ({
            name,
            icon: RICH_HIGHLIGHT_PICKER_ICONS[name].off.name,
          }))}
          onPress={toggleHighlight}
          onChoose={chooseHighlight}
          closesAfter={HIGHLIGHT_MENU_TIME}
        />
      </Strip>
    </View>
  );
}

/**
 * The tools fill at least the width of the bar, and may be wider where they do not fit.
 */
const styles = StyleSheet.create({ full: { minWidth: '100%' } });
