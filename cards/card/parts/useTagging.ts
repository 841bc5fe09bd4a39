import { useDispatch, useSelector } from 'react-redux';
import { enterAdd } from '@/capture/upload/adds';
import { requestAction } from '@/core/actions/toolkit';
import { showPlainAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { outcomeOf } from '@/core/request/outcome';
import type { RootState } from '@/core/store/types';
import type { Immutable } from '@/core/typedMap';
import { SET_MODE, updateCardTags } from '@/data/cards/actions';
import { CardsActionTypes, Modes } from '@/data/cards/actionTypes';
import { modeById } from '@/data/cards/selectors';
import type { PickedTag } from '@/pions/tagging/types';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { actionOverlays } from '@/ui/overlays/actionOverlays/actionOverlays';

async function saveTags(id: string, picked: Immutable<PickedTag[]>, opened: Immutable<PickedTag[]>) {
  const tags = toPlain(picked).map(({ backgroundColor: _, ...tag }) => ({ ...tag, id: tag.id ?? undefined }));
  const knownTags = toPlain(opened).flatMap((tag) => tag.id ?? []);
  const send = () =>
    outcomeOf(updateCardTags.fetch({ id, tags, knownTags }), CardsActionTypes.UPDATE_CARD_TAGS, 'id');
  const outcome = await enterAdd(id, saveWithRetry(`tags of ${id}`, send));
  if (outcome === 'saved') actionOverlays.tagsUpdated();
}

/** While a folder is being tagged, the tags fill the screen and its page waits unseen below them. */
export function useTagging(id: string | null | undefined, scrollToTop: () => void) {
  const dispatch = useDispatch();
  const isTagging = useSelector((state: RootState) => Boolean(id) && modeById(state, id) === Modes.TAGGING);

  const toggleTagging = () => {
    dismissKeyboard();
    if (!id) return showPlainAlert({ title: '', message: t('card.onHoldError') });
    const mode = isTagging ? Modes.DEFAULT : Modes.TAGGING;
    if (!isTagging) void Analytics.logEvent(EVENTS.BTN_EDIT_TAG, { source: 'Card' });
    scrollToTop();
    dispatch(requestAction(SET_MODE)({ id, mode }));
  };

  return {
    isTagging,
    toggleTagging,
    /** Gets the tags, and what they were, when they were changed. */
    handleTagSave: (tags?: Immutable<PickedTag[]>, opened?: Immutable<PickedTag[]>) => {
      if (tags && opened && id) void saveTags(id, tags, opened);
      toggleTagging();
    },
  };
}
