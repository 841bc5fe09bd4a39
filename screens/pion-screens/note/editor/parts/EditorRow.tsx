import { useSyncExternalStore } from 'react';
import { t } from '@/core/i18n/translate';
import { CONTENT_TYPE } from '@/pions/richText/constants';
import { isKeyboardUp, watchKeyboard } from '@/platform/input/keyboard';
import type { EditedNote } from './EditedNote';
import { RichInput } from './RichInput';
import { SortableEntityWrapper } from './SortableEntityWrapper';

type Props = {
  note: EditedNote;
  id: string;
  isDragged: boolean;
  /** The text of the last row was changed at its end. */
  onTypedAtEnd: () => void;
};

/**
 * One row in the editor. It reads its own record, so that an edit draws no other row. Every kind of row has the same
 * frame: one that changes its kind keeps its input, and the keyboard with it.
 */
export function EditorRow({ note, id, isDragged, onTypedAtEnd }: Props) {
  const row = useSyncExternalStore(note.subscribe, () => note.getRow(id));
  const isCurrent = useSyncExternalStore(note.subscribe, () => note.getCurrentId() === id);
  const isFirst = useSyncExternalStore(note.subscribe, () => note.getOrder()[0] === id);
  const canBeDragged = useSyncExternalStore(watchKeyboard, () => Boolean(row?.draggable) && isKeyboardUp());
  if (!row) return null;

  return (
    <SortableEntityWrapper
      label={note.getName(id)}
      withCheckBox={row.withCheckBox}
      initCheckBoxStatus={row.isCheckboxDone}
      onSwitchCheckBox={(isDone) => note.tick(id, isDone)}
      withBullet={row.withBullet}
      draggable={canBeDragged}
      isActive={isDragged}
    >
      <RichInput
        id={id}
        value={row.value}
        saveInputRef={note.connectInput}
        onFocus={note.setCurrent}
        onValueChanged={note.write}
        onSelectedTagChanged={note.setTag}
        onSelectedStyleChanged={note.setStyles}
        onRemoveImage={note.removeFile}
        isActiveInput={isCurrent}
        handleKeyPress={note.pressKey}
        isTaskDone={row.isCheckboxDone}
        placeholder={isFirst ? t('editNote.contentPlaceholder') : undefined}
        textInputProps={
          row.type === CONTENT_TYPE.RICH_TEXT ? undefined : { onSubmitEditing: note.addNextRow }
        }
        onChangeTail={() => note.getOrder().at(-1) === id && onTypedAtEnd()}
      />
    </SortableEntityWrapper>
  );
}
