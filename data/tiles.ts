import {
  ADMIN_ROLES_LIST,
  BADGES_PION_TYPES,
  INBOX_PION_SOURCE_LIST,
  INFO_PION_TYPES_ARRAY,
  OBJECT_TYPE_NAMES,
  PionTypes,
  SHARE_EXTENSION,
} from '@/core/constants/pions';
import { getLocaleCreatedTimeAgo } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from './records';

/** The kinds of square tiles: those of the pions, and a few that stand for something else. */
export const SquarePlateTypes = {
  ...PionTypes,
  /** Task lists and articles are recognised by what the server calls them. */
  TASKS_LIST: OBJECT_TYPE_NAMES.TasksList,
  FEED: 'FeedArticle',
  /** Each sums up several new items in one tile. */
  INBOX: 'inbox',
  MULTI_ACTION: 'multiAction',
  HOME_IMAGE: 'homeImage',
} as const;
export type SquarePlateType = (typeof SquarePlateTypes)[keyof typeof SquarePlateTypes];

/** The last item of some lists of a home's pictures: it adds more. */
export const CAPTURE_ITEM_ID = 'capture';

export const NON_DISMISSIBLE_SQUARE_PLATE_TYPES: readonly string[] = [
  SquarePlateTypes.INBOX,
  SquarePlateTypes.ACTION,
  SquarePlateTypes.MULTI_ACTION,
];

/** What tells the kinds of items apart, and where an item comes from. */
export type TileFacts = {
  type?: string | null;
  __typename?: string;
  card?: unknown;
  source?: string | null;
  autoCreated?: boolean | null;
  createdBy?: { role?: number; firstName?: string } | null;
  createdAt?: string;
  count?: number;
  hidden?: boolean;
};

/** Anything that a tile can show: a pion, a folder, a task list, an article or a summary. */
export type TileItem = TileFacts & { id?: string; title?: string | null };

export const SQUARE_PLATE_ICON_SIZE = 20;
export const SMALL_SQUARE_PLATE_SIZE = 128;
const BIG_SQUARE_PLATE_SIZE = 256;
const DEFAULT_SQUARE_PLATE_SIZE = 128;
export const DEFAULT_SQUARE_PLATE_STEP = 5;
/** What the header and the paddings take of a tile; the rest is for its text. */
export const SQUARE_PLATE_CONTENT_PADDING = 46;

const SMALLEST_STEP = 11;
const STEP_SIZE = 8;
/** People make the tiles of a section larger and smaller in steps. */
export const getSquarePlateSize = (step?: number | null): number =>
  step == null ? DEFAULT_SQUARE_PLATE_SIZE : (step + SMALLEST_STEP) * STEP_SIZE;
export const isSmallPlateSize = (size: number): boolean => size < SMALL_SQUARE_PLATE_SIZE;
export const isBigSquarePlateSize = (size: number): boolean => size > BIG_SQUARE_PLATE_SIZE;

const typeOrTypename = (item: TileFacts) => item.type || item.__typename;

/** Such tiles show the badge of the service in place of a person's picture. */
export const isCreatedByVorla = (item?: TileFacts | null): boolean =>
  Boolean(item) &&
  BADGES_PION_TYPES.includes(typeOrTypename(item ?? {}) ?? '') &&
  Boolean(item?.autoCreated || ADMIN_ROLES_LIST.includes(item?.createdBy?.role));

export const isPionFromInbox = (pion: TileFacts | ImmutablePion): boolean => {
  const { card, source } = 'get' in pion ? { card: pion.get('card'), source: pion.get('source') } : pion;
  return !card && INBOX_PION_SOURCE_LIST.includes(source);
};

/** Information that somebody still has to put into a folder. Events live on the timeline and need none. */
export const isCardlessPion = ({ card, source, type }: TileFacts): boolean =>
  !card &&
  !INBOX_PION_SOURCE_LIST.includes(source) &&
  INFO_PION_TYPES_ARRAY.includes(type ?? '') &&
  type !== PionTypes.TIMELINE;

export const getInboxActivityPionBottomText = ({ source, createdAt }: TileFacts): string =>
  t(`squarePlates.inbox.${source === SHARE_EXTENSION ? 'shared' : 'emailed'}`, {
    time: getLocaleCreatedTimeAgo(createdAt),
  });

export const getMicroTagCardTitle = (card?: Pick<TileItem, 'id' | 'title'> | null): string | null =>
  card?.id ? card.title || t('squarePlates.untitled') : null;

const isAction = (item: TileItem) => item.type === PionTypes.ACTION;

/** This many items of the inbox show for themselves; the next one stands for all. */
const SHOWN_FROM_INBOX = 3;

/**
 * What is new, with to-dos and a full inbox summed up in a tile each. What a summary stands for stays in its
 * place, hidden, so that places and numbers do not change.
 */
export const getWhatsNewSectionItems = <Item extends TileItem>(items: Item[]): (Item | TileItem)[] => {
  const inbox = items.filter(isPionFromInbox);
  const actions = items.filter(isAction);
  if (!actions.length && inbox.length <= SHOWN_FROM_INBOX) return items;

  const summary = (type: string, { length: count }: Item[]): TileItem => ({ id: type, type, count });
  const hidden = new Set([...inbox.slice(SHOWN_FROM_INBOX + 1), ...actions.slice(1)]);
  return items.map((item) => {
    if (item === inbox[SHOWN_FROM_INBOX]) return summary(SquarePlateTypes.INBOX, inbox);
    if (item === actions[0]) return summary(SquarePlateTypes.MULTI_ACTION, actions);
    return hidden.has(item) ? { ...item, hidden: true } : item;
  });
};

const NO_PIONS: readonly unknown[] = [SquarePlateTypes.FEED, SquarePlateTypes.TASKS_LIST];
const SUMMARIES: readonly unknown[] = [SquarePlateTypes.MULTI_ACTION, SquarePlateTypes.INBOX];

/** The new items that are pions of their own: these are marked as seen when the section is put away. */
export const getWhatsNewPionItems = <Item extends TileItem>(items: Item[]): Item[] =>
  items.filter(
    (item) =>
      !isPionFromInbox(item) &&
      !NO_PIONS.includes(item.__typename) &&
      !SUMMARIES.includes(item.id) &&
      !isAction(item),
  );

/** The kind by which a tile's component is found. */
export const getSquarePlatePionType = (item: TileFacts): string | undefined => {
  const { Card } = OBJECT_TYPE_NAMES;
  return item.type === Card || item.__typename === Card ? PionTypes.CARD : typeOrTypename(item);
};
