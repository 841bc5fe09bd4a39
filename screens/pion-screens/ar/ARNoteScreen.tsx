/*
 * Lays the controls for notes over a camera view of a room. A pointer or a tap reported by
 * `ARNote` fills `opened`, which selects either the editor or the card for reading. What the
 * person does there goes to `useRoom`, and `opened` is cleared. The corner button closes the
 * screen while `room.notesChanged` is false, and calls `room.save` once it is true.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, STATE } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { dispatch, getState } from '@/core/store/storeRef';
import { TOGGLE_AR_OVERLAY } from '@/data/general/actions';
import { arOverlayCompleted } from '@/data/general/selectors';
import { ARNote, type ARNoteProps, type ARStatus } from '@/pions/kinds/arNote/ARNote';
import { getSystemVersion } from '@/platform/system/device';
import { AcceptButton, DeclineButton } from '@/ui/buttons/decisionButtons';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { useFrame } from '@/ui/layers/useFrame';
import { IntroOverlay } from '@/ui/overlays/IntroOverlay';
import { Color, Padding } from '@/ui/tokens';
import { AREditNote, type MarkerNote, type MarkerTexts } from './parts/AREditNote';
import { NoteInfoOverlay } from './parts/NoteInfoOverlay';
import { TrackingInfoOverlay } from './parts/TrackingInfoOverlay';
import { useRoom } from './parts/useRoom';

/** Systems from this one on tell by themselves what the camera needs. */
const GUIDES_ITSELF = 13;
/**
 * Also sets the icon to 28, and the radius to 28, which makes the button a circle.
 */
const BUTTON_SIZE = 56;
/**
 * Stands until the view first reports through `onMappingChange`.
 */
const NO_STATUS: ARStatus = { mapping: '', tracking: '', light: '' };

/**
 * One value serves both overlays, so the editor and the card cannot be open together.
 * `snapshotUrl` is set just for a pointer that was added now, not for a note that was tapped.
 */
type Opened = { note: MarkerNote; isEdited: boolean; snapshotUrl?: string };
/**
 * Takes a handler's type from the props of `ARNote`, less the `undefined` of an optional one, so
 * the handlers below follow any change there.
 */
type Callback<Name extends keyof ARNoteProps> = NonNullable<ARNoteProps[Name]>;

/** Shows a room through the camera, and pins notes to the things in it. */
export function ARNoteScreen(screen: ScreenProps<'ARNote'>) {
  const room = useRoom(screen);
  const { height } = useFrame();
  const systemBar = useSystemBar();
  const [opened, setOpened] = useState<Opened>();
  const [mappingStatus, setMappingStatus] = useState(NO_STATUS);
  // The store is read on the first render alone, so a later change there does not hide the intro:
  // `hideIntro` has to.
  const [isIntroShown, setIntroShown] = useState(() => !arOverlayCompleted(getState()));
  useStatusBarStyle('light-content');

  // `void` makes the effect return undefined, since React takes a returned value for a cleanup
  // function.
  useEffect(() => void Analytics.logEvent(EVENTS.AR_SCREEN, { action: STATE.LOADED }), []);

  // Without a pointer nothing opens. A new one skips the card and goes straight to the editor, as
  // it has no text to read yet.
  const addPointer: Callback<'onAddPointer'> = (pointer) => {
    if (!pointer) return;
    const { pointerAnchorId, snapshotUrl } = pointer;
    HapticFeedback.trigger('impactLight');
    setOpened({ note: { pointerAnchorId }, isEdited: true, snapshotUrl });
  };
  // Opens the card first; `edit` then swaps it for the editor with the same note.
  const showNote: Callback<'onNoteTap'> = (note) => {
    HapticFeedback.trigger('impactHeavy');
    setOpened({ note, isEdited: false });
  };
  const edit = (note: MarkerNote) => {
    HapticFeedback.trigger('impactLight');
    setOpened({ note, isEdited: true });
  };
  const close = () => setOpened(undefined);

  // A note that was opened by a tap has no snapshot, so `room.write` gets an empty string for it.
  const save = (texts: MarkerTexts) => {
    if (opened) room.write(opened.note, texts, opened.snapshotUrl ?? '');
    close();
  };
  // Serves the delete button of the editor, and also a new pointer that is left without a text.
  const remove = (note: MarkerNote) => {
    room.remove(note);
    close();
  };

  const hideIntro = () => setIntroShown(false);
  // Hides the intro at once, whatever becomes of the request.
  const neverShowIntro = () => {
    hideIntro();
    dispatch(requestAction(TOGGLE_AR_OVERLAY)({ completed: true }));
  };

  // Later children lie over the camera view. The hint is left out while a note is open, and
  // compares the main number of the system: "12.4" gives 12 and shows it, "13.1" gives 13 and does
  // not. The editor is keyed by its pointer because it copies the texts into state when it mounts;
  // without the key, another note could show the texts of the one before.
  return (
    <View style={styles.screen}>
      <ARNote
        style={StyleSheet.absoluteFill}
        handleRef={room.connect}
        onAddPointer={addPointer}
        onNoteTap={showNote}
        onMappingChange={setMappingStatus}
      />
      {!opened && Number.parseInt(getSystemVersion(), 10) < GUIDES_ITSELF && (
        <TrackingInfoOverlay mappingStatus={mappingStatus} />
      )}
      <Touchable
        label={t(room.notesChanged ? 'header.done' : 'controls.close')}
        onPress={room.notesChanged ? room.save : screen.navigation.goBack}
        style={[styles.button, { bottom: 2 * Padding.MEDIUM + systemBar }]}
      >
        <GlyphIcon
          name={room.notesChanged ? 'check-bold' : 'close-camera'}
          size={BUTTON_SIZE / 2}
          color={Color.WHITE}
        />
      </Touchable>
      {opened?.isEdited && (
        <AREditNote key={opened.note.pointerAnchorId} note={opened.note} onSave={save} onRemove={remove} />
      )}
      {opened && !opened.isEdited && <NoteInfoOverlay note={opened.note} onEdit={edit} onClose={close} />}
      {isIntroShown && (
        <IntroOverlay
          title={t('arOverlay.title')}
          text={t('arOverlay.text')}
          top={height / 6}
          textStyle={styles.introText}
        >
          <AcceptButton title={t('receiptOverlay.ok')} onPress={hideIntro} />
          <DeclineButton title={t('receiptOverlay.neverShowAgain')} onPress={neverShowIntro} />
        </IntroOverlay>
      )}
    </View>
  );
}

/**
 * The distance from the bottom is missing here, as it depends on the system bar and is added on
 * render.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.BLACK() },
  introText: { marginTop: 2 * Padding.MEDIUM },
  button: {
    position: 'absolute',
    right: 2 * Padding.MEDIUM,
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.BLACK_50,
  },
});
