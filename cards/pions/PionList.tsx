/*
 * Shows the contents of one folder as a single sectioned list and handles what is done to its
 * rows. `useCardContent` supplies the items, `useSettled` decides how much of them may be shown
 * yet, and `getSections` combines both with the titles, footers and extras built here. Row
 * callbacks fold a row away before it is dismissed or acted on, and send moves to the store.
 * Scrolling has several sources, namely the handle, an item to bring into view, the suggestions
 * and a focused field, and they all share the one `list` ref.
 */
import { type ReactElement, type Ref, useCallback, useImperativeHandle, useRef } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { movePion } from '@/data/cards/actions';
import { isCardFetched } from '@/data/cards/selectors';
import { hasId } from '@/data/entries';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { CardAssets } from '@/partner/CardAssets';
import { showNewField } from '@/platform/input/focus';
import { TasksContainer } from '@/tasks/card/TasksContainer';
import { useLatest } from '@/ui/hooks/useLatest';
import { useFrame } from '@/ui/layers/useFrame';
import { edgeKey, SectionedList } from '@/ui/lists/SectionedList';
import type { LongListHandle } from '@/ui/lists/types';
import { NAV_BAR_NEIGHT } from '@/ui/tokens';
import { onActionDismiss, useActionTiles } from '../actionTiles/useActionTiles';
import { foldAway } from './FoldingRow';
import { AddSomethingButton } from './parts/AddSomethingButton';
import { type Direction, moveWithin } from './parts/moveWithin';
import { PionListComponent } from './parts/PionListComponent';
import { Placeholders } from './parts/Placeholders';
import { SectionTitle } from './parts/SectionTitle';
import { SuggestionsListContainer } from './parts/SuggestionsListContainer';
import { getSections } from './parts/sections';
import { TaggedWithPlaceholder } from './parts/TaggedWithPlaceholder';
import { useCardContent, useCardOfRows } from './parts/useCardContent';
import { SCROLL_DELAY, useScrollToPion } from './parts/useScrollToPion';
import { useScrollToSuggestions } from './parts/useScrollToSuggestions';
import { useSettled } from './parts/useSettled';
import { useDeletionReset } from './useDeletionReset';

/**
 * What a parent can ask of the list through `ref`.
 */
export type PionListHandle = {
  scrollToTop: () => void;
  /** Offers the ways to enter brand and model. */
  openAddProductInfoOverlay: () => void;
};

export type PionListProps = {
  navigation: ScreenNavigation;
  /** While the folder is being made, its stand-in without an id. */
  card: ImmutableCard;
  isNewCard: boolean;
  /** Stands above the sections and scrolls with them. */
  renderHeader: () => ReactElement;
  handlePionsScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  /** Offers titles for new folders below the list. */
  placeholders?: boolean;
  isLightMode: boolean;
  /** Comes into view and is highlighted. */
  scrollToPion?: ImmutablePion | null;
  toggleIsAddInformationPickerOpened?: () => void;
  /** A title for a new folder was pressed. */
  onCreateRelatedCard?: () => void;
  /** Called before what an action tile does. */
  onActionTileAction?: () => void;
  /** Gets the vertical place of the list's own add button. */
  handleAddInformationPosition: (y: number) => void;
  /**
   * When true, taps leave the keyboard open even if no child handles them.
   */
  preventKeyboardDismiss: boolean;
  ref?: Ref<PionListHandle>;
};

/** Between a focused field and the keyboard, and in a browser between a new field and the edge of the page. */
const KEYBOARD_GAP = 200;

/** An action without an id runs, and deletes nothing. */
const BRAND_ACTION = toImmutable({
  payload: { actionType: ActionPionTypes.ENTER_BRAND_AND_MODEL },
}) as unknown as ImmutablePion;

const idOf = (pion: ImmutablePion) => pion.get('id');

