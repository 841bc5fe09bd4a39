/*
 * Turns pions into what screens show of them: lines that say when and by whom one was added or
 * changed, badges, menu options, target screens, counts and amounts. Most of the title lines rest
 * on `wasUpdated`, which decides whether a pion counts as changed and which of its two times is
 * told. Nearly everything here only computes from its arguments and the current language;
 * `saveToCameraRoll` alone touches files and the photo library.
 */
import { ADMIN_ROLES_LIST, BADGES_PION_TYPES, PionTypes, SHARE_EXTENSION } from '@/core/constants/pions';
import { getLocaleCreatedTimeAgo } from '@/core/dates/dates';
import { dayjs } from '@/core/dates/dayjs';
import { resolvePlatformSpecificFilePath } from '@/core/files';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { formatTwoDecimals } from '@/core/text';
import { type MediaType, saveToPhotoLibrary } from '@/platform/pictures/photos';
import { downloadFile } from '@/platform/sharing/files';
import { SHORTCUTS_PION_TYPES_ARRAY } from './filesTab';
import type { ImageFile, ImmutablePion, Pion } from './records';
import { isCardlessPion, isPionFromInbox, type TileItem } from './tiles';

type Times = Pick<Pion, 'createdAt' | 'updatedAt'>;

/** The server touches a new pion a few times while it prepares it; only later changes are somebody's. */
const PREPARED_WITHIN_MINUTES = 10;
/**
 * `diff` cuts off to whole minutes and the limit itself does not count: a change 10 minutes 59
 * seconds after the creation is still preparation, one after 11 minutes is an update. Without
 * `updatedAt` it is false.
 */
const wasUpdated = ({ createdAt, updatedAt }: Times) =>
  Boolean(updatedAt) && dayjs(updatedAt).diff(createdAt, 'minute') > PREPARED_WITHIN_MINUTES;

/**
 * Brings an Immutable pion into the plain form that `wasUpdated` takes, so both kinds of pion
 * follow one rule.
 */
const timesOf = (pion: ImmutablePion): Times => ({
  createdAt: pion.get('createdAt'),
  updatedAt: pion.get('updatedAt'),
});

/**
 * Early touches by the server do not make a pion look younger, because the time of creation is
 * used until it counts as updated.
 */
const sinceLastChange = (times: Times) =>
  getLocaleCreatedTimeAgo(wasUpdated(times) ? times.updatedAt : times.createdAt);

const firstNameOfCreator = (pion: ImmutablePion) => pion.getIn(['createdBy', 'firstName']);

export const isPionUpdated = (pion: ImmutablePion): boolean => wasUpdated(timesOf(pion));

/**
 * The word and the time come from the same test, so "updated" is never followed by the time of
 * creation.
 */
export const getPionUpdatedText = (pion: ImmutablePion): string =>
  `${t(isPionUpdated(pion) ? 'pion.updated' : 'pion.created')} ${sinceLastChange(timesOf(pion))}`;

type TitleParts = { pion: ImmutablePion; homeTitle?: string | null; hasMultipleHomes?: boolean };

export const getPionInCardRightTitle = ({ pion }: Pick<TitleParts, 'pion'>): string =>
  getPionUpdatedText(pion);

export const getPionInActivityRightTitle = ({ pion, homeTitle, hasMultipleHomes }: TitleParts): string => {
  // The line break after the home puts the time on a line of its own. With a single home, its name
  // and the break are both left out.
  const home = hasMultipleHomes ? `${t('pion.in')} ${homeTitle} \n` : '';
  return `${t('pion.added')} ${home}${sinceLastChange(timesOf(pion))}`;
};

export const getInboxActivityPionTitle = ({ pion, homeTitle, hasMultipleHomes }: TitleParts): string => {
  const createdBy = firstNameOfCreator(pion);
  const byUser = createdBy ? t('activity.inbox.by', { createdBy }) : '';
  // The inbox tells when a pion came in, so later changes do not move this time.
  const time = getLocaleCreatedTimeAgo(pion.get('createdAt'));
  // Decided before the number of homes is looked at: a shared pion names no home, even for
  // somebody who has several.
  if (pion.get('source') === SHARE_EXTENSION)
    return t('activity.inbox.sharedPionRightTitle', { time, byUser });
  return hasMultipleHomes
    ? t('activity.inbox.pionRightTitleMultipleHome', { time, home: homeTitle, byUser })
    : t('activity.inbox.pionRightTitleOneHome', { time, byUser });
};

/** Who has changed it is not known, only who made it. */
export const getPionUpdateTimeAgo = (pion: Times & { createdBy?: { firstName?: string } | null }): string => {
  const name = pion.createdBy?.firstName;
  const added = name ? `${name} ${t('pion.addedBy')}` : t('pion.added');
  return `${wasUpdated(pion) ? t('pion.updated') : added} ${sinceLastChange(pion)}`;
};

export const getPionInNotificationRightTitle = ({
  pion,
  homeTitle,
  hasMultipleHomes,
}: TitleParts): string => {
  const updated = isPionUpdated(pion);
  // Something is updated "in" a home but added "to" it, hence the two keys.
  const home = hasMultipleHomes ? `${t(updated ? 'pion.in' : 'pion.to')} ${homeTitle} \n` : '';
  // The service stands in for an admin's own name, and also for a creator without a first name.
  const createdBy = (!isPionCreatedByAdmin(pion) && firstNameOfCreator(pion)) || t('pion.Vorla');
  const change = `${t(updated ? 'pion.updated' : 'pion.added')} ${home}${sinceLastChange(timesOf(pion))}`;
  // The creator is named for an addition only, since it need not be the one who made the change.
  return updated ? change : change + t('activity.inbox.by', { createdBy });
};

