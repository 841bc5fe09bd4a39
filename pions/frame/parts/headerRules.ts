/*
 * Works out from one set of facts which texts and buttons the header gets. The functions are pure,
 * apart from the language of the texts, and hold no state. `shouldShowRightTitle` is the hinge:
 * the right title needs its yes and the menu button its no, so a change there moves both.
 */
import { PionTypes, SHARE_EXTENSION } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import {
  getInboxActivityPionTitle,
  getPionInActivityRightTitle,
  getPionInCardRightTitle,
  getPionInNotificationRightTitle,
  hasVorlaBadge,
} from '@/data/pionHelpers';
import type { ImmutablePion } from '@/data/records';
import { getPionTypeName } from '../pionTexts';
import type { PionPlacement } from '../types';

/**
 * What the header of an item shows. To the left stands the name of its kind, or of its folder where items of many
 * folders are listed. To the right stands at most one of the list's own chip, the right title and the menu button.
 */

export type HeaderFacts = PionPlacement & {
  pion: ImmutablePion;
  isLocked: boolean;
  isJustCreated?: boolean;
  isUploading?: boolean;
  hasNewPion?: boolean;
};

/**
 * Comes from the store, apart from the facts, because only the texts and size of the right title
 * depend on it.
 */
type Homes = { homeTitle?: string | null; hasMultipleHomes: boolean };

const isTip = (pion: ImmutablePion) => pion.get('type') === PionTypes.TIP;
const isUnreadTip = (pion: ImmutablePion) => isTip(pion) && !pion.get('read');

export const isInActivityInbox = (place: PionPlacement) =>
  Boolean(place.fromActivity && place.isActivityInboxTab);

/**
 * The first case that fits wins. A locked item reads as converting wherever it is listed, and a
 * tip shows its own title even in a search.
 */
export function getHeaderTitle(facts: HeaderFacts): { text: string; look: 'plain' | 'unread' | 'folder' } {
  const { pion, isLocked, fromSearch, fromActivity, isActivityInboxTab } = facts;
  if (isLocked) return { text: t('pion.pionHeaderTitles.converting').toUpperCase(), look: 'plain' };
  if (isTip(pion))
    return { text: (pion.get('title') ?? '').toUpperCase(), look: isUnreadTip(pion) ? 'unread' : 'plain' };
  const folder = pion.getIn(['cardInfo', 'title']);
  // A folder's title keeps its letters as written, while the other titles are put in capitals. A
  // note in the folder 'Attic' reads 'Attic' in a search, but gets the name of its kind in the
  // activity inbox. An empty folder title falls through to the kind as well.
  if (folder && (fromSearch || fromActivity) && !isActivityInboxTab) return { text: folder, look: 'folder' };
  return { text: getPionTypeName(pion.get('type')).toUpperCase(), look: 'plain' };
}

function shouldShowRightTitle(facts: HeaderFacts) {
  const { pion, isCardInboxTab, richTag, fromNotification, shouldShowNewBadge, hasNewPion, smallMode } =
    facts;
  // The checkbox or the list's chip takes this place, so these come before all other cases.
  if (isCardInboxTab || richTag) return false;
  // Tips leave here, so badges never give them a right title.
  if (isTip(pion)) return Boolean(fromNotification);
  // Stands before the line on badges, so `smallMode` does not hide the right title in the activity
  // inbox.
  if (isInActivityInbox(facts)) return true;
  return Boolean(shouldShowNewBadge || hasNewPion || hasVorlaBadge(pion)) && !smallMode;
}

/** Empty where there is none. */
export function getRightTitle(facts: HeaderFacts, homes: Homes): string {
  const { pion, isLocked, fromNotification, fromSearch, fromActivity, isActivityInboxTab } = facts;
  // The lock is checked here and again in `showEllipsis`, as `shouldShowRightTitle` does not look
  // at it. A converting item thus has neither.
  if (isLocked || !shouldShowRightTitle(facts)) return '';
  const parts = { pion, ...homes };
  // Where several places are set at once, the notification goes before the activity feed, and that
  // before the search.
  if (fromNotification) return isTip(pion) ? t('pion.tip.title') : getPionInNotificationRightTitle(parts);
  if (fromActivity)
    return (isActivityInboxTab ? getInboxActivityPionTitle : getPionInActivityRightTitle)(parts);
  // In a search the text is empty even if a badge asks for one. `showEllipsis` rules out the
  // search by itself, so no menu button fills the gap.
  return fromSearch ? '' : getPionInCardRightTitle(parts);
}

/**
 * Chooses the smaller type by the circumstances, not by the length of the text: an item shared
 * into the activity inbox, or an item other than a tip where there are several homes.
 */
export const isMultilineRightTitle = (
  { pion, isActivityInboxTab }: HeaderFacts,
  { hasMultipleHomes }: Homes,
) => (isActivityInboxTab && pion.get('source') === SHARE_EXTENSION) || (hasMultipleHomes && !isTip(pion));

/**
 * An unread tip needs its own condition, because outside a notification it has no right title that
 * would hide the button. Once read, the tip gets its menu in a folder.
 */
export function showEllipsis(facts: HeaderFacts) {
  const { pion, smallMode, isLocked, fromSearch, fromActivity } = facts;
  return !(
    smallMode ||
    isLocked ||
    fromSearch ||
    fromActivity ||
    isUnreadTip(pion) ||
    shouldShowRightTitle(facts)
  );
}

/** An item that was just made invites to give it a title. */
export function shouldShowEditTitleIcon(facts: HeaderFacts) {
  const { pion, isJustCreated, isLocked, fromInboxOverlay, isCardInboxTab, isUploading, smallMode } = facts;
  const isElsewhere = fromInboxOverlay || isCardInboxTab || smallMode;
  // One reason against it is enough: a title, a lock, an upload under way or a place where titles
  // are not given in the header. An unset `isJustCreated` counts as no.
  return Boolean(isJustCreated) && !(pion.get('title') || isLocked || isUploading || isElsewhere);
}
