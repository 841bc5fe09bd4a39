/*
 * Draws the heading of a list or perspective, and swaps its title or description for a text field
 * while `editing` says that one is being edited. It keeps no state of its own: `editing` supplies
 * the field values and handlers, tells whether the colour row is open, and holds the look that was
 * picked but may not be saved yet. While nothing is edited, a press surface lies behind the texts
 * and leads to the list picker or the long press. The title and the rate let touches through to
 * it, whereas the description passes on the same presses itself.
 */
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { isWeb } from '@/core/config';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { ListOrPerspective } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { LinkedText } from '@/ui/components/LinkedText';
import { Shade } from '@/ui/components/Shade';
import { HapticFeedback } from '@/ui/device/haptics';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { limitLength } from '@/ui/forms/lengthLimit';
import { Triangle } from '@/ui/icons/drawings/brand';
import { ListThumbnail } from '@/ui/looks/ListThumbnail';
import { getListLook, getListTitle } from '@/ui/looks/listLook';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { ColorPicker } from '../rows/ColorPicker';
import { MAX_LIST_DESC_LENGTH, MAX_TITLE_LENGTH } from '../rows/constants';
import type { ListEditing } from './useListEditing';

/**
 * Only the surface behind the texts is given this delay. The description passes on the long press
 * without it, and so keeps the timing of `LinkedText`.
 */
const LONG_PRESS_DELAY = 200;
const NO_BREAK_SPACE = '\u00A0';

/**
 * `edit` takes its type from the title, but the description is passed through it too, so both must
 * keep the same shape. `name` serves as label and as placeholder, so an emptied field still says
 * what it is for.
 */
type FieldProps = Pick<TextInputProps, 'style' | 'placeholderTextColor'> & {
  edit: ListEditing['title'];
  name: TextKey;
  limit: number;
  refusal: TextKey;
};

/**
 * The props from `limitLength` are spread after those of `field`, so they win where both set the
 * same one. It is handed the plain `onChangeText` and value to work with; in the opposite order
 * the plain handler could take its place and let through a text over the limit.
 */
const Field = ({
  edit: { field, finish },
  name,
  limit,
  refusal,
  style,
  placeholderTextColor,
}: FieldProps) => (
  <TextInput
    {...field}
    ref={caretAtEnd}
    {...limitLength(limit, refusal, field.onChangeText, field.value)}
    aria-label={t(name)}
    placeholder={t(name)}
    placeholderTextColor={placeholderTextColor}
    autoFocus
    autoCapitalize="sentences"
    multiline
    returnKeyType="done"
    // The phone reads the first and a browser the other two; without them the key would add a line.
    submitBehavior="blurAndSubmit"
    blurOnSubmit
    onSubmitEditing={finish}
    style={[styles.input, NO_FOCUS_RING, GROWS_WITH_TEXT, style]}
  />
);

type Props = {
  currentTaskList: ListOrPerspective;
  editing: ListEditing;
  /** A tap opens the list picker. */
  tapable: boolean;
  openPicker: () => void;
  /** A perspective takes no long press. */
  onLongPress: () => void;
  /** Rows follow at once, so a line is drawn under it. */
  isSingleTasksList: boolean;
};

