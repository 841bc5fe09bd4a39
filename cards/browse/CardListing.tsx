/*
 * Shows the folders of one tab in a list, with notices and sections above and suggestions below.
 * useTabContent supplies what is known of the tab, useTabRequests gets the criteria from it and
 * returns the functions to retry and fetch more, and the results are shaped here into items,
 * header and footer. While a tab is inactive before and after a change, the memo skips its new
 * props, so it catches up when it becomes active.
 */
import { List } from 'immutable';
import { memo, useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getFrame, isKavloApp, isVorlaApp } from '@/core/config';
import { MiniCardsViewMode } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { failureOf } from '@/core/request/failure';
import type { ImmutableTag, Tag } from '@/data/records';
import type { ImmutableSuggestion } from '@/data/suggestions/actions';
import type { LongListHandle } from '@/ui/lists/types';
import type { PageScrollProps } from '@/ui/tabs/types';
import { hasNotch, Padding } from '@/ui/tokens';
import { newFolderItem } from '../lists/CreateCardPlaceholder';
import { Listing, type ListingItem } from '../lists/Listing';
import type { CardViewProps } from '../lists/parts/cardParts';
import { ListHeader } from './parts/ListHeader';
import { SuggestionsFooter } from './parts/SuggestionsFooter';
import { useTabContent } from './parts/useTabContent';
import { useTabRequests } from './parts/useTabRequests';
import { useViewModeChange } from './parts/useViewModeChange';

/** Between the suggestions and the window's lower edge, once they have been scrolled to. */
const BELOW_FOOTER = hasNotch ? 76 : 48;

/**
 * The title is absent when the user starts from the button and present when a suggestion is taken.
 */
export type NewFolder = { title?: string; tags: readonly Partial<Tag>[] };

type Props = {
  homeId: string;
  /** The title of the tab's tag, or `TABS.HOME_ALL`. */
  tabId: string;
  /** The tab of all folders has none. */
  shortcutTag?: ImmutableTag;
  /** It is the tab on screen. */
  active: boolean;
  tabIndex: number;
  headerMaxHeight: number;
  scrollViewProps: PageScrollProps;
  onCardPress: CardViewProps['onPress'];
  onAddNewPress: (folder: NewFolder) => void;
  onAddSuggestion: (folder: NewFolder) => void;
  onScrollEnd?: () => void;
};

