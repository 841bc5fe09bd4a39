import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { RING_OF_ROW } from '@/platform/input/focus';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, Padding, ROW_MINHEIGHT } from '@/ui/tokens';
import { RowContent } from './parts/RowContent';
import { RowRight } from './parts/RowRight';
import { spokenText, valueText } from './parts/texts';
import { RowIcon } from './RowIcon';
import { RowUnderline } from './RowUnderline';
import type { RowProps } from './types';

const PRESSED_OPACITY = 0.2;

/** A `combined` row is a value row until it has a value or is being edited; then it is a caption over an input. */
function drawnAs(row: RowProps, editing: boolean, setEditing: (editing: boolean) => void): RowProps {
  if (row.type !== 'combined') return row;
  if (!editing && !valueText(row.value)) return { ...row, type: 'value' };
  return {
    ...row,
    type: 'header',
    doubleRow: true,
    onFocus: () => {
      setEditing(true);
      row.onFocus?.();
    },
    onBlur: () => {
      setEditing(false);
      row.onBlur?.();
    },
  };
}

/** The one row of every list, menu and settings page. `type` says which kind it is. */
export function Row(props: RowProps) {
  const { type, onPress, animationSource, disabled, active, choice, testID } = props;
  const [editing, setEditing] = useState(false);
  const [iconToggled, setIconToggled] = useState(false);

  const row = drawnAs(props, editing, setEditing);
  const isCategory = type === 'category';
  const opensInput = type === 'combined' && !onPress;
  // A row that holds a field to type in must not be a button: it would take the field's keys and clicks.
  const reacts = opensInput ? row.type === 'value' : Boolean(onPress || animationSource);
  const isButton = reacts && !props.withoutTapFeedback && type !== 'tags';

  const toggleIcon = () => setIconToggled((toggled) => !toggled);
  const handlePress = () => {
    if (opensInput) return setEditing(true);
    if (animationSource) toggleIcon();
    onPress?.();
  };

  const body = (
    <View
      style={[
        styles.row,
        isCategory && styles.category,
        props.rowStyle,
        active && (props.activeStyle ?? styles.active),
      ]}
    >
      {opensInput && editing && !valueText(props.value) && (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={() => setEditing(false)}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={[styles.left, props.leftContainerStyle]}>
        {props.icon || props.color ? (
          <RowIcon
            icon={props.icon}
            color={props.color}
            size={props.iconSize}
            counter={props.valueIconColor ? undefined : props.counter}
            iconStyle={[props.iconStyle, disabled && styles.dimmed, isCategory && styles.categoryIcon]}
            isShareModal={props.isShareModal}
            animationSource={animationSource}
            toggled={iconToggled}
            onToggle={toggleIcon}
          />
        ) : null}
        <RowContent {...row} />
      </View>
      <RowRight {...row} />
      {props.underline && <RowUnderline iconSize={props.icon || props.color ? props.iconSize : undefined} />}
      {props.children}
    </View>
  );

  if (!isButton) {
    // An input carries the identifier itself.
    const hasInput = ['header', 'freeTitle', 'freeDescription'].includes(row.type);
    return <View testID={hasInput ? undefined : testID || undefined}>{body}</View>;
  }
  return (
    <Touchable
      label={spokenText(props)}
      role={choice?.role}
      aria-checked={choice?.checked}
      aria-expanded={type === 'accordion' ? Boolean(props.chevronRotated) : undefined}
      testID={testID}
      disabled={disabled}
      activeOpacity={onPress ? PRESSED_OPACITY : 1}
      onPress={handlePress}
      style={styles.button}
      {...RING_OF_ROW}
    >
      {body}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Stacked by itself from the start: a browser would otherwise lay out the whole list each time a row dims.
  button: { zIndex: 0 },
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    minHeight: ROW_MINHEIGHT,
    paddingVertical: Padding.TINY,
  },
  category: {
    paddingVertical: 0,
    marginBottom: Padding.TINY + Padding.MINIMAL,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    borderRadius: 10,
  },
  active: { backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR },
  left: {
    flex: 1,
    // A long value takes a second line before it cuts off the title.
    minWidth: '40%',
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  dimmed: { opacity: 0.5 },
  categoryIcon: { marginLeft: Padding.MEDIUM },
});
