import { dispatch, getState } from '@/core/store/storeRef';
import { home } from './actions';
import { getHomeByIdJs } from './selectors';

/** Brings one of the person's homes into view, on all tabs. */
export function showHome(id: string) {
  dispatch(home.set({ id }));
  dispatch(home.setCountry({ country: getHomeByIdJs(getState(), id)?.country }));
}
