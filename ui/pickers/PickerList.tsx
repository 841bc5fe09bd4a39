/*
 * Renders a column of radio lines, optionally with a heading, a first line for all items and a
 * last line for adding one. The list keeps the marked id in its own state: a press on another line
 * first tells the owner through selectItem, then moves the mark. The drawing of a single line
 * holds no state and gets its mark and press handler from the list.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CheckMark, PlusSign } from '@/ui/icons/drawings/brand';
import { Color, FontStyle, Padding, ROW_LINE } from '@/ui/tokens';
import { LocationPicture } from './parts/LocationPicture';
import { lineStyles, ONE_UNSCALED_LINE } from './parts/lineStyles';

export type LocationItem = {
  id: string;
  title?: string | null;
  image?: { mediumUrl?: string | null } | null;
};

type Look = {
  /** The marked line has a check mark; without this it is dimmed. */
  checkBoxEnabled?: boolean;
  underline?: boolean;
  iconContainerStyle?: StyleProp<ViewStyle>;
};

type Props = Look & {
  list: readonly LocationItem[];
  selectItem: (item: LocationItem) => void;
  /** Marked at first. After that, only presses move the mark. */
  currentItemId?: string | null;
  title?: string;
  /** A first line that stands for all the others. */
  allItem?: { id: string; title: () => string };
  /**
   * Its presence adds the last line and takes away the padding below the list.
   */
  onPressAddButton?: () => void;
  addButtonText?: string;
};

type LineProps = Look & { item: LocationItem; isAll: boolean; marked: boolean; onPress: () => void };

/**
 * A marked line shows either the check mark or an opacity of 0.6, depending on checkBoxEnabled.
 * The line for all items has a plain background in place of a picture, and iconContainerStyle
 * comes last, so it can override both backgrounds.
 */
const Line = ({
  item,
  isAll,
  marked,
  onPress,
  checkBoxEnabled,
  underline,
  iconContainerStyle,
}: LineProps) => (
  <Touchable
    role="radio"
    aria-checked={marked}
    label={item.title ?? undefined}
    testID={`Item#${item.id}`}
    onPress={onPress}
    style={[lineStyles.line, marked && !checkBoxEnabled && styles.dimmed]}
  >
    <View style={[lineStyles.picture, styles.picture, isAll && styles.allPicture, iconContainerStyle]}>
      {!isAll && <LocationPicture uri={item.image?.mediumUrl} />}
    </View>
    <View style={[lineStyles.textBlock, styles.textBlock]}>
      <Text {...ONE_UNSCALED_LINE} style={lineStyles.text}>
        {item.title}
      </Text>
      {marked && checkBoxEnabled && <CheckMark />}
    </View>
    {underline && <View style={styles.underline} />}
  </Touchable>
);

/** Homes or rooms with their pictures, of which one is marked. */
export function PickerList({
  list,
  selectItem,
  currentItemId,
  title,
  allItem,
  onPressAddButton,
  addButtonText,
  ...look
}: Props) {
  // Read only at mount, so an owner that must move the mark from outside has to remount the list,
  // for example with a new key. With null or undefined no line is marked.
  const [markedId, setMarkedId] = useState(currentItemId);
  // The id of allItem must differ from the ids in the list, or two lines would share a React key
  // and be marked together.
  const items = allItem ? [{ id: allItem.id, title: allItem.title() }, ...list] : list;

  const choose = (item: LocationItem) => {
    // Compares with the moving mark, not with currentItemId. Starting at "a", a press on "b" is
    // reported, a second on "b" is not, and one on "a" is reported again.
    if (item.id === markedId) return;
    selectItem(item);
    setMarkedId(item.id);
  };

  return (
    <View style={!onPressAddButton && styles.end}>
      {title ? (
        <Text role="heading" style={styles.heading}>
          {title}
        </Text>
      ) : null}
      {items.map((item) => (
        <Line
          {...look}
          key={item.id}
          item={item}
          isAll={item.id === allItem?.id}
          marked={item.id === markedId}
          onPress={() => choose(item)}
        />
      ))}
      {onPressAddButton && (
        <Touchable onPress={onPressAddButton} style={[lineStyles.line, styles.addLine]}>
          <View style={lineStyles.picture}>
            <PlusSign />
          </View>
          <Text {...ONE_UNSCALED_LINE} style={lineStyles.text}>
            {addButtonText}
          </Text>
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  end: { paddingBottom: 20 },
  heading: { ...FontStyle.TITLE_SMALL, color: Color.BLACK_100, paddingVertical: 16, textAlign: 'center' },
  picture: { overflow: 'hidden', backgroundColor: Color.BLACK(3) },
  allPicture: { backgroundColor: Color.LIGHT_DARK_GREY },
  textBlock: { paddingRight: 22 },
  dimmed: { opacity: 0.6 },
  underline: {
    ...ROW_LINE,
    position: 'absolute',
    bottom: 0,
    left: 16,
    right: 8,
  },
  addLine: { paddingTop: Padding.TINY },
});
