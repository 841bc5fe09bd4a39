/*
 * Puts the About page together and supplies what its rows do: rate the app, or open its store
 * page, the tutorials or the privacy page. The handlers are made here, where navigation and the
 * modal are at hand, and go down to the listing as props, while the footer gets the update's label
 * from the store. A review can start from its row or, when showReviewDialog is set, by itself
 * after the page has opened; both ways run the same rateApp.
 */
import { useEffect } from 'react';
import { Image, Linking, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { hasSupport, openContactSupportComposer } from '@/core/alerts/support';
import { EVENTS, TERMS_AND_PRIVACY_SOURCE_SCREEN } from '@/core/analytics/events';
import { IS_IN_STORE, PLAY_MARKET_LINK } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { codePushLabel } from '@/core/session/selectors';
import { TERMS_PRIVACY_DATA_TYPES } from '@/data/account/legalPages';
import { requestStoreReview } from '@/platform/services/storeReview';
import { SelectorButton } from '@/ui/buttons/SelectorButton';
import { useLatest } from '@/ui/hooks/useLatest';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import type { SettingsPageProps } from '@/ui/settings/pages';
import { SettingsPage } from '@/ui/settings/SettingsPage';
import { Color, Padding } from '@/ui/tokens';
import { AboutVorlaListing } from './parts/AboutVorlaListing';
import { Footer } from './parts/Footer';
import { logPress } from './parts/logPress';

const LOGO = require('@/src/images/VorlaLogoFullWidth.png');
const FILM = require('@/src/videos/BokehLights.mp4');

/**
 * Serves the store row and is the fallback of rateApp. A link that cannot be opened is passed over
 * in silence, as the catch keeps the rejection from going unhandled.
 */
const openAppInGooglePlay = () => {
  logPress(EVENTS.TAP_VISIT_AT_STORE);
  void Linking.openURL(PLAY_MARKET_LINK).catch(() => undefined);
};

/** The app, who makes it, and the ways to both. */
export function AboutVorlaScreen({ navigation, showReviewDialog = false }: SettingsPageProps<'about'>) {
  const { hideModalScreen } = usePopup();
  const label = useSelector(codePushLabel);

  // requestStoreReview answers whether the dialog could be asked for. If not, the store's page is
  // opened, which logs an event of its own, so such a press leaves two. In a build outside a store
  // the press is logged and nothing else happens.
  const rateApp = useLatest(async () => {
    logPress(EVENTS.TAP_REVIEW_VORLA);
    if (IS_IN_STORE && !(await requestStoreReview())) openAppInGooglePlay();
  });
  // What afterInteractions returns becomes the cleanup of the effect, run when the page goes or a
  // dependency changes. rateApp is a dependency, so it has to keep its identity between draws, or
  // the review would be asked for again.
  useEffect(() => (showReviewDialog ? afterInteractions(rateApp) : undefined), [showReviewDialog, rateApp]);

  // The modal is closed before navigating, here and in openPrivacy, so that it does not stay over
  // the screen that was asked for.
  const openTutorials = () => {
    logPress(EVENTS.OPEN_HVW_ROOT);
    hideModalScreen();
    navigation.navigate(RouteNames.TUTORIALS, { backTitle: t('settings.settingsSectionTitle') });
  };
  const openPrivacy = () => {
    logPress(EVENTS.OPEN_ABOUT_PRIVACY);
    hideModalScreen();
    navigation.navigate(RouteNames.TERMS_AND_PRIVACY, {
      dataType: TERMS_PRIVACY_DATA_TYPES.GENERAL,
      source: TERMS_AND_PRIVACY_SOURCE_SCREEN.SETTINGS,
    });
  };

  const renderSupportButton = () => (
    <View style={styles.support}>
      <SelectorButton
        title={t('fabMenu2.intercom')}
        icon={AppIcons.CHAT}
        richIcon
        onPress={openContactSupportComposer}
        textStyle={styles.supportText}
      />
    </View>
  );

  // Without support there is no header button, and the listing drops its contact section by the
  // same check.
  return (
    <SettingsPage
      active="about"
      navigation={navigation}
      videoSource={FILM}
      renderHeader={hasSupport() ? renderSupportButton : undefined}
    >
      <AboutVorlaListing
        renderHeader={() => <Image aria-hidden source={LOGO} style={styles.logo} />}
        renderFooter={() => <Footer updateLabel={label} />}
        openAppInGooglePlay={openAppInGooglePlay}
        rateApp={rateApp}
        openTutorials={openTutorials}
        openPrivacy={openPrivacy}
      />
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  support: { alignItems: 'flex-end', padding: 2 * Padding.SMALL },
  logo: { width: 83, height: 72, alignSelf: 'center', marginTop: Padding.BIG },
  supportText: { color: Color.VORLA_DARK_BLUE },
});
