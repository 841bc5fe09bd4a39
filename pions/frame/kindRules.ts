import { PionTypes } from '@/core/constants/pions';
import type { TextKey } from '@/core/i18n/keys';
import type { MenuItemName } from './parts/menuItems';

/** How the kinds of items differ in what they all can do. `PionKind` does the rest in one way for all. */
export type KindRules = {
  /** In their order. An item that is the kind's own shows only while the kind gives its action. */
  menu: readonly MenuItemName[];
  shareDescription?: TextKey;
  /** The items of the menu whose press is not counted in the statistics. */
  unlogged?: readonly MenuItemName[];
  /** A title that is edited in the activity feed changes the inbox's copy too. */
  updatesInbox?: boolean;
  /** Options and Save work in the inbox. */
  hasInboxOptions?: boolean;
  /** A press counts as having seen it, also where the list opens it. Some kinds wait until it lies in a folder. */
  isSeenByPress?: 'anywhere' | 'inFolder';
  /** Above the question before a delete, in place of the name of the kind. */
  confirmationHeader?: string;
  /** Asks before a delete with an alert in place of the popup. */
  confirmsWithAlert?: boolean;
};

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
  },
  [PionTypes.NOTE]: {
    menu: menuWith('copyText', 'share'),
    unlogged: ['share'],
    hasInboxOptions: true,
    confirmationHeader: 'Note',
  },
  [PionTypes.PHOTO]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.sharePhotosButtonDescription',
    hasInboxOptions: true,
  },
  [PionTypes.PDF]: {
    menu: ['title', 'documentName', 'up', 'down', 'share', 'moveTo', 'duplicate', 'convert', 'delete'],
    shareDescription: 'pion.menu.sharePDFButtonDescription',
    updatesInbox: true,
    hasInboxOptions: true,
  },
  [PionTypes.RECEIPT]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.sharePDFButtonDescription',
    hasInboxOptions: true,
    confirmationHeader: 'Receipt',
  },
  [PionTypes.URL]: {
    menu: menuWith('copyLink', 'share'),
    shareDescription: 'pion.menu.shareLinkButtonDescription',
    unlogged: ['share'],
    isSeenByPress: 'inFolder',
    hasInboxOptions: true,
  },
  [PionTypes.YOUTUBE]: {
    menu: ['title', 'videoTitle', 'up', 'down', 'copyLink', 'videoDownload', 'moveTo', 'duplicate', 'delete'],
    isSeenByPress: 'anywhere',
  },
  [PionTypes.TYPE_PLATE]: {
    menu: menuWith('plateDownload', 'share'),
    shareDescription: 'pion.menu.shareTypePlateButtonDescription',
  },
  [PionTypes.AR_NOTE]: {
    menu: ['title', 'up', 'down', 'share', 'delete'],
    unlogged: ['up', 'down', 'share', 'delete'],
  },
  [PionTypes.TIMELINE]: {
    menu: menuWith('share'),
    shareDescription: 'pion.menu.shareEventButtonDescription',
  },
  [PionTypes.TIP]: {
    menu: ['delete'],
    confirmsWithAlert: true,
  },
} satisfies Record<string, KindRules>;

/** Folders, actions and pending items are drawn without the frame. */
export type FramedType = keyof typeof RULES;

export const KIND_RULES: Record<FramedType, KindRules> = RULES;

/** What the menu cannot rename has no title row either. */
export const hasTitle = ({ menu }: KindRules) => menu.includes('title');
