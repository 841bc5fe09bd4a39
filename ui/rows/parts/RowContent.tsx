/*
 * Draws the middle of a row. `RowContent` looks up the component for the row's type in `CONTENTS`
 * and the measures of the frame in `LOOKS`, then passes the whole row on. The default limit for
 * text scaling is filled in there, once, so the components below it can rely on the prop. Both
 * kinds of text field go through `Input`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { ICON_SIZE as TAG_HEIGHT, Tag } from '@/ui/buttons/Tag';
import { GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import {
  CATEGORY_ROW_MINHEIGHT,
  Color,
  maxFontSizeMultiplier as DEFAULT_MULTIPLIER,
  ELLIPSIS_CONTAINER_HEIGHT,
  FontStyle,
  Padding,
  pionBottomPicker,
  type RowType,
  SMALLEST_TOUCH_AREA,
  shadow,
} from '@/ui/tokens';
import type { RowProps } from '../types';
import { valueText } from './texts';

const CATEGORY_MULTIPLIER = 1.5;

/**
 * `others` is spread last, so what a caller passes wins over the same field of the row; `FreeText`
 * replaces `onSubmitEditing` that way. `onFocus` and `onBlur` are wrapped so that the row's
 * functions get no event. Without a title the placeholder names the field.
 */
function Input({ row, style, ...others }: TextInputProps & { row: RowProps }) {
  return (
    <TextInput
      ref={row.handleRowRef}
      testID={row.testID || undefined}
      aria-label={row.title || row.placeholder}
      value={valueText(row.value)}
      placeholder={row.placeholder}
      placeholderTextColor={Color.GRAY_6}
      returnKeyType={row.returnKeyType ?? 'done'}
      maxFontSizeMultiplier={row.maxFontSizeMultiplier}
      onChangeText={row.onChangeText}
      onSubmitEditing={row.onSubmitEditing}
      onFocus={() => row.onFocus?.()}
      onBlur={() => row.onBlur?.()}
      style={[styles.input, NO_FOCUS_RING, GROWS_WITH_TEXT, style, row.textStyle]}
      {...others}
    />
  );
}

/**
 * With `blurOnSubmit` on, Enter in a multiline field ends the input and adds no line break. A
 * caller who wants line breaks has to pass `false`; leaving it out means `true`.
 */
const FreeText = (row: RowProps) => (
  <Input
    row={row}
    multiline={row.multiline}
    blurOnSubmit={row.blurOnSubmit ?? true}
    // Only with it does a browser keep Enter's line break out of a title.
    onSubmitEditing={row.onSubmitEditing ?? EMPTY_FUNCTION}
    onContentSizeChange={({ nativeEvent: { contentSize } }) => {
      // A size of width 0 is dropped, so the owner never gets a height that was measured without
      // room for the text.
      if (contentSize.width > 0) row.onContentSizeChange?.(contentSize);
    }}
    style={[styles.free, row.type === 'freeTitle' && FontStyle.TITLE_NORMAL]}
  />
);

/**
 * With `onPress` the field only displays its value: it cannot be edited, even if `onChangeText` is
 * given, and the Tab key skips it. `RowContent` lets touches through for the same case, and the
 * two conditions have to stay in step.
 */
const CaptionAndInput = (row: RowProps) => (
  <>
    <Text maxFontSizeMultiplier={row.maxFontSizeMultiplier} style={styles.caption}>
      {row.title?.toUpperCase()}
    </Text>
    <Input
      row={row}
      keyboardType={row.keyboardType}
      editable={Boolean(row.onChangeText) && !row.onPress}
      {...(row.onPress && { tabIndex: -1 })}
      style={styles.underCaption}
    />
  </>
);

/**
 * The value is the large text here and the title the small one below it. `textStyle` reaches only
 * the title.
 */
const Address = ({ value, title, textStyle, maxFontSizeMultiplier }: RowProps) => (
  <>
    <Text maxFontSizeMultiplier={maxFontSizeMultiplier} style={styles.text}>
      {valueText(value)}
    </Text>
    {title ? (
      <Text numberOfLines={2} maxFontSizeMultiplier={maxFontSizeMultiplier} style={[styles.small, textStyle]}>
        {title}
      </Text>
    ) : null}
  </>
);

function Titles(row: RowProps) {
  const isCategory = row.type === 'category';
  // An active row turns its texts white unless it brings an `activeStyle`. The colour stands last
  // in the style lists, so it wins over `titleStyle` and `textStyle` too.
  const highlighted = row.active && !row.activeStyle && styles.highlighted;
  // A category always follows the system's text size, up to 1.5 times: a text of 16 stops at 24.
  // Other kinds do so only with both `allowFontScaling` and `pionBottomPicker` set; otherwise the
  // multiplier has no effect.
  const scaling = {
    allowFontScaling: isCategory || Boolean(row.allowFontScaling && pionBottomPicker),
    maxFontSizeMultiplier: isCategory ? CATEGORY_MULTIPLIER : row.maxFontSizeMultiplier,
  };
  const look = LOOKS[row.type];

  return (
    <>
      <Text
        numberOfLines={1}
        {...scaling}
        style={[
          styles.text,
          styles.title,
          look?.title,
          row.titleStyle,
          row.disabled && styles.dimmed,
          highlighted,
        ]}
      >
        {row.title}
      </Text>
      {row.subtitle ? (
        <Text
          numberOfLines={2}
          {...scaling}
          style={[styles.small, look?.subtitle, row.textStyle, highlighted]}
        >
          {row.subtitle}
        </Text>
      ) : null}
    </>
  );
}

