/*
 * Holds a draft of one note's texts and colour, and hands it out when the editor is left. Closing
 * the layer, tapping beside the fields, the right header button and the done key all lead to
 * `finish`, which saves, refuses or removes. Deleting a placed note goes past it, straight to
 * `onRemove`. The editor does not close itself: its owner takes it away in the callbacks.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { showPlainAlert } from '@/core/alerts/alerts';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { PlacedNote } from '@/pions/kinds/arNote/ARNote';
import { Blur } from '@/ui/components/Blur';
import { GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { ARNoteColorPicker } from './ARNoteColorPicker';

/**
 * Shared by the header and the box around it, so that they keep the same height.
 */
const HEADER_HEIGHT = 120;

/** Without a `noteAnchorId` it has a pointer in the room, but is not placed yet. */
export type MarkerNote = Omit<PlacedNote, 'noteAnchorId'> & { noteAnchorId?: string };
/**
 * Each field is required, so a save states the whole of the texts and the colour, even what was
 * not changed.
 */
export type MarkerTexts = Required<
  Pick<PlacedNote, 'title' | 'content' | 'pointerAnchorColor' | 'pointerAnchorId'>
>;

type Props = { note: MarkerNote; onSave: (texts: MarkerTexts) => void; onRemove: (note: MarkerNote) => void };

/**
 * Edits one note over the view of the room. However it is left, a note with a text is saved and a new one without any
 * is removed. One that had a text must keep some.
 */
export function AREditNote({ note, onSave, onRemove }: Props) {
  // Both what the draft starts from and what `finish` goes back to. State takes it on the first
  // render alone, so another note needs a new `key`.
  const before = { title: note.title ?? '', content: note.content ?? '' };
  const [{ title, content }, setTexts] = useState(before);
  // A note without a colour starts with the default, which is then saved even if no colour was
  // pressed.
  const [pointerAnchorColor, setColor] = useState(note.pointerAnchorColor ?? Color.SELECTOR);
  const keyboard = useKeyboard();
  // One of the two is enough. Spaces are not trimmed, so a single space counts as a text.
  const hasText = Boolean(title || content);

  // For a note titled "Valve", clearing both fields brings the title back with an alert, while a
  // new note left empty is removed.
  const finish = () => {
    if (hasText) {
      onSave({ title, content, pointerAnchorColor, pointerAnchorId: note.pointerAnchorId });
    } else if (before.title || before.content) {
      // Restores both fields but not the colour. Neither callback is called, so the editor stays
      // open.
      setTexts(before);
      showPlainAlert({ title: t('editMarker.required'), message: t('editMarker.removable') });
    } else {
      // Empty now and empty before: mostly a new pointer, but a placed note that never had a text
      // ends here too.
      onRemove(note);
    }
  };

  // Shared by both fields. It is built anew on each render, so the done key reaches a `finish`
  // that knows the latest texts.
  const look: TextInputProps = {
    autoCorrect: false,
    placeholderTextColor: Color.WHITE_50,
    returnKeyType: 'done',
    // A browser reads the last one, the phone the first.
    submitBehavior: 'submit',
    blurOnSubmit: true,
    onSubmitEditing: finish,
  };

  // The pressable area lies behind the fields and catches taps beside them. It is kept from screen
  // readers and the tab key, as the header button does the same. Space for the keyboard is added
  // here in a browser alone.
  return (
    <ModalLayer level="modalScreen" onRequestClose={finish}>
      <Blur tint="dark" strength={20} />
      <Pressable accessible={false} tabIndex={-1} onPress={finish} style={StyleSheet.absoluteFill} />
      <View style={[styles.bottom, { paddingBottom: isWeb ? keyboard.height : 0 }]}>
        <View style={styles.header}>
          <PionHeader
            height={HEADER_HEIGHT}
            pointerEvents="box-none"
            left={
              note.noteAnchorId && (
                <HeaderButton
                  title={t('header.delete')}
                  textStyle={styles.word}
                  onPress={() => onRemove(note)}
                />
              )
            }
            right={
              <HeaderButton
                title={t(hasText ? 'header.done' : 'header.cancel')}
                textStyle={styles.word}
                onPress={finish}
              />
            }
          />
        </View>
        <ARNoteColorPicker defaultColor={pointerAnchorColor} onSelect={setColor} />
        <TextInput
          {...look}
          autoFocus
          aria-label={t('editMarker.titlePlaceholder')}
          placeholder={t('editMarker.titlePlaceholder')}
          value={title}
          onChangeText={(text) => setTexts({ title: text, content })}
          style={[styles.input, styles.title]}
        />
        <TextInput
          {...look}
          multiline
          aria-label={t('editMarker.contentPlaceholder')}
          placeholder={t('editMarker.contentPlaceholder')}
          value={content}
          onChangeText={(text) => setTexts({ title, content: text })}
          style={[styles.input, styles.content]}
        />
      </View>
    </ModalLayer>
  );
}

/**
 * With `box-none`, the empty parts of these boxes let taps through to the area behind; otherwise a
 * tap above the fields would not finish.
 */
const styles = StyleSheet.create({
  bottom: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  header: { height: HEADER_HEIGHT, pointerEvents: 'box-none' },
  word: { color: Color.WHITE },
  input: { ...NO_FOCUS_RING, padding: 2 * Padding.SMALL },
  title: { ...FontStyle.TITLE_MEDIUM, color: Color.WHITE },
  content: {
    ...FontStyle.TEXT_BIG,
    ...GROWS_WITH_TEXT,
    // A long text scrolls, and leaves the buttons in sight.
    flexShrink: 1,
    color: Color.WHITE,
    textAlignVertical: 'center',
  },
});
