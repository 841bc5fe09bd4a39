import { Map as ImmutableMap, type List } from 'immutable';
import {
  EMPTY_ARRAY,
  EMPTY_OBJECT,
  IMMUTABLE_EMPTY_ARRAY,
  IMMUTABLE_EMPTY_OBJECT,
} from '@/core/constants/empty';
import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { ERRORS, TAGS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { getShortenedCurrentLocale, t } from '@/core/i18n/translate';
import { reuse, toImmutable, toPlain } from '@/core/immutable';
import { selectByIdentity, selectWithReuse, weakMemoize } from '@/core/memo';
import type { RootState } from '@/core/store/types';
import { compareTexts, TITLE_ORDER } from '@/core/text';
import type { TypedMap } from '@/core/typedMap';
import { getHomeTagsTitles } from '../homes/selectors';
import { ConditionalShowingTypes, checkConditionalShowing } from '../quickStart/conditionalShowing';
import type { Card, ImmutableCard, Tag } from '../records';
import type { CardListQuery, CurrentTab } from './actions';
import {
  type CardMode,
  type CardsCacheKey,
  CURRENT_VIEW_PHOTO_KEY,
  MODE,
  Modes,
  TABS,
  type ViewSelector,
} from './actionTypes';
import type { CardsById } from './parts/state';
import { keyOfCard } from './parts/view';

type Id = string | null | undefined;
/** Drawn by the same rows as items are, so it carries a type as they do. */
export type CardItem = Card & { type: typeof PionTypes.CARD };

const data = (state: RootState) => state.getIn(['cards', 'data']);
const view = (state: RootState) => state.getIn(['cards', 'view']);
/** Every stored folder by its id, and beside them the stored lists under their keys. */
export const storedCards = (state: RootState) => data(state).get('cards');

// Keys. What they name outlives a restart, so their text must not change.

type ListQuery = Omit<CardListQuery, 'limit' | 'offset'>;

/** The key that a list is stored under. */
export const getCardsCacheKey = (query: ListQuery): CardsCacheKey => {
  const { homeId, orderBy, orderDirection, tags, untagged, filter } = query;
  return `Cards:${homeId}:${orderBy}:${orderDirection}:${tags}:${Boolean(untagged)}:${filter}`;
};

/** What a key says of its list, but for the tags: their titles may hold any sign. */
export const readCacheKey = (criteria: string) => {
  const [, homeId, orderBy, orderDirection, ...rest] = criteria.split(':');
  const [untagged, filter] = rest.slice(-2);
  const isFiltered = !['undefined', 'null'].includes(filter ?? '');
  return { homeId, orderBy, orderDirection, untagged: untagged === 'true', isFiltered };
};

export const isListOfHome = (criteria: string, homeId: Id): boolean =>
  criteria.startsWith(`Cards:${homeId}:`);

/** A tab is named by the title of its tag, or by one of `TABS`. */
export type TabOfHome = { homeId?: Id; tagTitle?: Id };

/** The key that the sorting of a tab is stored under. */
export const getViewSelectorCacheKey = ({ homeId, tagTitle }: TabOfHome): string =>
  `Home:${homeId}:Tag:${tagTitle}`;

// One folder

const getAllCards = (state: RootState): CardsById | undefined => storedCards(state)?.get('byId');
export const getCardsSelector = (state: RootState): CardsById => getAllCards(state) ?? IMMUTABLE_EMPTY_OBJECT;

/** A selector that never fails: what goes wrong is reported, and the screen gets the empty value. */
export const guarded =
  <Args extends unknown[], Result>(name: string, empty: Result, select: (...args: Args) => Result) =>
  (...args: Args): Result => {
    try {
      return select(...args);
    } catch (error) {
      logError(name, error, { report: true, tag: { name: TAGS.CARD, value: (error as Error).message } });
      return empty;
    }
  };

export const getCardById = guarded(
  ERRORS.CARD.SELECTOR,
  IMMUTABLE_EMPTY_OBJECT as ImmutableCard | undefined,
  (state: RootState, cardId: Id): ImmutableCard | undefined => getCardsSelector(state).get(cardId as string),
);
export const getCardByIdJs = (state: RootState, cardId: Id): Card | null =>
  toPlain(getCardById(state, cardId)) ?? null;

/** A folder known only from a list has no items yet. */
export const isCardFetched = (card?: ImmutableCard | null): boolean =>
  Boolean(card?.get('id') && card.get('pions'));

export const getCardTitleById = (state: RootState, cardId: Id): string | null | undefined => {
  const card = getCardById(state, cardId);
  return card ? card.get('title') : null;
};

export const getCardByTitle = selectByIdentity(
  [getCardsSelector, (_: RootState, title: string) => title],
  (cards, title): ImmutableCard | undefined => cards.find((card) => card.get('title') === title),
);

/** Stands in for a folder that is about to be made. */
export const getFakeCard = selectByIdentity(
  [(tags?: readonly (Partial<Tag> | null)[] | null) => tags, (_: unknown, home?: Id) => home],
  (tags, home) =>
    // It has no id yet, which no stored folder lacks.
    toImmutable({
      id: null,
      tags: tags?.filter((tag) => tag?.title) ?? [],
      home,
      pions: [],
    }) as unknown as ImmutableCard,
);

// Folders of a home

const homeArgument = (_: RootState, homeId: Id) => homeId;
const tagsOf = (card: ImmutableCard) => card.get('tags');
const hasTag = (card: ImmutableCard, title: Id) =>
  Boolean(tagsOf(card)?.some((tag) => tag?.get('title') === title));

export const asCardItem = weakMemoize(
  (card: ImmutableCard): CardItem => ({ ...toPlain(card), type: PionTypes.CARD }),
);
/** Nothing is always the same nothing. */
export const filled = <Entry>(entries: Entry[]): Entry[] => (entries.length ? entries : EMPTY_ARRAY);

export const getCardsTitles = selectWithReuse(
  selectByIdentity([storedCards], (cards) =>
    ImmutableMap<string, string | null | undefined>(
      cards.get('allIds').map((id) => [id, cards.getIn(['byId', id, 'title'])] as const),
    ),
  ),
);

/** The folders with a title, of every home. */
export const getCardsJs = selectWithReuse(
  selectByIdentity([storedCards], (cards): Card[] =>
    filled(
      cards
        .get('allIds')
        .toArray()
        .map((id) => cards.getIn(['byId', id]))
        .filter((card): card is ImmutableCard => Boolean(card?.get('title')))
        .map(toPlain),
    ),
  ),
);

/** One walk through all folders serves every selector of a home. */
export const cardsOfHome = selectByIdentity(
  [getCardsSelector, homeArgument],
  (cards, homeId): ImmutableCard[] =>
    cards
      .valueSeq()
      .toArray()
      .filter((card) => card?.get('home') === homeId),
);

/** When the server last sent all folders of a home, or those that had changed. Nothing before the first time in a session. */
export const getTimeOfHomeCards = (state: RootState, homeId: Id): string | undefined =>
  view(state).getIn(['allHomeCardsTime', homeId as string]);

export const getTitledHomeCards = selectByIdentity([cardsOfHome], (cards) =>
  cards.filter((card) => card.get('title')),
);
export const getHomeCardsJS = selectWithReuse(
  selectByIdentity([getTitledHomeCards], (cards): Card[] => filled(cards.map((card) => toPlain(card)))),
);
export const getCardCountInHome = selectByIdentity(
  [cardsOfHome],
  (cards): number => cards.filter((card) => card.get('id')).length,
);

export const getRecentCards = selectWithReuse((state: RootState, homeId: Id, tabId?: Id): CardItem[] => {
  const ids = data(state).getIn(['recent', homeId]);
  const cards = (ids?.toArray() ?? [])
    .map((id) => getCardById(state, id))
    .filter((card): card is ImmutableCard => card?.get('home') === homeId);
  return filled(cards.filter((card) => tabId === TABS.HOME_ALL || hasTag(card, tabId)).map(asCardItem));
});

const timeOf = weakMemoize((card: ImmutableCard) => Date.parse(card.get('createdAt') ?? '') || 0);

/**
 * Folders of a home that no tab of its own shows, the newest first. `pinned` are the titles of the home's tabs.
 * Only the folders that changed are judged again.
 */
const section = (belongs: (card: ImmutableCard, pinned: List<Id>) => boolean) => {
  const judge = weakMemoize((pinned: List<Id>) =>
    weakMemoize((card: ImmutableCard) => belongs(card, pinned)),
  );
  return selectWithReuse(
    selectByIdentity([cardsOfHome, getHomeTagsTitles], (cards, pinned) =>
      filled(
        cards
          .filter(judge(pinned))
          .sort((a, b) => timeOf(b) - timeOf(a))
          .map(asCardItem),
      ),
    ),
  );
};

const isPinned = (card: ImmutableCard, pinned: List<Id>) => pinned.includes(card.get('title'));

export const getUntaggedCards = section(
  (card, pinned) =>
    !tagsOf(card)?.size &&
    !isPinned(card, pinned) &&
    Boolean(card.get('pions')?.some((pion) => INFO_PION_TYPES_ARRAY.includes(pion?.get('type')))),
);
export const getUntitledCards = section((card) => !card.get('title'));
export const getOtherCards = section(
  (card, pinned) =>
    Boolean(tagsOf(card)?.size) &&
    !tagsOf(card)?.some((tag) => pinned.includes(tag?.get('title'))) &&
    !isPinned(card, pinned),
);

/** Whether a stored folder lies in none of the home's tabs, so that only a tab for all folders shows it. */
export const hasUnlistedCards = selectByIdentity([cardsOfHome, getHomeTagsTitles], (cards, pinned): boolean =>
  cards.some(
    (card) =>
      Boolean(card.get('id')) &&
      !isPinned(card, pinned) &&
      !tagsOf(card)?.some((tag) => pinned.includes(tag?.get('title'))),
  ),
);

/** The rooms of every home, for choosing where something stands. Their tag has its name in the app's language. */
export const getLocationsList = selectByIdentity(
  [getAllCards, getShortenedCurrentLocale],
  (cards): Card[] | List<Card> =>
    cards
      ? Array.from(cards.values())
          .filter((card) => hasTag(card, t('cardTypes.room')))
          .sort((a, b) => compareTexts(a.get('title'), b.get('title'), TITLE_ORDER))
          .map((card) => toPlain(card))
      : IMMUTABLE_EMPTY_ARRAY,
);

// Stored lists

type TabQuery = ListQuery & { tabId?: Id };

const listOf = (state: RootState, query: TabQuery = {}) => storedCards(state).get(getCardsCacheKey(query));

export const getListedCardIds = (state: RootState, query?: TabQuery): List<string> =>
  listOf(state, query)?.get('allIds') ?? IMMUTABLE_EMPTY_ARRAY;

/** The tag of the tab comes first on each folder that the tab shows. */
const withTabTagFirst = (card: ImmutableCard, tabId: Id): ImmutableCard => {
  const tabTag = tagsOf(card)?.find((tag) => tag?.get('title') === tabId);
  if (!tabTag) return card;
  const others = tagsOf(card)?.filter((tag) => tag?.get('title') !== tabId);
  return card.update('tags', (tags) => reuse(tags, others?.unshift(tabTag)));
};
/** So a folder that did not change is the same in the next list too. */
const inTab = weakMemoize((card: ImmutableCard) =>
  selectByIdentity([(tabId: Id) => tabId], (tabId) => withTabTagFirst(card, tabId)),
);

/** Several tabs are mounted at once, so each list remembers for itself. */
const cardsOfList = weakMemoize((ids: List<string>) =>
  selectWithReuse(
    selectByIdentity(
      [getCardsSelector, getHomeTagsTitles, (_: RootState, tabId: Id) => tabId],
      (cards, pinned, tabId): List<ImmutableCard> =>
        ids
          .map((id) => cards.get(id))
          .filter((card): card is ImmutableCard => card !== undefined && !isPinned(card, pinned))
          .map((card) => inTab(card)(tabId)),
    ),
  ),
);

/** The folders of a stored list, without those that are tabs themselves. */
export const getCardsWithoutSpecial = (state: RootState, query?: TabQuery): List<ImmutableCard> => {
  const ids = listOf(state, query)?.get('allIds');
  return ids ? cardsOfList(ids)(state, query?.tabId) : IMMUTABLE_EMPTY_ARRAY;
};

export const getHasMoreCards = (state: RootState, query?: TabQuery): boolean =>
  Boolean(listOf(state, query)?.get('hasMoreCards'));

/** Whether the server has sent the beginning of the list since the app started. */
export const isListFetched = (state: RootState, query?: TabQuery): boolean =>
  Boolean(listOf(state, query)?.get('sent'));

/** Where the next page begins. What has left the list since it was sent has left the server's too. */
export const getNextOffset = (state: RootState, query?: TabQuery): number => {
  const present = new Set(getListedCardIds(state, query));
  return (
    listOf(state, query)
      ?.get('sent')
      ?.count((id) => present.has(id)) ?? 0
  );
};

/** Those that were listed before the app started and that the server has not sent again. */
export const getUnconfirmedCardIds = (state: RootState, query?: TabQuery): List<string> =>
  listOf(state, query)?.get('kept') ?? IMMUTABLE_EMPTY_ARRAY;

// How tabs are sorted and shown

export const getViewSelectorsImmutable = (state: RootState) => data(state).get('viewSelectors');
export const getViewSelectors = (state: RootState): Record<string, ViewSelector | undefined> =>
  toPlain(getViewSelectorsImmutable(state)) ?? EMPTY_OBJECT;
export const getViewSelectorByTagIdJS = (state: RootState, tab: TabOfHome = {}): Partial<ViewSelector> =>
  getViewSelectors(state)[getViewSelectorCacheKey(tab)] ?? EMPTY_OBJECT;
export const getViewSelectorBaseByTabId = (state: RootState, tab?: TabOfHome): string | undefined =>
  getViewSelectorByTagIdJS(state, tab).orderBy;

export const currentTab = (state: RootState): TypedMap<CurrentTab> =>
  view(state).get('currentTab') ?? IMMUTABLE_EMPTY_OBJECT;
const visitedTabs = (state: RootState): List<string> => view(state).get('visitedTabs');
export const isTabVisited =
  (tabId: string) =>
  (state: RootState): boolean =>
    visitedTabs(state).includes(tabId);

/** Undefined while nobody has chosen whether the home has a tab for all folders. */
export const getAllFoldersTabChoice = (state: RootState, homeId: Id): boolean | undefined =>
  view(state).getIn(['showAllFoldersTab', homeId]);

/** As somebody has chosen for the home, else once there are enough folders. */
export const showAllFoldersTab = (state: RootState, homeId: Id): boolean =>
  getAllFoldersTabChoice(state, homeId) ??
  checkConditionalShowing(state, ConditionalShowingTypes.ALL_FOLDERS_TAB);

// The screen of a folder

export const currentViewPhotoByCardId = (state: RootState, cardId: Id): string | null =>
  view(state).getIn([keyOfCard(cardId), CURRENT_VIEW_PHOTO_KEY]) ?? null;
export const modeById = (state: RootState, cardId: Id): CardMode =>
  view(state).getIn([keyOfCard(cardId), MODE]) ?? Modes.DEFAULT;
export const isCardVisited = (state: RootState): boolean => view(state).get('isCardVisited');
export const getUploadProgressByRequestId = (state: RootState, requestId: Id): number =>
  view(state).getIn(['uploadProgress', requestId]) ?? 0;

// How requests stand, and what they brought

export const getCardsLoading = (state: RootState): boolean => view(state).get('cardsLoading');
export const getCardsError = (state: RootState): unknown => view(state).get('cardsError');
export const getCardLoading = (state: RootState): boolean => view(state).get('cardLoading');
export const getCardCreated = (state: RootState): boolean => view(state).get('cardCreated');
export const getCardTitleUpdated = (state: RootState): boolean => view(state).get('cardTitleUpdated');
/** The folder that has the wanted title already. */
export const getCardTitleExistInCard = (state: RootState): string | null =>
  view(state).get('cardTitleExistInCard');
export const getCardTagWithCardUpdated = (state: RootState): boolean =>
  view(state).get('cardTagsWithCardUpdated');
export const getCardCoverPhotoUpdated = (state: RootState): boolean =>
  view(state).get('cardCoverPhotoUpdated');
export const getCardDeleted = (state: RootState): boolean => view(state).get('cardDeleted');

export const getCreatedCard = (state: RootState): ImmutableCard | null => data(state).get('createdCard');
export const getUpdatedCard = (state: RootState): ImmutableCard | null => data(state).get('updatedCard');
export const getDeletedCardId = (state: RootState): string | null => data(state).get('deletedCardId');

export const getCreatedTemporaryCardAccess = (state: RootState) =>
  data(state).get('createdTemporaryCardAccess');
export const getCreatedTemporaryCardAccessForSharing = (state: RootState) =>
  data(state).get('createdTemporaryCardAccessForSharing');
