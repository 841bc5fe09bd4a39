/*
 * Draws the scrolling middle of the question screen, in one of two views: hints on what can be
 * asked, or the question with its answer or a waiting animation. It holds no question of its own;
 * the props decide the view, and presses go back through the callbacks. Copying and sharing are
 * dealt with here, and both use the same text of question and answer.
 */
import type { ReactNode } from 'react';
import { Animated, ScrollView, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { copyText } from '@/platform/input/clipboard';
import { VectorAnimation } from '@/ui/animations/VectorAnimation';
import { writing } from '@/ui/animations/writing';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { type WithShareText, withShareText } from '@/ui/device/share';
import { useFade } from '@/ui/hooks/animatedValues';
import { AppIcons } from '@/ui/icons/registry';
import { useFrame } from '@/ui/layers/useFrame';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { TagIcon } from './TagIcon';

const FADE_TIME = 300;
/**
 * Both the width and the height of the waiting animation.
 */
const ANIMATION_SIZE = 120;
/** The width of a blank in the information. */
const BLANK = 4;

/**
 * Fades its children in when it mounts. The two views below carry different keys, so React mounts
 * a new one at each switch and the fade starts again; with the same key it would keep the old one,
 * already opaque.
 */
function FadeIn({ children }: { children: ReactNode }) {
  const opacity = useFade(1, { from: 0, duration: FADE_TIME });
  return <Animated.View style={{ opacity }}>{children}</Animated.View>;
}

/**
 * The shareText prop is added by withShareText around the component, so the screen does not pass
 * it.
 */
type Props = {
  contentContainerStyle?: StyleProp<ViewStyle>;
  /**
   * True while the question is being changed: the information is shown again although there is a
   * question.
   */
  editing?: boolean;
  /**
   * Null and an empty text look alike: neither the answer nor its icons are drawn.
   */
  vorlaAnswer?: string | null;
  questionToVorla?: string | null;
  /**
   * While this is true the animation runs and the question cannot be pressed, so no editing starts
   * during a request.
   */
  loading?: boolean;
  /** What this server can answer, where that is little. */
  limits?: string | null;
  /**
   * Called by a press on the question that is shown, not by a button for a new one.
   */
  onPressQuestion: () => void;
  onPressLearnMore: () => void;
  /**
   * This and renderFooter are called as functions in both views, above and below the part that
   * fades, so they stay in place when the views change.
   */
  renderHeader?: () => ReactNode;
  renderFooter?: () => ReactNode;
} & WithShareText;

/** What can be asked, or the question on screen with its answer. */
export const HelpMeVorlaContainer = withShareText(function HelpMeVorlaContainer({
  contentContainerStyle,
  editing = false,
  vorlaAnswer = null,
  questionToVorla = null,
  loading = false,
  limits,
  onPressQuestion,
  onPressLearnMore,
  renderHeader,
  renderFooter,
  shareText,
}: Props) {
  const { height } = useFrame();
  // An empty question would still count as asked, since only null means none.
  const isAsked = questionToVorla !== null && !editing;
  // Without an answer this would contain the word "null", but it is used only by the two icons,
  // which need an answer to be drawn. For "Clean the oven?" and "Use soap." it is those two on
  // separate lines.
  const both = `${questionToVorla}\n${vorlaAnswer}`;

  const copy = async () => {
    // The notice appears only if the copying reports success.
    if (await copyText(both)) actionOverlays.textCopied();
  };

  // The information stays fixed, and scrolling starts once a question is shown. With "handled", a
  // press on the link or the question reaches it while the keyboard is up, instead of just closing
  // the keyboard.
  return (
    <ScrollView
      scrollEnabled={isAsked}
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.content, contentContainerStyle]}
    >
      {renderHeader?.()}
      {isAsked ? (
        <FadeIn key="question">
          <Touchable disabled={loading} onPress={onPressQuestion}>
            <Text style={styles.question}>{questionToVorla}</Text>
          </Touchable>
          {vorlaAnswer ? (
            <>
              <Text selectable aria-live="polite" style={styles.answer}>
                {vorlaAnswer}
              </Text>
              <View style={styles.icons}>
                <TagIcon icon={AppIcons.COPY_TEXT.free} label={t('helpScreen.copyAnswer')} onPress={copy} />
                <TagIcon
                  icon={AppIcons.SHARE.free}
                  label={t('helpScreen.shareAnswer')}
                  onPress={() => shareText(null, both)}
                />
              </View>
            </>
          ) : null}
          {loading && (
            <View
              accessible
              role="progressbar"
              aria-label={t('controls.loading')}
              style={[styles.waiting, { height: height / 2 }]}
            >
              <VectorAnimation loop source={writing} style={styles.animation} />
            </View>
          )}
        </FadeIn>
      ) : (
        <FadeIn key="information">
          <Text style={styles.information}>{t('helpScreen.askAnything').trim()}</Text>
          <View style={styles.line}>
            <Touchable role="link" onPress={onPressLearnMore}>
              <Text style={[styles.information, styles.link]}>{t('helpScreen.learnHow')}</Text>
            </Touchable>
            <Text style={styles.information}>{t('helpScreen.mostOfQuestions').trim()}</Text>
          </View>
          {limits ? <Text style={styles.limits}>{limits}</Text> : null}
        </FadeIn>
      )}
      {renderFooter?.()}
    </ScrollView>
  );
});

/**
 * The link and the text after it are separate pieces in a wrapping row. The trimmed text brings no
 * blank of its own, so the column gap sets them apart; on a narrow screen the second piece moves
 * below. The waiting style only centres the animation, as its height, half the frame's, is given
 * where it is drawn: 400 for a frame of 800.
 */
const styles = StyleSheet.create({
  content: { paddingHorizontal: Padding.MEDIUM },
  information: { ...FontStyle.TEXT_BIG, textAlign: 'center' },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: BLANK },
  limits: { ...FontStyle.TEXT_SMALL, marginTop: Padding.MEDIUM, color: Color.BLACK_60, textAlign: 'center' },
  link: { color: Color.IOS_BLUE, textDecorationLine: 'underline' },
  question: { ...FontStyle.TITLE_NORMAL, color: Color.IOS_BLUE },
  answer: { ...FontStyle.TEXT_BIG, marginTop: Padding.MEDIUM },
  icons: { flexDirection: 'row', gap: Padding.MEDIUM, marginTop: Padding.MEDIUM },
  waiting: { alignItems: 'center', justifyContent: 'center' },
  animation: { width: ANIMATION_SIZE, height: ANIMATION_SIZE },
});