/** Heads a list or a perspective: its thumbnail, title and description, and how much of it is done. */
export function TaskPickerTitle(props: Props) {
  // `list.id` is what allows a long press below, and `tapable` what allows a tap. The two are
  // independent, so the surface may offer one, both or neither.
  const { currentTaskList: list, editing, tapable } = props;
  const { title, description, showColorPicker } = editing;
  // The title is trimmed because the no-break space and the triangle follow it directly; a
  // trailing blank would widen that gap.
  const name = getListTitle(list).trim();
  // Without tasks the rate reads zero of zero, instead of failing on `filter`.
  const tasks = list.tasks ?? [];
  // This may hold an id or undefined instead of a boolean, so it is tested below and never
  // rendered. An open field or colour row switches off every press here, so that a tap cannot open
  // the picker in the middle of an edit.
  const isPressable = (tapable || list.id) && !title.editing && !description.editing && !showColorPicker;

  // Shared by the surface and the description, so both give the same tick before the callback
  // runs.
  const longPress = () => {
    HapticFeedback.trigger('impactLight');
    props.onLongPress();
  };

  // `editing.picked` is spread after the look of the list, so a new colour or icon shows in the
  // thumbnail before it is saved. With two tasks of which one is done, the rate is given completed
  // 1 and total 2.
  return (
    <View style={props.isSingleTasksList && styles.ruled}>
      <View style={styles.row}>
        <ListThumbnail size="large" {...getListLook(list)} {...editing.picked} style={styles.thumbnail} />
        <View style={styles.texts}>
          {/* Behind the texts and not around them, so that links and fields keep their own presses. */}
          {isPressable ? (
            <Touchable
              testID="TaskPickerTitle"
              {...(tapable ? { label: t('tasks.changeList'), onPress: props.openPicker } : ONLY_FOR_A_FINGER)}
              onLongPress={list.id ? longPress : undefined}
              delayLongPress={LONG_PRESS_DELAY}
              style={StyleSheet.absoluteFill}
            />
          ) : null}
          {title.editing ? (
            <Field
              edit={title}
              name="tasks.nameList"
              limit={MAX_TITLE_LENGTH}
              refusal="tasks.listTitleLimit"
              placeholderTextColor={Color.BLACK_10}
              style={styles.title}
            />
          ) : (
            <View style={styles.passive}>
              <Text role="heading" aria-label={name} style={styles.title}>
                {name}
                {NO_BREAK_SPACE}
                {tapable && (
                  <View style={isWeb && styles.hanging}>
                    <Triangle width={15} height={12} color={Color.BLACK_100} />
                  </View>
                )}
              </Text>
            </View>
          )}
          {description.editing ? (
            <Field
              edit={description}
              name="tasks.enterDescription"
              limit={MAX_LIST_DESC_LENGTH}
              refusal="tasks.listDescriptionLimit"
              placeholderTextColor={Color.BLACK_20}
              style={styles.description}
            />
          ) : description.text ? (
            <LinkedText
              onPress={isPressable && tapable ? props.openPicker : undefined}
              onLongPress={isPressable && list.id ? longPress : undefined}
              suppressHighlighting
              style={styles.description}
            >
              {description.text.trim()}
            </LinkedText>
          ) : null}
          <View style={styles.passive}>
            <Text style={styles.rate}>
              {t('tasks.completedRate', {
                completed: tasks.filter(({ done }) => done).length,
                total: tasks.length,
              })}
            </Text>
          </View>
        </View>
      </View>
      {showColorPicker && (
        <View>
          <Shade from="top" strength={5} />
          <ColorPicker onSelect={editing.pick} contentContainerStyle={styles.colors} />
        </View>
      )}
    </View>
  );
}

/** Keys and screen readers rename a list from its menu. */
const ONLY_FOR_A_FINGER = { accessible: false, 'aria-hidden': true, tabIndex: -1 } as const;

/**
 * Used by the heading row and by the colour row, so that both begin at the same distance from the
 * edge.
 */
const SIDE = 16;

/**
 * `title` and `description` style both the resting text and its field, so the letters keep their
 * look when editing starts. `passive` is what lets a touch on the title or the rate fall through
 * to the surface behind.
 */
const styles = StyleSheet.create({
  ruled: { borderBottomWidth: 1, borderBottomColor: Color.GRAY_1 },
  row: { flexDirection: 'row', gap: Padding.SMALL, paddingHorizontal: SIDE, paddingVertical: Padding.MEDIUM },
  thumbnail: { marginTop: 3 },
  texts: { flex: 1, gap: Padding.TINY },
  passive: { pointerEvents: 'none' },
  input: { padding: 0, textAlignVertical: 'top' },
  title: { ...FontStyle.TITLE_BIG, color: Color.BLACK_100 },
  // A browser would wrap it to a line of its own, also after a no-break space.
  hanging: { width: 0 },
  description: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_60 },
  rate: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_50 },
  colors: { padding: SIDE },
});