export const isPionCreatedByAdmin = (pion: ImmutablePion): boolean =>
  ADMIN_ROLES_LIST.includes(pion.getIn(['createdBy', 'role']));

/** What the service added is marked until somebody has read it. */
export const hasVorlaBadge = (pion: ImmutablePion): boolean =>
  BADGES_PION_TYPES.includes(pion.get('type')) &&
  !pion.get('read') &&
  Boolean(pion.get('autoCreated') || isPionCreatedByAdmin(pion));

export const isPionWithCard = (pion?: ImmutablePion | null): boolean => Boolean(pion?.get('card'));

export const InboxPionOptionTypes = {
  CHANGE_TITLE: 'changeTitle',
  ADD_TITLE: 'addTitle',
  CHANGE_TO_RECEIPT: 'changeToReceipt',
  DELETE: 'delete',
  CANCEL: 'cancel',
  CHANGE_DOCUMENT_NAME: 'changeDocumentName',
} as const;
export type InboxPionOption = (typeof InboxPionOptionTypes)[keyof typeof InboxPionOptionTypes];

type InboxPion = { hasTitle?: unknown; type?: string; withConvertationToReceipt?: unknown };
/**
 * The order is the order of the menu, with deleting and cancelling at its end. A PDF without a
 * title and without the receipt option gives `addTitle`, `changeDocumentName`, `delete`, `cancel`.
 */
export const getInboxPionOptions = ({
  hasTitle,
  type,
  withConvertationToReceipt,
}: InboxPion): InboxPionOption[] => {
  const options: InboxPionOption[] = [
    hasTitle ? InboxPionOptionTypes.CHANGE_TITLE : InboxPionOptionTypes.ADD_TITLE,
  ];
  if (type === PionTypes.PDF) options.push(InboxPionOptionTypes.CHANGE_DOCUMENT_NAME);
  if (withConvertationToReceipt) options.push(InboxPionOptionTypes.CHANGE_TO_RECEIPT);
  return [...options, InboxPionOptionTypes.DELETE, InboxPionOptionTypes.CANCEL];
};

/**
 * A kind that is not listed here opens in `RouteNames.CARD`.
 */
const SCREENS_WITHOUT_CARD: Record<string, 'Photo' | 'PDF' | 'CaptureContentScreen'> = {
  [PionTypes.PHOTO]: RouteNames.PHOTO,
  [PionTypes.PDF]: RouteNames.PDF,
  [PionTypes.RECEIPT]: RouteNames.CAPTURE_CONTENT_SCREEN,
};
/** The screen that opens a pion which lies in no folder. */
export const selectScreenForPionWithoutCard = (pion: ImmutablePion) =>
  SCREENS_WITHOUT_CARD[pion.get('type')] ?? RouteNames.CARD;

export type PionTypeCounter = { title: string; count: number; cardlessCount: number; active?: boolean };

/** How many pions of each kind the home has, in folders and outside them. */
export const getPionTypesCounters = (pions: readonly TileItem[]): PionTypeCounter[] => {
  // A `Map` keeps the order of insertion, so the result follows the list of shortcuts, and kinds
  // without any pion stay in it with zeros.
  const counters = new Map<string | null | undefined, PionTypeCounter>(
    SHORTCUTS_PION_TYPES_ARRAY.map((title) => [title, { title, count: 0, cardlessCount: 0 }]),
  );
  for (const pion of pions) {
    const counter = counters.get(pion.type);
    // A kind without a shortcut is not counted.
    if (!counter) continue;
    // Set with the first pion of the kind, and left undefined where there is none.
    counter.active = true;
    // A pion raises one of the two numbers, not both, so their sum is the total. One that came
    // from the inbox counts as cardless even if it has a folder.
    counter[isCardlessPion(pion) || isPionFromInbox(pion) ? 'cardlessCount' : 'count'] += 1;
  }
  return [...counters.values()];
};

export const getAmountDisplay = (amount: number | string, currency?: string | null): string => {
  const number = formatTwoDecimals(Number.parseFloat(String(amount)));
  // When formatting gives an empty text, it is returned as it is, so that no currency stands
  // alone.
  return number && currency ? `${number} ${currency}` : number;
};

/**
 * Puts a picture or a film among the device's own; what lies on the server is fetched first. Gives nothing when
 * that failed, so say "saved" only when something comes back.
 */
export const saveToCameraRoll = async (url: string, type: MediaType = 'photo'): Promise<string | null> => {
  try {
    // Anything but an http or https address is taken as a file on the device and is not
    // downloaded.
    const isOnServer = /^https?:/i.test(url);
    const file = isOnServer ? await downloadFile(url, type === 'photo' ? 'jpg' : 'mp4') : url;
    // The `await` is needed: without it a failed save would reject after the `try` has been left,
    // and the caller would get an error instead of null.
    return await saveToPhotoLibrary(resolvePlatformSpecificFilePath(file), type);
  } catch {
    return null;
  }
};

/** What is written about a photo, as a receipt that is made of it shows it. */
export const asReceiptDescription = ({ caption, description }: Partial<ImageFile>): string | undefined =>
  [caption, description].filter(Boolean).join('\n') || undefined;
