/*
 * Draws a row of buttons above a sheet and passes the whole pressed item back, so the caller can
 * read more from it than the title shown here.
 */
import { StyleSheet } from 'react-native';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { Strip } from '@/ui/components/Strip';
import { Padding } from '@/ui/tokens';

/**
 * Generic in the item, so that `onPress` gets back the caller's own type.
 */
type Props<Item> = { suggestions?: readonly Item[]; onPress: (item: Item) => void; visible?: boolean };

/** Likely values, each one press away. */
export function DateSuggestions<Item extends { title: string }>({
  suggestions,
  onPress,
  visible,
}: Props<Item>) {
  // An absent list and an empty one both draw nothing, so no bare strip is left above the sheet.
  if (!visible || !suggestions?.length) return null;
  return (
    <Strip style={styles.strip} contentContainerStyle={styles.content}>
      {suggestions.map((item, index) => (
        <RoundedButton
          // biome-ignore lint/suspicious/noArrayIndexKey: a receipt may name the same date twice
          key={index}
          title={item.title}
          buttonColor={ButtonColors.BRIGHT_BLUE}
          variablePadding
          withShadow
          onPress={() => onPress(item)}
        />
      ))}
    </Strip>
  );
}

/**
 * The content grows to the strip's width, which is what lets a few buttons sit in the middle.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    gap: Padding.SMALL,
    paddingHorizontal: 3 * Padding.SMALL,
    paddingVertical: Padding.SMALL,
  },
});
