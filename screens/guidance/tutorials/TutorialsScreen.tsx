/*
 * Lists the tutorials under a title and a picture, and opens one when it is tapped or named by a
 * link. Both ways go through the same function, which navigates to the tutorial page and then logs
 * the opening. The list itself is put together once, when the module loads. For the current
 * language, the first slides are fetched ahead in the background, and the list does not wait for
 * them.
 */
import { useCallback, useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { hasSupport } from '@/core/alerts/support';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, HVW_SCREEN_SOURCES } from '@/core/analytics/events';
import { HVW_TUTORIALS } from '@/core/constants/guidance';
import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import type { TutorialRecord } from '@/core/guidance/types';
import { type ShortenedLocale, t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { shortenedLanguage } from '@/core/session/selectors';
import { prefetchImage } from '@/platform/persistence/imageCache';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { getTutorialMediaURL } from '@/ui/icons/remoteImages';
import { LongList } from '@/ui/lists/LongList';
import { Color, FontStyle, NAVIGATION_BAR_HEIGHT, Padding } from '@/ui/tokens';
import { GuidanceHeader } from './parts/GuidanceHeader';
import { TutorialTile } from './parts/TutorialTile';

const PICTURE = require('@/src/images/vorla/how_it_works.webp');
/**
 * Width over height. With the height left to 'auto', a picture drawn 343 wide becomes 230 high.
 */
const PICTURE_PROPORTION = 1029 / 690;

const CHAT_TUTORIAL = 'chat';
/** Without support there is nobody to chat with. */
const TUTORIALS = HVW_TUTORIALS.filter(({ name }) => name !== CHAT_TUTORIAL || hasSupport());

/** So that a tutorial shows its first page at once when it is opened from the list. */
async function preloadTutorialsFirstSlides(locale: ShortenedLocale) {
  try {
    // Tutorials with no pages in this language are dropped before an address is asked for, whether
    // the entry is missing or empty. Slides count from 1 here.
    const slides = TUTORIALS.filter(({ pages }) => pages[locale]?.length).map(({ name }) =>
      getTutorialMediaURL(name, { index: 1, locale }),
    );
    await prefetchImage(slides.filter((url) => url !== null));
  } catch (error) {
    // Preloading is only a head start, so a failure is logged and goes no further; the caller does
    // not wait for the promise or handle its rejection.
    logError(ERRORS.VORLA_WORK_TUTORIALS.IMAGE_PRELOADING, error);
  }
}

const keyOf = ({ name }: TutorialRecord) => name;

/** All tutorials. A link can name one of them, which then opens by itself. */
export function TutorialsScreen({ navigation, route }: ScreenProps<'Tutorials'>) {
  // The screen can be opened without params, hence the empty object.
  const { backTitle = t('settings.settingsSectionTitle'), tutorialName, tutorialPage } = route.params ?? {};
  const locale = useSelector(shortenedLanguage);
  useStatusBarStyle('dark-content');

  const openTutorial = useCallback(
    (tutorial: TutorialRecord, page: number | string = 1) => {
      navigation.navigate(RouteNames.TUTORIAL_PAGE, { tutorial, page });
      void Analytics.logEvent(EVENTS.OPEN_HVW_TUTORIAL, {
        source: HVW_SCREEN_SOURCES.HVW_ROOT,
        action: `${ACTIONS.OPEN_HVW_TUTORIAL_SUFFIX}${tutorial.name}`,
      });
    },
    [navigation],
  );

  // React takes what an effect returns for its cleanup, so void keeps the promise from it. A
  // change of language fetches the slides of the new one.
  useEffect(() => void preloadTutorialsFirstSlides(locale), [locale]);

  const checkDeepLinkingAndNavigate = () => {
    if (tutorialName === undefined && tutorialPage === undefined) return;
    // Cleared first: the way back leads here, and must not open it again.
    navigation.setParams({ tutorialName: undefined, tutorialPage: undefined });
    // An unknown name, or a page without a name, finds nothing: the link is used up and the list
    // stays. The same goes for the chat tutorial when it was filtered out.
    const tutorial = TUTORIALS.find(({ name }) => name === tutorialName);
    // The page is passed on as the link gave it, even as text. If it is undefined, the default of
    // 1 steps in.
    if (tutorial) openTutorial(tutorial, tutorialPage);
  };
  useOnReturn(checkDeepLinkingAndNavigate);

  const renderItem = useCallback(
    ({ item }: { item: TutorialRecord }) => {
      // A line separates tiles of the same group, so it is left out before a tile that begins a
      // section and after the last one. With A (section), B, C (section), only A gets a line.
      const next = TUTORIALS[TUTORIALS.indexOf(item) + 1];
      return (
        <TutorialTile
          tutorial={item}
          locale={locale}
          withLine={Boolean(next && !next.header[locale]?.section)}
          onPress={() => openTutorial(item)}
        />
      );
    },
    [locale, openTutorial],
  );

  return (
    <View style={styles.screen}>
      <GuidanceHeader onBack={() => navigation.goBack()} backTitle={backTitle} />
      <View style={styles.list}>
        <LongList
          testID="TutorialsScreen"
          data={TUTORIALS}
          keyExtractor={keyOf}
          renderItem={renderItem}
          overScrollMode="never"
          contentContainerStyle={styles.content}
          ListHeaderComponent={
            <>
              <Text role="heading" allowFontScaling={false} style={styles.title}>
                {t('tutorials.mainTitle')}
              </Text>
              <Image aria-hidden source={PICTURE} style={styles.picture} />
            </>
          }
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: NAVIGATION_BAR_HEIGHT, backgroundColor: Color.WHITE },
  list: { flex: 1 },
  content: { paddingHorizontal: Padding.SMALL, paddingBottom: Padding.BIG },
  title: { ...FontStyle.TITLE_HUGE, marginVertical: Padding.SMALL },
  picture: { width: '100%', height: 'auto', aspectRatio: PICTURE_PROPORTION, borderRadius: 12 },
});
