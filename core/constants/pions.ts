/** The kinds of things a home keeps. The values are stored, sent to the server and compared with its data. */
export const PionTypes = {
  CARD: 'card',
  BRAND: 'brand',
  PENDING: 'pending',
  PDF: 'pdf',
  RECEIPT: 'receipt',
  NOTE: 'note',
  PHOTO: 'photo',
  URL: 'url',
  YOUTUBE: 'youtube',
  TYPE_PLATE: 'typePlate',
  ACTION: 'action',
  TIP: 'tip',
  TIMELINE: 'timeline',
  AR_NOTE: 'arNote',
} as const;
export type PionType = (typeof PionTypes)[keyof typeof PionTypes];

/** What counts as a folder's information, and as an unread, new or recent item. */
export const INFO_PION_TYPES_ARRAY: readonly string[] = [
  PionTypes.PDF,
  PionTypes.RECEIPT,
  PionTypes.PHOTO,
  PionTypes.YOUTUBE,
  PionTypes.NOTE,
  PionTypes.URL,
  PionTypes.TYPE_PLATE,
  PionTypes.BRAND,
  PionTypes.TIMELINE,
  PionTypes.AR_NOTE,
];

/** What can be marked as added by the service, and what can be a favourite. */
export const BADGES_PION_TYPES: readonly string[] = [
  PionTypes.BRAND,
  PionTypes.PDF,
  PionTypes.RECEIPT,
  PionTypes.NOTE,
  PionTypes.PHOTO,
  PionTypes.URL,
  PionTypes.YOUTUBE,
  PionTypes.TYPE_PLATE,
  PionTypes.TIMELINE,
  PionTypes.TIP,
];

/** Where the video of a video pion lies. A pion that does not say so is a YouTube video. */
export const VideoPionSources = { youtube: 'youtube', url: 'url', file: 'file' } as const;

/** The recorder stops there, and a longer film is not uploaded. */
export const LONGEST_FILM_SECONDS = 180;

export const SearchFilterTypes = {
  /** Before anything is typed; a search in this mode is sent without a type. */
  RECENT: 'recent',
  ALL: 'all',
  BRAND: 'brand',
  PDF: 'pdf',
  RECEIPT: 'receipt',
  NOTE: 'note',
  PHOTO: 'photo',
  URL: 'url',
  YOUTUBE: 'youtube',
  TYPE_PLATE: 'typePlate',
  TIMELINE: 'timeline',
} as const;
export type SearchFilterType = (typeof SearchFilterTypes)[keyof typeof SearchFilterTypes];

/** What a suggested action or a tip does when pressed, and the two tasks that the app asks the server for. */
export const ActionPionTypes = {
  MANUAL: 'manual',
  PROPERTY_INFO: 'propertyInfo',
  FETCH_PRODUCT_PHOTOS: 'fetchProductPhotos',
  FETCH_MANUAL: 'fetchManual',
  ENTER_BRAND_AND_MODEL: 'enterBrandAndModel',
  CREATE_PION: 'createPion',
  EDIT_PION: 'editPion',
  NAVIGATION: 'navigation',
  URL: 'url',
  INTERCOM: 'intercom',
  TAKE_ROOM_PHOTOS: 'takeRoomPhotos',
} as const;

/** How far the conversion of a document into another kind of pion has come. */
export const PionConvertStatuses = {
  CONVERT: 'convert',
  CANCEL: 'convertionCancel',
  CONVERT_ERROR: 'convertionError',
} as const;

/** The fields of the receipt form by their names in the payload; the category is stored as "expenseTypes". */
export const RECEIPT_FIELD_NAMES = {
  vendor: 'vendor',
  purchased_at: 'purchased_at',
  amount: 'amount',
  category: 'expenseTypes',
  tagged: 'tagged',
  description: 'description',
  currency: 'currency',
} as const;

export const OBJECT_TYPE_NAMES = { Card: 'Card', TasksList: 'TasksList' } as const;
export const TASK_LIST_TYPE = 'tasksList';
export const TASK_TYPE = 'task';

/** What the server calls a favourite of this type; nothing when it cannot be one. */
export const favoriteObjectType = (type?: string | null, typename?: string | null) => {
  if (type === PionTypes.CARD || typename === OBJECT_TYPE_NAMES.Card) return 'card';
  if (type && BADGES_PION_TYPES.includes(type)) return 'pion';
  const { TasksList } = OBJECT_TYPE_NAMES;
  if (type === TASK_LIST_TYPE || type === TasksList || typename === TasksList) return 'crowList';
  return undefined;
};

/** Where a pion in the inbox came from: another app of the phone, or the home's mail address. */
export const SHARE_EXTENSION = 'shareExtension';
const EMAIL = 'email';
export const INBOX_PION_SOURCE_LIST: readonly unknown[] = [SHARE_EXTENSION, EMAIL];

export const UserRoles = { USER: 1, DEVELOPER: 2, HELPER: 3, ADMIN: 4, SUPER_ADMIN: 5 } as const;
/** What these people add counts as added by the service. */
export const ADMIN_ROLES_LIST: readonly unknown[] = [
  UserRoles.HELPER,
  UserRoles.ADMIN,
  UserRoles.SUPER_ADMIN,
];
