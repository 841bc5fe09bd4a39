import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS, HVW_SCREEN_SOURCES } from '@/core/analytics/events';
import type { ScreenProps } from '@/core/navigation/types';
import { shortenedLanguage } from '@/core/session/selectors';
import { TutorialComponent } from '@/ui/hints/TutorialComponent';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color, REGULAR_NAV_BAR_HEIGHT } from '@/ui/tokens';
import { GuidanceHeader } from './parts/GuidanceHeader';

/** One tutorial. `page` counts from 1 and comes from a link, so it can be anything. */
export function TutorialPageScreen({ navigation, route }: ScreenProps<'TutorialPage'>) {
  const { tutorial, page, title } = route.params;
  const locale = useSelector(shortenedLanguage);
  const pageCount = tutorial?.pages?.[locale]?.length ?? 0;
  const wanted = Number(page);
  const startIndex = Number.isInteger(wanted) && wanted >= 1 && wanted <= pageCount ? wanted - 1 : 0;
  useStatusBarStyle('dark-content');

  const logAboutSlideView = (index: number) =>
    void Analytics.logEvent(EVENTS.VIEW_HVW_TUTORIAL_SLIDE, {
      source: HVW_SCREEN_SOURCES.HVW_TUTORIAL,
      // The reports know the parameter by this name.
      titile: tutorial?.name,
      screen_index: index,
    });

  // biome-ignore lint/correctness/useExhaustiveDependencies: the page shown first, once
  useEffect(() => logAboutSlideView(startIndex), []);

  return (
    <View style={styles.screen}>
      <GuidanceHeader
        onBack={() => navigation.goBack()}
        title={title}
        backTestID="SettingsScreen.SettingsGoHomeButton"
      />
      {tutorial?.pages && (
        <TutorialComponent
          tutorial={tutorial}
          locale={locale}
          initialSlideIndex={startIndex}
          onSlideChange={logAboutSlideView}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The tutorial keeps clear of the status bar by itself.
  screen: { flex: 1, paddingTop: REGULAR_NAV_BAR_HEIGHT, backgroundColor: Color.WHITE },
});