/** All that a folder holds, in its sections. */
export function PionList({
  navigation,
  card,
  isNewCard,
  renderHeader,
  handlePionsScroll,
  placeholders = true,
  isLightMode,
  scrollToPion,
  toggleIsAddInformationPickerOpened = EMPTY_FUNCTION,
  onCreateRelatedCard = EMPTY_FUNCTION,
  onActionTileAction = EMPTY_FUNCTION,
  handleAddInformationPosition,
  preventKeyboardDismiss,
  ref,
}: PionListProps) {
  const { height } = useFrame();
  const [cardId, title, home] = [card.get('id'), card.get('title'), card.get('home')];
  // A folder can be on screen before it has been fetched; the add button, related folders and
  // suggestions below depend on this.
  const isFetched = isCardFetched(card);
  const content = useCardContent(card);
  const cardOfRows = useCardOfRows(card);
  const { onActionPerform, overlays } = useActionTiles({ card, navigation, pions: content.pions });
  // Two stages: `isSettled` swaps the placeholders for the real footers, and `isWhole` lets
  // `getSections` and `isListed` count on the complete contents. `onLayoutPion` goes to the rows,
  // whose layout is reported back through it.
  const { isSettled, isWhole, onLayoutPion } = useSettled({
    card,
    isNewCard,
    isEmpty: !content.infoPions.size,
  });

  const list = useRef<LongListHandle>(null);
  // Until the list is whole the answer is no, even for an item of this folder, since its row may
  // not be in a section yet. Only the four kinds of item rows are searched, not assets or tasks.
  const isListed = (id: string) =>
    isWhole &&
    [content.actionPions, content.unreadTips, content.infoPions, content.readTips].some((pions) =>
      pions.some(hasId(id)),
    );
  const onScrollStart = useScrollToPion(list, scrollToPion, isListed);

  useDeletionReset();

  // Without a dependency list the handle is renewed after each render, so
  // `openAddProductInfoOverlay` uses the current `onActionPerform`.
  useImperativeHandle(ref, () => ({
    scrollToTop: () => list.current?.scrollToOffset({ offset: 0 }),
    openAddProductInfoOverlay: () => onActionPerform(BRAND_ACTION),
  }));

  // `moveWithin` gets all items as well as the visible ones, because the new order has to be
  // worked out for the full list while neighbours are sought among the rows shown. At either end,
  // or for an unknown id, it returns nothing and no request is sent.
  const pionMove = useLatest((pion: ImmutablePion, direction: Direction) => {
    const move = moveWithin(content.pions, content.infoPions, pion.get('id'), direction);
    if (move) dispatch(movePion.fetch({ cardId, ...move }));
  });
  // The row is folded first, so that it does not vanish abruptly. Only action items are dismissed
  // here; for other types this does no more than fold.
  const onDismiss = useLatest(async (pion: ImmutablePion) => {
    await foldAway(pion.get('id'));
    if (pion.get('type') === PionTypes.ACTION) onActionDismiss(pion);
  });
  const onPressActionTile = useLatest(async (pion: ImmutablePion) => {
    // The promise is kept and not awaited at once. For a URL the code runs on in the same turn as
    // the press while the row is still folding; for other actions it waits until the row is out of
    // sight.
    const folded = foldAway(pion.get('id'));
    // A browser opens a page only in the press itself.
    if (pion.get('payload')?.get('actionType') !== ActionPionTypes.URL) await folded;
    onActionTileAction();
    onActionPerform(pion);
  });

  // The ends of the information section alone, so rows of other sections are neither first nor
  // last. With no items both are undefined and match no row.
  const [firstId, lastId] = [content.infoPions.first()?.get('id'), content.infoPions.last()?.get('id')];
  const highlightedId = scrollToPion?.get('id');
  // Memoised so that a render of this component does not by itself hand the list a new row
  // renderer. Whatever a row shows beyond its own item must be among the dependencies, or rows
  // would keep old values.
  const renderPion = useCallback(
    ({ item: pion }: { item: ImmutablePion }) => (
      <PionListComponent
        pion={pion}
        card={cardOfRows}
        isFirst={pion.get('id') === firstId}
        isLast={pion.get('id') === lastId}
        navigate={navigation.push as ScreenNavigation['navigate']}
        shouldBeHighlighted={pion.get('id') === highlightedId}
        {...{ pionMove, onDismiss, onPressActionTile, onLayoutPion }}
      />
    ),
    [
      cardOfRows,
      firstId,
      lastId,
      navigation,
      highlightedId,
      pionMove,
      onDismiss,
      onPressActionTile,
      onLayoutPion,
    ],
  );

  // Opens a page for a folder not made yet, hence the null id and title. It starts in the same
  // home and is tagged with this folder; a folder without a title passes an empty one.
  const addTaggedCard = () =>
    navigation.push(RouteNames.CARD, {
      id: null,
      title: null,
      home,
      tags: [{ id: cardId, title: title ?? '' }],
      parentCardId: cardId,
    });

  const { onSuggestionsLayout, scrollSoon, scrollIfDue } = useScrollToSuggestions(list);
  // Called by the list after this component's body has run, so `hasAddButton`, declared further
  // down, has its value by then. A footer without a known offset is not reported.
  const tellAddButtonPlace = () => {
    const addButtonTop = list.current?.getItemOffset(edgeKey('footer', 'information'));
    if (hasAddButton && addButtonTop !== undefined) handleAddInformationPosition(addButtonTop);
  };

  // A ref and not state: a change must not render the list again, and the delayed callback below
  // needs the value at the time it fires.
  const isScrolling = useRef(false);
  // Whether the list is moving is checked after the delay, so a scroll begun in the meantime also
  // stops the jump.
  const showFieldSoon = () =>
    void setTimeout(() => {
      // The page would jump under the finger.
      if (!isScrolling.current) showNewField(list.current?.getScrollResponder(), KEYBOARD_GAP);
    }, SCROLL_DELAY);

  // A folder being made is never fetched, so `isNewCard` lets it have the button too; any other
  // folder waits for its contents.
  const hasAddButton = isSettled && (isNewCard || isFetched);
  // The section's heading and placeholder are both worded with the folder's title, so an untitled
  // folder goes without it.
  const hasRelated = isSettled && isFetched && Boolean(title);
  // Each extra is either an element or `false`, which React does not draw. Before the list has
  // settled, the information footer shows placeholders where the add button will be, and the
  // related folders and suggestions are held back.
  const sections = getSections(content, isWhole, {
    assets: content.assets.length > 0 && <CardAssets assets={content.assets} />,
    tasks: content.tasks.length > 0 && (
      <TasksContainer
        tasks={content.tasks}
        cardId={cardId}
        cardTitle={title}
        homeId={home as string}
        // The list itself keeps the focused field in sight.
        focusInput={EMPTY_FUNCTION}
      />
    ),
    infoFooter: isSettled ? (
      hasAddButton && <AddSomethingButton onPress={toggleIsAddInformationPickerOpened} />
    ) : (
      <Placeholders />
    ),
    tipsTitle: <SectionTitle title={t('cardScreen.tipsSectionHeader')} isLightMode={isLightMode} />,
    relatedTitle: hasRelated && (
      <SectionTitle title={`${t('cardScreen.taggedWith')} ${title}`} isLightMode={isLightMode} />
    ),
    relatedFooter: hasRelated && (
      <TaggedWithPlaceholder cardTitle={title as string} onAddNewPress={addTaggedCard} />
    ),
    suggestions: isSettled && isFetched && placeholders && (
      <View onLayout={onSuggestionsLayout}>
        <SuggestionsListContainer
          card={card}
          onAddNewPress={addTaggedCard}
          handleCardPlaceholderPress={() => {
            // The wish to scroll is noted before the parent is told; `scrollIfDue` gets its turn
            // whenever the content changes size.
            scrollSoon();
            onCreateRelatedCard();
          }}
        />
      </View>
    ),
  });

  // The overlays are siblings of the list, so they do not scroll with it. A third of the frame's
  // height is left free at the bottom: 800 gives 267.
  return (
    <>
      <SectionedList
        ref={list}
        testID="PionList"
        sections={sections}
        keyExtractor={idOf}
        renderItem={renderPion}
        ListHeaderComponent={renderHeader()}
        onScroll={handlePionsScroll}
        scrollEventThrottle={1}
        onScrollStart={() => {
          // Set before the other handler runs, so a pending `showFieldSoon` already sees the
          // movement.
          isScrolling.current = true;
          onScrollStart();
        }}
        onScrollRest={() => {
          // From here on a newly focused field may be scrolled to again.
          isScrolling.current = false;
        }}
        onArranged={tellAddButtonPlace}
        onContentSizeChange={scrollIfDue}
        keyboardShouldPersistTaps={preventKeyboardDismiss ? 'always' : 'handled'}
        keyboardGap={KEYBOARD_GAP}
        onFocus={showFieldSoon}
        style={styles.list}
        contentContainerStyle={{ paddingBottom: Math.round(height / 3) }}
      />
      {overlays}
    </>
  );
}

/**
 * The top margin keeps the list clear of the navigation bar's height, while `flex` lets it fill
 * the rest.
 */
const styles = StyleSheet.create({ list: { flex: 1, marginTop: NAV_BAR_NEIGHT } });
