/*
 * Shows one legal text at a time and lets the reader switch to its counterpart without leaving the
 * screen. `dataType` is the state behind it all: it picks the row of PAGES that gives the title,
 * the file and the target of the second button. A switch only sets that state, so the navigation
 * stack does not grow and Back leaves the screen at once, whichever text is open.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logSingleStep, logStep } from '@/auth/kit/logStep';
import { authStyles } from '@/auth/kit/styles';
import { useScreenBackButton } from '@/auth/kit/useScreenBackButton';
import { EVENTS } from '@/core/analytics/events';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { TERMS_PRIVACY_DATA_TYPES } from '@/data/account/legalPages';
import { ACTION_BUTTON_TYPES } from '@/ui/buttons/ActionButton';
import { documents } from './documents';
import { BigButton } from './parts/buttons';
import { FADE, Foot } from './parts/Foot';
import { WebPage } from './WebPage';

const { TERMS, PRIVACY, GENERAL, KAVLO_PRIVACY } = TERMS_PRIVACY_DATA_TYPES;

/** `next` is what the second button leads to. */
const PAGES = {
  [TERMS]: { title: 'termsOfService.readTermsTitle', document: documents.terms, next: PRIVACY },
  [PRIVACY]: { title: 'termsOfService.readPrivacyTitle', document: documents.privacy, next: TERMS },
  [GENERAL]: { title: 'termsOfService.generalTitle', document: documents.generalSummary, next: PRIVACY },
  [KAVLO_PRIVACY]: {
    title: 'termsOfService.readPrivacyTitle',
    document: documents.partnerPrivacy,
    next: null,
  },
} as const;

/**
 * From GENERAL the second button leads to PRIVACY, and from then on it alternates between PRIVACY
 * and TERMS, so GENERAL does not come back.
 */
type DataType = keyof typeof PAGES;
type Props = ScreenProps<'TermsAndPrivacy'>;

/** The legal texts in full. Its events name the text that is shown as their source, not the way here. */
export function TermsAndPrivacyScreen({ navigation, route }: Props) {
  // Kept as state without a setter, so it stays at the first text while `dataType` moves on, and
  // the opening event below is not sent again at a switch. Without a parameter the terms are
  // opened.
  const [openedOn] = useState(route.params?.dataType ?? TERMS);
  const [dataType, setDataType] = useState<DataType>(openedOn);
  const { title, document, next } = PAGES[dataType];

  useEffect(() => logStep(EVENTS.SCR_TC_PP_DETAILED, { source: openedOn }), [openedOn]);

  const handleGoBack = () => {
    logStep(EVENTS.BTN_BACK_TC_PP_DETAILED, { source: dataType });
    navigation.goBack();
  };
  // The device's back button takes the same way as the button on the screen, so both log the event
  // before leaving.
  useScreenBackButton(handleGoBack);

  const handleChangeDataType = (target: DataType) => {
    // Logged with the text that is being left: going from TERMS to PRIVACY gives TERMS as the
    // source.
    logStep(EVENTS.BTN_READ_TC_PP_DETAILED, { source: dataType });
    setDataType(target);
  };

  // The second button needs the Vorla app and a `next`; the partner's privacy text has null there
  // and gets the back button alone.
  const renderBottom = () => (
    <Foot fade={FADE.TWO_BUTTONS}>
      <BigButton title={t('header.back')} onPress={handleGoBack} />
      {isVorlaApp && next && (
        <BigButton
          type={ACTION_BUTTON_TYPES.CANCEL}
          title={t(PAGES[next].title)}
          onPress={() => handleChangeDataType(next)}
          testID="IntroScreenLearnMoreButton"
        />
      )}
      <View style={authStyles.bottomContainer} />
    </Foot>
  );

  return (
    <View testID="TermsAndPrivacyScreen" style={styles.screen}>
      <WebPage
        title={t(title)}
        filename={document()}
        onFirstScroll={() => logSingleStep(EVENTS.SCR_TC_AND_PRIVACY_DETAIL_SCROLLED, { source: dataType })}
        renderBottom={renderBottom}
      />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
