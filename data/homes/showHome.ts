import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { home } from './actions';
import { getHomeById, getHomeByIdJs } from './selectors';

/** Brings one of the person's homes into view, on all tabs. */
export function showHome(id: string) {
  dispatch(home.set({ id }));
  dispatch(home.setCountry({ country: getHomeByIdJs(getState(), id)?.country }));
}

/** The same for what belongs in this home, as another may have come into view since. One that is gone stays away. */
export function returnToHome(id?: string | null) {
  if (id && id !== currentHomeId(getState()) && getHomeById(getState(), id)) showHome(id);
}
