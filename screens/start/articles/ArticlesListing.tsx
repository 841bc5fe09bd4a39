/*
 * Lists the combined feed of a home as large cards, or shows a partner's page instead when an
 * address for one is set. A link can name an article: its id moves from the route parameter into
 * local state, waits there until the tab is active, and is dropped after one attempt to scroll.
 * The list handle is shared with the surrounding tab page, which gets it through scrollViewProps,
 * and pressing a card logs the tap before the article is opened.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { KAVLO_NEWS } from '@/core/constants/app';
import type { RouteParams, ScreenProps } from '@/core/navigation/types';
import { getCombinedFeed } from '@/data/homes/feed';
import type { FeedArticle } from '@/data/records';
import type { HomeListProps } from '@/screens/activity/lists/types';
import { openArticle } from '@/tiles/feed/openArticle';
import { updateFeedArticleViewStatus } from '@/tiles/feed/viewStatus';
import { useLatest } from '@/ui/hooks/useLatest';
import { useSelectorWhile } from '@/ui/hooks/useSelectorWhile';
import { useTimeout } from '@/ui/hooks/useTimeout';
import { LongList } from '@/ui/lists/LongList';
import type { LongListHandle, RenderItem } from '@/ui/lists/types';
import { lazyPage } from '@/ui/tabs/lazyPage';
import { Padding, SELECTOR_BAR_HEIGHT, STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { HeroCard } from './HeroCard';
import { PartnerNews } from './PartnerNews';

/**
 * Time in milliseconds for the list to draw its rows before it is asked to scroll to one.
 */
const UNTIL_DRAWN = 250;
/** An article that a link names stops below the header, which is then collapsed. */
const BELOW_HEADER = SELECTOR_BAR_HEIGHT + STATUS_BAR_HEIGHT + Padding.MEDIUM;

const keyOf = ({ id }: FeedArticle) => id;

/** The article that a link to this tab names, until the list has been scrolled to it. */
function useLinkedArticle() {
  const { params } = useRoute<RouteProp<RouteParams, 'HomeStart'>>();
  const navigation = useNavigation<ScreenProps<'HomeStart'>['navigation']>();
  const [articleId, setArticleId] = useState<string>();
  const given = params?.articleId;
  // The parameter is cleared as soon as it is copied. The next run then finds undefined and stops,
  // leaving the state as it is, and a later link to the same article counts as a change again.
  useEffect(() => {
    if (!given) return;
    setArticleId(given);
    navigation.setParams({ articleId: undefined });
  }, [given, navigation]);
  return [articleId, () => setArticleId(undefined)] as const;
}

/** The articles, as a tab of the start screen. Whoever comes to see them has seen them all. */
export const ArticlesListing = lazyPage(
  ({ homeId, active, scrollViewProps, containerStyle }: HomeListProps) => {
    const articles = useSelectorWhile(active, (state) => getCombinedFeed(state, homeId));
    const [articleId, forgetArticle] = useLinkedArticle();
    const list = useRef<LongListHandle>(null);

    // The effect depends on the function and not on the articles, so a new list is by itself no
    // reason to mark again.
    const markSeen = useLatest(() => updateFeedArticleViewStatus({ feedArticles: articles }));
    useEffect(markSeen, [markSeen]);

    // The id is forgotten even if there is no list to scroll, so an old link cannot move the list
    // later on.
    const scrollToArticle = () => {
      if (articleId) list.current?.scrollToItem(articleId, { viewOffset: BELOW_HEADER });
      forgetArticle();
    };
    // The delay is null while the tab is inactive, so a link that comes early stays in state until
    // the tab is opened.
    useTimeout(scrollToArticle, articleId && active ? UNTIL_DRAWN : null);

    const open = useLatest((article: FeedArticle) => {
      const { title, url } = article;
      void Analytics.logEvent(EVENTS.FEED_TAPPED, { homeId, title, url });
      openArticle(article);
    });
    // HeroCard is memoized, so a steady open function lets cards whose article is unchanged skip
    // rendering.
    const renderItem: RenderItem<FeedArticle> = useCallback(
      ({ item }) => <HeroCard card={item} openWebViewWithURL={open} />,
      [open],
    );

    // Both holders need the handle, and React also calls this with null on unmounting, which
    // clears both. In the list below, ref has to come after the spread, or the one from
    // scrollViewProps would replace this.
    const handleRef = useLatest((handle: LongListHandle | null) => {
      list.current = handle;
      scrollViewProps.ref(handle);
    });

    // This return stands below the hooks because React needs the same hooks in the same order on
    // each render.
    if (KAVLO_NEWS) return <PartnerNews address={KAVLO_NEWS} containerStyle={containerStyle} />;
    return (
      <LongList
        {...scrollViewProps}
        ref={handleRef}
        testID="ArticlesListing"
        data={articles}
        keyExtractor={keyOf}
        renderItem={renderItem}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        contentContainerStyle={containerStyle}
      />
    );
  },
);