/** The folders of one tab, with what stands above and below them. */
export const CardListing = memo(
  function CardListing(props: Props) {
    const { homeId, tabId, shortcutTag, active, scrollViewProps, headerMaxHeight } = props;
    const list = useRef<LongListHandle>(null);
    // A ref, as changing it needs no render. Adding a suggestion sets it; the next scroll by the
    // user or the next change of content size clears it.
    const scrollsToFooter = useRef(false);
    const [wasShown, setWasShown] = useState(active);
    // Set during render, so React renders again before it goes on to the children. The flag is not
    // set back: a tab mounts its list at its first showing and keeps it afterwards.
    if (active && !wasShown) setWasShown(true);
    const [asksForMore, setAsksForMore] = useState(false);

    const tagTitle = shortcutTag && tabId;
    const content = useTabContent({ homeId, tabId, suggestionsFor: tagTitle, active });
    const { cards, viewSelector, placeholders, loading, isFetched } = content;
    const { hasAsked, retry, fetchMore } = useTabRequests({
      homeId,
      tabId,
      tagTitle,
      active,
      criteria: content.criteria,
      wantsSuggestions: isVorlaApp && Boolean(tagTitle),
      onSwitch: () => scrollViewProps.resetTabScroll(props.tabIndex),
    });
    // Ends the request for more when loading has stopped. The fetch must show as loading by the
    // render that follows the call, or the flag is dropped at once.
    if (asksForMore && !loading) setAsksForMore(false);

    // With folders present the tile is offered right away. An empty tab waits until it has asked,
    // nothing is loading and there are no placeholders, so the tile does not flash up before the
    // answer.
    const offersNew =
      !cards.isEmpty() || (hasAsked && !loading && placeholders.isEmpty() && !content.placeholdersLoading);
    const items = useMemo((): List<ListingItem> => {
      if (!offersNew) return cards;
      const item = newFolderItem(shortcutTag?.get('title') ?? t('cards.tabs.noTag'));
      // Large cards get the tile last, other views first. Immutable's push and unshift return new
      // lists, so `cards` stays as it was: two folders make three items, while the header is still
      // told 2.
      return viewSelector.view === MiniCardsViewMode.LARGE
        ? List<ListingItem>(cards).push(item)
        : List<ListingItem>(cards).unshift(item);
    }, [cards, offersNew, shortcutTag, viewSelector.view]);

    const changeViewMode = useViewModeChange({ homeId, tabId, viewMode: viewSelector.view, items, list });

    const keepList = scrollViewProps.ref;
    // Both this component and the tab view need the handle. A stable callback matters, because
    // React would otherwise call the old one with null and the new one with the handle on each
    // render.
    const setList = useCallback(
      (handle: LongListHandle | null) => {
        list.current = handle;
        keepList(handle);
      },
      [keepList],
    );

    const addNew = () => props.onAddNewPress({ tags: shortcutTag ? [toPlain(shortcutTag)] : [] });
    const addSuggestion = (suggestion: ImmutableSuggestion) => {
      // Set before the parent is told, so the flag stands when the added folder changes the
      // content's size.
      scrollsToFooter.current = true;
      props.onAddSuggestion({
        title: suggestion.get('title'),
        tags: toPlain(suggestion.get('tags')) ?? [],
      });
    };
    /** The folder that was just added would push the suggestions out of sight. */
    const showFooter = (_: number, height: number) => {
      // Goes on after an added suggestion, or when the tab has no folders and the suggestions are
      // its main content.
      if (!scrollsToFooter.current && !cards.isEmpty()) return;
      scrollsToFooter.current = false;
      // How far the content reaches past the window. With a height of 1000, a window of 800 and no
      // notch it is 1000 + 48 - 800 = 248, less twice the small padding. At zero or below
      // everything fits and nothing scrolls.
      const offset = height - 2 * Padding.SMALL + BELOW_FOOTER - getFrame().height;
      if (offset > 0) setTimeout(() => list.current?.scrollToOffset({ offset, animated: true }));
    };

    // An error counts while the tab has never been fetched and is not loading, so folders that
    // came earlier stay free of a notice.
    const failed = !isFetched && !loading && content.error;
    const load = {
      status: failed ? failureOf(content.error) : loading ? ('loading' as const) : ('done' as const),
      retry,
    };

    // Stands after the hooks, whose order may not change between the hidden and the shown state.
    if (!wasShown) return null;
    return (
      <View testID={`CardListing#${tabId}`} style={styles.tab}>
        <Listing
          ref={setList}
          scrollViewProps={scrollViewProps}
          viewMode={viewSelector.view}
          data={items}
          hasMore={content.hasMoreCards}
          fetchMore={() => {
            setAsksForMore(true);
            fetchMore();
          }}
          isLoading={loading}
          showSpinner={asksForMore || cards.isEmpty() || content.isSorting}
          onCardPress={props.onCardPress}
          onAddNewPress={addNew}
          onScrollStart={() => {
            // A user who starts to scroll takes over, and the pending move to the suggestions is
            // given up.
            scrollsToFooter.current = false;
          }}
          onScrollRest={props.onScrollEnd}
          onContentSizeChange={showFooter}
          renderHeader={() => (
            <ListHeader
              {...content}
              homeId={homeId}
              tabId={tabId}
              shortcutTag={shortcutTag}
              cardsSize={cards.size}
              headerMaxHeight={headerMaxHeight}
              onViewModeChange={changeViewMode}
              load={load}
            />
          )}
          renderFooter={() =>
            isKavloApp || (loading && cards.isEmpty()) ? null : (
              <SuggestionsFooter
                homeId={homeId}
                cards={cards}
                stored={placeholders}
                onAdd={addSuggestion}
                onAddAnything={addNew}
              />
            )
          }
        />
      </View>
    );
  },
  (before, now) => !before.active && !now.active,
);

const styles = StyleSheet.create({ tab: { flex: 1 } });
