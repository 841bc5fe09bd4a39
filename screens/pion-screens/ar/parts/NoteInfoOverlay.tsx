/*
 * Puts the title and text of one note on a card with buttons to edit and to close. It keeps no
 * state and does not hide itself: the owner has to act on the callbacks. Without content the
 * scrolling part is left out, while the title keeps its place even when empty.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import type { MarkerNote } from './AREditNote';

/**
 * `onEdit` gets the same note back, so the owner can open the editor with it. `onClose` serves
 * both the button and a close request from the layer.
 */
type Props = { note: MarkerNote; onEdit: (note: MarkerNote) => void; onClose: () => void };

/** Shows a note that was tapped in the room. */
export const NoteInfoOverlay = ({ note, onEdit, onClose }: Props) => (
  <ModalLayer onRequestClose={onClose}>
    <View style={styles.layer}>
      <View style={styles.card}>
        <Text style={styles.title}>{note.title}</Text>
        {note.content ? (
          <ScrollView style={styles.scroll}>
            <Text style={styles.content}>{note.content}</Text>
          </ScrollView>
        ) : null}
        <View style={styles.buttons}>
          <ActionButton
            title={t('pion.placeholders.timeline.edit')}
            type={ACTION_BUTTON_TYPES.BORDER}
            containerStyle={styles.button}
            onPress={() => onEdit(note)}
          />
          <ActionButton
            title={t('pion.placeholders.timeline.close')}
            containerStyle={[styles.button, styles.close]}
            onPress={onClose}
          />
        </View>
      </View>
    </View>
  </ModalLayer>
);

/**
 * The card and the scrolling part may shrink but do not grow: a short text leaves the card small,
 * and a long one scrolls inside it with the buttons still in sight.
 */
const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 4 * Padding.SMALL },
  card: {
    flexShrink: 1,
    ...ShadowStyles.SHADOW_STANDARD,
    gap: 2 * Padding.SMALL,
    padding: 2 * Padding.SMALL,
    borderRadius: 8,
    backgroundColor: Color.WHITE,
  },
  title: { ...FontStyle.TITLE_MEDIUM, textAlign: 'center' },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { ...FontStyle.TEXT_BIG, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'center', gap: 2 * Padding.SMALL },
  button: { width: 96, height: 25, padding: 0 },
  close: { backgroundColor: Color.LIGHT_DARK_GREY },
});
