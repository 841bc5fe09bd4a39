import type { List } from 'immutable';
import { hasSupport } from '@/core/alerts/support';
import { canPlaceNotes } from '@/core/config';
import { EMPTY_ARRAY, IMMUTABLE_EMPTY_ARRAY } from '@/core/constants/empty';
import {
  DEFAULT_QUICK_ACTIONS_SIZE,
  type InAppMessage,
  QUICK_ACTIONS,
  type QuickAction,
} from '@/core/constants/guidance';
import { INFO_PION_TYPES_ARRAY, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { selectByIdentity, weakMemoize } from '@/core/memo';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import type { TypedMap } from '@/core/typedMap';
import { filled } from '../cards/selectors';
import { getPionCountInHome } from '../pions/selectors';
import type { TasksSortingType } from '../records';
import {
  DEFAULT_SQUARE_PLATE_STEP,
  getWhatsNewSectionItems,
  isPionFromInbox,
  SquarePlateTypes,
} from '../tiles';
import { ConditionalShowingCounts, type ConditionalShowingType } from './conditionalShowing';
import { DEFAULT_SECTIONS_ORDER, ENTRY_LISTS } from './constants';
import { isNamed } from './parts/favorites';
import { joined } from './parts/join';
import type { ImmutableStartItem, NewItem, StartItem, SuggestedAction } from './records';

type Id = string | null | undefined;
type NewItems = List<TypedMap<NewItem>>;

const data = (state: RootState) => state.getIn(['quickStart', 'data']);
const view = (state: RootState) => state.getIn(['quickStart', 'view']);

const kindsOf = weakMemoize((_: readonly StartItem[]) => new Map<string, StartItem[]>());

/** The pages of the Files tab are mounted together, so each kind of a list is remembered for itself. */
function ofKind<Item extends StartItem>(items: readonly Item[], kind: string): Item[] {
  const kinds = kindsOf(items);
  if (!kinds.has(kind))
    kinds.set(kind, filled(items.filter((item) => [item.type, item.__typename].includes(kind))));
  return kinds.get(kind) as Item[];
}

// Recent and Favourites

const withIds = weakMemoize((items: StartItem[]) => items.filter((item) => item?.id));

/** Absent for a home in which nothing was opened yet. Perspectives of the tasks are left out. */
export const getRecentlyOpenedItems = (state: RootState, homeId: Id): StartItem[] | undefined => {
  const entries = data(state).getIn(['recentlyOpened', homeId]);
  return entries && withIds(joined(entries)(state, homeId));
};

export const getRecentlyOpenedItemsByPionType = (state: RootState, homeId: Id, type: string) => {
  const items = getRecentlyOpenedItems(state, homeId);
  return items && ofKind(items, type);
};

export const getFavoriteItems = (state: RootState, homeId: Id): StartItem[] => {
  const entries = data(state).getIn(['favorites', homeId]);
  return entries?.size ? joined(entries)(state, homeId) : EMPTY_ARRAY;
};

/** The default task list has no id: ask for it by its `sortingType`. */
export const isFavorite = (state: RootState, homeId: Id, id: Id, sortingType?: TasksSortingType): boolean =>
  Boolean(data(state).getIn(['favorites', homeId])?.some(isNamed(id, sortingType)));

/** The home among whose favourites this device shows an item or a folder, which may have moved since. */
export const homeOfFavorite = (state: RootState, id: string): string | undefined =>
  data(state)
    .get('favorites')
    .findKey((entries) => entries.some(isNamed(id)));

/** All entries of the three lists, in one home or in every one. */
export const getStartEntries = (state: RootState, inHome?: string): ImmutableStartItem[] =>
  ENTRY_LISTS.flatMap((name) =>
    [...data(state).get(name as 'favorites')].flatMap(([homeId, entries]) =>
      inHome && inHome !== homeId ? [] : entries.toArray(),
    ),
  );

// What's new

export const whatsNewSelector = (state: RootState, homeId: Id): NewItems | undefined =>
  data(state).getIn(['whatsNew', homeId]);

const newItems = (state: RootState, homeId: Id): NewItems =>
  whatsNewSelector(state, homeId) ?? IMMUTABLE_EMPTY_ARRAY;

/** A selector that computes once for each list of new things. */
const fromNewItems = <Result>(compute: (items: NewItems) => Result) => {
  const computed = weakMemoize(compute);
  return (state: RootState, homeId: Id) => computed(newItems(state, homeId));
};

const allTiles = fromNewItems((items) => getWhatsNewSectionItems(toPlain(items)));
const tilesWithoutArticles = fromNewItems((items) =>
  getWhatsNewSectionItems(toPlain(items).filter((item) => item.__typename !== SquarePlateTypes.FEED)),
);

/** The tiles of the section: to-dos and a full inbox are summed up. */
export const getWhatsNewItems = (state: RootState, homeId: Id, excludeArticles = false): NewItem[] =>
  (excludeArticles ? tilesWithoutArticles : allTiles)(state, homeId);

export const getWhatsNewItemsByPionType = (state: RootState, homeId: Id, type: string): NewItem[] =>
  ofKind(toPlain(newItems(state, homeId)), type);

const where = (items: NewItems, fits: (item: NewItem) => boolean) =>
  items.filter((item) => fits(toPlain(item)));

/** What belongs to folders of one title stands together, where the first of it stood. */
const groupedByFolder = (items: NewItems): NewItems => {
  const groups = items.groupBy((item) => item.getIn(['cardInfo', 'title']) || t('squarePlates.untitled'));
  return items.clear().concat(...groups.values());
};

const isNewInformation = (item: NewItem) =>
  !isPionFromInbox(item) && INFO_PION_TYPES_ARRAY.includes(item.type || item.__typename || '');

export const getNewActivity = fromNewItems((items) => groupedByFolder(where(items, isNewInformation)));
export const getTodoActivity = fromNewItems((items) =>
  groupedByFolder(where(items, ({ type }) => type === PionTypes.ACTION)),
);
export const getInboxActivity = fromNewItems((items) => where(items, isPionFromInbox));
export const getUnreadTipsActivity = (state: RootState, homeId: Id): NewItem[] =>
  getWhatsNewItemsByPionType(state, homeId, PionTypes.TIP);

// Actions

export const getSuggestedActions = selectByIdentity(
  [(state: RootState, homeId: Id) => data(state).getIn(['suggestedActions', homeId])],
  (actions): SuggestedAction[] =>
    actions ? toPlain(actions.sortBy((action) => action.get('order') ?? 0)) : EMPTY_ARRAY,
);

/** The chat leads to support, where that exists, and markers are placed where the device can. */
const isOffered = ({ id }: QuickAction) =>
  (id !== 'chat' || hasSupport()) && (id !== 'addAR' || Boolean(canPlaceNotes));

/** In the person's order. Those that came with an update of the app, after it was chosen, stand first. */
export const getQuickActions = selectByIdentity(
  [(state: RootState, homeId: Id) => toPlain(data(state).getIn(['quickActions', homeId]))],
  (ordered): readonly QuickAction[] => {
    const offered = QUICK_ACTIONS.filter(isOffered);
    if (!ordered?.length) return offered;
    const unordered = offered.filter(({ id }) => !ordered.some((action) => action.id === id));
    return [...unordered, ...ordered.filter(isOffered)].map((action, place) => ({
      ...action,
      default: place < DEFAULT_QUICK_ACTIONS_SIZE,
    }));
  },
);

// What is shown, and how

/** The step of tile size that was chosen for a section. */
export const getSectionPlatesSize = (state: RootState, homeId: Id, sectionId: string): number =>
  view(state).getIn(['sectionPlatesSize', homeId, sectionId]) ?? DEFAULT_SQUARE_PLATE_STEP;

export const showHomeImage = (state: RootState, homeId: Id): boolean =>
  view(state).getIn(['showHomeImage', homeId]) ?? true;

export const getSectionsOrder = (state: RootState, homeId: Id): Readonly<Record<string, number>> =>
  toPlain(view(state).getIn(['sectionsOrder', homeId])) ?? DEFAULT_SECTIONS_ORDER;

export const getScreenMessage = (state: RootState, screen: string): InAppMessage | null =>
  toPlain(view(state).getIn(['messages', screen, 0])) ?? null;

export const hasScreenMessage = (state: RootState, screen: string): boolean =>
  getScreenMessage(state, screen) !== null;

/** Whether the current home has enough items, in its folders and outside them. */
export const checkPionsConditionalShowing = (state: RootState, type: ConditionalShowingType): boolean =>
  getPionCountInHome(state, currentHomeId(state)) > ConditionalShowingCounts[type];
