/*
 * Lets the person have property papers searched for, or decline. Asking runs in a fixed order:
 * wait for the home's id, make a folder card in that home, start the search task on that card,
 * then show PROPERTY_SUCCESS. If the folder or the task fails, the step stays in view and can be
 * answered again.
 */
import { useRef, useState } from 'react';
import { createCardMutation } from '@/capture/upload/createCardMutation';
import { showNotSavedAlert } from '@/core/alerts/alerts';
import { ActionPionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { answerTo } from '@/core/request/outcome';
import { dispatch } from '@/core/store/storeRef';
import { createCardTask } from '@/data/pions/actions';
import { PionsActionTypes } from '@/data/pions/actionTypes';
import type { HomeCreation } from './HomeCreation';
import { OnboardingHomeModes } from './modes';
import type { NewAddress } from './newAddress';
import type { StepLog } from './stepLog';
import type { Steps } from './useSteps';

const { ASK_PROPERTY, PROPERTY_SUCCESS, SET_IMAGE } = OnboardingHomeModes;

type Options = { steps: Steps; log: StepLog; creation: HomeCreation; address: NewAddress };

/** Whether the server has taken it on. If not, the person has been told. */
const beginSearch = (card: string, { addressLine1, city }: NewAddress) => {
  const payload = { address: addressLine1, city };
  const search = createCardTask.fetch({ card, type: ActionPionTypes.PROPERTY_INFO, payload });
  const ends = {
    SUCCESS: PionsActionTypes.CREATE_PION.SUCCESS,
    ERROR: PionsActionTypes.CREATE_CARD_TASK.ERROR,
  };
  // A rejection becomes false, so the caller needs no try block of its own.
  return answerTo({}, ends, () => dispatch(search)).then(
    () => true,
    () => false,
  );
};

/** Has the server look for the papers of a house. They will come into a folder of their own. */
export function usePropertySearch({ steps: { setMode, during }, log, creation, address }: Options) {
  // The ref blocks a second press at once, before a new render; the state beside it redraws the
  // screen. Both hold the creation and not a plain flag, so a wait for a home that was given up
  // does not block the next one.
  const askedFor = useRef<HomeCreation>(null);
  /** A second try must not make it twice. */
  const folderId = useRef<string>(undefined);
  const [busyWith, setBusyWith] = useState<HomeCreation | null>(null);
  const markAsked = (home: HomeCreation | null) => {
    askedFor.current = home;
    setBusyWith(home);
  };

  return {
    isAskingProperty: busyWith === creation,
    handleAskProperty: during([ASK_PROPERTY], async () => {
      if (askedFor.current === creation) return;
      markAsked(creation);
      // Stays pending while a creation fails and is tried again, so the request goes on by itself
      // once the home is made.
      const home = (await creation.home).get('id');
      const tags = [{ title: t('cards.tabs.document') }];
      const newFolder = { title: t('cards.blueprients'), tags, home };
      // An id from an earlier try is used again, so after a failed search only the search is
      // repeated.
      folderId.current ??= (await createCardMutation(newFolder))?.data.card.id;
      const hasBegun = folderId.current && (await beginSearch(folderId.current, address));
      // Comes before the exits below, so that after a failure both answers can be pressed again.
      markAsked(null);
      // Only for a missing folder, since a failed search has already been reported.
      if (!folderId.current) showNotSavedAlert(undefined);
      if (!hasBegun) return;
      setMode(PROPERTY_SUCCESS);
      log.propertyAnswered(true);
    }),
    handleDeclineProperty: during([ASK_PROPERTY], () => {
      // Once the search has been asked for, declining is ignored until that request has ended.
      if (askedFor.current === creation) return;
      setMode(SET_IMAGE);
      log.propertyAnswered(false);
    }),
    showSetImageScreen: during([PROPERTY_SUCCESS], () => setMode(SET_IMAGE)),
  };
}
