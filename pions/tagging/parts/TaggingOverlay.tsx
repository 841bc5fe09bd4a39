/*
 * Shows the selection at the top, the offered tags below it and a text field at the bottom. The
 * text lives here and goes to `TagColumns` as the search; the selection belongs to the opener and
 * changes only through `onAdd` and `onRemove`. Picking an offer and creating a tag both end in
 * `add`, which empties the field for the next one. The field gets the focus by itself once the
 * opening interactions are over.
 */
import { useEffect, useRef, useState } from 'react';
import { Animated, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { afterInteractions } from '@/core/afterInteractions';
import { showAlert } from '@/core/alerts/showAlert';
import { isWeb } from '@/core/config';
import { TAGGING_SCREEN } from '@/core/constants/app';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import type { Immutable } from '@/core/typedMap';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { FAB, FAB_SIZE } from '@/ui/buttons/FAB';
import { OptionButton } from '@/ui/buttons/OptionButton';
import { HapticFeedback } from '@/ui/device/haptics';
import { NO_FOCUS_RING } from '@/ui/forms/inputs';
import { BackButton } from '@/ui/headers/BackButton';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useFade } from '@/ui/hooks/animatedValues';
import { useBriefState } from '@/ui/hooks/useBriefState';
import { useKeyboardFocus } from '@/ui/hooks/useKeyboardFocus';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { KeyboardBar } from '@/ui/keyboard/KeyboardBar';
import {
  AUTO_FOCUS_DELAY,
  CENTRED,
  Color,
  FontStyle,
  MODAL_ANIMATION_DURATION,
  NAVIGATION_BAR_HEIGHT,
  Padding,
} from '@/ui/tokens';
import { Tags } from '../Tags';
import type { PickedTag } from '../types';
import { TagColumns } from './TagColumns';
import type { Subject } from './useOfferedTags';

/**
 * Shorter titles are created only after a question: "a" has length 1 and asks, "ab" has length 2
 * and doesn't.
 */
const SHORTEST_USUAL_TITLE = 2;
/**
 * The bar's height, the done button's offset and the free space under the offers all derive from
 * this. That space is 2 × 48 = 96 plus the size of the round button, so the last offers can be
 * scrolled clear of both.
 */
const INPUT_HEIGHT = 48;

type Props = {
  subject: Subject;
  selection: Immutable<PickedTag[]>;
  backButtonTitle: string;
  onAdd: (tag: PickedTag) => void;
  /**
   * Takes the title and not the id, because a tag created here has `id: null`.
   */
  onRemove: (title: string) => void;
  onDone: () => void;
};

/**
 * It can't be dismissed by a tap outside, so the person has to choose one of the two answers.
 */
const askAboutShortTitle = (create: () => void, cancel: () => void) =>
  showAlert(
    '',
    t('tagging.shortTagAlert'),
    [
      { text: t('tagging.cancel'), style: 'cancel', onPress: cancel },
      { text: t('tagging.createIt'), onPress: create },
    ],
    { cancelable: false },
  );

