import { currentHomeId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { homesCache } from '@/data/homes/actions';
import { Home } from '@/data/homes/documents';
import { getAllHomesIDs } from '@/data/homes/selectors';
import { showHome } from '@/data/homes/showHome';
import { fetchRecord } from './fetchRecord';

/** Whether the person lives in this home. One that they joined on another device is fetched and listed first. */
export async function isOwnHome(id: string): Promise<boolean> {
  if (getAllHomesIDs(getState()).includes(id)) return true;
  const fetched = (await fetchRecord(Home, id).catch(() => null))?.home;
  if (fetched?.id !== id) return false;
  dispatch(homesCache.addHome({ createdHome: fetched }));
  return true;
}

/** False when the id names no home of this person: then the current one stays. Without an id there is nothing to do. */
export async function switchHome(id?: string | null): Promise<boolean> {
  if (!id || id === currentHomeId(getState())) return true;
  if (!(await isOwnHome(id))) return false;
  showHome(id);
  return true;
}
