/*
 * Covers the screen with a page that explains a home's gallery. One button closes it through the
 * caller, who owns the visibility, and the other lays a tutorial on top. The tutorial is local
 * state of the inner component, so leaving it returns to the explanation and does not close the
 * layer.
 */
import { useState } from 'react';
import { StatusBar, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { BottomButtons } from '@/auth/kit/BottomButtons';
import { HORIZONTAL_PADDINGS } from '@/auth/kit/styles';
import { TutorialNames } from '@/core/constants/app';
import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { t } from '@/core/i18n/translate';
import { shortenedLanguage } from '@/core/session/selectors';
import { TutorialComponent } from '@/ui/hints/TutorialComponent';
import { ModalLayer } from '@/ui/layers/ModalLayer';
import { SlidingIn } from '@/ui/layers/SlidingIn';
import { Color, FontStyle } from '@/ui/tokens';

/**
 * Looked up once, when the module loads. It is undefined if no entry has that name, which is why
 * the render checks it.
 */
const tutorial = HVW_TUTORIALS.find(({ name }) => name === TutorialNames.GALLERY);

type Props = { isExplanationVisible: boolean; closeModal: () => void };

/**
 * Sits inside the layer, so that `showsTutorial` is lost with the content and starts as false the
 * next time it is mounted.
 */
function Explanation({ closeModal }: Pick<Props, 'closeModal'>) {
  const locale = useSelector(shortenedLanguage);
  const [showsTutorial, setShowsTutorial] = useState(false);

  // The tutorial comes last and fills the page, so it hides the texts and buttons while they stay
  // mounted below it.
  return (
    <SlidingIn>
      <StatusBar hidden />
      <View style={styles.page}>
        <View style={styles.aboveTexts} />
        <View style={styles.texts}>
          <Text role="heading" allowFontScaling={false} style={styles.title}>
            {t('explainScreen.homeGallery')}
          </Text>
          <Text allowFontScaling={false} style={styles.text}>
            {t('explainScreen.explain')}
          </Text>
        </View>
        <BottomButtons
          blueBtnTitle={t('explainScreen.confirmButton')}
          onPressBlueBtn={closeModal}
          whiteBtnTitle={t('explainScreen.infoButton')}
          onPressWhiteBtn={() => setShowsTutorial(true)}
        />
        {showsTutorial && tutorial && (
          <View style={styles.tutorial}>
            <TutorialComponent
              tutorial={tutorial}
              locale={locale}
              onBackButtonPress={() => setShowsTutorial(false)}
            />
          </View>
        )}
      </View>
    </SlidingIn>
  );
}

/** What the gallery of a home is for. */
export const ExplainComponent = ({ isExplanationVisible, closeModal }: Props) => (
  <ModalLayer visible={isExplanationVisible} onRequestClose={closeModal}>
    <Explanation closeModal={closeModal} />
  </ModalLayer>
);

/**
 * The content is pushed to the bottom, with a spacer of 300 above it that may shrink. If the texts
 * and buttons need 400 of a page 600 high, the spacer gives up 100 and keeps 200, and the buttons
 * stay in view.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end', backgroundColor: Color.GRAY_1 },
  // As much as a low window of a browser leaves.
  aboveTexts: { flexBasis: 300, flexShrink: 1 },
  texts: { marginHorizontal: HORIZONTAL_PADDINGS },
  title: { ...FontStyle.TITLE_HUGE, color: Color.BLACK(80), textAlign: 'center' },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100, textAlign: 'center', marginVertical: 40 },
  tutorial: { ...StyleSheet.absoluteFill, backgroundColor: Color.WHITE },
});
