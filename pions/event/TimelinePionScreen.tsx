/*
 * Draws the form of one event, with a folder chooser laid over it. The form's state lives in what
 * `useEventEditor` returns: the sections, texts and buttons read it from there and hand changes
 * back to it. `useTaggedTexts` stands between the editor and the two text fields, and also
 * supplies props for the header and the suggestions under the buttons. A folder reaches
 * `editor.setCard` by two ways, a tag picked from the texts or a choice in the overlay.
 */
import { StyleSheet, View } from 'react-native';
import { toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { useTaggedTexts } from '@/pions/tagging/useTaggedTexts';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { FormHeader } from '@/ui/headers/FormHeader';
import { useClock } from '@/ui/hooks/useClock';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { Unreachable } from '@/ui/layers/Unreachable';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, MODAL_NAV_BAR_HEIGHT, Padding } from '@/ui/tokens';
import type { EventRecord } from './eventRecord';
import { type EventForm, isSavable, offersShowOnTimeline } from './parts/form';
import { dateSection, filingSection, showOnTimelineSection, textSection } from './parts/sections';
import { useEventEditor } from './parts/useEventEditor';

/**
 * `openEventEditor` fills in `id`, `homeId`, `event` and `openAgain`; the rest comes from its
 * caller. The id is apart from `event` because a new event's record has none.
 */
export type TimelinePionScreenProps = {
  navigate: ScreenNavigation['navigate'];
  /** A local one for a new event. */
  id: string;
  /**
   * The event's own home if its record names one, else the current home.
   */
  homeId: string;
  /** As its opener has it; empty for a new one. */
  event: EventRecord;
  /** The folder that the event lies in, or is made in. */
  cardId?: string | null;
  backTitle?: string;
  /** It opens with the date picker up. */
  openEndDatePicker?: boolean;
  /** A new event that is begun on the Timeline tab. */
  createFromTab?: boolean;
  /** Shows what could not be saved. The event may have another id by then. */
  openAgain: (id: string) => void;
};

/**
 * The tagged texts call the title `title`, the form calls it `eventTitle`. The current and the
 * stored form both go through here, so that their keys agree.
 */
const textsOf = ({ eventTitle, description }: EventForm) => ({ title: eventTitle, description });

/** Where an event is made, changed and deleted. Show it with `openEventEditor`. */
export function TimelinePionScreen(props: TimelinePionScreenProps) {
  // These defaults hold for this component alone: the editor gets `props` as they came.
  const { homeId, backTitle = '', createFromTab = false } = props;
  const editor = useEventEditor(props);
  const { form } = editor;
  const systemBar = useSystemBar();
  useClock(toDay); // how far the event is from today is counted in days
  const texts = useTaggedTexts({
    homeId,
    texts: textsOf(form),
    opened: textsOf(editor.stored),
    // Turns the names of `textsOf` back. Whatever is not `title` lands in the description, so a
    // third text would need a case of its own here.
    onChange: (field, text) =>
      editor.change(field === 'title' ? { eventTitle: text } : { description: text }),
    onPickTag: editor.setCard,
  });

  // The order here is the order on the screen. A section goes when all its content is hidden, and
  // also when it has none, since `some` is false for an empty list.
  const sections = [
    textSection(editor, texts.bind),
    dateSection(editor),
    filingSection(editor),
    ...(offersShowOnTimeline(form, createFromTab) ? [showOnTimelineSection(editor)] : []),
  ].filter(({ content }) => content.some(({ hidden }) => !hidden));

  // The overlay is a sibling of `Unreachable`, so `isMakingFolder` does not act on it. It comes
  // last in order to lie on top.
  return (
    <View style={styles.screen}>
      <Unreachable when={editor.isMakingFolder}>
        <FormHeader
          title={t('pion.placeholders.timeline.editEventTitle')}
          backTitle={backTitle}
          onBack={editor.goBack}
          {...texts.typing}
        />
        <KeyboardAwareScrollView
          style={styles.scroller}
          contentContainerStyle={[styles.content, { paddingBottom: Padding.BIG + systemBar }]}
        >
          <View>
            <RowsList layoutType="list" data={sections} />
            <View style={styles.buttons}>
              {isSavable(form) && (
                <RoundedButton
                  title={t('pion.placeholders.timeline.viewTimeline')}
                  inversed
                  onPress={editor.viewOnTimeline}
                />
              )}
              <RoundedButton
                title={t('pion.placeholders.timeline.deleteEvent')}
                buttonColor={ButtonColors.RED}
                inversed
                onPress={editor.remove}
              />
            </View>
            {texts.suggestions}
          </View>
        </KeyboardAwareScrollView>
      </Unreachable>
      <TaggingOverlayContainer
        visible={editor.isTagging}
        save={(tags) => editor.setCard(toPlain(tags)[0])}
        close={editor.endTagging}
        homeId={homeId}
        tags={toImmutable<PickedTag[]>(form.card ? [form.card] : [])}
        backButtonTitle={backTitle}
        returnOneTagOnly
        cardTitle={form.card?.title}
        fetchAsRelevant={Boolean(form.card?.title)}
      />
    </View>
  );
}

/**
 * The padding of `content` holds for the top and sides; the screen sets its own bottom padding,
 * which adds the system bar.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  scroller: { marginTop: MODAL_NAV_BAR_HEIGHT },
  content: { padding: 2 * Padding.SMALL },
  buttons: { alignItems: 'center', gap: Padding.MEDIUM },
});
