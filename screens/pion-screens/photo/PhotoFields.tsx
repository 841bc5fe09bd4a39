import { memo, useEffect, useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { ColorType, Tappable } from '@/ui/buttons/touchables/Tappable';
import { LinkedText } from '@/ui/components/LinkedText';
import { Veil } from '@/ui/components/Veil';
import { openPage } from '@/ui/device/openPage';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { Color, FontStyle, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import type { CaptionTexts } from './captions';

const ROOM_BELOW = 44;
const EDIT_ICON_SIZE = 28;

type Props = CaptionTexts & {
  /** What the texts belong to. */
  refId: string;
  /** Tells these fields from those of other pages. */
  name: string;
  /** The screen is in edit mode, which follows the keyboard. */
  editing: boolean;
  /** Each change of a text, with whether it now differs from the stored one. */
  onCaptionContentChange: (change: { fileId: string; isContentChange: boolean }) => void;
  /** Saves what was typed, when an edit ends, however it ends. */
  onCaptionUpdate: (refId: string) => void;
};

/** The caption and the description of a picture, edited in place. */
export const PhotoFields = memo(function PhotoFields({
  refId,
  name,
  caption,
  description,
  editing,
  onCaptionContentChange,
  onCaptionUpdate,
}: Props) {
  const captionInput = useRef<TextInput>(null);
  const descriptionInput = useRef<TextInput>(null);
  const [fieldsHeight, setFieldsHeight] = useState(0);
  const systemBar = useSystemBar();
  const keyboard = useKeyboard();
  const editCaption = () => captionInput.current?.focus();
  const editDescription = () => {
    caretAtEnd(descriptionInput.current);
    descriptionInput.current?.focus();
  };
  // A browser tells of a press in the description here too, which has the focus by then.
  const pressBeside = () => descriptionInput.current?.isFocused() || editCaption();

  const stored = { caption, description };
  const { edits, values: texts, change } = useEdits<CaptionTexts>(refId, stored);
  const hasText = Boolean(texts.caption || texts.description);

  const type = (field: keyof CaptionTexts) => (text: string) => {
    change({ [field]: text });
    onCaptionContentChange({ fileId: refId, isContentChange: text !== stored[field] });
  };

  const save = () => onCaptionUpdate(refId);
  useOnChange(editing, () => {
    if (editing) return;
    save();
    // Android's Back leaves the focus in the field, which then would not bring the keyboard a second time.
    captionInput.current?.blur();
    descriptionInput.current?.blur();
  });
  useEffect(() => () => onCaptionUpdate(refId), [onCaptionUpdate, refId]);
  useFinishing(edits, save);

  const look: TextInputProps = {
    placeholderTextColor: Color.WHITE_50,
    multiline: true,
    // Without the keyboard on the screen, as with one of keys, nothing else tells of the end.
    onBlur: () => void (editing || save()),
  };
  /** With a description there is nothing left to go on to. A browser reads the last one, the phone the first. */
  const ending = { submitBehavior: 'blurAndSubmit', returnKeyType: 'done', blurOnSubmit: true } as const;

  const goOn = () => descriptionInput.current?.focus();

  return (
    <View style={[styles.column, { paddingBottom: isWeb ? keyboard.height : 0 }]}>
      {!editing && hasText && <Veil style={{ height: 2 * (fieldsHeight + ROOM_BELOW + systemBar) }} />}
      <ScrollView
        testID={name}
        keyboardShouldPersistTaps="handled"
        overScrollMode="never"
        showsVerticalScrollIndicator={editing || hasText}
        onLayout={({ nativeEvent }) => setFieldsHeight(nativeEvent.layout.height)}
        style={[styles.fields, !editing && (hasText ? styles.lowerHalf : styles.collapsed)]}
      >
        <Pressable
          {...KEEPS_TYPING}
          accessible={false}
          tabIndex={-1}
          onPress={pressBeside}
          style={styles.texts}
        >
          <TextInput
            ref={captionInput}
            {...look}
            aria-label={t('editPhotos.captionPlaceholder')}
            value={texts.caption ?? ''}
            onChangeText={type('caption')}
            placeholder={editing ? t('editPhotos.captionPlaceholder') : undefined}
            {...(texts.description
              ? { ...ending, onSubmitEditing: dismissKeyboard }
              : { ...ending, submitBehavior: 'submit', returnKeyType: 'next', onSubmitEditing: goOn })}
            style={[styles.input, styles.caption]}
          />
          <TextInput
            ref={descriptionInput}
            {...look}
            aria-label={t('editPhotos.descriptionPlaceholder')}
            aria-hidden={!editing}
            tabIndex={editing ? undefined : -1}
            value={texts.description ?? ''}
            onChangeText={type('description')}
            placeholder={t('editPhotos.descriptionPlaceholder')}
            {...(texts.description
              ? { ...ending, onSubmitEditing: dismissKeyboard }
              : { submitBehavior: 'newline', returnKeyType: 'next' })}
            style={[styles.input, styles.description, !editing && styles.hidden]}
          />
          {!editing && texts.description ? (
            <Pressable accessible={false} tabIndex={-1} onPress={editDescription}>
              <LinkedText linkStyle={styles.link} onLinkPress={openPage} style={styles.description}>
                {texts.description}
              </LinkedText>
            </Pressable>
          ) : null}
        </Pressable>
      </ScrollView>
      {editing || hasText ? (
        <View style={{ height: ROOM_BELOW + systemBar }} />
      ) : (
        <Tappable
          label={t('editPhotos.captionPlaceholder')}
          testID="PhotoPionScreenSubmitButton"
          colorType={ColorType.BRIGHT}
          onPress={editCaption}
          touchableContainerStyle={[styles.edit, { marginBottom: Padding.MEDIUM + systemBar }]}
        >
          <GlyphIcon name="pencil" size={EDIT_ICON_SIZE} color={Color.WHITE} />
        </Tappable>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  column: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'flex-end',
    paddingTop: NAV_BAR_NEIGHT,
    pointerEvents: 'box-none',
  },
  // A long text scrolls, and leaves the picture in sight while it is read.
  fields: { flexGrow: 0, flexShrink: 1 },
  lowerHalf: { maxHeight: '50%' },
  collapsed: { height: 1 },
  texts: { paddingHorizontal: 2 * Padding.SMALL },
  input: { ...NO_FOCUS_RING, ...GROWS_WITH_TEXT, padding: 0, textAlignVertical: 'top' },
  caption: { ...FontStyle.TITLE_BIG, color: Color.WHITE },
  description: { ...FontStyle.TITLE_MEDIUM, color: Color.WHITE, marginTop: Padding.SMALL },
  // Android gives the focus to no field without a height.
  hidden: { height: 1, marginTop: -1, opacity: 0 },
  link: { color: Color.WHITE },
  edit: { alignSelf: 'flex-end', marginRight: 2 * Padding.SMALL },
});