/** One field both searches the offered tags and names a new one. */
export function TaggingOverlay({ subject, selection, backButtonTitle, onAdd, onRemove, onDone }: Props) {
  const [text, setText] = useState('');
  const [hasFocus, setHasFocus] = useState(false);
  // On the web it starts as true, so the focus timer runs from the first render; elsewhere it
  // waits for the interactions to end.
  const [isSettled, setSettled] = useState(isWeb);
  /** Still offered, so that the tags below stay in their places. */
  const [justPicked = EMPTY_ARRAY, setJustPicked] = useBriefState<readonly string[]>();
  const field = useRef<TextInput>(null);
  const view = useKeyboardFocus(onDone);
  const opacity = useFade(1, { from: 0, duration: MODAL_ANIMATION_DURATION });
  useStatusBarStyle('dark-content');

  // The field is looked up at the moment of the call, and nothing happens if it isn't mounted.
  const focus = () => field.current?.focus();
  useEffect(() => afterInteractions(() => setSettled(true)), []);
  // While the delay is null no focus is due; the countdown begins with the render in which the
  // screen has settled.
  useTimeout(focus, isSettled ? AUTO_FOCUS_DELAY : null);

  // Emptying the text also ends the search, so the columns go back to the browsing lists. The
  // title joins those picked just before, so several quick picks all keep their places. A title
  // that is already selected may arrive here too; the opener's `onAdd` ignores it.
  const add = (tag: PickedTag) => {
    setText('');
    setJustPicked([...justPicked, tag.title]);
    onAdd(tag);
  };

  const create = () => {
    // The return key can submit an empty field, and a text of spaces alone shows the create
    // button, so both end here without a tag.
    if (!text.trim()) return;
    HapticFeedback.trigger('impactLight');
    const addNewTag = () => add({ id: null, title: text });
    // Cancelling leaves the text as it was and returns to the field, so the person can go on
    // typing the title.
    if (text.length < SHORTEST_USUAL_TITLE) askAboutShortTitle(addNewTag, focus);
    else addNewTag();
  };

  // Only the search is dropped; what has been selected stays.
  const cancelSearch = () => {
    setText('');
    dismissKeyboard();
  };

  // The offers leave out selected titles except those just picked: with Garden and Food selected
  // and Food just picked, the set holds only Garden, and Food is still drawn. Taps persist in the
  // scroll view so that a tag can be picked while the keyboard is open. Submitting keeps the
  // focus, so tags can be named one after another. The create and done buttons never show
  // together, since one needs text and the other an empty field.
  return (
    <Animated.View ref={view} style={[styles.screen, { opacity }]}>
      <TransparentHeader
        withShadow={false}
        left={<BackButton title={backButtonTitle} onPress={onDone} />}
        right={text ? <HeaderButton title={t('header.cancel')} onPress={cancelSearch} /> : undefined}
      />
      <View style={styles.selection}>
        {selection.isEmpty() ? (
          <Text style={styles.hint}>{t('tagging.tapTagToAdd')}</Text>
        ) : (
          <Tags tags={selection} onPress={(tag) => onRemove(tag.get('title'))} style={styles.selected} />
        )}
      </View>
      <ScrollView
        keyboardShouldPersistTaps="always"
        onScrollBeginDrag={dismissKeyboard}
        contentContainerStyle={styles.offers}
      >
        <MessageBlock
          screen={TAGGING_SCREEN}
          collapsedHeight={2 * Padding.SMALL}
          contentPadding={3 * Padding.SMALL}
          onLeave={onDone}
        />
        <TagColumns
          subject={subject}
          selected={
            new Set(selection.map((tag) => tag.get('title')).filterNot((title) => justPicked.includes(title)))
          }
          search={text}
          onPick={add}
        />
      </ScrollView>
      <KeyboardBar style={styles.inputRow}>
        <TextInput
          ref={field}
          testID="TaggingOverlay.TagTextField"
          aria-label={t('tagging.placeholder')}
          placeholder={t('tagging.placeholder')}
          placeholderTextColor={Color.BLACK_40}
          value={text}
          onChangeText={setText}
          onFocus={() => setHasFocus(true)}
          onBlur={() => setHasFocus(false)}
          onSubmitEditing={create}
          submitBehavior="submit"
          blurOnSubmit={false}
          returnKeyType="done"
          spellCheck={false}
          autoCorrect={false}
          style={styles.field}
        />
        {text !== '' && hasFocus && (
          <OptionButton
            title={t('tagging.create')}
            onPress={create}
            style={styles.create}
            titleStyle={styles.createTitle}
          />
        )}
        {text === '' && <FAB doneMode enableInnerContainer={false} onPress={onDone} style={styles.done} />}
      </KeyboardBar>
    </Animated.View>
  );
}

/**
 * The minimum height keeps the offers from jumping when the first chip replaces the hint.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  selection: { ...CENTRED, minHeight: 56, marginTop: NAVIGATION_BAR_HEIGHT + 35 },
  selected: { justifyContent: 'center' },
  hint: { ...FontStyle.CARD_TAG_FAT, color: Color.BLACK_20 },
  offers: { paddingBottom: 2 * INPUT_HEIGHT + FAB_SIZE },
  inputRow: { height: INPUT_HEIGHT, flexDirection: 'row', alignItems: 'center' },
  field: {
    ...FontStyle.TEXT_BIG,
    ...NO_FOCUS_RING,
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    paddingHorizontal: 2 * Padding.SMALL,
    color: Color.BLACK_100,
  },
  create: {
    width: 74,
    minWidth: 10 * Padding.SMALL,
    marginRight: Padding.SMALL,
    backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR,
  },
  createTitle: { color: Color.WHITE },
  done: { bottom: INPUT_HEIGHT + Padding.SMALL },
});
