import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import type { RouteParams } from '@/core/navigation/types';
import { outcomeOf } from '@/core/request/outcome';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import {
  type AssetChange,
  getAsset,
  KAVLO_GET_ASSET,
  KAVLO_UPDATE_ASSET,
  setStatusUpdate,
  updateAsset,
} from '@/data/asset/actions';
import { getAssetBySourceId, getAssetEventsList, getAssetLatestUpdate } from '@/data/asset/selectors';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { useRequest } from '@/ui/hooks/useRequest';
import { codeOf, eventTypes, makeGetAssetQuery } from '../assetHelpers';

export const changeAsset = (change: AssetChange) =>
  outcomeOf(updateAsset.fetch(change), KAVLO_UPDATE_ASSET, 'id');

/** The asset that the screen was opened for, and what has happened to it. That somebody scanned its code joins that. */
export function useAsset({ url, code, type }: RouteParams['AssetViewScreen']) {
  const load = useRequest(KAVLO_GET_ASSET, getAsset.fetch(makeGetAssetQuery(url, code)));

  const wanted = codeOf(url, code);
  const found = useSelector((state: RootState) => getAssetBySourceId(state, wanted));
  const history = useSelector((state: RootState) => getAssetEventsList(state, wanted));
  const latest = useSelector((state: RootState) => getAssetLatestUpdate(state, wanted));
  // The end of a code may be that of another asset, as long as this one is not stored.
  const isIt = load.status === 'done' || found.assetId?.toLowerCase() === wanted?.toLowerCase();

  // A report has got through: what the server could not give before, it can now.
  useOnChange(found, () => {
    if (load.status === 'offline' || load.status === 'failed') load.retry();
  });

  const scannedId = load.status === 'done' && type === eventTypes.scanned ? found.id : undefined;
  useEffect(() => {
    // A change that was cut off by a sign-out left the flag up.
    dispatch(setStatusUpdate(false));
    if (!scannedId) return;
    const done = () => void dispatch(setStatusUpdate(false));
    changeAsset({ id: scannedId, payload: { event: { type: eventTypes.scanned } } }).then(done, done);
  }, [scannedId]);

  return {
    asset: isIt && found.id ? { ...found, id: found.id } : undefined,
    history,
    /** When its status was last reported. */
    reportedAt: latest && 'timestamp' in latest ? latest.timestamp : undefined,
    load,
  };
}
