/*
 * Lets the user type a question, has it checked by a filter and then answered, and shows question
 * and answer together. The typing field hands the question to handleSubmitEditing, which runs the
 * filter and the completion in turn and writes the outcome into the local state. That state
 * decides what is drawn: the field, the waiting animation, or the answer with a button for another
 * question. A draft in the store outlives the screen until an answer comes or the user starts
 * afresh.
 */
import { useState } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { useRemoteFlag } from '@/core/remoteConfig';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { setDisclaimerSlider } from '@/data/general/actions';
import { getDisclaimerSlider } from '@/data/general/selectors';
import { KEEPS_TYPING } from '@/platform/input/focus';
import {
  ButtonColors,
  RoundedButton,
  RoundedButtonHeight,
  RoundedButtonSize,
} from '@/ui/buttons/RoundedButton';
import { Back } from '@/ui/headers/Back';
import { PionHeader } from '@/ui/headers/PionHeader';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { Color, FontStyle, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { completionRequest, contentFilter } from './completion';
import { forgetDraft, HelpAccessoryView } from './parts/HelpAccessoryView';
import { HelpMeVorlaContainer } from './parts/HelpMeVorlaContainer';

const ICON_SIZE = 48;
const HELP_TUTORIAL = 'help';

/**
 * The container calls this as a plain function, not as a component, so a hook used here would
 * count as one of the container's own.
 */
const Title = () => (
  <View style={styles.title}>
    <Image source={AppIcons.HELP.free} style={styles.icon} />
    <Text role="heading" style={styles.heading}>
      {t('helpScreen.helpMeVorla')}
    </Text>
  </View>
);

/** A free question about the home, and its answer. A question is asked only once it has passed a filter. */
export function HelpMeVorlaScreen({ navigation }: ScreenProps<'HelpMeVorla'>) {
  // Both requests may outlast the screen, so this is looked at after each of them.
  const isMounted = useIsMounted();
  const { showOverlay } = usePopup();
  const { bottom } = useSafeAreaInsets();
  const isDisclaimerSliderVisible = useSelector(getDisclaimerSlider);
  const service = useRemoteFlag('questions');
  // A falsy flag counts only when it came from the remote source. With any other source the screen
  // behaves as if the service were there.
  const isWithoutService = service.source === 'remote' && !service.value;
  useStatusBarStyle('dark-content');

  // Null stands for no question yet. While one is edited it keeps its text, from which the field
  // starts.
  const [questionToVorla, setQuestionToVorla] = useState<string | null>(null);
  const [vorlaAnswer, setVorlaAnswer] = useState<string | null>(null);
  const [showAccessoryView, setShowAccessoryView] = useState(true);
  // True from handing over the question until filter and completion have ended. Meanwhile neither
  // the field nor the footer is drawn, so no second question can be handed over.
  const [loading, setLoading] = useState(false);
  const [editing, setEditing] = useState(false);

  // Starts afresh. The draft has to go as well: a field that mounts without a given question fills
  // itself from the draft, and the old text would be back.
  const handlePressQuestion = () => {
    forgetDraft();
    setQuestionToVorla(null);
    setShowAccessoryView(true);
  };
  // Unlike handlePressQuestion this keeps the question and the draft, so the field opens with the
  // same text to be changed.
  const handleEditQuestion = () => {
    setShowAccessoryView(true);
    setEditing(true);
  };
  // With the field hidden, the button for another question stands in its place when the user comes
  // back.
  const handlePressLearnMore = () => {
    setShowAccessoryView(false);
    navigation.navigate(RouteNames.TUTORIALS, {
      backTitle: t('helpScreen.helpMeVorla'),
      tutorialName: HELP_TUTORIAL,
    });
  };

  const showWarningOverlay = (onPressFirstButton: () => void) =>
    showOverlay({
      icon: AppIcons.ATTENTION.free,
      headerText: t('helpScreen.sensitive.title'),
      description: t('helpScreen.sensitive.description'),
      firstButtonText: t('pion.action.ok'),
      firstButtonColor: ButtonColors.BLUE,
      onPressFirstButton,
    });
  const showDisclaimerOverlay = () =>
    showOverlay({
      icon: AppIcons.ATTENTION.free,
      headerText: t('disclaimerSlider.title'),
      description: t(isWithoutService ? 'disclaimerSlider.fromThisServer' : 'disclaimerSlider.description'),
      firstButtonText: t('disclaimerSlider.accept'),
      // Accepting is kept in the store, not in this screen's state.
      onPressFirstButton: () => dispatch(setDisclaimerSlider()),
    });

  const handleSubmitEditing = useLatest(async (question: string) => {
    // The field hands over trimmed text, so leaving it empty or with blanks alone closes the
    // screen.
    if (!question) return navigation.goBack();
    setLoading(true);
    setQuestionToVorla(question);
    // The former answer goes at once, or it would stand below the new question while that one is
    // loading.
    setVorlaAnswer(null);
    setEditing(false);

    // The filter gives true, false or null, and null means that it could not check. Only true
    // leads to a completion request, so a question that is refused or unchecked ends here with a
    // null answer and the warning.
    const isAllowed = await contentFilter({ promptText: question });
    const answer = isAllowed && isMounted.current ? await completionRequest({ promptText: question }) : null;
    // This comes before the check for a closed screen, so an answer that arrives late still clears
    // the draft. With no answer, or an empty one, the draft stays and the question can be found
    // again.
    if (answer) forgetDraft();
    if (!isMounted.current) return;
    // A choice without a text gives undefined, which becomes null here, the state's own value for
    // no answer.
    setVorlaAnswer(answer ?? null);
    // Done even without an answer, so that the footer button offers a way on once loading ends.
    setShowAccessoryView(false);
    setLoading(false);
    // What nobody has found sensitive can be asked again as it is.
    if (!isAllowed) showWarningOverlay(isAllowed === null ? handleEditQuestion : handlePressQuestion);
    else if (isDisclaimerSliderVisible) showDisclaimerOverlay();
  });

  return (
    // A press on a link or on Back is no end of typing: it would ask the question, or leave without one.
    <View testID="HelpMeVorla" style={styles.screen} {...KEEPS_TYPING}>
      <PionHeader left={<Back testID="HelpMeVorla.BackButton" onPress={() => navigation.goBack()} />} />
      <HelpMeVorlaContainer
        contentContainerStyle={{ paddingBottom: RoundedButtonHeight.LARGE + bottom + Padding.BIG }}
        editing={editing}
        vorlaAnswer={vorlaAnswer}
        questionToVorla={questionToVorla}
        loading={loading}
        limits={isWithoutService ? t('helpScreen.onlyTopics') : null}
        onPressQuestion={handleEditQuestion}
        onPressLearnMore={handlePressLearnMore}
        renderHeader={Title}
      />
      {!showAccessoryView && (
        <View style={[styles.footer, { paddingBottom: bottom + 2 * Padding.SMALL }]}>
          <RoundedButton
            size={RoundedButtonSize.LARGE}
            title={t('helpScreen.anotherQuestion')}
            onPress={handlePressQuestion}
          />
        </View>
      )}
      {showAccessoryView && !loading && (
        <HelpAccessoryView defaultValue={questionToVorla} onSubmitEditing={handleSubmitEditing} />
      )}
    </View>
  );
}

/**
 * The footer lies over the scrolled content. The bottom padding given to the container, a large
 * button's height and more, lets the end of a long answer be scrolled out from behind it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: NAV_BAR_NEIGHT, backgroundColor: Color.WHITE },
  title: { alignItems: 'center', gap: Padding.SMALL, marginBottom: Padding.MEDIUM },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
  heading: { ...FontStyle.TITLE_MEDIUM, textAlign: 'center' },
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingTop: 2 * Padding.SMALL,
    paddingHorizontal: Padding.MEDIUM,
    backgroundColor: Color.WHITE,
  },
});
