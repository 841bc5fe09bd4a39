/*
 * Switches a folder between its default and its tagging mode, and sends the tags picked for it to
 * the server. The mode lives in the store: the hook reads it there, and the toggle dispatches the
 * opposite one. Saving goes through `saveWithRetry`, which calls `send` with a request id, and the
 * outcome is both returned to the caller and used to decide whether a confirmation is shown.
 */
import { useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { requestAction } from '@/core/actions/toolkit';
import { showPlainAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { compareTexts, TITLE_ORDER } from '@/core/text';
import type { Immutable } from '@/core/typedMap';
import { SET_MODE, updateCardTags } from '@/data/cards/actions';
import { CardsActionTypes, Modes } from '@/data/cards/actionTypes';
import { getCardByIdJs, modeById } from '@/data/cards/selectors';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

const isBeingTagged = (state: RootState, id: string) => modeById(state, id) === Modes.TAGGING;

async function saveTags(id: string, picked: Immutable<PickedTag[]>, before: Immutable<PickedTag[]>) {
  // The colour stays out of the request, and a null id becomes undefined, as for a tag that is
  // still new.
  const tags = toPlain(picked).map(({ backgroundColor: _, ...tag }) => ({ ...tag, id: tag.id ?? undefined }));
  // One that was new when it was saved has an id by now.
  const stored = getCardByIdJs(getState(), id)?.tags ?? [];
  const storedId = (title: string) =>
    stored.find((tag) => compareTexts(tag.title, title, TITLE_ORDER) === 0)?.id;
  // Ids of the tags the folder had before the choice. One without an id is looked up by title
  // among the stored tags, and one that is not found there adds nothing, since `flatMap` flattens
  // the empty array away. With [{ id: 'a' }, { title: 'Red' }] before, and a stored Red with id
  // 'b', this gives ['a', 'b'].
  const knownTags = toPlain(before).flatMap((tag) => tag.id ?? storedId(tag.title) ?? []);
  const send = (requestId: string) =>
    outcomeOf(
      updateCardTags.fetch({ id, tags, knownTags, requestId }),
      CardsActionTypes.UPDATE_CARD_TAGS,
      'id',
    );
  const outcome = await enterAdd(id, saveWithRetry(`tags of ${id}`, send));
  // Whoever comes back to the app and still chooses needs no word of it.
  if (outcome === 'saved' && !isBeingTagged(getState(), id)) actionOverlays.tagsUpdated();
  return outcome;
}

/** While a folder is being tagged, the tags fill the screen and its page waits unseen below them. */
export function useTagging(id: string | null | undefined, scrollToTop: () => void) {
  const isTagging = useSelector((state: RootState) => Boolean(id && isBeingTagged(state, id)));

  const toggleTagging = () => {
    dismissKeyboard();
    if (!id) return showPlainAlert({ title: '', message: t('card.onHoldError') });
    const mode = isTagging ? Modes.DEFAULT : Modes.TAGGING;
    // Logged on the way into tagging, not on the way out.
    if (!isTagging) void Analytics.logEvent(EVENTS.BTN_EDIT_TAG, { source: 'Card' });
    scrollToTop();
    dispatch(requestAction(SET_MODE)({ id, mode }));
  };

  return {
    isTagging,
    toggleTagging,
    // Without a folder id nothing is sent, and the caller gets that empty id back instead of a
    // promise.
    saveTags: (tags: Immutable<PickedTag[]>, before: Immutable<PickedTag[]>) =>
      id && saveTags(id, tags, before),
  };
}
