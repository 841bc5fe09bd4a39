/*
 * Decides what stands at the right end of a row. An element of the caller's comes first, then the
 * cases that leave the end empty, then the switch; what remains gets an icon, the value and a
 * chevron or second icon. `valueText` settles what counts as a value, both for the text and for
 * how strong the chevron looks.
 */
import { Pressable, StyleSheet, Switch, Text, View } from 'react-native';
import { isWeb } from '@/core/config';
import { Color, FontStyle, maxFontSizeMultiplier, Padding, type RowType } from '@/ui/tokens';
import { Chevron } from '../Chevron';
import { RowIcon } from '../RowIcon';
import type { RowProps } from '../types';
import { placeholderText, valueText } from './texts';

const FILLED_BY_CONTENT: RowType[] = ['freeTitle', 'freeDescription', 'tags'];
/**
 * `activeThumbColor` is known only to the web version of `Switch`, which otherwise gives the thumb
 * a colour of its own when on.
 */
const SWITCH_COLORS = {
  trackColor: { false: Color.LIGHT_GREY, true: Color.BUTTON_BLUE_TEXT_COLOR },
  thumbColor: Color.WHITE,
  ...(isWeb && { activeThumbColor: Color.WHITE }),
};

/**
 * The style depends on `value`, not on `text`, so a placeholder is grey and never takes
 * `valueStyle`.
 */
function Value(row: RowProps) {
  const value = valueText(row.value);
  const text = value || placeholderText(row);
  if (!text) return null;
  return (
    <Text
      numberOfLines={2}
      maxFontSizeMultiplier={row.maxFontSizeMultiplier ?? maxFontSizeMultiplier}
      style={[styles.value, value ? row.valueStyle : styles.standIn]}
    >
      {text}
    </Text>
  );
}

function End({
  chevron,
  chevronRotated,
  value,
  rightIcon,
  rightIconSize,
  rightIconStyle,
  isShareModal,
}: RowProps) {
  // A chevron takes the place of `rightIcon` and is faint while the row has no value.
  if (chevron) return <Chevron turned={chevronRotated} faint={!valueText(value)} />;
  return rightIcon ? (
    <RowIcon icon={rightIcon} size={rightIconSize} iconStyle={rightIconStyle} isShareModal={isShareModal} />
  ) : null;
}

/** A switch is lower than a finger is wide, so the room above and below it flips it too. */
const Toggle = ({ title, value, onValueChange }: RowProps) => (
  <View style={styles.right}>
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={() => onValueChange?.(!value)}
      style={styles.aroundSwitch}
    />
    <Switch aria-label={title} value={Boolean(value)} onValueChange={onValueChange} {...SWITCH_COLORS} />
  </View>
);

/** The right end of a row: a switch, or the value between its icons. */
export function RowRight(row: RowProps) {
  // Tested first, so it shows even in a double row or a kind that otherwise has nothing here.
  if (row.rightElement) return row.rightElement;
  if (row.doubleRow || FILLED_BY_CONTENT.includes(row.type)) return null;

  // A missing value counts as off: a press beside the switch then reports `true`.
  if (row.type === 'toggle') return <Toggle {...row} />;
  return (
    <View style={[styles.right, row.rightContainerStyle]}>
      {row.valueIcon || row.valueIconColor ? (
        <RowIcon
          icon={row.valueIcon}
          color={row.valueIconColor}
          size={row.valueIconSize}
          counter={row.counter}
          isShareModal={row.isShareModal}
        />
      ) : null}
      <Value {...row} />
      <End {...row} />
    </View>
  );
}

/**
 * The limit of 70% keeps room for the title beside a long value. `aroundSwitch` reaches left by
 * `Padding.MEDIUM`, which covers the margin of `right` as well.
 */
const styles = StyleSheet.create({
  right: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    marginLeft: Padding.MEDIUM,
    maxWidth: '70%',
    flexShrink: 1,
  },
  aroundSwitch: { ...StyleSheet.absoluteFill, left: -Padding.MEDIUM },
  value: {
    ...FontStyle.TEXT_BIG,
    color: Color.BLACK_80,
    // A browser cuts off the ellipsis of a right-aligned text of two lines.
    textAlign: isWeb ? 'left' : 'right',
    flexShrink: 1,
  },
  standIn: { color: Color.BLACK_50 },
});
