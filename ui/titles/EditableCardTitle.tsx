/*
 * Puts a transparent text field over a drawn ground, and joins it to the form and the saving rule
 * of `useCardTitle`. The owner steers the focus through `editingTitle`: the hook focuses the field
 * when it turns true, and this component blurs it when it turns false. A blur merely reports the
 * change of focus, so what was typed stays unsaved until it is submitted.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, type TextInputSubmitEditingEvent, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { TextField } from '@/ui/forms/TextField';
import { CENTRED, Color, Padding, Typography } from '@/ui/tokens';
import { FIELD_HEIGHT, FIELD_TEXT, FieldBox } from './parts/FieldBox';
import { type CardTitleProps, useCardTitle } from './parts/useCardTitle';

type Props = CardTitleProps & { dismiss: (event: TextInputSubmitEditingEvent) => void };

/** A folder's title, typed in the middle of a bar. Only the return key saves it. */
export function EditableCardTitle({ dismiss, ...props }: Props) {
  const { field, textInput, saveIfChanged, invitesTitle } = useCardTitle(props);

  useEffect(() => {
    // The other half of the hook's effect, which can give the focus but never takes it away.
    if (!props.editingTitle) textInput.current?.blur();
  }, [props.editingTitle, textInput]);

  // `dismiss` runs on each submit, even when the title is empty or unchanged and `saveIfChanged`
  // therefore saves nothing.
  const submit = (event: TextInputSubmitEditingEvent) => {
    dismiss(event);
    saveIfChanged();
  };

  return (
    <FieldBox>
      <View aria-hidden style={styles.ground}>
        {invitesTitle && (
          <View style={styles.plate}>
            <Text style={styles.invitation}>{t('card.addTitle')}</Text>
          </View>
        )}
      </View>
      <TextField
        {...field}
        onSubmitEditing={submit}
        style={[styles.field, field.meta.active && styles.focused]}
      />
    </FieldBox>
  );
}

/**
 * Shared by the ground, the plate and the field, so that their corners match when they lie on each
 * other.
 */
const ROUNDED = { borderRadius: Padding.SMALL, overflow: 'hidden' } as const;

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, ...ROUNDED, backgroundColor: Color.BLACK_5 },
  plate: { ...ROUNDED, ...CENTRED, flex: 1, backgroundColor: Color.WHITE },
  invitation: { ...Typography.NORMAL_TEXT, color: Color.GRAY_5 },
  field: { ...FIELD_TEXT, ...ROUNDED, height: FIELD_HEIGHT, lineHeight: 24 },
  focused: { backgroundColor: Color.WHITE },
});
