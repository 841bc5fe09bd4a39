/*
 * Holds the address that was chosen and the step it came from. The position, the search and the
 * form all end in `confirm`, which stores both and moves to SUCCESS. Each handler is wrapped in
 * `during`, so it acts only in the steps named there. The street picture's state is passed through
 * to the caller, except `forgetSuggestion`, which is used here.
 */
import { useState } from 'react';
import { requestAction } from '@/core/actions/toolkit';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { SET_USER_IS_AT_HOME } from '@/data/general/actions';
import { getHomeFieldsFromSuggestion } from '../../address/places';
import type { ManualAddress, PlaceSuggestion } from '../../address/types';
import { type OnboardingHomeMode, OnboardingHomeModes } from './modes';
import type { NewAddress } from './newAddress';
import type { StepLog } from './stepLog';
import type { Steps } from './useSteps';
import { useStreetImage } from './useStreetImage';

const { INTRO, AUTO, MANUAL, TRULY_MANUAL, SUCCESS } = OnboardingHomeModes;
const SEARCHES = [MANUAL, TRULY_MANUAL];

/** From the welcome to a confirmed address: by the device's position, by the search or by its form. */
export function useAddress({ setMode, during }: Steps, log: StepLog) {
  const { forgetSuggestion, ...street } = useStreetImage();
  // Where undoing leads. An address from the form is stored with TRULY_MANUAL, so undoing it opens
  // that step and not MANUAL.
  const [lastMode, setLastMode] = useState<OnboardingHomeMode>(AUTO);
  const [address, setAddress] = useState<NewAddress>({});

  // Replaces the whole address and merges nothing, so a city or coordinate from an earlier choice
  // cannot stay behind with a new title.
  const confirm = (from: OnboardingHomeMode, { title, ...next }: NewAddress) => {
    // With `||` an empty title gets the default too; `??` would let it through.
    setAddress({ ...next, title: title || t('onboardingHome.defaultHomeTitle') });
    setLastMode(from);
    setMode(SUCCESS);
  };
  const setUserIsAtHome = (userIsAtHome: boolean) =>
    dispatch(requestAction(SET_USER_IS_AT_HOME)({ userIsAtHome }));

  return {
    ...street,
    address,
    lastMode,
    handleAutoLocation: during([INTRO], () => {
      log.positionChosen();
      setMode(AUTO);
      setUserIsAtHome(true);
    }),
    handleManualModeSelect: during([INTRO], () => {
      setMode(MANUAL);
      log.typingChosen();
      setUserIsAtHome(false);
    }),
    showIntro: during([AUTO, ...SEARCHES], () => setMode(INTRO)),
    handleManual: during([AUTO], () => setMode(MANUAL)),
    handleAutoFinish: during([AUTO], (found: NewAddress) => confirm(AUTO, found)),
    handleManualFinished: during(
      SEARCHES,
      ({ suggestion, address: typed }: { suggestion: PlaceSuggestion | null; address: string }) => {
        // Returns early, so the picture that belongs to a suggestion is kept. Only a typed text
        // goes on to the lines below, and it is stored as a title without other address fields.
        if (suggestion) return confirm(MANUAL, getHomeFieldsFromSuggestion(suggestion));
        // An address that was undone must not lend its picture to this one.
        forgetSuggestion();
        confirm(MANUAL, { title: typed });
      },
    ),
    handleCreateManualWithoutSuggestion: during(SEARCHES, (typed: ManualAddress) =>
      confirm(TRULY_MANUAL, typed),
    ),
    openPreviousMode: during([SUCCESS], () => setMode(lastMode)),
  };
}
