/*
 * Shows one task as a form: title, description, list, dates and tags. `useTaskEditor` holds the
 * form and does the saving, leaving and removing; the controls here hand it their edits through
 * `change`, and the new form comes back to be drawn. `useTaggedTexts` sits between the two text
 * fields and the form and adds suggestions for tags. Keyboard, list picker and tagging overlay
 * compete for the screen, so the handlers close one before they open the next.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { ListOrPerspective } from '@/data/records';
import { getMainTaskListById, getMyTasksListJS } from '@/data/tasks/selectors';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import { useTaggedTexts } from '@/pions/tagging/useTaggedTexts';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { FormHeader } from '@/ui/headers/FormHeader';
import { useClock } from '@/ui/hooks/useClock';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { Unreachable } from '@/ui/layers/Unreachable';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { CHECKMARK_CONTAINER_WIDTH } from '../rows/constants';
import { TaskListRow } from '../rows/TaskListRow';
import { TasksPicker } from '../rows/TasksPicker';
import { toTagEntry } from './parts/form';
import { dateAndTagSections, listSection, textSection } from './parts/sections';
import { type EditTaskScreenProps, useTaskEditor } from './parts/useTaskEditor';

/** All that a task holds, as a form that is saved when it is left. Open it with `openTaskEditor`. */
export function EditTaskScreen(props: EditTaskScreenProps) {
  const { task, homeId } = props;
  const editor = useTaskEditor(props);
  const { form, opened, change } = editor;
  const [isTagging, setTagging] = useState(false);
  const listPicker = useRef<SnapSheetHandle>(null);
  const systemBar = useSystemBar();
  useClock(toDay); // the time that is left is counted in days

  // Follows the list chosen in the form, not the one stored with the task, so name and colour
  // change before anything is saved. When no list is found for the form, the home's own list from
  // `getMyTasksListJS` stands in.
  const list: ListOrPerspective = useSelector(
    (state: RootState) =>
      toPlain(getMainTaskListById(state, form.tasksList)) ?? getMyTasksListJS(state, homeId),
  );

  const texts = useTaggedTexts({
    homeId,
    texts: form,
    opened,
    titleIndent: CHECKMARK_CONTAINER_WIDTH,
    // `field` is the name of the form's own property, so one handler serves both texts.
    onChange: (field, text) => change({ [field]: text }),
    onPickTag: (tag) => {
      // Tags are compared by title. With Kitchen already in the form, picking Kitchen again
      // changes nothing; picking Garden appends it to a new array.
      if (!form.cards.some(({ title }) => title === tag.title))
        change({ cards: [...form.cards, toTagEntry(tag)] });
    },
  });

  // The optional call makes this harmless while the picker is not mounted.
  const closeListPicker = () => listPicker.current?.snapTo(0);
  /** Only one thing is edited at a time. */
  const turnTo = (next: () => void) => () => {
    // The keyboard goes first, so that a field is left before `next` runs, which may be leaving or
    // removing. `turnTo` returns a handler and does nothing itself until that is pressed.
    dismissKeyboard();
    closeListPicker();
    next();
  };
  // Does not use `turnTo`, which would snap the same picker shut just before it is opened.
  const openListPicker = () => {
    dismissKeyboard();
    listPicker.current?.snapTo(1);
  };
  // Wraps the handlers of a text field so that its focus also closes the list picker. The own
  // `onFocus` has to come after the spread, or the original would replace it; it calls the
  // original itself, which the suggestions need to know of the field.
  const bind = (field: 'title' | 'description') => {
    const handlers = texts.bind(field);
    const onFocus = () => {
      closeListPicker();
      handlers.onFocus();
    };
    return { ...handlers, onFocus };
  };

  const title = bind('title');
  // The title is drawn by the same row as in the lists, fed with the title and tick of the form in
  // place of the stored ones. The row is measured as a whole, checkmark included, so the width of
  // the checkmark is taken off to get that of the text; `titleIndent` accounts for the same space.
  const titleRow = (
    <View
      onLayout={({ nativeEvent: { layout } }) =>
        title.onContentSizeChange({ ...layout, width: layout.width - CHECKMARK_CONTAINER_WIDTH })
      }
    >
      <TaskListRow
        onEditScreen
        task={{ ...task, title: form.title, done: form.done }}
        color={list.color}
        toggleComplete={() => change({ done: !form.done })}
        onContentChange={(typed) => title.onChangeText(typed.title)}
        onFocus={title.onFocus}
        onBlur={title.onBlur}
      />
    </View>
  );
  // Built anew at each render, so the sections show the current form. The dates and tags come as
  // several sections and are spread into the list.
  const sections = [
    textSection(titleRow, form.description, bind('description')),
    listSection(list, openListPicker),
    ...dateAndTagSections(form, {
      onDueDate: turnTo(editor.pickDueDate),
      onReminder: turnTo(editor.pickReminder),
      onTags: turnTo(() => setTagging(true)),
      onTag: editor.openTag,
    }),
  ];

  // During saving the header, the form and the list picker lie inside `Unreachable`. The tagging
  // overlay stands outside it, and takes its tags as immutable data, which are turned back into
  // plain ones on saving.
  return (
    <View testID="EditTaskScreen" style={styles.screen}>
      <Unreachable when={editor.isSaving}>
        <FormHeader
          title={t('tasks.editTaskTitle')}
          backTitle={t('tabbar.tasks')}
          onBack={turnTo(editor.leave)}
          {...texts.typing}
        />
        <KeyboardAwareScrollView
          style={styles.form}
          contentContainerStyle={[styles.content, { paddingBottom: Padding.BIG + systemBar }]}
        >
          <View>
            <RowsList layoutType="list" data={sections} />
            <RoundedButton
              title={t('tasks.deleteTask')}
              size={RoundedButtonSize.MEDIUM}
              buttonColor={ButtonColors.RED}
              inversed
              onPress={turnTo(editor.remove)}
              touchableContainerStyle={styles.delete}
            />
            {texts.suggestions}
          </View>
        </KeyboardAwareScrollView>
        <TasksPicker
          pickerRef={listPicker}
          homeId={homeId}
          selectedId={list.id}
          selectedType={list.sortingType}
          onTaskListChange={({ id }) => {
            // The choice goes into the form only; it is stored when the form is saved.
            change({ tasksList: id });
            closeListPicker();
          }}
        />
      </Unreachable>
      <TaggingOverlayContainer
        visible={isTagging}
        homeId={homeId}
        tags={toImmutable(form.cards)}
        backButtonTitle={opened.title}
        save={(tags, before) => editor.changeTags(toPlain(tags), toPlain(before))}
        close={() => setTagging(false)}
      />
    </View>
  );
}

/**
 * The `paddingBottom` that is set at the scroll view wins over `padding` here, and adds the height
 * of the system bar so that the delete button can be scrolled clear of it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  form: { marginTop: NAVIGATION_BAR_HEIGHT },
  content: { padding: 2 * Padding.SMALL },
  delete: { alignSelf: 'center' },
});
