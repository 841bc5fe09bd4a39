/*
 * Builds the action that asks to go back to a named route.
 */
import { GO_BACK_TO } from './actionTypes';

export const goBackTo = ({ routeName, params }: { routeName: string; params?: object }) => ({
  type: GO_BACK_TO,
  payload: { routeName, params },
});
