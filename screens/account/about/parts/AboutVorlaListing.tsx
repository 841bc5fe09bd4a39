/*
 * Lists the sections of the About page as collapsible blocks between an optional header and
 * footer. The build's constants and hasSupport decide which are listed, and the handlers from the
 * page are passed on to the sections that use them. Contents are given as functions, so it is left
 * to CollapsibleSection when to draw them.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { hasSupport } from '@/core/alerts/support';
import { IS_IN_STORE } from '@/core/constants/app';
import { HAS_RECOMMEND_LINK } from '@/core/i18n/links';
import { t } from '@/core/i18n/translate';
import { CollapsibleSection } from '@/ui/settings/CollapsibleSection';
import { Padding } from '@/ui/tokens';
import {
  VorlaContactSection,
  VorlaLearnSection,
  VorlaPlatformsSection,
  VorlaRecommendSection,
} from './sections';

/**
 * An id is also part of a text key: 'learn' takes its title from 'aboutVorla.learn.title'. A new
 * id needs such a text.
 */
const ABOUT_VORLA_SECTIONS = {
  LEARN: 'learn',
  PLATFORMS: 'platforms',
  RECOMMEND: 'recommend',
  CONTACT: 'contact',
} as const;
const { LEARN, PLATFORMS, RECOMMEND, CONTACT } = ABOUT_VORLA_SECTIONS;

type Props = {
  renderHeader?: () => ReactNode;
  renderFooter?: () => ReactNode;
  openAppInGooglePlay: () => void;
  rateApp: () => void;
  openTutorials: () => void;
  openPrivacy: () => void;
};

/** The sections, without those that this build has nothing for. */
export function AboutVorlaListing({ renderHeader, renderFooter, rateApp, ...open }: Props) {
  // A section that does not apply leaves false in the list, which the map below skips. Recommend
  // needs one of two conditions, as its two rows hide separately: a build outside a store but with
  // a link still shows the sharing row.
  const sections = [
    { id: LEARN, renderContent: () => <VorlaLearnSection {...open} /> },
    IS_IN_STORE && { id: PLATFORMS, renderContent: () => <VorlaPlatformsSection {...open} /> },
    (IS_IN_STORE || HAS_RECOMMEND_LINK) && {
      id: RECOMMEND,
      renderContent: () => <VorlaRecommendSection rateApp={rateApp} />,
    },
    hasSupport() && { id: CONTACT, renderContent: () => <VorlaContactSection /> },
  ];
  return (
    <>
      {renderHeader?.()}
      {sections.map(
        (section) =>
          section && (
            <CollapsibleSection
              key={section.id}
              {...section}
              title={t(`aboutVorla.${section.id}.title`)}
              containerStyle={styles.section}
            />
          ),
      )}
      {renderFooter?.()}
    </>
  );
}

const styles = StyleSheet.create({ section: { marginBottom: Padding.MEDIUM } });
