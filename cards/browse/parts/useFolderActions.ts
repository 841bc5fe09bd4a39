/*
 * Gives the Folders tab its press handlers, most of which log the press and then navigate.
 * Opening, adding and editing tags lead to another screen, while a suggestion is made into a card
 * on the spot. The home is the current one from the store, and it may be null.
 */
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { makeCard } from '@/data/cards/makeCard';
import { getHomeTags } from '@/data/homes/selectors';
import { returnToHome } from '@/data/homes/showHome';
import type { ImmutableCard, ImmutableTag } from '@/data/records';
import type { NewFolder } from '../CardListing';

const log = (action: string, details: object) =>
  void Analytics.logEvent(EVENTS.BROWSE_SCREEN, { action, ...details });

/** A tag is a folder too, and has no more than its title and perhaps a picture. */
const pictureOf = (card: ImmutableCard) => {
  const image = card.get('image');
  return image ? { uri: image.get('mediumUrl'), averageColor: image.get('averageColor') } : null;
};

/** What the presses on the Folders tab lead to. */
export function useFolderActions(navigation: ScreenNavigation) {
  const homeId = useSelector(currentHomeId);

  const openCard = (pressed: ImmutableCard | ImmutableTag) => {
    // The cast lets one handler serve both kinds. It holds because only id, title and image are
    // read, and pictureOf copes with a missing image.
    const card = pressed as ImmutableCard;
    const [id, title] = [card.get('id'), card.get('title')];
    log(ACTIONS.OPEN_CARD, { id, title: title || '' });
    navigation.navigate(RouteNames.CARD, { id, title, cardImage: pictureOf(card) });
  };

  const addCard = ({ tags }: NewFolder) => {
    log(ACTIONS.CREATE_CARD, { tags });
    // Comes before the push, so the home is dealt with first and the new card screen then lies on
    // top.
    returnToHome(homeId);
    // Only id and title travel on. A tag without a title gets an empty one, so the card screen is
    // not handed undefined.
    const titled = tags.map(({ id, title = '' }) => ({ id, title }));
    // The null id makes the card screen start a new folder instead of loading one.
    navigation.push(RouteNames.CARD, { id: null, title: null, home: homeId, tags: titled });
  };

  const addSuggestion = async ({ title, tags }: NewFolder) => {
    // Without a home nothing is logged and nothing is made.
    if (!homeId) return;
    log(ACTIONS.CREATE_CARD, { tags, fromSuggestion: true });
    const folder = { home: homeId, title, tags, addToListEnd: true, createdFromSuggestion: true };
    // Awaited so that a rejection reaches the promise of addSuggestion, where the catch in the
    // returned handler takes it. Unawaited it would go unhandled.
    await makeCard(folder);
  };

  const editTags = () => {
    void Analytics.logEvent(EVENTS.BTN_EDIT_SHORTCUT_TAG, { source: RouteNames.BROWSE });
    // The tags are read from the store at the press, so the hook need not draw again when they
    // change. They are passed as a plain array of plain objects.
    navigation.push(RouteNames.REORDER, {
      type: REORDER_ITEM_TYPES.HOME_SHORTCUTS,
      data: getHomeTags(getState(), homeId).map(toPlain).toArray(),
      homeId,
      headerTitle: t('reorderScreen.homeShortcuts'),
    });
  };

  return {
    openCard,
    addCard,
    // A failure is told by the request.
    addSuggestion: (folder: NewFolder) => void addSuggestion(folder).catch(() => {}),
    editTags,
  };
}
