import { tList } from '@/core/i18n/translate';
import { endsSession } from '@/core/session/actions';
import { watchActions } from '@/core/store/actionLog';
import type { HomeAddress } from './address/types';

/**
 * What was typed into the address form for a new home. The form shows it again when it is reopened, until that home is
 * made or the person signs out.
 */
export type TempHomeData = HomeAddress & {
  /** The search from which the form was opened. */
  searched?: string;
};

let held: TempHomeData | null = {};

export const saveTempHomeData = (data: TempHomeData) => {
  held = data;
};
export const getTempHomeData = () => held;
export const resetTempHomeData = () => {
  held = null;
};
watchActions((action) => {
  if (endsSession(action)) resetTempHomeData();
});

/** What is chosen in one row of the questions about a new home, in the order in which it was ticked. */
function chosenInRow(row: number, selection: readonly string[]): string[] | undefined {
  const options = tList('onboardingHome.bubbles')[row] ?? [];
  const chosen = selection.filter((key) => options.some((option) => option.key === key));
  return chosen.length ? chosen : undefined;
}

export const getHomeType = (selection: readonly string[]) => chosenInRow(0, selection);
export const getOwnershipType = (selection: readonly string[]) => chosenInRow(1, selection)?.[0];
export const getOwnershipTiming = (selection: readonly string[]) => chosenInRow(2, selection);
export const getPeopleInHome = (selection: readonly string[]) => Boolean(chosenInRow(3, selection));
export const hasOtherProperties = (selection: readonly string[]) => Boolean(chosenInRow(4, selection));
