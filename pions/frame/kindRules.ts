import { PionTypes } from '@/core/constants/pions';
import type { TextKey } from '@/core/i18n/keys';
import type { Pion } from '@/data/records';
import type { MenuItemName } from './parts/menuItems';
import type { PionChanges } from './savePion';

/** How the kinds of items differ in what they all can do. `PionKind` does the rest in one way for all. */
export type KindRules = {
  /** In their order. An item that is the kind's own shows only while the kind gives its action. */
  menu: readonly MenuItemName[];
  shareDescription?: TextKey;
  /** The items of the menu whose press is not counted in the statistics. */
  unlogged?: readonly MenuItemName[];
  /** What a new title sends. Without it the kind has no title row. */
  titleRequest?: (pion: Pion, title: string) => PionChanges;
  /** A title that is edited in the activity feed changes the inbox's copy too. */
  updatesInbox?: boolean;
  /** Options and Save work in the inbox. */
  hasInboxOptions?: boolean;
  /** A press counts as having seen it, also where the list opens it. */
  isSeenByPress?: boolean;
  /** Above the question before a delete, in place of the name of the kind. */
  confirmationHeader?: string;
  /** Asks before a delete with an alert in place of the popup. */
  confirmsWithAlert?: boolean;
};

const wholePayload = ({ payload }: Pion, title: string) => ({ title, payload: { ...payload, title } });

/** For a kind whose other fields are edited too: a payload that is not up to date would undo a save under way. */
const titleAlone = (_: Pion, title: string) => ({ title, payload: { title } });

const menuWith = (...own: MenuItemName[]): MenuItemName[] => [
  'title',
  'up',
  'down',
  ...own,
  'moveTo',
  'duplicate',
  'delete',
];

const RULES = {
  [PionTypes.BRAND]: {
    menu: menuWith('webSearch', 'copyText', 'share'),
    shareDescription: 'pion.menu.shareBrandAndModelButtonDescription',
    unlogged: ['delete'],
    titleRequest: ({ payload, brand, model, productInfo, serial }, title) => ({
      title,
      payload: { ...payload, title, brand, model, productInfo, serial },
    }),
  },
  [PionTypes.NOTE]: {
    menu: menuWith('copyText', 'share'),
    unlogged: ['share'],
    titleRequest: ({ content, richContent, files }, title) => ({
      payload: {
        title,
        content,
        ...(richContent?.length && { richContent }),
        // A record that was fetched without its files must not empty the list.
        ...(files !== undefined && { files: files?.map(({ id }) => id) ?? [] }),
      },
    }),
    hasInboxOptions: true,
    confirmationHeader: 'Note',
  },
  [PionTypes.PHOTO]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.sharePhotosButtonDescription',
    // This device's list of `files` lacks what another, or a running upload, has just added.
    titleRequest: ({ payload }, title) => {
      const { files: _, ...others } = payload ?? {};
      return { payload: { ...others, title } };
    },
    hasInboxOptions: true,
  },
  [PionTypes.PDF]: {
    menu: ['title', 'documentName', 'up', 'down', 'share', 'moveTo', 'duplicate', 'convert', 'delete'],
    shareDescription: 'pion.menu.sharePDFButtonDescription',
    titleRequest: (pion, title) => ({ ...titleAlone(pion, title), documentName: pion.documentName }),
    updatesInbox: true,
    hasInboxOptions: true,
  },
  [PionTypes.RECEIPT]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.sharePDFButtonDescription',
    titleRequest: titleAlone,
    hasInboxOptions: true,
    confirmationHeader: 'Receipt',
  },
  [PionTypes.URL]: {
    menu: menuWith('copyLink', 'share'),
    unlogged: ['share'],
    titleRequest: titleAlone,
    isSeenByPress: true,
    hasInboxOptions: true,
  },
  [PionTypes.YOUTUBE]: {
    menu: ['title', 'videoTitle', 'up', 'down', 'copyLink', 'videoDownload', 'moveTo', 'duplicate', 'delete'],
    titleRequest: titleAlone,
    isSeenByPress: true,
  },
  [PionTypes.TYPE_PLATE]: {
    menu: menuWith('plateDownload', 'share'),
    shareDescription: 'pion.menu.shareTypePlateButtonDescription',
    titleRequest: wholePayload,
  },
  [PionTypes.AR_NOTE]: {
    menu: ['title', 'up', 'down', 'share', 'delete'],
    unlogged: ['up', 'down', 'share', 'delete'],
    titleRequest: wholePayload,
  },
  [PionTypes.TIMELINE]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.shareEventButtonDescription',
    titleRequest: wholePayload,
  },
  [PionTypes.TIP]: {
    menu: ['delete'],
    confirmsWithAlert: true,
  },
} satisfies Record<string, KindRules>;

/** Folders, actions and pending items are drawn without the frame. */
export type FramedType = keyof typeof RULES;

export const KIND_RULES: Record<FramedType, KindRules> = RULES;
