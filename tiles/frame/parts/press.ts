/*
 * Decides what a press on a tile or on its tag does. pressTile sends an inbox item to a popup; for
 * others it first updates the view status and Recent where that applies, then calls the tile's own
 * onPress. pressTag leads to the move screen, the inbox, the tile's own handler or the folder.
 */
import { PionTypes } from '@/core/constants/pions';
import { RouteNames } from '@/core/routeNames';
import { dispatch } from '@/core/store/storeRef';
import { recent } from '@/data/quickStart/actions';
import { START_TAB_SUBTABS } from '@/data/quickStart/constants';
import type { GivenItem } from '@/data/quickStart/records';
import type { Pion } from '@/data/records';
import { isCardlessPion, isPionFromInbox, SquarePlateTypes } from '@/data/tiles';
import { updatePionViewStatus } from '@/pions/status/viewStatus';
import { updateFeedArticleViewStatus } from '../../feed/viewStatus';
import { openMoveScreen, showPionNotification } from '../pionNotification';
import type { GenericSquarePlateProps, TileRecord } from '../types';

/** Opening one of these is all that there is to see of it, so the press marks it as seen. */
const SEEN_BY_PRESS: readonly string[] = [
  PionTypes.URL,
  PionTypes.YOUTUBE,
  PionTypes.TIP,
  PionTypes.TIMELINE,
  PionTypes.AR_NOTE,
];

const addToRecent = (item: TileRecord) =>
  dispatch(recent.add({ item: item as GivenItem, homeId: (item.home as string | null | undefined) ?? null }));

const openInbox = ({ navigation }: GenericSquarePlateProps) =>
  navigation.navigate(RouteNames.HOME_START, { subTab: START_TAB_SUBTABS.INBOX });

/**
 * The fields of cardInfo come first; without them the bare card id and the words of the tag still
 * open the folder.
 */
const openFolder = ({ data, tagText, navigation }: GenericSquarePlateProps) =>
  navigation.push(RouteNames.CARD, {
    id: data.cardInfo?.id ?? data.card,
    title: data.cardInfo?.title ?? tagText,
  });

/** Keeps Recent and the marks of what is new, and opens the item: one of the inbox in a popup, to be sorted there. */
export function pressTile(tile: GenericSquarePlateProps) {
  const { data, type } = tile;
  if (isPionFromInbox(data)) {
    // The tile's onPress is only handed over here, and the popup gives openFolder the item as
    // filed, which replaces the pressed one.
    showPionNotification(data as Pion, tile.navigation, {
      onPress: () => tile.onPress(data),
      openInbox: () => openInbox(tile),
      openFolder: (filed) => openFolder({ ...tile, data: filed as TileRecord }),
    });
    // Added at once, without waiting for a choice in the popup.
    addToRecent(data);
    return;
  }
  // The id is turned into a string, 7 into '7', as the update takes string ids. Being a single
  // article without a badge, it is added to Recent by that call.
  if (type === SquarePlateTypes.FEED)
    updateFeedArticleViewStatus({ feedArticles: [{ ...data, id: `${data.id}` }] });
  const isSeen = SEEN_BY_PRESS.includes(type);
  if (isSeen) updatePionViewStatus({ cardId: data.card, pion: data as Pion, badge: true });
  // A filed note is neither marked nor added here; one without a folder is added but not marked.
  if (isSeen || isCardlessPion(data)) addToRecent(data);
  tile.onPress(data);
}

/**
 * The tile's own onPressTag comes third, so it cannot replace the move screen or the inbox.
 */
export function pressTag(tile: GenericSquarePlateProps) {
  if (isCardlessPion(tile.data)) return openMoveScreen(tile.data as Pion, tile.navigation);
  if (isPionFromInbox(tile.data)) return openInbox(tile);
  if (tile.onPressTag) return tile.onPressTag();
  openFolder(tile);
}