/**
 * Tags are told apart by title, so two with the same title in one row would share a key. Each chip
 * gets the row's own `onPress`.
 */
const Tags = ({ tags = [], isRichTag, onPress }: RowProps) => (
  <View style={styles.tags}>
    {Array.from(tags, (tag) => (
      <Tag
        key={String(tag.get('title'))}
        testID={`Tag#${tag.get('title')}`}
        tag={tag}
        isLightMode
        isRichTag={isRichTag}
        onPress={onPress}
        customStyle={styles.tag}
      />
    ))}
  </View>
);

/**
 * A type without an entry gets an empty frame. `Titles` does not draw `value`, so kinds that use
 * it leave the value to another part of the row.
 */
const CONTENTS: Partial<Record<RowType, (row: RowProps) => ReactNode>> = {
  freeTitle: FreeText,
  freeDescription: FreeText,
  header: CaptionAndInput,
  address: Address,
  tags: Tags,
  value: Titles,
  toggle: Titles,
  richDate: Titles,
  accordion: Titles,
  homePicker: Titles,
  ellipsisMenu: Titles,
  category: Titles,
};

/** What stands behind a row's left icon. `type` is the kind that is drawn, so never `combined`. */
export function RowContent({ maxFontSizeMultiplier = DEFAULT_MULTIPLIER, ...row }: RowProps) {
  const Content = CONTENTS[row.type];
  // A header with `onPress` lets touches pass through its field and caption to what lies behind.
  // In other rows the frame ignores touches but its children take them.
  const takesNoTouch = row.type === 'header' && row.onPress;
  return (
    <View
      style={[
        styles.content,
        !row.doubleRow && styles.inLine,
        LOOKS[row.type]?.content,
        takesNoTouch && styles.untouchable,
      ]}
    >
      {Content && <Content {...row} maxFontSizeMultiplier={maxFontSizeMultiplier} />}
    </View>
  );
}

/**
 * Declared below the functions that read it, which works because they do so only when rendering.
 * The titles here undo the `flexGrow: 1` of `styles.title`, since they are applied after it.
 */
const LOOKS: Partial<Record<RowType, { content: object; title?: object; subtitle?: object }>> = {
  header: { content: { minHeight: ELLIPSIS_CONTAINER_HEIGHT } },
  ellipsisMenu: {
    content: { minHeight: ELLIPSIS_CONTAINER_HEIGHT },
    title: { ...FontStyle.TITLE_TINY, width: '100%', flexGrow: 0 },
    subtitle: { paddingRight: Padding.SMALL, color: Color.BLACK_60 },
  },
  category: {
    content: { minHeight: CATEGORY_ROW_MINHEIGHT },
    title: { flexGrow: 0 },
    subtitle: { color: Color.BLACK_50 },
  },
};

/**
 * In `underCaption` each padding is cancelled by an equal negative margin: the field can be
 * touched 18 higher and 4 lower while the layout stays put. In `tags` the row gap leaves out the
 * chip's height and its bottom margin, so lines repeat every `SMALLEST_TOUCH_AREA`: with 44, 24
 * and 8 the gap would be 12.
 */
const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', pointerEvents: 'box-none' },
  inLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-start' },
  untouchable: { pointerEvents: 'none' },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  small: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_100, flexShrink: 1 },
  title: { flexGrow: 1, flexShrink: 1, minWidth: 8 * Padding.SMALL },
  dimmed: { opacity: 0.5 },
  highlighted: { color: Color.WHITE },
  caption: {
    ...FontStyle.CAPS_SMALL,
    color: Color.BLACK_60,
    marginTop: Padding.MINIMAL,
    pointerEvents: 'none',
  },
  input: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100, padding: 0 },
  // Reaches up behind its caption, so that a finger may land on either.
  underCaption: { paddingTop: 18, marginTop: -18, paddingBottom: 4, marginBottom: -4 },
  free: { flex: 1, minWidth: 0, paddingVertical: Padding.MEDIUM - 1 },
  tags: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    // Lines of chips lie a finger apart.
    rowGap: SMALLEST_TOUCH_AREA - TAG_HEIGHT - Padding.SMALL,
    marginTop: Padding.SMALL,
    marginRight: -Padding.SMALL,
  },
  tag: {
    marginTop: 0,
    marginLeft: 0,
    marginRight: Padding.SMALL,
    marginBottom: Padding.SMALL,
    ...shadow(8, 0.1, 6, 6),
  },
});
